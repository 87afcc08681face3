// Dates that must be entered, and periods.
#include "libs/forms/dialog.h"
#include "libs/session/values.h"
#include "period.h"
#include "testing/test_user.h"
#include <gtest/gtest.h>

TEST(Datum, isAskedForWhenItIsLeft)
{
    struct Run : Row {
        Date datum{this, "DATUM"};
        Text opis{this, "OPIS", 10};
    };
    struct Form : Dialog {
        Form()
            : datum(put("Datum", new DatumBox(run.datum)).valid_godina().valid_datumlockr())
        {
            box("Opis", run.opis);
        }
        Run run;
        DatumBox& datum;
    };
    values().zposlgodina = 2024;
    values().intsys.datumlockr = QDate(2024, 6, 30);
    const struct {
        const char *typed, *says;
    } cases[] = {
        {"<Enter>", "Morate uneti datum!"},
        {"31122023", "Pogresna godina!"},
        {"30062024", "Zakljucan period dokumenta do: 30.06.2024"},
        {"01072024", nullptr},
    };
    TestUser user;
    for (const auto& [typed, says] : cases) {
        user.read.clear();
        Form form;
        user.types(typed).does([&] { EXPECT_EQ(form.datum.hasFocus(), says != nullptr) << typed; }).types("<Esc>");
        form.exec();
        EXPECT_EQ(user.read, says ? QStringList{says} : QStringList()) << typed;
    }
    Form form;
    form.datum.moze_prazno();
    user.types("<Enter>xx<PgDown>");
    EXPECT_TRUE(form.exec());
    EXPECT_EQ(form.run.opis, "xx");

    Run locked;
    locked.datum = QDate::currentDate();
    values().zposlgodina = QDate::currentDate().year();
    Form ofFinance;
    ofFinance.datum.init_tekuci().valid_datumlockf(locked.datum);
    user.types("<Enter><Esc>");
    ofFinance.exec();
    EXPECT_EQ(user.read, QStringList{"Zakljucan period dokumenta do: " + QDate::currentDate().toString("dd.MM.yyyy")});
}

TEST(OdDoDatum, mayBeOneDayButNotTurnedRound)
{
    struct Period : Row {
        Date od{this, "OD"}, doo{this, "DO"};
    } period;
    Dialog form;
    const Box& last = izbor::oddodatum(form, period.od, period.doo);
    TestUser user;
    user.types("02052024").types("01052024").does([&] { EXPECT_TRUE(last.hasFocus()); }).types("02052024<PgDown>");
    EXPECT_TRUE(form.exec());
    EXPECT_EQ(user.read, QStringList{"Drugi datum ne moze biti manji od prvog!"});
}
