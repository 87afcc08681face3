// The newly employed and the absences, by keys.
#include "libs/forms/form_name.h"
#include "libs/session/values.h"
#include "schema/maticni.h"
#include "schema/obracuni.h"
#include "schema/statutory_forms.h"
#include "testing/empty_tables.h"
#include "testing/on_screen.h"
#include "testing/rows.h"
#include "testing/test_user.h"

namespace
{

struct Evidencije : testing::Test {
    Evidencije()
    {
        values().data = data;
        values().zok = "01";
        values().zposlgodina = 2024;
        add<KAD120>(data, {"ok=01 sifra=0000001"});
    }
    EmptyTables<KAD110, KAD120, KAD250, KAD260, KAD300, KAD920, LD930, OPJ003, OPJ004, OPJ006> data;
    TestUser user;
};

} // namespace

TEST_F(Evidencije, theNewlyEmployedCameSinceJuly2014AndNeedNotHaveLeft)
{
    user.types("<Ins>0000001").types("30062014").types("01012999").types("01072014").types("30062014");
    user.types("<Del><Enter><Esc>");
    openForm("kad110t");
    EXPECT_EQ(user.read, QStringList(3, "DATUM >= 01.07.2014"));
    Open<KAD110> entry(data);
    ASSERT_TRUE(entry.first());
    EXPECT_ROW("ok=01 sifra=0000001 datdoso=2014-07-01", entry);
    EXPECT_TRUE(entry.datotiso.isBlank());
}

TEST_F(Evidencije, absencesAreShownByTheMonthOfTheBusinessYear)
{
    add<KAD300>(data, {"ok=01 datum_od=2023-05-02", "ok=01 datum_od=2024-05-06", "ok=02 datum_od=2024-01-08"});
    const auto sees = [](const char* day) { return [=] { EXPECT_EQ(cellOnScreen("Od Datuma"), day); }; };
    user.does(sees("")).types("<Alt+M>5").does(sees("06.05.2024"));
    user.types("<Ins>0000001<PgDown>07102024<PgDown>").does(sees("07.10.2024")).types("<Esc>");
    openForm("kad300", "201");
    EXPECT_EQ(user.read, QStringList{"Morate uneti datum!"});
    Open<KAD300> absence(data);
    ASSERT_TRUE(absence.find("01", QDate(2024, 10, 7)));
    EXPECT_EQ(absence.vpl, "201");
}

TEST_F(Evidencije, aPersonOutsideEmploymentMayHaveAWrongNumberWhenItIsMeant)
{
    add<KAD920>(data, {"ok=01 sifra=1 vi=1 jmbg=0101990710006", "ok=01 sifra=2 vi=3 jmbg=AB12"});
    user.types("<Enter><Enter><Enter>0101990710007<PgDown><Esc>").types("<Down><Enter><PgDown><Esc>");
    openForm("kad920");
    EXPECT_EQ(user.read, QStringList("JMBG 0101990710007 nije ispravan. Proverite ga!\n\nDa li da ostane tako?"));
}
