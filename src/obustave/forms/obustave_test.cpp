// Creditors and standing deductions, by keys, and what their reports print.
#include "libs/forms/form_name.h"
#include "libs/report/preview.h"
#include "libs/session/values.h"
#include "schema/exchange_rates.h"
#include "schema/maticni.h"
#include "schema/obracuni.h"
#include "schema/obustave.h"
#include "testing/empty_tables.h"
#include "testing/in_folder.h"
#include "testing/on_screen.h"
#include "testing/rows.h"
#include "testing/test_user.h"

namespace
{

/// Ana has two loans of the same number, one of them in euros; Mira has one that is paid off and closed.
struct Obustave : testing::Test {
    Obustave()
    {
        values().data = data;
        values().zok = "01";
        add<KAD120>(data, {"ok=01 sifra=0000001 ime=Ana", "ok=01 sifra=0000002 ime=Mira"});
        add<KAD240>(data, {"vob=KRE", "vob=SIN", "vob=OBP"});
        add<KURS100>(data, {"sifvalute=EUR"});
        add<KRE220>(data, {"ok=01 vob=KRE kreditor=1 naziv=Prva", "ok=01 vob=KRE kreditor=2 naziv=Druga",
                           "ok=01 vob=SIN kreditor=1 naziv=Sloga stopa=1.5", "ok=01 vob=OBF kreditor=5 naziv=Sud"});
        add<KRE240>(data, {"ok=01 vob=KRE sifra=0000001 kreditor=1 partija=A iznos=100000 preth_otpl=20000",
                           "ok=01 vob=KRE sifra=0000001 kreditor=2 partija=A iznos=500 valuta=EUR",
                           "ok=01 vob=KRE sifra=0000002 kreditor=1 partija=B iznos=700 preth_otpl=700 status=2"});
        add<LD200>(data,
                   {"ok=01 godina=2024 mesec=02 brdok=1 datdok=2024-03-05", "ok=01 godina=2024 mesec=03 brdok=1"});
        add<LD240>(data, {"ok=01 godina=2024 mesec=03 brdok=1 vob=KRE sifra=0000001 kreditor=1 partija=A iznos=18000",
                          "ok=01 godina=2024 mesec=02 brdok=1 vob=KRE sifra=0000001 kreditor=1 partija=A iznos=12000",
                          "ok=01 godina=2024 mesec=03 brdok=1 vob=OBF sifra=0000001 kreditor=1 partija=A iznos=555",
                          "ok=01 godina=2024 mesec=03 brdok=1 vob=KRE sifra=0000001 kreditor=2 partija=A iznos=11720 "
                          "iznosval=100 valuta=EUR",
                          "ok=01 godina=2024 mesec=03 brdok=1 vob=KRE sifra=0000002 kreditor=1 partija=B",
                          "ok=01 godina=2024 mesec=03 brdok=1 vob=SIN sifra=0000002 kreditor=1"});
    }
    QString lastDeduction(const char* values)
    {
        Open<KRE240> rows(data);
        rows.go(rows.rowCount());
        return asIn(rows, values);
    }

    EmptyTables<F130, KAD120, KAD240, KRE220, KRE240, KURS100, LD200, LD210, LD240> data;
    TestUser user;
};

} // namespace

TEST_F(Obustave, aUnionIsEnteredWithItsRateUnderACodeOfItsOwn)
{
    user.types("<Ins>1<Enter>2<Enter>Nezavisnost<Enter><Enter><Enter>205-1-11<Enter>1,25<Enter>"
               "010320242802202431052024<Enter><Esc>");
    openForm("kre220", "SIN");
    Open<KRE220> creditor(data);
    ASSERT_TRUE(creditor.find("01", "SIN", "2"));
    EXPECT_ROW("naziv=Nezavisnost tr=205-1-11 stopa=1.25 oddatuma=2024-03-01 dodatuma=2024-05-31", creditor);
    EXPECT_EQ(user.read, QStringList{"VEC POSTOJI. PROBAJTE PONOVO!"});
}

