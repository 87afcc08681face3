// Whatever way a server repeats a secret, nobody reads it.
#include "without_secret.h"
#include <gtest/gtest.h>

TEST(WithoutSecret, FindsItInAnySpelling)
{
    const QString secret = QString::fromUtf8("č&<\"\\/ a🔑");
    for (const char* repeated : {
             "č&<\"\\/ a🔑",                                                                        // as it is
             R"(č&<\"\\\/ a🔑)", R"(\u010D\u0026\u003c\u0022\u005c\u002f\u0020\u0061\ud83d\udd11)", // JSON
             R"(\\u010d&<\\\"\\\\/ a\\uD83D\\uDD11)",                                              // JSON in JSON
             "č&amp;&lt;&quot;\\/ a🔑", "&#269;&#x26;&#60;&#34;&#92;&#47;&#32;a&#128273;",          // XML
             "&amp;#269;&amp;amp;&amp;lt;&amp;quot;\\/ a🔑",                                        // XML in XML
             "%C4%8D%26%3c%22%5C%2F+a%F0%9F%94%91",                                                // an address
         })
        EXPECT_EQ(withoutSecret(QByteArray("ž") + repeated + "&amp;", secret), "ž***&amp;") << repeated;
    EXPECT_EQ(withoutSecret(R"({"id":"x12","p":"\u00312"})", "12", "**", "\""), R"({"id":"x12","p":"**"})");
    EXPECT_EQ(withoutSecret(QByteArray("a.c"), "abc"), "a.c");
}
