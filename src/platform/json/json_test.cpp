// Reading and writing JSON.
#include "json.h"
#include "testing/refusal.h"
#include <gtest/gtest.h>

TEST(Json, keepsOrderAndKeepsUnsetNullEmptyAndZeroApart)
{
    json::Value body = json::object({{"z", 1}, {"unset", std::optional<int>()}, {"null", nullptr}, {"gone", 1}});
    body.set("empty", "");
    body.set("no", false);
    body.set("list", json::array({json::object(), json::Value(), std::optional(7)}));
    body.set("z", 0);
    body.set("gone", {});
    const QByteArray bytes = json::write(body);
    EXPECT_EQ(bytes, R"({"z":0,"null":null,"empty":"","no":false,"list":[{},7]})");

    const json::Value back = json::read(bytes);
    EXPECT_EQ(json::write(back), bytes);
    EXPECT_EQ(back.members()[1].name(), "null");
    EXPECT_EQ(back["unset"]["below"].kind(), json::Kind::unset);
    EXPECT_EQ(back["NULL"].kind(), json::Kind::null);
    EXPECT_EQ(back["z"].integer(), 0);
    EXPECT_EQ(back["Empty"].text(), "");
    EXPECT_FALSE(back["no"].flag());
}

TEST(Json, numbersKeepTheirDigits)
{
    EXPECT_EQ(json::write(json::array({json::decimal(0.1 + 0.2, 2), json::decimal(1e20, 2), json::decimal(-0.001, 2),
                                       json::decimal(1.005, 2), json::decimal(1e-7, 7), 9007199254740993LL})),
              "[0.30,100000000000000000000.00,0.00,1.01,0.0000001,9007199254740993]");
    EXPECT_THROW(json::decimal(qInf(), 2), ErrorForUser);

    EXPECT_EQ(json::read("9223372036854775807").integer(), 9223372036854775807);
    EXPECT_EQ(json::read("-9007199254740993.00").integer(), -9007199254740993);
    EXPECT_EQ(json::read("1234.50").number(), 1234.5);
    EXPECT_EQ(json::write(json::read("[1234.50]")), "[1234.50]");
    for (const char* text : {"9223372036854775808", "1.5", "1e30"})
        EXPECT_EQ(refusalOf([&] { json::read(text).integer(); }), "JSON podatak nije ceo broj");
}

TEST(Json, everyTextComesBack)
{
    const QString text = QString(QChar(0)) + "\x1F\"\\/\r\n\tĐЖ😀";
    EXPECT_EQ(json::read("\xEF\xBB\xBF" + json::write(json::object({{text, text}})))[text].text(), text);
    EXPECT_NO_THROW(json::read(json::write(QString(QChar(0xD800)), {.windows1250 = true})));
}

TEST(Json, isExactToTheByte)
{
    const json::Style bank{.lineEnd = "\r\n", .colon = ": ", .windows1250 = true};
    const json::Value order = json::object({{"Name", "Đ\"Ж😀"}, {"Code", 5}});
    EXPECT_EQ(json::write(json::array({order, json::object()}), bank),
              "[\r\n{\r\n\"Name\": \"\xD0\\\"\\u0416\\ud83d\\ude00\",\r\n\"Code\": 5\r\n},\r\n{\r\n}\r\n]\r\n");
    EXPECT_EQ(json::write(json::array({json::array({1, 2})}), {.lineEnd = "\n", .indent = " "}),
              "[\n [\n  1,\n  2\n ]\n]\n");
}

TEST(Json, aValueOfAnotherKindIsNamed)
{
    const json::Value answer = json::read(R"({"Id": "7", "Ids": null})");
    EXPECT_EQ(refusalOf([&] { answer["id"].integer(); }), "JSON podatak \"Id\" nije broj");
    EXPECT_EQ(refusalOf([&] { answer["Id"]["x"]; }), "JSON podatak \"Id\" nije objekat");
    EXPECT_EQ(refusalOf([&] { answer["Ids"].items(); }), "JSON podatak \"Ids\" nije niz");
    EXPECT_EQ(refusalOf([&] { answer["Status"].text(); }), "JSON podatak \"Status\" nedostaje");
}

TEST(Json, refusesWhatIsBrokenOrHostile)
{
    const std::pair<QByteArray, const char*> cases[] = {
        {" \r\n", "je prazan"},
        {"<html>\n<h1>502", "nije ispravan (znak 1). Pocinje sa: <html> <h1>502"},
        {R"({"a": [1, 2)", "nije ispravan"},
        {"404 Not Found", "nije ispravan"},
        {QByteArray("1\0x", 3), "nije ispravan"},
        {"\"\xD0o\"", "nije ispravan"},
        {"1e999", "nije ispravan"},
        {QByteArray(500'000, '['), "previse nivoa"},
        {'[' + QByteArray("0,").repeated(100'000) + "0]", "previse podataka"},
        {'"' + QByteArray(1 << 20, 'x') + '"', "prevelik"},
    };
    for (const auto& c : cases) {
        const QString message = refusalOf([&] { json::read(c.first, 1 << 20); });
        EXPECT_TRUE(message.contains(c.second)) << c.first.left(40).toStdString() << ": " << message.toStdString();
    }
}
