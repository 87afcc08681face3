// The updater as its user meets it.
#include "glavna.h"
#include "installation/program_use.h"
#include "libs/session/settings.h"
#include "schema/system.h"
#include "testing/servers/ftp_server.h"
#include "testing/servers/http_server.h"
#include "testing/test_user.h"
#include "update/test_folder.h"
#include "update/way_back.h"
#include <QApplication>
#include <QLabel>
#include <QTest>

using namespace updater;

struct UpdateWindow : testing::Test, TestFolder {
    const QString before = QDir::currentPath();

    UpdateWindow()
    {
        QDir::setCurrent(job.start_dir);
        files::makeFolder("DATA/SYS");
        tables::TableFile::create(PODESAVANJA::pathIn({"DATA"}), PODESAVANJA().fieldInfos(), PODESAVANJA().tagInfos());
        set("UPDATE_KLJUC", keys.publicKey);
    }
    ~UpdateWindow() override { QDir::setCurrent(before); }

    static void set(const QString& name, const QString& value)
    {
        Open<PODESAVANJA> settings(Folder{"DATA"});
        settings.kljuc = name;
        putSetting(settings, value);
        settings.append();
    }

    static void offer(TestFtpServer& server, const TestHttpServer& site)
    {
        server.put("download/zevil/update/zevil_1.1.0.upd", "");
        set("UPDATE_FTP_SERVER", server.account().host + ':' + QString::number(server.account().port));
        set("UPDATE_FTP_KORISNIK", server.account().user);
        set("UPDATE_FTP_LOZINKA", server.account().password);
        set("UPDATE_WEB_SERVER", site.url());
    }

    static bool shows(const QString& text)
    {
        const auto labels = QApplication::activeModalWidget()->findChildren<QLabel*>();
        return std::ranges::any_of(labels, [&](const QLabel* label) { return label->text().startsWith(text); });
    }

    bool hasStarted(const QString& version) const
    {
        return QTest::qWaitFor([&] { return has("started_" + version); });
    }
};

TEST_F(UpdateWindow, installsAFileAtTheSecondTryAndStartsTheProgramWhenAskedTo)
{
    files::save("zevil_1.1.0.upd", package(entries()));
    job.pisilog("an earlier run");
    TestUser user;
    user.does([] { EXPECT_TRUE(shows("nedostupno")); }).chooses("zevil_0.5.0.upd").chooses("zevil_1.1.0.upd");
    user.types("<Enter><Enter>").does([] { EXPECT_TRUE(shows("Ažuriranje uspešno završeno.")); });
    user.types("<Shift+Tab><Space><Enter>");
    glavni({"zevil"});
    EXPECT_EQ(user.read.size(), 1);
    EXPECT_TRUE(hasStarted("1.1.0"));
    EXPECT_TRUE(log().startsWith("**** POCETAK UPDATE PROCEDURE ****\rDatum i vreme : ") && !log().contains('\n'));
}

TEST_F(UpdateWindow, startsTheOldProgramAfterAFailure)
{
    files::save("zevil_1.1.0.upd", package(entries({script("SERVIS_PRE/1.srv", "exit 1")})));
    TestUser user;
    user.chooses("zevil_1.1.0.upd").types("<Enter>");
    user.does([] { EXPECT_TRUE(shows("Greška pri ažuriranju. Vraćena je stara verzija!")); }).types("<Esc>");
    glavni({"zevil", "zevil", "0", "0", "1", "1"});
    EXPECT_TRUE(hasStarted("1.0.0"));
}

TEST_F(UpdateWindow, canOnlyBeLeftAfterACutDownload)
{
    TestFtpServer server;
    const TestHttpServer site({.body = package(entries()), .fault = HttpReply::halfOfBody});
    offer(server, site);
    TestUser user;
    user.does([] { EXPECT_TRUE(shows("1.1.0")); }).types("<Enter>");
    user.does([] { EXPECT_TRUE(shows("NEUSPELO PREUZIMANJE")); }).types("<Enter>");
    glavni({"zevil"});
    EXPECT_EQ(site.calls().size(), 1u);
}

TEST_F(UpdateWindow, doesNotOpenWithoutAnythingToDo)
{
    TestUser user;
    glavni({});
    EXPECT_FALSE(has("update_log.txt"));
    glavni({"layouts/listic.txt"});
    glavni({"zevil", "", "0", "1"});
    glavni({"zevil", "", "1"});
    ProgramUse other(job.start_dir);
    ASSERT_TRUE(other.beTheUpdater(0));
    glavni({"zevil"});
    EXPECT_EQ(user.read, (QStringList{"Fatalna greška !", "Ne postoji nova verzija na internetu ?",
                                      "Desila se greska pri auriranju... ",
                                      "Azuriranje je vec pokrenuto, na ovom ili na drugom racunaru."}));
}

TEST_F(UpdateWindow, takesBackAnUpdateThatWasCutShortEvenWithoutArguments)
{
    const auto old = state();
    moveProgramAside(job);
    TestUser user;
    glavni({});
    EXPECT_TRUE(user.read.value(0).contains("Vraceni su stara verzija"));
    EXPECT_EQ(state(), old);
}
