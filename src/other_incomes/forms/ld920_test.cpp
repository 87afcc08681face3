// The lists of other incomes, by keys.
#include "libs/forms/form.h"
#include "libs/forms/form_name.h"
#include "libs/grid/grid.h"
#include "libs/session/values.h"
#include "other_incomes/prihodi.h"
#include "testing/empty_tables.h"
#include "testing/test_user.h"
#include <gtest/gtest.h>

static const FormName confirmedIdentity("lozinka_par", "", FormName::procedure, [](auto&) { return true; });

namespace
{

struct Incomes : testing::Test {
    EmptyTables<LD920, LD930, LD900, PPPPD10, PPPPD20, F130, KAD120, KAD920, KAD650, KAD710> data;
    Open<KAD710> code{data};
    TestUser user;

    Incomes()
    {
        values().data = data;
        values().zok = "01";
        values().zposlgodina = 2026;
        Open<KAD120> worker(data);
        worker.ok = "01";
        worker.sifra = "0000001";
        worker.append();
        Open<KAD920> person(data);
        person.take(worker);
        person.ops = "013";
        person.append();
        Open<KAD650> recipient(data);
        recipient.vprim = "01";
        recipient.append();
    }
    void addCode(const char* sifplac, const char* sifplac2, const char* tip, double porez, bool stvartros = false)
    {
        code.katalog = "1";
        code.sifplac = sifplac;
        code.sifplac2 = sifplac2;
        code.tip = tip;
        code.proc_por = porez;
        code.stvartros = stvartros;
        code.primalac = "01";
        code.append();
    }
};

} // namespace

TEST_F(Incomes, OfWorkersAreCalculatedPostedAndTakenBack)
{
    addCode("110000", "", "1", 20, true);
    addCode("110000", "9", "2", 50); // not for workers
    user.types("<Ins>0000001<Enter>110000<Enter><Enter>05.03.2026Nagrada<Enter>9000<Enter>1000<Enter>");
    user.types("<Ins>0000001110000<Enter><Enter>01.03.2026<PgDown>"); // earlier, and still with a new number
    user.types("<Down><F12>").says(0).says(0).types("<Alt+S>").says(0).says(0).does([&] {
        Open<PPPPD20> line(data);
        ASSERT_TRUE(line.first());
        EXPECT_EQ(line.bruto, 10000);
    });
    user.types("<Ctrl+K>").says(0).types("<Ctrl+K><Esc>");
    openForm("ld920");

    const QString question = "Proknjizi i snimi za Poresku upravu?";
    EXPECT_EQ(user.read, (QStringList{question, "Prenos uspesno zavrsen", question, "Proknjizeno, nije dozvoljeno!",
                                      "Ukini knjizenje?", "Samo za proknjizene prihode"}));
    EXPECT_FALSE(Open<PPPPD10>(data).first());
    Open<LD920> income(data);
    income.first();
    EXPECT_EQ(income.brdok, 2);
}

TEST_F(Incomes, DeletedAfterPostingTakeTheirReturnAlong)
{
    addCode("110000", "", "1", 20);
    user.types("<Ins>0000001<Enter>110000<Enter><Enter>05.03.2026<Enter><Enter>9000<PgDown><F12>").says(0).says(0);
    user.does([&] { EXPECT_TRUE(Open<PPPPD10>(data).first()); }).types("<Del><Esc>").says(0);
    openForm("ld920");
    EXPECT_FALSE(Open<LD920>(data).first() || Open<PPPPD10>(data).first());
}

TEST_F(Incomes, MovedToAnotherMonthAfterPostingTellOfTheReturnThatStays)
{
    addCode("110000", "", "1", 10);
    user.types("<Ins>0000001<Enter>110000<Enter><Enter>05.03.2026<Enter><Enter>9000<PgDown><F12>").says(0).says(0);
    user.types("<Enter><Enter><Enter><Enter>05.04.2026<PgDown><Ctrl+K>").says(0).says(0).types("<Esc>");
    openForm("ld920");
    EXPECT_TRUE(user.read.last().startsWith("Prijava br. 1 nije obrisana")) << user.read.last().toStdString();
}

