// The calculator's window hands over its result.
#include "libs/forms/dialog.h"
#include "libs/forms/form_name.h"
#include "platform/tables/rows/row.h"
#include "testing/test_user.h"
#include <gtest/gtest.h>

TEST(Kalkulator, HandsItsResultToTheBox)
{
    struct : Row {
        Number price{this, "PRICE", 7, 2};
        Number pieces{this, "PIECES", 3};
    } row;
    Dialog form;
    int changes = 0;
    form.box("Cena", row.price).then([&] { ++changes; });
    form.box("Komada", row.pieces);

    TestUser user;
    user.does([] { openForm("digi"); }).types("10/3<Enter><F2><Enter>");
    user.does([] { openForm("digi"); }).types("1000<F2>");
    user.does([] { openForm("digi"); }).types("7<Esc><PgDown>");
    EXPECT_TRUE(form.exec());
    EXPECT_EQ(row.price, 3.33);
    EXPECT_EQ(changes, 1);
    EXPECT_EQ(row.pieces, 0) << "too large, then not handed back";
}
