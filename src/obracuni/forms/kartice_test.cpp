// The cards of a worker and the two calculators, by keys.
#include "libs/forms/form_name.h"
#include "libs/session/values.h"
#include "schema/maticni.h"
#include "schema/obracuni.h"
#include "testing/empty_tables.h"
#include "testing/on_screen.h"
#include "testing/rows.h"
#include "testing/test_user.h"

namespace
{

struct Kartice : testing::Test {
    Kartice()
    {
        values().data = data;
        values().zok = "01";
        values().zposlgodina = 2024;
        add<KAD120>(data, {"ok=01 sifra=0000001 ime=Ana", "ok=01 sifra=0000002 ime=Mira"});
        add<LD200>(data, {"ok=01 godina=2024 mesec=03 brdok=1 dok=K datdok=2024-04-05",
                          "ok=01 godina=2024 mesec=12 brdok=1 dok=K datdok=2025-01-10"});
        add<LD210>(data, {"ok=01 godina=2024 mesec=03 brdok=1 sifra=0000002 neto=300 pu_bruto=400",
                          "ok=01 godina=2024 mesec=12 brdok=1 sifra=0000001 neto=1 pu_bruto=2",
                          "ok=01 godina=2024 mesec=12 brdok=1 sifra=0000002 neto=1200 pu_bruto=1600"});
    }

    EmptyTables<KAD100, KAD120, LD200, LD210, LD300> data;
    TestUser user;
};

} // namespace

TEST_F(Kartice, incomeFollowsTheYearAndTheWorker)
{
    user.types("2024").does(sees("Mesec", "")).types("0000002<Enter><Enter>").does(sees("Neto", "300.00"));
    user.types("<Alt+G>2025").does(sees("Neto", "1,200.00")).types("<Esc><Esc>");
    openForm("kart_primanja");
}

TEST_F(Kartice, taxAmountsAreThoseOfOneWorkerAndMonth)
{
    LD210 line;
    fill(line, "godina=2024 mesec=12 sifra=0000002");
    user.does(sees("PU Bruto", "1,600.00")).types("<Up>").does(sees("PU Bruto", "1,600.00")).types("<Esc>");
    openForm("browld230", line);
}

TEST_F(Kartice, newHoursBelongToTheChosenMonthAndChangedOnesToTheirOwn)
{
    add<LD300>(data, {"ok=01 godina=2023 mesec=07 sifra=0000002 c_rada=100"});
    user.types("<Enter>160<PgDown>").types("<Alt+M>5").does(sees("SIFRA", ""));
    user.types("<Ins>0000002168<Enter>8<Enter>100<PgDown>").does(sees("IME", "Mira"));
    user.types("<Ins>0000002<Esc><Esc>");
    openForm("ld300");

    Open<LD300> card(data);
    card.first();
    EXPECT_ROW("godina=2023 mesec=07 c_rada=160", card);
    card.next();
    EXPECT_ROW("ok=01 godina=2024 mesec=05 sifra=0000002 c_rada=168 c_101=8 prc_101=100", card);
    EXPECT_EQ(user.read, QStringList{"VEC POSTOJI. PROBAJTE PONOVO!"});
}

TEST_F(Kartice, calculatorsStayOpenAndNeverDivideByZero)
{
    const auto gross = [] { EXPECT_EQ(boxOnScreen("Minimalna bruto zarada po satu rada"), "406.73"); };
    data.make<LD900>();
    add<LD900>(data, {"por_oslob=25000"});
    user.types("300<Enter><Enter><Enter><Enter>168<Enter>").does(gross);
    user.types("<Enter>80,1<PgDown>").does(gross);
    user.types("<Enter>10<Enter><Enter><Enter>0<Enter>").does(gross).types("<Esc>");
    openForm("neto2bruto");

    const auto number = [](const char* text) {
        return [=] { EXPECT_EQ(boxOnScreen("Kontrolni broj po modulu 97"), text); };
    };
    user.types("0111<Enter>").does(number("56")).types("07025<Alt+I>").does(number("72")).types("<Esc>");
    openForm("kb97");
}