TEST_F(Incomes, ThatWereFiledTellWhatToDoWhenChangedOrDeleted)
{
    addCode("601000", "", "2", 20);
    Open<KAD920> person(data);
    person.first();
    person.jmbg = "0101990710006";
    person.store();
    user.types("<Ins>0000001<Enter>601000<Enter><Enter>05.03.2026<Enter><Enter>8000<PgDown><F12>")
        .says(0)
        .says(0)
        .does([&] {
            Open<PPPPD10> header(data);
            ASSERT_TRUE(header.first());
            header.oznaka_pu = "41";
            header.store();
        });
    user.types("<Enter><PgDown>").does([&] { EXPECT_EQ(user.read.size(), 2) << "nothing has changed"; });
    user.types("<Enter><Enter><Enter><Enter><Enter><Enter>9000<PgDown><Del><Esc>").says(0).says(0);
    openForm("ld930");
    ASSERT_EQ(user.read.size(), 5);
    EXPECT_TRUE(user.read[2].startsWith("Prihod je menjan posle prijave, a ona je podneta."));
    EXPECT_TRUE(user.read[4].startsWith("Isplata je obrisana") && user.read[4].endsWith("(ID 41)"));
}

TEST_F(Incomes, OutsideEmploymentKeepTheirRatesUntilTheCodeChanges)
{
    addCode("602000", "", "2", 100);
    addCode("603000", "", "2", 60);
    addCode("601000", "A", "2", 10);
    addCode("601000", "B", "2", 20);
    Open<LD930> income(data);
    const auto grossIs = [&](double gross) {
        return [&, gross] {
            income.first();
            EXPECT_EQ(income.prihod2, gross);
        };
    };
    user.types("<Ins>0000001<Enter>601<Enter><Down><Enter><Enter>05.03.2026<Enter><Enter>8000<Enter>")
        .does(grossIs(10000));
    user.does([&] {
        code.proc_por = 50;
        code.store();
    });
    user.types("<Enter><Enter><Enter><PgDown>").does(grossIs(10000));
    user.types("<Enter><Enter>602000<PgDown>").does([&] { EXPECT_TRUE(user.read.last().contains("100%")); });
    user.types("603000<PgDown>").does(grossIs(20000)).types("<Esc>");
    openForm("ld930");
    EXPECT_EQ(user.read.first(),
              "Niste uneli za izabranog saradnika  JMBG \nObavezno unesite pre slanja u Poresku upravu");
}

TEST_F(Incomes, EnteredAsCalculatedKeepTheirAmountsInEitherMode)
{
    user.does([] { // a sorted list, too, gives new rows to the firm
        for (auto* widget : Form::front()->findChildren<QWidget*>())
            if (auto* grid = dynamic_cast<Grid*>(widget))
                grid->headerClicked(8);
    });
    user.types("<Alt+U><Ins>0000001<Enter>6010<Enter>601001601000<Enter>05.03.2026<Enter><Enter>");
    user.types("800<Enter>1000<Enter>160<PgDown>").does([&] {
        Open<LD900> parameters(data);
        parameters.first();
        EXPECT_EQ(parameters.nacinrada, 1);
    });
    user.types("<Alt+O><Enter><PgDown><F12><Esc>");
    openForm("ld930");
    EXPECT_EQ(user.read,
              (QStringList{"Popuni sifru (6 cifara)", "Nije dobra sifra", "Stare podatke ne mozete slati u PU"}));
    Open<LD930> income(data);
    income.first();
    EXPECT_EQ((QList<double>{income.brdok, income.norma, income.porez, income.godina}),
              (QList<double>{0, 200, 160, 2026}));
}