TEST_F(Obustave, balancesFollowTheRunsInTheCurrencyOfTheLoan)
{
    user.does(sees("Isplaceno", "30,000.00")).does(sees("Preostali dug", "50,000.00"));
    user.types("<Enter><Down><Down><Down>120.000<Enter>").does([] {
        EXPECT_EQ(boxOnScreen("Za otplatu"), "100,000.00");
        EXPECT_EQ(boxOnScreen("Preostali dug"), "70,000.00");
    });
    user.types("<PgDown>").does(sees("Preostali dug", "70,000.00"));
    user.types("<Down>").does(sees("Preostali dug", "400.00"));
    user.types("<Ins>2<Enter><Enter>C<Enter><Enter>0000002<Enter><Enter>900<Alt+I>eur30<PgDown><Esc>");
    openForm("kre240", "KRE");
    const char* loan = "ok=01 vob=KRE kreditor=2 partija=C sifra=0000002 iznos=900 valuta=EUR rata=30";
    EXPECT_EQ(lastDeduction(loan), loan);
}

TEST_F(Obustave, twoLoansOfOneNumberCanStillBeToldApart)
{
    add<KRE240>(data, {"ok=01 vob=KRE sifra=0000001 kreditor=1 partija=A iznos=900"});
    user.types("<Down><Enter><PgDown>"); // nothing new is wrong with it
    user.types("<Enter><Enter><Enter>C<PgDown><Esc>");
    openForm("kre240", "KRE");
    EXPECT_EQ(user.read, QStringList());
    EXPECT_EQ(lastDeduction("partija=C iznos=900"), "partija=C iznos=900");
}

TEST_F(Obustave, areClosedAndOpenedUnlessAnotherHoldsThem)
{
    Open<KRE240> other(data);
    const auto status = [&](const char* expected) {
        return [&other, expected] { EXPECT_TRUE(other.first() && other.status == expected); };
    };
    user.types("<F12>").does(status("2")).types("<F12>").does(status(""));
    user.does([&] { EXPECT_TRUE(other.lock()); }).types("<F12>").does(status("")).types("<Esc>");
    openForm("kre240", "KRE");
    user.types("<F12><Tab><Alt+K><Esc>");
    openForm("kre240", "SDP");
    EXPECT_EQ(user.read, (QStringList{"Trenutno nije dostupno za ispravku", "Nema podataka za knjizenje!"}));
}

TEST_F(Obustave, anotherDeductionHasACreditorOrAPayeeOfItsOwn)
{
    user.types("<Ins>Milica<Alt+A>5<Enter><Enter><Enter><Enter><Enter><Enter>0000001600<PgDown>")
        .does(sees("Naziv poverioca", "Sud"));
    user.types("<Enter><Alt+A>77<Alt+B><PgDown>").does(sees("Naziv poverioca", "Milica")).types("<Esc>");
    openForm("kre240", "OBF");
    EXPECT_EQ(lastDeduction("vob=OBF kreditor= naziv=Milica"), "vob=OBF kreditor= naziv=Milica");
}

TEST_F(Obustave, ofOneWorkerAreOfAnyKindAndClosedOnesComeLast)
{
    Open<KAD120> mira(data);
    mira.last();
    user.types("<Ins>SIN1<Enter>");
    user.types("<Ctrl+Home>").does(sees("Naziv poverioca", "Sloga")).types("<Down>").does(sees("Partija", "B"));
    user.types("<Esc>");
    openForm("kre240r", mira);
    const char* dues = "ok=01 sifra=0000002 vob=SIN kreditor=1";
    EXPECT_EQ(lastDeduction(dues), dues);

    user.types("<Enter>OBPMilica<Enter><Enter>205-1-11<Enter><Enter>10<PgDown><Esc>");
    openForm("kre240r", mira);
    const char* other = "vob=OBP kreditor= naziv=Milica tr=205-1-11 stopa=10";
    EXPECT_EQ(lastDeduction(other), other) << "a kind without creditors asks for none";
}

