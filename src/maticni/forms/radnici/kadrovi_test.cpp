// The register of workers, by keys.
#include "installation/installation.h"
#include "libs/forms/form_name.h"
#include "libs/session/values.h"
#include "schema/maticni.h"
#include "testing/rows.h"
#include "testing/test_user.h"
#include <gtest/gtest.h>
#include <QApplication>
#include <QPushButton>
#include <QTemporaryDir>

namespace
{

/// A new installation in which a user has opened the firm 01.
class Kadrovi : public testing::Test
{
protected:
    void SetUp() override
    {
        data = Folder{folder.path() + "/DATA"};
        makeInstallation(data, SOURCE_FOLDER "/install");
        values().data = data;
        Open<F130> firms(data);
        TestUser user;
        user.types("<Enter>Pekara<PgDown>");
        openForm("novi_firma", firms);
        values().zok = firms.ok;
        values().zvispl = "1";
    }

    /// The first worker of the list is opened for change; the keys follow.
    static QStringList change(const QString& keys)
    {
        TestUser user;
        user.types("<Enter>" + keys + "<Esc>");
        openForm("kad120");
        return user.read;
    }

    const QTemporaryDir folder;
    Folder data;
};

constexpr const char* ana =
    "ok=01 sifra=0000001 ime=Ana prezime=Anic vi=1 jmbg=0101990710130 ops=013 ss=4 sector=001 no=3 iznosplate=100000 "
    "rv=1 katalog=1 vprim=01 sifplac=101000 ovp=101 ola=00 ben=0 vpd=Z01 datdoso=2024-02-01";

} // namespace

TEST_F(Kadrovi, BeginWithAWorkerAndNoCodeOfTheUsersOwn)
{
    TestUser user;
    user.types("<Ins>0000001Ana<Enter>Anic<Enter><Enter><Enter><Enter><Enter><Enter><Enter><Enter>0101990710130");
    user.types("<Enter><Enter><Enter><Enter>013<Enter><Enter><Enter><Enter><Enter>4<Enter><Enter>");
    user.types("001<Enter><Enter>3<Enter>100000<Enter><Enter><Enter><Enter><Enter><Enter>01101000");
    user.types("<Enter><Enter>01022024<PgDown><Esc>");
    openForm("kad120");
    EXPECT_EQ(user.read, QStringList());
    Open<KAD120> worker(data);
    ASSERT_TRUE(worker.first());
    EXPECT_ROW(ana, worker);
}

TEST_F(Kadrovi, AreSavedWhenTheFieldUnderTheCursorIsMended)
{
    struct Case {
        const char *wrong, *message, *keys, *right;
    };
    const Case cases[] = {
        {"skraceno=1", "Neispravan % radnog vremena!", "50<Enter>", "proc_rsati=50 grdopskr=1"},
        {"datdoso=1960-01-01", "Neispravan datum dolaska u firmu!", "02011960", "datdoso=1960-01-02"},
        {"datr=2024-02-01", "Datum dolaska u firmu je pre datuma rodjenja!", "02022024", "datdoso=2024-02-02"},
        {"dosogod=80", "Proverite prethodni radni staz!", "08", "dosogod=8"},
        {"datotiso=2024-01-31",
         "Datum prestanka RO je pre datuma dolaska u firmu!\n"
         "Ako se radnik vratio, obrisite datum prestanka, a ranije godine u firmi dodajte u \"Prethodni radni staz\" i "
         "u "
         "\"Prethodni radni staz u firmi\".",
         "<Del>", "datotiso="},
        {"sector= vlasnik=N", "Unesite sektor!", "001", "sector=001 vlasnik="},
        {"ops= vlasnik=D", "Neispravna sifra opstine stanovanja!", "013", "ops=013 vlasnik=D"},
        {"no= koef=7 sa_to=1", "Izaberite nacin obracuna plate!", "1<Enter>0.5<Enter>1.5<Enter>",
         "no=1 koef=1.5 iznosplate=0 sa_to=0"},
        {"jmbg=0101990710131", "Neispravan ID broj!", "0101990710130", "jmbg=0101990710130"},
        {"vprim= vpd=", "Neispravan vrsta primaoca!", "01", "vprim=01 vpd=Z01"},
        {"vprim=09", "Za penzionera izaberi osnov zdravstvenog osiguranja!", "P", "penz_zdr=2"},
        {"sifplac=101999 vpd=Z05", "Neispravan kategorija radnika!", "101004", "ben=4 benefic=18 vpd=Z01"},
    };
    Open<KAD120> worker(data);
    for (const auto& [wrong, message, keys, right] : cases) {
        worker.leave();
        fill(worker, ana);
        fill(worker, wrong);
        worker.append();
        EXPECT_EQ(change(QString("<PgDown>%1<PgDown>").arg(keys)), QStringList{message});
        worker.reread();
        EXPECT_ROW(right, worker);
        worker.erase();
    }
}

