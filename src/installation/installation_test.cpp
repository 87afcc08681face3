// What a new installation has, and what an old one keeps.
#include "installation.h"
#include "platform/os/files.h"
#include "schema/catalogue.h"
#include "schema/maticni.h"
#include "schema/obracuni.h"
#include "schema/rob.h"
#include "schema/system.h"
#include "testing/refusal.h"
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

TEST(Installation, OfAnOlderVersionLacksTablesAndFields)
{
    const QTemporaryDir folder;
    const Folder data{folder.path() + "/DATA"};
    makeInstallation(data, SOURCE_FOLDER "/install");
    EXPECT_EQ(missingIn(data), QStringList());

    auto older = KAD120().fieldInfos();
    older.erase(older.begin() + 2);
    older.push_back({"STARO", 'C', 5});
    tables::TableFile::create(KAD120::pathIn(data), older, {});
    QFile::remove(LD900::pathIn(data) + ".DBF");
    QFile::resize(KAD290::pathIn(data) + ".DBF", 0); // damaged, and can be mended
    for (const auto& [path, at] : {std::pair(F130::pathIn(data), 32), std::pair(KAD100::pathIn(data), 32 + 16)}) {
        QFile damaged(path + ".DBF"); // the name or the width of a field
        ASSERT_TRUE(damaged.open(QFile::ReadWrite) && damaged.seek(at) && damaged.write("\x7F\x7F\x7F") == 3);
    }
    EXPECT_EQ(missingIn(data), (QStringList{"KAD120." + KAD120().fieldInfos()[2].name, "LD900"}));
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

TEST(Installation, GetsTheKindsOfDocumentsThatAnOlderOneLacks)
{
    const QTemporaryDir folder;
    const Folder data{folder.path() + "/DATA"};
    makeInstallation(data, SOURCE_FOLDER "/install");
    Open<ROB130> kinds(data);
    const int delivered = kinds.count();
    ASSERT_TRUE(kinds.find(8));
    kinds.erase();
    ASSERT_TRUE(kinds.find(11));
    kinds.opis = "Nasa prijemnica";
    kinds.store();
    renewInstallation(data, SOURCE_FOLDER "/install");
    EXPECT_EQ(kinds.count(), delivered);
    EXPECT_TRUE(kinds.find(8) && kinds.opis.startsWith(u"Knjizno odobrenje")) << "a return to the supplier";
    EXPECT_EQ(kinds.kod, 3);
    EXPECT_TRUE(kinds.find(11) && kinds.opis == "Nasa prijemnica");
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

TEST(Installation, IsNotANewOneWhenOnlyItsUsersAreLost)
{
    const struct {
        const char* what;
        std::function<void(const Folder&)> lose;
        bool isNew;
    } cases[] = {
        {"their table is gone", [](auto& data) { QFile::remove(SYS110::pathIn(data) + ".DBF"); }, false},
        {"it has 0 bytes", [](auto& data) { QFile::resize(SYS110::pathIn(data) + ".DBF", 0); }, false},
        {"it was made anew", [](auto& data) { tableType("SYS110")->create(data); }, false},
        {"an administrator has deleted them",
         [](auto& data) {
             Open<SYS110> users(data);
             users.first();
             users.erase();
         },
         true},
    };
    for (const auto& [what, lose, isNew] : cases) {
        SCOPED_TRACE(what);
        const QTemporaryDir folder;
        const Folder data{folder.path() + "/DATA"};
        makeInstallation(data, SOURCE_FOLDER "/install");
        Open<SYS110>(data).append();
        Open<F130>(data).append();
        EXPECT_TRUE(hasUsers(data));
        lose(data);
        EXPECT_FALSE(hasUsers(data));
        EXPECT_EQ(refusalOf([&] { makeInstallation(data, SOURCE_FOLDER "/install"); }) == "not refused", isNew);
    }
}

TEST(Installation, IsOnlyWhereItsOwnTablesLie)
{
    const QTemporaryDir folder;
    const Folder data{folder.path() + "/Data"};
    files::makeFolder(data.path);
    files::save(data.path + "/other.dbf", "x");
    EXPECT_FALSE(isInstallation({folder.path() + "/DATA"}));
    files::save(data.path + "/f130.dbf", "x");
    EXPECT_TRUE(isInstallation({folder.path() + "/DATA"}));
}