TEST_F(Obustave, areRefusedWhenTheyCannotBeAndAskedAboutWhenTheyTakeNothing)
{
    add<LD240>(data, {"ok=01 godina=2024 mesec=02 brdok=1 vob=KRE sifra=0000002 kreditor=1 partija=OLD iznos=10000"});
    const QString loan = "<Ins>1<Enter><Enter>%1<Enter><Enter>0000002<Enter><Enter>40.000<Enter>%2<PgDown><Esc><Esc>";
    const struct {
        QString vob, keys, said;
    } cases[] = {
        {"KRE", loan.arg("NEW", "-5000"), "Rata ne moze biti manja od nule!"},
        {"KRE", loan.arg("NEW", ""), "Iznos rate nije unet"},
        {"KRE", loan.arg("OLD", "5000"), "Za ovu partiju je radniku vec odbijeno 10,000.00"},
        {"KRE", "<Enter><Alt+I><Esc><Esc>", "Kredit vec ima otplate u ovoj valuti"},
        {"OBP", "<Ins>Sud<Enter><Enter><Enter><Enter><Enter>0000001<PgDown><Esc><Esc>", "Unesite procenat"},
    };
    for (const auto& [vob, keys, said] : cases) {
        user.types(keys);
        openForm("kre240", vob);
        EXPECT_EQ(user.read.size(), 1);
        EXPECT_EQ(user.read.value(0).left(said.size()), said);
        user.read.clear();
    }
    EXPECT_EQ(Open<KRE240>(data).count(), 3) << "none was saved";
}

TEST_F(Obustave, theOverviewIsNarrowedWhenHeAsks)
{
    user.types("<Alt+K>2<Enter><Esc>").does(sees("Kreditor", "1")).types("<Alt+P>").does(sees("Kreditor", "2"));
    user.types("<Alt+K><Del><Enter><Enter><Left><Alt+P>").does(sees("Ime", "Mira"));
    user.types("<Alt+S>").does(sees("Partija", "B")).types("<Esc><Esc>");
    openForm("kre241", "KRE");
}

TEST_F(Obustave, theCardOnTheScreenLeavesOutLinesOfNothing)
{
    user.types("<Tab><Ctrl+End>").does(sees("Datum ispl", "05.03.2024")).types("<Esc>");
    user.types("<Ctrl+End><Alt+K>").does(sees("Mesec", "")).types("<Esc><Esc>");
    openForm("kre240", "KRE");
}

TEST_F(Obustave, reportsPrintTheirOwnLines)
{
    const struct {
        const char *form, *vob, *keys;
        QStringList has, lacks;
    } cases[] = {
        {"izv_obustave_kre", "", "", {"18,000.00", "11,720.00", "29,720.00"}, {"Mira", "555.00", "12,000.00"}},
        {"izv_obustave_kre", "", "<Alt+K>2<Enter>", {"11,720.00"}, {"18,000.00"}},
        {"izv_obustave_kre", "", "<Up>", {"12,000.00"}, {"18,000.00"}},
        {"izv_obustave_sind", "", "", {"Sloga", "Mira"}, {"Ana"}},
        {"izv_obustave", "SIN", "", {}, {"Mira"}},
        {"izv_obustave", "OBF", "", {"555.00"}, {"18,000.00"}},
        {"izv_radnici_sindikat", "KRE", "1<Enter>", {"Prva", "50,000.00"}, {"Mira", "EUR"}},
        {"pl_kart_kre", "", "0000001<Enter><Enter><Enter>", {"Prva", "12,000.00", "50,000.00"}, {"555.00"}},
        {"pl_kart_kre", "", "0000001<Enter><Enter><Down><Enter>", {"Druga", "11,720.00", "400.00"}, {"12,000.00"}},
    };
    const InFolder here(SOURCE_FOLDER "/install");
    QString paper;
    user.looks = [&](QWidget& window) {
        auto* preview = dynamic_cast<Preview*>(&window);
        if (preview) {
            paper = preview->document().text(0);
            preview->accept();
        }
        return !preview;
    };
    for (const auto& [form, vob, keys, has, lacks] : cases) {
        paper.clear();
        user.types(keys).types("<Alt+E><Esc>");
        openForm(form, vob);
        EXPECT_NE(paper, "") << form << keys;
        for (const QString& text : has + lacks)
            EXPECT_EQ(paper.contains(text), has.contains(text)) << form << keys << ": " << qPrintable(text);
    }
    EXPECT_EQ(user.read, QStringList());
}