TEST_F(Kadrovi, HoldWhatTheUserMeant)
{
    const QString toMethod = "<Ctrl+Tab><Enter><Enter>";
    const std::pair<QString, const char*> cases[] = {
        {toMethod + "<Enter>85.000,50<Enter>", "iznosplate=85000.5"},
        {toMethod + "<Enter>1.250.000<Enter>", "iznosplate=1250000"},
        {QString("<Down>").repeated(10), "vi=1"},
        {toMethod + "1<PgDown>2,5", "no=1 koef=2.5"}, // not saved before the new method has its amount
        {toMethod + "1<Ctrl+Tab><PgDown>2,5", "no=1 koef=2.5"},
        {"Љиљана<Enter>ЊЕГОВАН", "ime=Ljiljana prezime=NJEGOVAN"},
    };
    Open<KAD120> worker(data);
    for (const auto& [keys, stored] : cases) {
        SCOPED_TRACE(keys.toStdString());
        worker.leave();
        fill(worker, ana);
        worker.append();
        EXPECT_EQ(change(keys + "<PgDown>"), QStringList());
        worker.reread();
        EXPECT_ROW(stored, worker);
        worker.erase();
    }
}

TEST_F(Kadrovi, HaveCodesOfSevenDigitsOnceInAFirm)
{
    add<KAD120>(data, {ana, "ok=02 sifra=0000002"});
    TestUser user;
    user.types("<Ins>000001<Enter>0000001<Esc><Ins>0000002<Esc><Esc>");
    openForm("kad120");
    EXPECT_EQ(user.read, (QStringList{"SIfra radnika mora da ima 7 cifara", "VEC POSTOJI. PROBAJTE PONOVO!"}));
}

TEST_F(Kadrovi, KeepTheirAccountsAndPicture)
{
    add<KAD120>(data, {ana});
    add<KAD510>(data, {"ok=01 sifra=0000002 sifbank=160"});
    TestUser user;
    user.types("<Tab>T<Ins>160840-1620-21<Enter><Space><Enter><Enter>60<Enter><Esc>"); // the share is the last box
    user.types("<Tab>S").chooses("ana.png").types("<Enter>Anica<PgDown><Esc>");
    openForm("kad120");
    EXPECT_EQ(user.read, QStringList());

    Open<KAD510> account(data);
    ASSERT_TRUE(account.find("01", "0000001"));
    EXPECT_ROW("sifbank=160 tr=840-1620-21 prc=60 aktivan=1 tiptr=0", account);
    Open<KAD120> worker(data);
    ASSERT_TRUE(worker.first());
    EXPECT_ROW("ime=Anica slika=ana.png", worker);
}

TEST_F(Kadrovi, FitASmallScreenWithAllThatAWorkerMayNeed)
{
    add<KAD120>(data, {ana, "skraceno=1 proc_rsati=50 grdopskr=1 vprim=09 penz_zdr=1"});
    TestUser user;
    user.types("<Enter>").does([] { EXPECT_LE(QApplication::activeModalWidget()->width(), 1366); }).types("<Esc><Esc>");
    openForm("kad120");
}

TEST_F(Kadrovi, HaveNoPictureWhileThereAreNone)
{
    TestUser user;
    user.does([] {
        const auto buttons = QApplication::activeModalWidget()->findChildren<QPushButton*>();
        const auto slika = std::ranges::find(buttons, "Slika", [](auto* button) { return button->text().remove('&'); });
        ASSERT_NE(slika, buttons.end());
        (*slika)->click();
    });
    user.types("<Esc>");
    openForm("kad120");
    EXPECT_EQ(user.read, QStringList());
}
