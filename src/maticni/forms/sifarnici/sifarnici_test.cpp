// The code lists, by keys.
#include "libs/forms/form_name.h"
#include "libs/session/settings.h"
#include "libs/session/values.h"
#include "schema/maticni.h"
#include "testing/empty_tables.h"
#include "testing/rows.h"
#include "testing/test_user.h"
#include <gtest/gtest.h>

static const QString postoji = "VEC POSTOJI. PROBAJTE PONOVO!";

/// "101000 Zarada" for each row: what the lists have saved.
template <class Type, class... Fields> static QStringList rowsOf(const Folder& data, Fields Type::*... fields)
{
    QStringList rows;
    Open<Type> table(data);
    for (bool on = table.first(); on; on = table.next())
        rows += QStringList{(table.*fields).value().toString()...}.join('|');
    return rows;
}

// --- who gets in -------------------------------------------------------------------------------------------------

struct ServisnaLozinka : testing::Test {
    EmptyTables<PODESAVANJA, KAD240> data;
    TestUser user;

    ServisnaLozinka()
    {
        values().data = data;
        add<PODESAVANJA>(data, {"kljuc=SERVISNA_LOZINKA vrsta=L"});
    }
};

TEST_F(ServisnaLozinka, opensNothingUntilAnAdministratorHasSetIt)
{
    openForm("kad240");
    ASSERT_EQ(user.read.size(), 1);
    EXPECT_TRUE(user.read[0].contains("Podesavanja"));

    user.types("<Enter>Tajna<Enter><Esc>");
    openForm("podesavanja");
    const QString stored = setting("SERVISNA_LOZINKA");
    EXPECT_FALSE(stored.isEmpty());
    EXPECT_FALSE(stored.contains("tajna", Qt::CaseInsensitive));
    user.types("<Enter><Enter><Esc>"); // nothing typed: the old one stays
    openForm("podesavanja");
    EXPECT_EQ(setting("SERVISNA_LOZINKA"), stored);

    user.types("pogresna<Enter>");
    openForm("kad240");
    user.types("tajna<Esc>");
    openForm("kad240");
    user.types("tajna<Enter><Ins>kreKrediti<PgDown><Esc>");
    openForm("kad240");
    EXPECT_EQ(rowsOf(data, &KAD240::vob), QStringList{"KRE"});
    EXPECT_EQ(user.read.size(), 1);
}

// --- lists that belong to something --------------------------------------------------------------------------------

TEST(Sektori, areThoseOfTheCurrentFirm)
{
    EmptyTables<KAD100, KAD250> data;
    values().data = data;
    add<KAD250>(data, {"ops=017"});

    TestUser user;
    values().zok = "01";
    user.types("<Ins>001Uprava<Enter>017<PgDown><Esc>");
    openForm("sektori");
    values().zok = "02";
    user.types("<Enter><Ins>001Prodaja<Enter>017<PgDown><Esc>"); // the same code, and an empty list at first
    openForm("sektori");
    EXPECT_EQ(rowsOf(data, &KAD100::ok, &KAD100::sector, &KAD100::naziv, &KAD100::ops),
              (QStringList{"01|001|Uprava|017", "02|001|Prodaja|017"}));
    EXPECT_EQ(user.read, QStringList{"Nema podataka za azuriranje!"});
}

TEST(Stope, haveOneRateForEachDay)
{
    EmptyTables<KAD450> data;
    values().data = data;
    KAD430 dazbina;
    fill(dazbina, "sifdop=02");

    TestUser user;
    user.types("<Ins>30.05.2013").types("13<PgDown>");
    user.types("<Ins>01.08.2014").types("14<PgDown>");
    user.types("<Ins>30.05.2013<Esc>");             // refused where it is typed
    user.types("<Ctrl+End><Enter>01.08.2014<Esc>"); // and so is a change to the day of another
    user.types("<Enter><Enter>12<PgDown>");         // its own day is no other's
    user.types("<Esc>");
    openForm("kad450", dazbina);
    EXPECT_EQ(rowsOf(data, &KAD450::sifdop, &KAD450::oddatuma, &KAD450::procenat),
              (QStringList{"02|2014-08-01|14", "02|2013-05-30|12"}));
    EXPECT_EQ(user.read, (QStringList{postoji, postoji}));
}

TEST(Stope, holdWhatTheUserMeant)
{
    EmptyTables<KAD450> data;
    values().data = data;
    KAD430 dazbina;

    TestUser user;
    user.types("<Ins>01.01.2027<Enter>12,5<PgDown>");
    user.types("<Ins>01.01.2028<Tab>12345<Enter><PgDown>11<PgDown>"); // he stays until the rate fits
    user.types("<Ins>01.01.2029.12<PgDown>");
    user.types("<Ins>1.1.2030.<Enter>13<Enter>1<Enter>");
    user.types("<Ins>01,01,2031,14<PgDown>");               // all on the numeric pad
    user.types("<Ins>01012032,5<PgDown>");                  // this comma closes no date
    user.types("<Ins>01012033<Enter><Enter>2<Enter><Esc>"); // only one ENTER is the date's
    openForm("kad450", dazbina);
    EXPECT_EQ(rowsOf(data, &KAD450::oddatuma, &KAD450::procenat, &KAD450::procenat_2),
              (QStringList{"2033-01-01|0|2", "2032-01-01|0.5|0", "2031-01-01|14|0", "2030-01-01|13|1",
                           "2029-01-01|12|0", "2028-01-01|11|0", "2027-01-01|12.5|0"}));
}

