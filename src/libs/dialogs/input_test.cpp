// Windows for one value, by keys.
#include "input.h"
#include "testing/test_user.h"
#include <gtest/gtest.h>
#include <QApplication>
#include <QClipboard>
#include <QGuiApplication>
#include <QTest>
#include <QWidget>

TEST(Input, keepsTheOldValueAfterEsc)
{
    TestUser user;
    double rate = 3;
    user.types("12<Esc>");
    EXPECT_FALSE(InputPar("Unesite kurs:", rate));
    EXPECT_EQ(rate, 3);
    user.types("12,5").does([] {
        auto* box = QApplication::focusWidget();
        QTest::mouseDClick(box, Qt::LeftButton, {}, box->rect().center());
    });
    EXPECT_TRUE(InputPar("Unesite kurs:", rate));
    EXPECT_EQ(rate, 12.5);

    rate = 1234.5;
    user.types("<End><Backspace>7<Enter>");
    EXPECT_TRUE(InputPar("Unesite kurs:", rate));
    EXPECT_EQ(rate, 1234.57);

    QGuiApplication::clipboard()->setText("2,500.25 ");
    user.types("<Ctrl+V><Enter>");
    EXPECT_TRUE(InputPar("Unesite kurs:", rate));
    EXPECT_EQ(rate, 2500.25);

    QString text = "abc";
    user.types("x<Enter>");
    EXPECT_TRUE(InputPar("Unesite PIB :", text, 13));
    EXPECT_EQ(text, "x") << "what stood there was marked";

    QDate day(2024, 1, 2);
    user.types("05032024<Enter>"); // typed full it goes to the button
    EXPECT_TRUE(UzmiVrednost("Datum na virmanima", "Unesite datum", day));
    EXPECT_EQ(day, QDate(2024, 3, 5));

    user.types("1.2.2025.<Enter>"); // here it has nowhere to go
    EXPECT_TRUE(InputPar("Unesite datum", day));
    EXPECT_EQ(day, QDate(2025, 2, 1));

    user.types("Tajna 1<Enter>");
    EXPECT_EQ(Input_Loz("Lozinka ?"), "Tajna 1");
    user.types("Tajna 1<Esc>");
    EXPECT_EQ(Input_Loz("Lozinka ?"), "");
}
