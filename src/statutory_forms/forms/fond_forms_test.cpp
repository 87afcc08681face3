// The forms for sick leave and maternity, by keys.
#include "libs/forms/form_name.h"
#include "libs/session/values.h"
#include "schema/maticni.h"
#include "schema/obracuni.h"
#include "schema/statutory_forms.h"
#include "testing/empty_tables.h"
#include "testing/rows.h"
#include "testing/test_user.h"
#include <gtest/gtest.h>
#include <QRegularExpression>
#include <QStringList>

namespace
{

class FondForms : public testing::Test
{
protected:
    FondForms()
    {
        values().data = data;
        values().zok = "01";
        add<KAD120>(data, {"ok=01 sifra=0000001 ime=Ana", "ok=01 sifra=0000002 ime=Iva"});
        add<KAD620>(data, {"katalog=1 ovp=204 klasa=X", "katalog=1 ovp=206 klasa=X"});
        add<LD200>(data, {"ok=01 godina=2025 mesec=12 brdok=1 dok=K"});
        add<LD210>(data, {"ok=01 godina=2025 mesec=12 brdok=1 sifra=0000001 cas_rada=160 satnica=500 uk_zarada=80000"});
        add<LD220>(data, {"ok=01 godina=2025 mesec=12 brdok=1 sifra=0000001 ovp=204 iznos=100",
                          "ok=01 godina=2025 mesec=12 brdok=1 sifra=0000002 ovp=206 iznos=200"});
    }

    /// The waiting window has no text.
    QStringList messages() const { return user.read.filter(QRegularExpression(".")); }

    EmptyTables<F130, KAD080, KAD090, KAD100, KAD120, KAD620, LD200, LD210, LD220, LD230, KAD870, KAD880, KAD890,
                KAD810, KAD720>
        data;
    TestUser user;
};

} // namespace

TEST_F(FondForms, Oz7LeadsToWhatIsWrongWithThePeriod)
{
    user.types("0000001<Enter>2026<Enter><Enter>2025<Alt+P>"); // he stands in the first year
    user.types("2025<Alt+P>12<Alt+P>03<Alt+P>");               // in the first month, the last, the first year
    user.types("2024<Alt+P>");
    user.does([this] { EXPECT_EQ(Open<KAD870>(data).count(), 0); });
    user.types("<Space><Enter><Enter><Enter>2026<Alt+P>");
    user.types("<Ins>1<Enter>2026<Enter>1.234,50<Enter>8<Enter><Esc>");
    openForm("kad870");
    EXPECT_EQ(messages(), (QStringList{"Godina 2 < godina 1", "Unesite mesec 1", "Unesite mesec 2",
                                       "Neispravni parametri. Pokusajte ponovo"}));
    Open<KAD870> row(data);
    row.first();
    EXPECT_ROW("ok=01 sifra=0000001 godina=2025 mesec=12 bruto=80000", row);
    row.next();
    EXPECT_ROW("ok=01 sifra=0000001 godina=2026 mesec=01 bruto=1234.5 casovi=8", row);
}

TEST_F(FondForms, AnAdjustmentBeginsWithTheFirmsLastOne)
{
    add<KAD880>(data, {"ok=01 godina=2026 mesec=01 godina1=2025 mesec1=11 godina2=2025 mesec2=12",
                       "ok=02 godina=2020 mesec=05"});
    user.types("<Space><Down><Down><Down><Down>2024<Alt+P>2026<Alt+P><Esc>");
    openForm("kad880");
    Open<KAD880> row(data);
    row.first();
    EXPECT_ROW("godina=2026 mesec=01 bruto=80000", row);

    user.types("<Alt+P><Esc><Esc>");
    openForm("kad890");
    EXPECT_EQ(Open<KAD890>(data).count(), 0);
    EXPECT_EQ(messages(), (QStringList{"Proveri gGodinu za uskljadjivanje", "Unesite mesec za uskladjivanje"}));
}

