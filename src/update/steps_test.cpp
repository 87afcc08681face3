// An installation is whole or not at all, whatever fails and whenever the updater dies.
#include "installation/program_use.h"
#include "steps.h"
#include "test_folder.h"
#include "way_back.h"

using namespace updater;

static QStringList rowsOfRadnik(const Job& job)
{
    AnyTable table;
    table.open(job.data() + "/RADNIK");
    QStringList rows;
    for (bool on = table.first(); on; on = table.next())
        for (const Field* field : table.fields())
            rows += field->name() + ('=' + field->value().toString());
    return rows;
}

static const QStringList updatedRows{"SIFRA=03", "NAZIV1=", "PLATA=1003", "OPIS=opis 03",
                                     "SIFRA=01", "NAZIV1=", "PLATA=1001", "OPIS=opis 01"};

struct UpdateSteps : testing::Test, TestFolder {
};

TEST_F(UpdateSteps, bringProgramFilesAndTablesAndArchiveWhatWasThere)
{
    zip::unpack({{"DATA/SYS/old.Bak", "x"}, {"DATA/stays.BA", "x"}, {"DATA/stays", "x"}}, job.start_dir);
    const QByteArray oldTable = content("DATA/RADNIK.DBF");
    unpack({script("SERVIS_PRE/B.srv", "echo b >> ../../order"),
            {"SERVIS_PRE/a.bat", "echo a >> ../../order; exit 1"},
            script("SERVIS_PRE/c.txt", "exit 1"),
            script("SERVIS_PRE/.hidden.srv", "exit 1"),
            script("SERVIS_POSLE/a.srv", "test -f ../../DATA/SYS/NOVA.DBF && echo c >> ../../order")});

    ASSERT_EQ(update_app(job), Outcome::installed) << log().replace('\r', '\n').data();
    EXPECT_EQ(content("order"), "a\nb\nc\n");
    EXPECT_EQ(state().keys(), (QStringList{"DATA/RADNIK.CDX", "DATA/RADNIK.DBF", "DATA/RADNIK.FPT", "DATA/SYS/NOVA.CDX",
                                           "DATA/SYS/NOVA.DBF", "DATA/stays", "DATA/stays.BA", "layouts/listic.txt",
                                           "order", "repare", "zevil"}));
    EXPECT_EQ(state()["zevil"], programOf("1.1.0").bytes + " runs");
    EXPECT_TRUE(state()["repare"].endsWith(" runs"));
    EXPECT_FALSE(has("update_dir"));
    EXPECT_EQ(rowsOfRadnik(job), updatedRows);
    EXPECT_TRUE(content("DATA/RADNIK.DBF").contains("*02        1002.00")) << "the deleted row";
    EXPECT_EQ(content("ARHIVA/update_arh/RADNIK.DBF"), oldTable);
    EXPECT_EQ(content("layouts/listic.txt"), "the maker's");

    zip::unpack({programOf("1.2.0"), {"NOVI_FAJLOVI/layouts/listic.txt", "the maker's second"}}, job.update_dir());
    ASSERT_EQ(update_app(job), Outcome::installed);
    EXPECT_EQ(content("ARHIVA/update_fajlovi/1.0.0/layouts/listic.txt"), "the office's") << "also after the next one";
}

TEST_F(UpdateSteps, markAForeignTableAndLeaveItsText)
{
    const QString path = job.data() + "/RADNIK.DBF";
    dictionary = {{"radnik", "", tables::TableFile::open(path)->fields()}};
    QByteArray bytes = content("DATA/RADNIK.DBF").replace("Ana", "\xC8na");
    bytes[29] = 3;
    files::save(path, bytes);
    unpack();
    ASSERT_EQ(update_app(job), Outcome::installed);
    EXPECT_EQ(content("DATA/RADNIK.DBF").at(29), '\xC8');
    EXPECT_EQ(rowsOfRadnik(job).value(1), "NAZIV=Čna");
    EXPECT_FALSE(has("DATA/RADNIK.CDX"));
}

TEST_F(UpdateSteps, passOverWhatRepairsAndKillsHaveLeftBesideTheTables)
{
    zip::unpack({{"DATA/RADNIK_NOVO.DBF"}, {"DATA/SYS/SYS110-backup-261226201140.DBF"}}, job.start_dir);
    unpack();
    EXPECT_EQ(update_app(job), Outcome::installed);
}

