// The program's start, and what it does about errors.
#include "frame/errors.h"
#include "installation/program_use.h"
#include "libs/session/values.h"
#include "oporavak_baze.h"
#include "platform/os/files.h"
#include "platform/os/programs.h"
#include "program.h"
#include "schema/maticni.h"
#include "testing/empty_tables.h"
#include "testing/in_folder.h"
#include "testing/test_user.h"
#include <gtest/gtest.h>
#include <QUrl>

TEST(UnexpectedErrors, AreShownLoggedAndOfferedAsMail)
{
    const EmptyTables<PODESAVANJA> data;
    values().data = data;
    Open<PODESAVANJA> settings(data);
    settings.kljuc = "PODRSKA_MAIL";
    settings.vrednost = "podrska@primer.rs";
    settings.append();
    QFile::remove(errorLog());
    QUrl opened;
    const auto before = std::exchange(openOnDesktop, [&](const QUrl& url) { return opened = url, true; });

    TestUser user;
    user.says(0).says(0);
    reportError({1104, "Disk je pun", "QPushButton", 0, "banke", ""});

    openOnDesktop = before;
    QFile log(errorLog());
    ASSERT_TRUE(log.open(QFile::ReadOnly));
    EXPECT_TRUE(log.readAll().contains("| 1104 | Disk je pun | banke.QPushButton |"));
    EXPECT_EQ(user.read, (QStringList{"Greska u programu: QPushButton.\nLinija:    0.\nGreska:1104-Disk je pun\n"
                                      "Forma: banke-Disk je pun\n",
                                      "Salji poruku TOLIVRAN-u?"}));
    EXPECT_EQ(opened.path(), "podrska@primer.rs");
    log.remove();
}

TEST(DamagedTables, AreMendedWhenTheUserWants)
{
    const EmptyTables<KAD290, INDEXI> data;
    {
        Open<KAD290> banks(data);
        banks.naziv = "Banka";
        banks.append();
    }
    QFile rows(KAD290::pathIn(data) + ".DBF");
    ASSERT_TRUE(rows.open(QFile::ReadWrite) && rows.write(QByteArray(10, '\0')) == 10);
    rows.close();

    TestUser user;
    oporavak_baze(TableError::damaged, rows.fileName());
    EXPECT_THROW(Open<KAD290>{data}, TableError) << "ENTER said no";

    user.says(0);
    oporavak_baze(TableError::damaged, rows.fileName());
    EXPECT_TRUE(user.read.back().startsWith("Tabela KAD290 je popravljena.\n\nSacuvano slogova: 1\n"));

    Open<KAD290> elsewhere(data);
    EXPECT_TRUE(elsewhere.first());
    user.says(0);
    oporavak_baze(TableError::damaged, rows.fileName());
    EXPECT_TRUE(user.read.contains("Imate otvorene tabele:\nKAD290"));
}

TEST(AWorkstation, StaysOutOfDataThatLackWhatItsProgramNeeds)
{
    TestUser user;
    EXPECT_TRUE(mayWorkWithout({}));
    user.says(1);
    EXPECT_FALSE(mayWorkWithout({"PLACANJA", "LD210.NETO"}));
    EXPECT_TRUE(user.read.value(0).contains("PLACANJA, LD210.NETO"));
}

TEST(AWorkstation, StaysOutWithACopyOfAnotherVersion)
{
    const QTemporaryDir folder;
    const InFolder here(folder.path());
    const QString shared = QFileInfo(QCoreApplication::applicationFilePath()).fileName();
    TestUser user;
    std::optional<ProgramUse> use;
    for (const QString& version : {programVersion(), QString("99.1.1")}) {
        files::save(shared, "zevil program version " + version.toLatin1());
        EXPECT_EQ(comeIn(use), version == programVersion());
    }
    EXPECT_TRUE(user.read.value(0).contains("99.1.1"));
}

TEST(AWorkstation, StaysOutWhileAnUpdateRunsOrLiesUnfinished)
{
    const QTemporaryDir folder;
    const InFolder here(folder.path());
    TestUser user;
    std::optional<ProgramUse> use;
    {
        ProgramUse updater(".");
        ASSERT_TRUE(updater.keepWorkstationsOut());
        EXPECT_FALSE(comeIn(use));
    }
    files::save(unfinishedUpdate, "{}");
    EXPECT_FALSE(comeIn(use));
    EXPECT_TRUE(user.read.value(0).contains("upravo azurira") && user.read.value(1).contains("prekinuto"));
    files::remove(unfinishedUpdate);
    EXPECT_TRUE(comeIn(use));
}