TEST_F(FondForms, Oz10IsFormedCompletedAndChosen)
{
    user.types("2025<Alt+P>12<Enter><Alt+P><Alt+I><Space>");
    user.types("<Down><Enter><Enter>21<PgDown><Alt+P>"); // forming anew keeps the 21 days
    user.types("<Ins>0000001<PgDown><Alt+P>");           // and would lose a row of his own
    user.does([this] { add<KAD810>(data, {"ok=01 godina=2025 mesec=12 sifra=Z status=2"}); });
    user.types("<Alt+S><Esc><Esc>");
    openForm("kad810");
    EXPECT_EQ(messages(), (QStringList{"Unesite mesec 1", "Ono sto je upisano ili ispravljeno rukom bice obrisano.\n"
                                                          "Da preracunam?"}));
    Open<KAD810> row(data);
    ASSERT_EQ(row.count(), 3);
    row.first();
    EXPECT_ROW("sifra=0000001 bruto=100 status=", row);
    row.last();
    EXPECT_ROW("sifra=0000002 bruto=200 dd1=21 status=2", row);
}

TEST_F(FondForms, PrintNoSumsFromBeforeACorrection)
{
    const QString oz7 = "0000001<Enter>2025<Enter>12<Enter>2025<Enter>12<Enter><Alt+P>";
    const QString chosen = "2025<Enter>12<Enter><Alt+P><Alt+I>";
    const QString m4 = "<Alt+G>2025<Alt+P><Alt+I>";
    const struct {
        const char* form;
        QString keys;
        bool isOwn = false; ///< a gross that he has typed is not compared
    } cases[] = {
        {"kad870", oz7},
        {"kad870", oz7 + "<Enter><Enter><Enter><Enter>150<PgDown>"},
        {"kad870", oz7 + "<Enter><Enter><Enter>90.000<PgDown>", true},
        {"kad810", chosen + "<Down><Enter><Enter>21<PgDown>"},
        {"kad720", chosen},
        {"kad090", m4},
        {"kad090", m4 + "<Enter><Enter><Enter>11<PgDown>"},
        {"kad090", m4 + "<Enter><Enter><Enter><Enter><Enter>90.000<PgDown>", true},
    };
    add<LD230>(data, {"ok=01 godina=2025 mesec=12 brdok=1 sifra=0000001 sifplac=101000 sifdop=02 osnovica=80000"});
    for (const auto& [form, keys, isOwn] : cases) {
        SCOPED_TRACE(qPrintable(form + (' ' + keys)));
        int prints = 0;
        user.read.clear();
        user.looks = [&prints](QWidget& window) {
            const bool isPrint = window.objectName() == "prikazreporta";
            prints += isPrint;
            if (isPrint)
                window.close();
            return !isPrint;
        };
        user.types(keys).does([this] {
            Open<LD210> lines(data);
            for (auto& line : lines.rows())
                line.uk_zarada = line.uk_zarada + 1, line.store();
            Open<LD220> compensations(data);
            for (auto& line : compensations.rows())
                line.iznos = line.iznos + 1, line.store();
            Open<LD230> levy(data);
            levy.first();
            levy.osnovica = levy.osnovica + 1;
            levy.store();
        });
        for (int box = 0; box < 9; ++box)
            user.says(0);
        user.types("<Alt+S><Alt+P><Alt+I><Alt+S><Esc>");
        openForm(form, "R");
        EXPECT_EQ(prints, 1 + isOwn);
        EXPECT_EQ(user.read.contains("Obracun je menjan. Pritisnite Preracunaj!"), !isOwn);
    }
    Open<KAD810> row(data);
    row.last();
    EXPECT_ROW("bruto=204 dd1=21 status=2", row) << "the days are still there";
}

TEST_F(FondForms, MaternityPayIsNotClaimedTwiceWithoutAWord)
{
    add<KAD720>(data, {"ok=01 godina=2025 mesec=12 sifra=0000002 bruto=200 status=2"});
    user.types("2025<Enter>12<Enter><Alt+P><Alt+I><Esc>");
    openForm("kad810");
    EXPECT_EQ(messages(),
              QStringList{"Porodiljska naknada je izabrana i u OZ-10 i u NZ-1. Ostavite je samo u jednom:\n Iva"});
}

TEST_F(FondForms, AMonthThatSomebodyIsCorrectingIsNotFormedAnew)
{
    add<KAD720>(data, {"ok=01 godina=2025 mesec=12 sifra=0000002 porez=7"});
    Open<KAD720> held(data);
    ASSERT_TRUE(held.first() && held.lock());
    user.types("2025<Enter>12<Enter><Alt+P><Esc>");
    openForm("kad720");
    EXPECT_EQ(messages(), QStringList{"Trenutno nije dostupno za ispravku"});
}