TEST(Katalog, makesPaymentCodesOfTheirParts)
{
    EmptyTables<KAD410, KAD610, KAD620> data;
    values().data = data;
    add<KAD620>(data, {"katalog=1 ovp=101", "katalog=1 ovp=102 klasa=N", "katalog=1 ovp=103"});
    add<KAD410>(data, {"vpd=Z01 ola=00", "vpd=Z63 ola=7"});
    KAD600 katalog;
    fill(katalog, "katalog=1");

    TestUser user;
    user.types("<Ins>101000Zarada<PgDown>").types("<Ins>1017<Enter>0Olaksica<PgDown>");
    user.types("<Ins>101000<PgDown><Up><Up>102<PgDown>"); // one of the three makes another code of it
    user.types("<Ins>103<PgDown><Esc><Esc>");             // two parts are missing
    openForm("kad610", katalog);
    EXPECT_EQ(rowsOf(data, &KAD610::katalog, &KAD610::sifplac, &KAD610::naziv, &KAD610::nivo, &KAD610::vpd),
              (QStringList{"1|101000|Zarada|1|Z01", "1|1017 0|Olaksica|1|Z63", "1|102000||2|Z01"}));
    EXPECT_EQ(user.read, (QStringList{postoji, "Ovo polje morate popuniti!"}));
}

TEST(Katalog, completesCodesThatOnceWereSavedWithoutALevel)
{
    EmptyTables<KAD410, KAD610, KAD620> data;
    values().data = data;
    add<KAD610>(data, {"katalog=1 sifplac=205000 ovp=205 ola=00 ben=0"});
    add<KAD620>(data, {"katalog=1 ovp=205 klasa=X"});
    KAD600 katalog;
    fill(katalog, "katalog=1");
    TestUser user;
    user.types("<Enter><PgDown><Esc>");
    openForm("kad610", katalog);
    EXPECT_EQ(rowsOf(data, &KAD610::sifplac, &KAD610::nivo, &KAD610::vpd, &KAD610::isplatilac, &KAD610::ima_porosl),
              QStringList{"205000|2|Z01|1234567|1"});
}

// --- what an edit form accepts ---------------------------------------------------------------------------------------

TEST(VrstePlacanja, withoutMethodAndClassArePaidForWork)
{
    EmptyTables<KAD620> data;
    values().data = data;
    KAD600 katalog;
    fill(katalog, "katalog=1");
    add<KAD620>(data, {"katalog=1 ovp=101", "katalog=1 ovp=109 tip=X klasa=N"});

    TestUser user;
    user.types("<Enter><PgDown><Down><Enter><PgDown><Esc>");
    openForm("kad620", katalog);
    EXPECT_EQ(rowsOf(data, &KAD620::tip, &KAD620::klasa), (QStringList{"1|R", "X|N"}));
}

TEST(Osiguranici, belongToTheirWorker)
{
    EmptyTables<KAD140, KAD250> data;
    values().data = data;
    KAD120 radnik;
    fill(radnik, "ok=01 sifra=0000007");
    const auto day = [](int fromToday) { return QDate::currentDate().addDays(fromToday).toString("dd.MM.yyyy"); };

    TestUser user;
    user.types("<Ins>Ana<Down><Down><Down><Down>x<Enter>z<Enter>"); // no such sex: he is still in the box
    user.types("<Down><Down><Down><Down><Down><Down><Down>" + day(1) + day(0) + "<PgDown><Esc>");
    openForm("kad140", radnik);
    EXPECT_EQ(rowsOf(data, &KAD140::ok, &KAD140::sifra, &KAD140::ime, &KAD140::pol, &KAD140::datdoso),
              (QStringList{"01|0000007|Ana|Z|" + QDate::currentDate().toString(Qt::ISODate)}));
}

TEST(Saradnici, haveAKindOfIdentification)
{
    EmptyTables<KAD920, KAD250> data;
    values().data = data;
    values().zok = "01";

    TestUser user;
    user.types("<Ins>1<Enter>Ana<PgDown>");                  // saved before the kind was chosen
    user.types("<Ins>2<Enter><Enter><Enter><Enter><Enter>"); // not left without one: the list opens
    user.types("<Down><Enter><PgDown><Esc>");
    openForm("kad920");
    EXPECT_EQ(user.read, QStringList{"Izaberite vrstu identifikacije"});
    EXPECT_EQ(rowsOf(data, &KAD920::sifra, &KAD920::vi), (QStringList{"1|", "2|2"}));
    user.types("<Esc>");
    openForm("kad920");
    EXPECT_EQ(rowsOf(data, &KAD920::sifra, &KAD920::vi), (QStringList{"1|1", "2|2"}));
}
