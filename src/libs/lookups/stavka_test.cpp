// New commands, made from their box.
#include "libs/forms/dialog.h"
#include "libs/session/values.h"
#include "platform/tables/rows/row.h"
#include "stavka.h"
#include "testing/empty_tables.h"
#include "testing/test_user.h"
#include <gtest/gtest.h>

TEST(Stavka, isNumberedFromZeroInEachApplication)
{
    EmptyTables<STAVKE> data;
    values().data = data;
    TestUser user;
    for (const auto& [application, number] : {std::pair("A", "0000000"), {"A", "0000001"}, {"B", "0000000"}}) {
        STAVKE row;
        Dialog form;
        form.put("Komanda", new StavkaBox(row.stavka, application)).moze_novastavka();
        user.types("<F5>Banke<PgDown><PgDown>");
        EXPECT_TRUE(form.exec());
        EXPECT_EQ(row.stavka, number);
    }
}
