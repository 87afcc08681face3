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
    }
    ~Office() { objPristup.reset(); }

    void logIn(const char* firm, const Rights& rights) const
    {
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

TEST(Areas, ShutTheOkOfADialogToWhoeverMayOnlyLook)
{
    const Office office;
    Open<F130> firms(office.data);
    for (const Maska more : {Maska(0), bitOf(akcijaNovo)}) {
        office.logIn("01", {{{"OBRACUN", "FIRME", ""}, bitOf(akcijaPregled) | more}});
        TestUser user;
        user.types(more ? "<PgDown>" : "<PgDown><Esc>");
        openForm("novi_firma", firms);
        EXPECT_EQ(firms.count(), more ? 1 : 0);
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
