// What a new installation has, and what an old one keeps.
#include "installation.h"
#include "schema/catalogue.h"
#include "schema/maticni.h"
#include "schema/obracuni.h"
#include "schema/system.h"
#include <gtest/gtest.h>
#include <QDir>
#include <QTemporaryDir>

TEST(Installation, HasCodeListsRatesAndTheIndexCatalogue)
{
    const QTemporaryDir folder;
    const Folder data{folder.path() + "/DATA"};
    makeInstallation(data, SOURCE_FOLDER "/install");

    Open<KAD450> rates(data);
    ASSERT_TRUE(rates.findNear("02", QDate(2026, 12, 1)));
    EXPECT_EQ(rates.procenat, 14.0) << "the rate valid on the day, not the first or the last one";

    Open<KAD410> categories(data);
    ASSERT_TRUE(categories.find("Z05"));
    EXPECT_EQ(categories.napomena, "Proveriti. Iste stope kao za zaposlene") << "no published text says so";

    Open<LD900> parameters(data);
    ASSERT_TRUE(parameters.first());
    EXPECT_EQ(parameters.por_oslob, 34221.0);

    Open<INDEXI> catalogue(data);
    ASSERT_TRUE(catalogue.find("OBRACUNI", "LD210", "LD210"));
    EXPECT_EQ(catalogue.opis, "OK+STR(GODINA,4)+MESEC+STR(BRDOK,2)+SIFRA");
    EXPECT_FALSE(hasUsers(data));
}

TEST(Installation, HasEveryFieldOfEveryType)
{
    const QTemporaryDir folder;
    const Folder data{folder.path() + "/DATA"};
    makeInstallation(data, SOURCE_FOLDER "/install");
    for (const TableType& type : allTables()) {
        if (!type.installed) {
            QDir().mkpath(QFileInfo(type.pathIn(data)).path());
            type.create(data);
        }
        AnyTable table;
        table.open(type.pathIn(data));
        EXPECT_TRUE(table.fieldInfos() == type.fields) << type.name.constData();
    }
}

TEST(Installation, LeavesAloneWhatIsThere)
{
    const QTemporaryDir folder;
    const Folder data{folder.path() + "/DATA"};
    makeInstallation(data, SOURCE_FOLDER "/install");
    {
        Open<KAD290> banks(data);
        ASSERT_TRUE(banks.find("160"));
        banks.naziv = "Nasa banka";
        banks.store();
        ASSERT_TRUE(banks.find("170"));
        banks.erase();
    }
    makeInstallation(data, SOURCE_FOLDER "/install");
    Open<KAD290> banks(data);
    ASSERT_TRUE(banks.find("160"));
    EXPECT_EQ(banks.naziv, "Nasa banka");
    EXPECT_FALSE(banks.find("170"));
}

TEST(Installation, GetsASchemaThatItLacksAndKeepsItsOwn)
{
    const QTemporaryDir folder;
    const Folder data{folder.path() + "/DATA"};
    const QString schema = folder.filePath("schemas/ppppd.xsd");
    makeInstallation(data, SOURCE_FOLDER "/install");
    ASSERT_TRUE(QFile::remove(schema));
    makeInstallation(data, SOURCE_FOLDER "/install");
    ASSERT_TRUE(QFile::exists(schema) && QFile::resize(schema, 1));
    makeInstallation(data, SOURCE_FOLDER "/install");
    EXPECT_EQ(QFileInfo(schema).size(), 1);
}

TEST(Installation, IsNotANewOneWhenOnlyItsUsersAreGone)
{
    const QTemporaryDir folder;
    const Folder data{folder.path() + "/DATA"};
    makeInstallation(data, SOURCE_FOLDER "/install");
    {
        Open<F130> firms(data);
        firms.ok = "01";
        firms.append();
    }
    ASSERT_TRUE(QFile::remove(SYS110::pathIn(data) + ".DBF"));
    EXPECT_THROW(makeInstallation(data, SOURCE_FOLDER "/install"), std::runtime_error);
}
