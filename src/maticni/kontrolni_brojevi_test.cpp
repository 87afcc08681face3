// Check digits of people, firms and accounts.
#include "kontrolni_brojevi.h"
#include "tekuci_racun.h"
#include <gtest/gtest.h>

TEST(KontrolniBrojevi, OfPeople)
{
    for (const QString right : {"0101006500006", "1505985710005", "0101990710040", "0101990710130", "01010065000061"})
        EXPECT_TRUE(KontrolaJMBG(right)) << right.toStdString();
    for (const QString wrong : {"0101006500007", "0110006500006", "0101990710041", "0000000000000", "010100650000", ""})
        EXPECT_FALSE(KontrolaJMBG(wrong)) << wrong.toStdString();
}

TEST(KontrolniBrojevi, OfFirms)
{
    for (const QString right : {"100041150", "103920327", "104052135", "000000003"})
        EXPECT_TRUE(KontrolaPIB(right)) << right.toStdString();
    for (const QString wrong : {"100041151", "100401150", "10392032", ""})
        EXPECT_FALSE(KontrolaPIB(wrong)) << wrong.toStdString();
}

TEST(KontrolniBrojevi, OfAccountsInEverySpelling)
{
    for (const QString right : {"840-1620-21", "840162021", " 840-0000000001620-21 ", "840000000000162021"}) {
        EXPECT_TRUE(TestTR(right)) << right.toStdString();
        EXPECT_EQ(FormatTR(right, true), "840-0000000001620-21");
    }
    for (const QString wrong : {"840-1620-12", "840-1260-21", "840-1620-00", "840-10000000001620-21", "84021", "",
                                "840-162O-21", "84 -1620-21"})
        EXPECT_FALSE(TestTR(wrong)) << wrong.toStdString();
    EXPECT_EQ(FormatTR("840-1620-12", true), "840-0000000001620-12N");
    EXPECT_EQ(FormatTR("840-1620-12"), "840-0000000001620-12");
}
