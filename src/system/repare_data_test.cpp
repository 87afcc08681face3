// A damaged table gets its rows and tags back.
#include "repare_data.h"
#include "schema/maticni.h"
#include "schema/system.h"
#include "testing/empty_tables.h"
#include <gtest/gtest.h>

TEST(RepareDBF, GivesATableItsRowsAndTheTagsOfTheCatalogue)
{
    const EmptyTables<KAD290, INDEXI> data;
    {
        Open<KAD290> banks(data);
        banks.sifbank = "908";
        banks.naziv = "Banka";
        banks.append();
        Open<INDEXI> catalogue(data);
        catalogue.tabela = "KAD290";
        catalogue.ind = "NAZIV";
        catalogue.opis = "NAZIV";
        catalogue.append();
    }
    const QString path = KAD290::pathIn(data);
    QFile index(path + ".CDX");
    ASSERT_TRUE(index.open(QFile::ReadWrite) && index.write("garbage") > 0);
    index.close();

    EXPECT_FALSE(Repare_DBF(path, TableError::locked));
    const auto repaired = Repare_DBF(path, TableError::indexMismatch);
    ASSERT_TRUE(repaired);
    EXPECT_EQ(repaired->rows, 1);

    Open<KAD290> banks(data);
    EXPECT_TRUE(banks.find("908"));
    banks.setOrder("NAZIV");
    EXPECT_TRUE(banks.find("Banka"));
    QFile kept(repaired->copy + "/KAD290.CDX");
    EXPECT_TRUE(kept.open(QFile::ReadOnly) && kept.read(7) == "garbage");
}
