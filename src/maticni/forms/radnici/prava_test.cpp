// The forms of the registers, tried by a user to whom all is forbidden but what he was given.
#include "frame/application.h"
#include "frame/rights.h"
#include "installation/installation.h"
#include "libs/forms/form_name.h"
#include "libs/session/kod_dekod.h"
#include "libs/session/values.h"
#include "schema/maticni.h"
#include "testing/test_user.h"
#include <gtest/gtest.h>
#include <QTemporaryDir>

namespace
{

struct Office {
    Office()
    {
        makeInstallation(data, SOURCE_FOLDER "/install");
        prepareApplication(data, SOURCE_FOLDER "/install");
        values().data = data;
        values().zok = "01";
        Open<SYS110> users(data);
        users.userid = scrambledId("IVA");
        scramble("22F", users.nivo);
        users.append();
        Open<KAD120> workers(data);
        workers.ok = "01";
        workers.sifra = "0000001";
        workers.append();
        Open<F130> firms(data);
        for (const char* code : {"01", "02"}) {
            firms.blank();
            firms.ok = code;
            firms.append();
        }
    }
    ~Office() { objPristup.reset(); }

    /// `level` as the table of users has it: 21 all is allowed, 22 all is forbidden, but what is marked.
    void logIn(const char* firm, const Rights& rights, const char* level = "22F") const
    {
        Open<SYS110> user(data);
        user.find(scrambledId("IVA"));
        scramble(level, user.nivo);
        user.store();
        writeRights(data, {scrambledId("IVA"), scrambledId("ZEVIL"), "01"}, rights);
        objPristup = std::make_unique<pravapristupa>(data);
        objPristup->euserid_assign("IVA");
        objPristup->eidapp_assign("ZEVIL");
        objPristup->eok_assign(firm);
    }

    const QTemporaryDir folder;
    const Folder data{folder.path() + "/DATA"};
};

PROCEDURE("postupak_radnika", [](const Argument&) { return true; });
PROCEDURE("menja_radnika", [](const Argument& argument) {
    auto& worker = argument.as<KAD120>();
    worker.ime = "Ana";
    worker.store();
    return true;
});

} // namespace

TEST(Areas, LetAUserDoOnlyWhatHeWasGiven)
{
    constexpr Maska look = bitOf(akcijaPregled);
    const struct {
        const char *what, *firm, *job;
        Maska mask;
        const char *form, *keys;
        int refusals;
    } cases[] = {
        {"nothing was given", "01", "", 0, "kad120", "", 1},
        {"another area was", "01", "SIFARNICI", sveAkcije, "kad120", "", 1},
        {"he has chosen no firm", "", "SIFARNICI", sveAkcije, "banke", "", 1},
        {"he may only look", "01", "SIFARNICI", look, "banke", "<Ins><Enter><Del><Esc>", 3},
        {"and change", "01", "SIFARNICI", look | bitOf(akcijaIspravi), "banke", "<Enter><PgDown><Del><Esc>", 1},
        {"a list behind a list", "01", "RADNICI", look, "kad120", "<Tab>O<Ins><Esc><Esc>", 1},
        {"a button of the form's own", "01", "RADNICI", look, "kad120", "<Tab>S<Esc>", 1},
        {"the row of another firm", "01", "FIRME", sveAkcije, "firme",
         "<Ctrl+End><Del><Enter><Ctrl+Home><Enter><Esc><Esc>", 2},
        {"a procedure", "01", "SIFARNICI", look, "postupak_radnika", "", 1},
        {"that he may run", "01", "RADNICI", look, "postupak_radnika", "", 0},
    };
    const Office office;
    for (const auto& each : cases) {
        SCOPED_TRACE(each.what);
        office.logIn(each.firm, {{{"OBRACUN", each.job, ""}, each.mask}});
        TestUser user;
        user.types(each.keys);
        openForm(each.form);
        EXPECT_EQ(user.read, QStringList(each.refusals, "Nemate pravo pristupa!"));
    }
}

