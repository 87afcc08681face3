// Empty copies of tables, by way of their descriptions.
#include "opisi_tabela.h"
#include "platform/os/files.h"
#include "schema/maticni.h"
#include "schema/obracuni.h"
#include "testing/empty_tables.h"
#include "testing/rows.h"
#include <gtest/gtest.h>

TEST(OpisiTabela, EmptyCopiesHaveTheSameFieldsAndWhatCannotBeReadIsNamed)
{
    const EmptyTables<KAD120, LD200, LD210> data;
    add<LD200>(data, {"ok=01 napomena=tekst"});
    const QString baza = data.temporary.filePath("Baza"), tol = data.path + "/TOL";
    files::save(data.path + "/junk.dbf", "no table");
    {
        const Open<LD210> busy(data, AnyTable::exclusive);
        EXPECT_EQ(opisiTabele(data.path, baza), (QStringList{"junk.dbf", "LD210.DBF"}));
    }
    EXPECT_EQ(opisiTabele(data.path, baza), QStringList{"junk.dbf"});
    tables::TableFile::create(baza + "/OTHER.DBF", KAD100().fieldInfos(), {});
    for (int time = 0; time < 2; ++time)
        EXPECT_EQ(napraviPrazneTabele(baza, tol), QStringList{"OTHER.DBF"});

    for (const char* name : {"/KAD120", "/LD200", "/LD210"}) {
        const auto copy = tables::TableFile::open(tol + name);
        EXPECT_TRUE(copy->fields() == tables::TableFile::open(data.path + name)->fields()) << name;
        EXPECT_EQ(copy->rowCount(), 0u);
    }
}
