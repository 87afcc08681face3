// Windows-1250, and Cyrillic in Latin letters.
#include "codepage.h"
#include <gtest/gtest.h>
#include <QStringList>

TEST(CodePage, EveryByteSurvives)
{
    QByteArray all;
    for (int byte = 0; byte < 256; ++byte)
        all += static_cast<char>(byte);
    EXPECT_EQ(toWindows1250(fromWindows1250(all)), all);
}

TEST(CodePage, TextBecomesBytes)
{
    EXPECT_EQ(toWindows1250(u"ŠĐČĆŽ šđčćž €"), "\x8A\xD0\xC8\xC6\x8E \x9A\xF0\xE8\xE6\x9E \x80");
    EXPECT_EQ(fromWindows1250("\x8A\xD0\xC8\xC6\x8E"), u"ŠĐČĆŽ");
    EXPECT_EQ(toWindows1250(u"Я ñ 😀 \uE041"), "? ? ? ?");
    EXPECT_EQ(toCodePage437(u"Čačak ĐĆ é ß Ж"), "Cacak DC \x82 \xE1 ?");
}

TEST(CodePage, CyrillicBecomesLatin)
{
    EXPECT_EQ(latinica(u"абвгдђежзијклљмнњопрстћуфхцчџш"), u"abvgdđežzijklljmnnjoprstćufhcčdžš");
    EXPECT_EQ(latinica(u"Љиља ЉИЉА КРАЉ Џ. Ђурић, c\u030C"), u"Ljilja LJILJA KRALJ Dž. Đurić, č");
    EXPECT_EQ(toWindows1250(u"Њива?"), "Njiva?");
    EXPECT_EQ(firstOutside1250(u"Šta? 😀ñ"), u"😀");
}

TEST(CodePage, CapitalsOfThePage)
{
    EXPECT_EQ(capitals1250(toWindows1250(u"šđčćž ąłżőů aZ9ß?")), toWindows1250(u"ŠĐČĆŽ ĄŁŻŐŮ AZ9ß?"));
}