TEST(Areas, KeepTheirBansWhenNoFirmIsChosen)
{
    const Office office;
    office.logIn("", {{{"OBRACUN", "SIFARNICI", ""}, bitOf(akcijaBrisi)}}, "21F");
    EXPECT_TRUE(zabranjeno("SIFARNICI", akcijaBrisi));
    EXPECT_FALSE(zabranjeno("SIFARNICI", akcijaNovo));
    EXPECT_FALSE(zabranjeno("RADNICI", akcijaBrisi));
}

TEST(Areas, LetTheTablesRefuseWhoMayOnlyLook)
{
    const Office office;
    Open<KAD120> worker(office.data);
    ASSERT_TRUE(worker.first());
    constexpr Maska look = bitOf(akcijaPregled), write = bitOf(akcijaNovo) | bitOf(akcijaIspravi) | bitOf(akcijaBrisi);
    for (const auto& [level, mask, may] :
         {std::tuple("22F", look, false), {"21F", write, false}, {"22F", look | 2, true}}) {
        office.logIn("01", {{{"OBRACUN", "RADNICI", ""}, mask}}, level);
        TestUser user;
        openForm("menja_radnika", worker);
        EXPECT_EQ(user.read, QStringList(may ? 0 : 1, "Nemate pravo pristupa!"));
        worker.reread();
        EXPECT_EQ(worker.ime, may ? "Ana" : "");
    }
}

TEST(Areas, ShutTheOkOfADialogToWhoeverMayOnlyLook)
{
    const Office office;
    Open<F130> firms(office.data);
    for (const Maska more : {Maska(0), bitOf(akcijaNovo)}) {
        office.logIn("01", {{{"OBRACUN", "FIRME", ""}, bitOf(akcijaPregled) | more}});
        TestUser user;
        user.types(more ? "<PgDown>" : "<PgDown><Esc>");
        openForm("novi_firma", firms);
        EXPECT_EQ(firms.count(), more ? 3 : 2);
    }
}

TEST(Areas, CanAllBeGivenAlsoInAnOlderInstallation)
{
    const Office office;
    Open<SYS310> jobs(office.data);
    const int all = jobs.count();
    ASSERT_TRUE(jobs.first());
    jobs.erase();
    prepareApplication(office.data, SOURCE_FOLDER "/install");
    EXPECT_EQ(jobs.count(), all);

    Open<SYS300> modules(office.data);
    QStringList given;
    for (const auto& job : jobs.rows())
        if (modules.find(job.id_app, job.id_modul) && OpcijaUkljucena(job.kod_opcije.toInt(), bitOf(akcijaPregled)))
            given += job.id_posla;
    for (const Area& area : areas)
        EXPECT_TRUE(!*area.posao || given.contains(area.posao)) << area.posao;
}

/// Closing and reopening were once no rights of the payroll.
TEST(Areas, GiveNewActionsToWhomTheyBelong)
{
    constexpr Maska look = bitOf(akcijaPregled), change = bitOf(akcijaIspravi), before = 78,
                    added = bitOf(akcijaKnjizi) | bitOf(akcijaRasknjizi);
    const struct {
        const char *what, *level;
        Maska had, has;
    } cases[] = {
        {"every box was ticked", "22F", before, before | added},
        {"not every one was", "22F", look | change, look | change},
        {"he is banned from changing", "21F", change, change | added},
        {"he is banned from deleting", "21F", bitOf(akcijaBrisi), bitOf(akcijaBrisi)},
    };
    const Office office;
    const RightsOwner owner{scrambledId("IVA"), scrambledId("ZEVIL"), "01"};
    const RightsKey runs{"OBRACUN", "OBRACUNI", ""};
    for (const auto& each : cases) {
        SCOPED_TRACE(each.what);
        office.logIn("01", {{runs, each.had}}, each.level);
        Open<SYS310> job(office.data);
        ASSERT_TRUE(job.find(owner.application, runs.modul, runs.posao));
        job.kod_opcije = double(before);
        job.store();
        for (int start = 0; start < 2; ++start)
            prepareApplication(office.data, SOURCE_FOLDER "/install");
        EXPECT_EQ(readRights(office.data, owner)[runs], each.has);
    }
}