TEST(UpdateFailure, atAnyStepLeavesAllAsItWas)
{
    const zip::Entry spoils = script("SERVIS_PRE/1.srv", "echo x >> ../../DATA/RADNIK.FPT; touch ../../DATA/stray");
    const auto put = [](const QString& name) { return [=](TestFolder& f) { zip::unpack({{name}}, f.job.start_dir); }; };
    const struct {
        const char* said;
        zip::Entries more;
        std::function<void(TestFolder&)> prepare = [](TestFolder&) {};
    } cases[] = {{"Nije dostupna tabela : BAD.DBF", {}, put("DATA/SYS/BAD.DBF")},
                 {"Nesupelo arhiviranje", {}, put("ARHIVA/update_arh/RADNIK.FPT/in the way")},
                 {"Neuspelo kopiranje novih", {{"NOVI_FAJLOVI/zz/a"}}, put("zz")},
                 {"Neuspelo kopiranje novih", {}, put("layouts/listic.txt.novo/nobody can write it")},
                 {"servisnih programa", {spoils, script("SERVIS_PRE/2.srv", "exit 1")}},
                 {"Neuspela izmena tabele : RADNIK",
                  {},
                  [](TestFolder& f) {
                      f.dictionary[0].fields[2] = {"PLATA", 'N', 3};
                  }},
                 {"Neuspela izmena tabele : NOVA",
                  {spoils},
                  [](TestFolder& f) {
                      f.dictionary[1].tags = {{"B", "B"}};
                  }},
                 {"servisnih programa", {script("SERVIS_POSLE/1.srv", "kill -9 $$")}},
                 {"Nesupelo ažuriranje izvršne", {script("SERVIS_POSLE/1.srv", "rm ../zevil")}}};
    for (const auto& failure : cases) {
        SCOPED_TRACE(failure.said);
        TestFolder folder;
        zip::unpack({{"ARHIVA/update_arh/LONG_GONE.TXT"}}, folder.job.start_dir);
        failure.prepare(folder);
        const auto before = folder.state();
        folder.unpack(failure.more);
        folder.display.atEachSight = [&] {
            EXPECT_FALSE(folder.display.status.startsWith("VRA") && folder.has("update_dir")) << "a full disk needs it";
        };
        EXPECT_EQ(update_app(folder.job), Outcome::takenBack);
        EXPECT_TRUE(folder.display.said.value(0).contains(failure.said)) << qPrintable(folder.display.said.value(0));
        EXPECT_EQ(folder.state(), before);
    }
}

TEST_F(UpdateSteps, thatCannotBeTakenBackSaySoAndKeepTheOldProgram)
{
    const auto before = state();
    zip::Entry newProgram = programOf("1.1.0");
    newProgram.name.prepend("NOVI_FAJLOVI/");
    unpack({newProgram, script("SERVIS_POSLE/1.srv", "cd ../../ARHIVA; mv update_arh away; exit 1")});
    EXPECT_EQ(update_app(job), Outcome::stuck);
    EXPECT_FALSE(display.status.contains("Vraćena je"));
    EXPECT_EQ(content("zevil.temp"), programOf("1.0.0").bytes);

    QDir(job.start_dir + "ARHIVA").rename("away", "update_arh");
    EXPECT_EQ(takeBackUnfinished(job), Outcome::takenBack);
    EXPECT_EQ(state(), before);
}

TEST_F(UpdateSteps, waitForTheWorkstationsAndThenKeepThemOut)
{
    const auto before = state();
    auto workstation = std::make_unique<ProgramUse>(job.start_dir);
    ASSERT_TRUE(workstation->work());
    unpack();
    EXPECT_EQ(update_app(job), Outcome::takenBack);
    EXPECT_TRUE(display.said.value(0).startsWith("NEKO OD KORISNIKA JE I DALJE U PROGRAMU !!!"));
    EXPECT_EQ(state(), before);

    int asked = 0;
    display.answer = [&] {
        if (++asked == 2)
            workstation.reset();
        return true;
    };
    display.atEachSight = [&] { EXPECT_FALSE(asked == 2 && ProgramUse(job.start_dir).work()); };
    unpack();
    EXPECT_EQ(update_app(job), Outcome::installed);
    EXPECT_EQ(asked, 2);
}

/// It dies each time that it shows something, and again while it takes that back.
TEST(UpdateKill, leavesTheOldOrTheNewOnceTheUpdaterHasRunAgain)
{
    int old = 0, updated = 0;
    for (int sight = 1;; ++sight) {
        SCOPED_TRACE(sight);
        TestFolder folder;
        const auto before = folder.state();
        const auto isKilled = [&](int sights, Outcome (*work)(const Job&)) {
            TestProcess process([&](TestProcess&) {
                folder.display.atEachSight = [&] {
                    if (--sights == 0)
                        raise(SIGKILL);
                };
                work(folder.job);
            });
            return process.end() != 0;
        };
        folder.unpack({script("SERVIS_PRE/1.srv", "touch ../../DATA/stray"), script("SERVIS_POSLE/1.srv", "")});
        if (!isKilled(sight, update_app))
            break;
        if (programOfUnfinishedUpdate(folder.job.start_dir) == "zevil") {
            isKilled(4, takeBackUnfinished); // amid the tables, if it has any to put back
            EXPECT_EQ(takeBackUnfinished(folder.job), Outcome::takenBack);
        }
        if (folder.content("zevil") == programOf("1.0.0").bytes) {
            ++old;
            EXPECT_EQ(folder.state(), before);
        } else {
            ++updated;
            EXPECT_EQ(rowsOfRadnik(folder.job), updatedRows);
            EXPECT_EQ(folder.content("layouts/listic.txt"), "the maker's");
        }
    }
    EXPECT_TRUE(old > 14 && updated > 0) << old << ' ' << updated;
}
