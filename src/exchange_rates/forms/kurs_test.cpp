// Currencies and rates by keys, and what the list asks of the download.
#include "exchange_rates/period_kursa.h"
#include "exchange_rates/uzmi_kurs.h"
#include "libs/forms/form_name.h"
#include "libs/session/values.h"
#include "schema/exchange_rates.h"
#include "testing/empty_tables.h"
#include "testing/test_user.h"
#include <gtest/gtest.h>

TEST(KursnaLista, keepsTheRatesOfEachCurrencyAndDeletesThemWithIt)
{
    EmptyTables<KURS100, KURS110> data;
    values().data = data;
    Open<KURS110> rates(data);
    TestUser user;
    user.types("<Ins>jpyJen<PgDown><Tab><Ins>01032024100<Enter>76,05<PgDown><Esc>");
    user.types("<Ins>eurEvro<PgDown><Tab><Ins>01032024<Down>117,2<PgDown>");
    user.types("<Ins>01032024<Esc><Esc>"); // a day has one rate
    user.does([&] { EXPECT_EQ(Uzmi_kurs(rates, "EUR"), 117.2); }).types("<Del><Esc>").says(0).says(0);
    openForm("kurs100");

    EXPECT_EQ(user.read, (QStringList{"VEC POSTOJI. PROBAJTE PONOVO!", "Zelite li brisanje?"}));
    EXPECT_EQ(rates.count(), 1);
    EXPECT_EQ(Uzmi_kurs(rates, "JPY"), 0.7605);
}

TEST(KursnaLista, downloadsOnlyForAPeriodThatEndsAndNotBeforeItBegins)
{
    TestUser user;
    PeriodKursa period;
    user.types("02032024<PgDown>").types("01032024<Enter>").types("<Del><PgDown>");
    EXPECT_TRUE(openForm("kurs_par", period));
    EXPECT_EQ(user.read, (QStringList{"Morate uneti datum!", "Pogrešan unos perioda"}));
    EXPECT_TRUE(period.datum1.isBlank());
    EXPECT_EQ(QDate(period.datum2), QDate(2024, 3, 1));
}
