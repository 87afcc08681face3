// Plain letters, pictures, amounts in words and check digits.
#include "amount_words.h"
#include "check_digits.h"
#include "pictures.h"
#include "search.h"
#include "words.h"
#include <gtest/gtest.h>

TEST(Words, PlainLettersAndCapitals)
{
    EXPECT_EQ(prevedi_slova("Čačak, Đurđevdan ŠĆŽšćž é"), "Cacak, Djurdjevdan SCZscz é");
    EXPECT_EQ(properCase("IZBOR FIRME-novi žiro  ČLAN"), "Izbor Firme-novi Žiro  Član");
    EXPECT_EQ(navodnice("  C:\\Moji podaci "), "\"C:\\Moji podaci\"");
    EXPECT_EQ(navodnice(QDate(2024, 2, 9)), "\"09.02.2024\"");
}

TEST(Words, AreFoundWithAndWithoutTheirMarks)
{
    struct {
        const char *typed, *stored;
        int most;
        bool isIn;
    } const cases[] = {
        {"saric", "Ana ŠARIĆ", 0, true},       {"Niš", "Medijana NIS", 0, true},  {"Đorđe", "djordje", 0, true},
        {"djordje", "ĐORĐE", 0, true},         {"Љиљана", "Ljiljana", 0, true},   {"c.*", "Car", 0, false},
        {"ana sar", "Šarić Ana", 0, false},    {"ana sar", "Šarić Ana", 2, true}, {"ana mar", "Šarić Ana", 2, false},
        {"ana sar mar", "Šarić Ana", 2, true},
    };
    for (const auto& c : cases)
        EXPECT_EQ(Words(c.typed, c.most).areIn(c.stored), c.isIn) << c.typed << c.most;
}

TEST(Words, NumbersInPictures)
{
    struct {
        double x;
        QStringView picture;
        const char* expected;
    } const cases[] = {
        {1234.5, u"999,999,999.99", "1,234.50"},
        {-1234567.891, u"999,999,999.99", "-1,234,567.89"},
        {-123, u"999,999", "-123"},
        {0, u"999.99", "0.00"},
        {999.995, u"999.99", "******"},
        {-999999, u"999,999", "*******"},
        {12345, u"99,999", "12,345"},
        {1234.5, u"9999.9999", "1234.5000"},
        {2.0 / 3, u"999,999,999,999", "1"},
    };
    for (const auto& c : cases)
        EXPECT_EQ(pictureOf(c.x, c.picture), c.expected);
    EXPECT_EQ(pictureOrBlank(-0.004, u"999.99"), "");
    EXPECT_EQ(pictureOrBlank(0.005, u"999.99"), "0.01");
}

TEST(Words, Amounts)
{
    struct {
        double amount;
        const char* words;
    } const cases[] = {
        {0, ""},
        {1, "jedan"},
        {21, "dvadesetjedan"},
        {215, "dvestotinepetnaest"},
        {1000, "hiljadu"},
        {2001, "dvehiljadejedan"},
        {12'000, "dvanaesthiljada"},
        {21'000, "dvadesetjednahiljada"},
        {22'000, "dvadesetdvehiljade"},
        {1'000'000, "milion"},
        {2'000'000, "dvamiliona"},
        {21'000'000, "dvadesetjedanmilion"},
        {111'000'000, "stojedanaestmiliona"},
        {1'000'000'000, "milijardu"},
        {2'000'000'000, "dvemilijarde"},
        {11'000'000'000, "jedanaestmilijardi"},
        {21'000'000'000, "dvadesetjednamilijarda"},
        {1'234'567.89, "miliondvestotinetridesetcetirihiljadepetstotinasezdesetsedam i 89/100"},
        {0.50, " i 50/100"},
        {20.05, "dvadeset i  5/100"},
        {999'999'999'999.99, "devetstotinadevedesetdevetmilijardidevetstotinadevedesetdevetmiliona"
                             "devetstotinadevedesetdevethiljadadevetstotinadevedesetdevet i 99/100"},
        {1e12, ""},
    };
    for (const auto& c : cases)
        EXPECT_EQ(NtoC(c.amount), c.words) << c.amount;
}

TEST(Words, CheckDigits)
{
    struct {
        QStringView digits;
        int mod1;
    } const cases[] = {{u"123", 6}, {u"1", 9}, {u"0", 0}, {u"14", 0}, {u"6", 0}, {u"", 0}};
    for (const auto& c : cases)
        EXPECT_EQ(MOD1(c.digits), c.mod1) << c.digits.toString().toStdString();

    EXPECT_EQ(KB97(u"160000000000000100"), 98 - 160000000000000100 % 97);
    EXPECT_EQ(KB97(u"97"), 98);

    struct {
        QStringView number;
        bool isGood;
    } const taxNumbers[] = {{u"100000090", true},   {u" 100041150 ", true}, {u"100000091", false}, {u"10000009", false},
                            {u"1000000900", false}, {u"10000009A", false},  {u"", false}};
    for (const auto& c : taxNumbers)
        EXPECT_EQ(ProveriPIB(c.number), c.isGood) << c.number.toString().toStdString();
}
