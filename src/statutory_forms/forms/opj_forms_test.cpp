// Payments with an OPJ form, entered by keys.
#include "libs/forms/form_name.h"
#include "libs/session/values.h"
#include "schema/maticni.h"
#include "schema/statutory_forms.h"
#include "testing/empty_tables.h"
#include "testing/rows.h"
#include "testing/test_user.h"

namespace
{

class OpjForms : public testing::Test
{
protected:
    OpjForms()
    {
        values().data = data;
        values().zok = "01";
        values().zposlgodina = 2025;
    }

    EmptyTables<F130, KAD920, OPJ001, OPJ003, OPJ006> data;
    TestUser user;
    const QString tooHigh = "Stope su previsoke: od bruto iznosa ne ostaje nista za isplatu";
};

} // namespace

TEST_F(OpjForms, Opj3NeedsAKindAndRatesThatLeaveSomething)
{
    user.types("<F10><Ins><Enter><Enter>8500<Enter><Enter>200<PgDown>"); // he stands in the kinds
    user.types("2<PgDown>20<PgDown><Esc>");
    openForm("opj003");
    EXPECT_EQ(user.read, (QStringList{"Nema podataka za stampu!", "Izaberite vrstu isplate", tooHigh}));
    Open<OPJ003> row(data);
    row.first();
    EXPECT_ROW("ok=01 vrsta=3002 sifra= prihod1=10000 trosak1=2500 porez1=1500", row);
}

TEST_F(OpjForms, AChangeWorksAllAmountsOutAgain)
{
    add<OPJ006>(data, {"ok=01 vrsta=6001 iznos=9200 proctros=20 procpor=20 porez=1"});
    user.types("<Enter><Enter><Enter><Enter><Enter><Enter>10<PgDown><Esc>");
    openForm("opj006");
    Open<OPJ006> row(data);
    row.first();
    EXPECT_ROW("prihod=10000 porez=800", row);
}

TEST_F(OpjForms, Opj1IsEnteredLineByLine)
{
    user.types("<Ins><Enter><Enter><Enter><Enter>3<Enter>2000<Enter><Enter>5000<Enter>4<PgDown>");
    user.types("<Enter><Enter><Enter><Enter>100<PgDown><Esc><Esc>");
    openForm("opj001");
    EXPECT_EQ(user.read, QStringList{tooHigh});
    Open<OPJ001> row(data);
    row.first();
    EXPECT_ROW("godina=2025 mesec= procpor=10 brlica1=3 porez1=333 brlica2=4", row);
}
