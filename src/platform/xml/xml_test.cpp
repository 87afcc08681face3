// Reading, writing and checking XML.
#include "platform/os/files.h"
#include "reader.h"
#include "schema.h"
#include "testing/refusal.h"
#include "writer.h"
#include <gtest/gtest.h>
#include <QDir>
#include <QStringEncoder>
#include <QTemporaryDir>

static QByteArray numbered(const QByteArray& pattern, int count)
{
    QByteArray all;
    for (int i = 0; i < count; ++i)
        all += QByteArray(pattern).replace('#', QByteArray::number(i));
    return all;
}

TEST(XmlReader, findsByLocalName)
{
    const xml::Element root = xml::read(R"(<e:Envelope xmlns:e="urn:e" xmlns="urn:i">
        <e:Body>
            <Line e:unit="a&amp;#38;&lt;b"><Note> x &amp; <![CDATA[<y>]]><!-- no -->&#353; </Note></Line>
            <e:Line><Note>  </Note></e:Line>
        </e:Body></e:Envelope>)");
    EXPECT_EQ(root.name, "Envelope");
    const auto lines = root["body"].all("Line");
    ASSERT_EQ(lines.size(), 2);
    EXPECT_EQ(lines[0].attribute("unit"), "a&#38;<b");
    EXPECT_EQ(lines[0].attributes[0].name, "e:unit");
    EXPECT_EQ(root.find("Note").text, " x & <y>š ");
    EXPECT_EQ(lines[1]["Note"].text, "  ");
    EXPECT_EQ(lines[1].line, 4);
    EXPECT_EQ(root["Body"].text, "");
    EXPECT_FALSE(root["Line"]["Note"]);
}

TEST(XmlReader, knowsTheEncodings)
{
    const QString declared = "<?xml version='1.0' encoding='%1'?><a>Đoković</a>";
    const auto marked = [&](QStringEncoder::Encoding encoding, const char* name) -> QByteArray {
        return QStringEncoder(encoding, QStringEncoder::Flag::WriteBom)(declared.arg(name));
    };
    for (const QByteArray& bytes :
         {QByteArray("<a>Đoković</a>"), marked(QStringEncoder::Utf8, "utf-8"),
          marked(QStringEncoder::Utf16LE, "UTF-16"), marked(QStringEncoder::Utf16BE, "UTF-16"),
          QByteArray("<?xml version='1.0' encoding='Windows-1250'?><a>\xD0okovi\xE6</a>")})
        EXPECT_EQ(xml::read(bytes).text, "Đoković");
    for (const char* name : {"Windows-1250", "utf-16"})
        EXPECT_EQ(xml::readText(declared.arg(name)).text, "Đoković");
}

TEST(XmlReader, takesOnlyNumbersAndDatesForSuch)
{
    const auto element = [](const QByteArray& text) { return xml::read("\n<a>" + text + "</a>"); };
    EXPECT_EQ(element(" -1234.50 ").number(), -1234.5);
    EXPECT_EQ(element("").number(), 0);
    EXPECT_EQ(refusalOf([&] { element("1,234").number(); }), "Element a nije broj: \"1,234\", linija 2");
    for (const char* text : {"12 din", "NaN", "inf", "1e999"})
        EXPECT_THROW(element(text).number(), xml::Error) << text;

    for (const char* text : {"2014-01-16", "2014-01-16Z", "2014-01-16T00:00:00+01:00"})
        EXPECT_EQ(element(text).date(), QDate(2014, 1, 16));
    EXPECT_FALSE(element("").date().isValid());
    for (const char* text : {"2014-02-30", "16.01.2014", "2014-01-161"})
        EXPECT_THROW(element(text).date(), xml::Error) << text;
}

TEST(XmlReader, refusesWhatIsBrokenOrHostile)
{
    const struct {
        QByteArray document;
        const char* reason;
        int line = 1;
    } cases[] = {
        {"", "nije ispravan"},
        {"<a>\n<b>\n</a>", "nije ispravan", 3},
        {"<a>\n<b>cut", "nije ispravan", 2},
        {"<a/>\n<a/>", "nije ispravan", 2},
        {QByteArray("<a/>\0<a/>", 9), "nije ispravan"},
        {"<a>&own;</a>", "nije ispravan"},
        {"<p:a/>", "nije ispravan"},
        {"<a>\n\xD0o</a>", "nije ispravan", 2},
        {"<?xml version='1.0' encoding='Windows-1250'?><a>" + QByteArray(300, '\n') + "\x81</a>", "nije ispravan", 301},
        {"<?xml version='1.0' encoding='none'?><a/>", "nije ispravan"},
        {"\n<!DOCTYPE a [<!ENTITY x SYSTEM 'file:///etc/passwd'>]><a>&x;</a>", "DOCTYPE", 2},
        {"<!DOCTYPE a [<!ENTITY x 'y'>]><a>&x;</a>", "DOCTYPE"},
        {"<!DOCTYPE a SYSTEM 'http://127.0.0.1/a.dtd'><a/>", "DOCTYPE"},
        {QByteArray("<a>").repeated(200'000), "previse nivoa"},
        {"<a>" + QByteArray("<b/>").repeated(200'000) + "</a>", "previse elemenata"},
        {"<a" + numbered(" a#=''", 5000) + "/>", "previse naziva"},
        {"<a" + numbered(" xmlns:a#='u:u'", 5000) + "/>", "previse naziva"},
        {"<a>" + numbered("<a#/>", 60'000) + "</a>", "previse naziva"},
        {"<a>" + QByteArray(1 << 20, 'x') + "</a>", "prevelik"},
    };
    for (const auto& c : cases) {
        const QString message = refusalOf([&] { xml::read(c.document, 1 << 20); });
        EXPECT_TRUE(message.contains(c.reason) && message.endsWith(", linija " + QString::number(c.line)))
            << c.document.left(60).toStdString() << ": " << message.toStdString();
    }
}

TEST(XmlReader, takesALargeAttachment)
{
    const QByteArray attachment(11'000'000, 'x');
    EXPECT_EQ(xml::read("<a><![CDATA[" + attachment + "]]></a>").text.size(), attachment.size());
}

TEST(XmlWriter, isExactToTheByte)
{
    const auto written = [](const xml::Style& style) {
        xml::Writer out(style);
        out.open("t:A", {{"xmlns:t", "urn:t"}, {"b", "\""}});
        out.open("B");
        out.add("Ime", "Đ&'\"<>Ж");
        out.add("Iznos", 1.005, 2, {{"v", "RSD"}});
        out.close();
        out.add("Dan", QDate(2014, 3, 5));
        out.add("Broj", 0);
        return out.finish();
    };
    EXPECT_EQ(written({.encoding = "utf-8"}),
              R"(<?xml version="1.0" encoding="utf-8"?><t:A xmlns:t="urn:t" b="&quot;"><B><Ime>Đ&amp;'"&lt;&gt;Ж</Ime>)"
              R"(<Iznos v="RSD">1.01</Iznos></B><Dan>2014-03-05</Dan><Broj>0</Broj></t:A>)");
    EXPECT_EQ(written({.encoding = "Windows-1250",
                       .lineEnd = "\r\n",
                       .indent = "\t",
                       .endsLastLine = false,
                       .escapeQuotes = true}),
              "<?xml version=\"1.0\" encoding=\"Windows-1250\"?>\r\n"
              "<t:A xmlns:t=\"urn:t\" b=\"&quot;\">\r\n"
              "\t<B>\r\n"
              "\t\t<Ime>\xD0&amp;&apos;&quot;&lt;&gt;&#1046;</Ime>\r\n"
              "\t\t<Iznos v=\"RSD\">1.01</Iznos>\r\n"
              "\t</B>\r\n"
              "\t<Dan>2014-03-05</Dan>\r\n"
              "\t<Broj>0</Broj>\r\n"
              "</t:A>");
}

TEST(XmlWriter, hasTheOdditiesOfBankFiles)
{
    xml::Writer out({.declaration = false, .lineEnd = "\n"});
    out.open("A");
    out.sameLine();
    out.open("B");
    out.addEmpty("C");
    out.add("D", QDate());
    out.comment("Iznos");
    out.emptyLine();
    out.close();
    out.sameLine();
    EXPECT_EQ(out.finish(), "<A><B>\n<C/>\n<D></D><!--Iznos-->\n\n</B></A>\n");
}

TEST(XmlWriter, everyCharacterComesBackOrIsNoneOfXml)
{
    QString allowed = "\t\r\n]]>😀";
    for (char16_t c = u' '; c < 0xFFFE; ++c)
        if (!QChar::isSurrogate(c))
            allowed += c;
    const QString given = QString(QChar(0)) + "\f\x1B" + QChar(0xDC00) + QChar(0xFFFF) + allowed + QChar(0xD800);
    for (const char* encoding : {"UTF-8", "Windows-1250"}) {
        xml::Writer out({.encoding = encoding});
        out.add("a", given, {{"b", given}});
        const xml::Element back = xml::read(out.finish());
        EXPECT_TRUE(back.text == allowed) << encoding;
        EXPECT_TRUE(back.attribute("b") == allowed) << encoding;
    }
}

TEST(XmlWriter, refusesWhatWouldBeIllFormed)
{
    for (const char* name : {"", "1a", "a b", "a>", "a:b:c"})
        EXPECT_THROW(xml::Writer().open(name), std::logic_error) << name;
    EXPECT_THROW(xml::Writer().open("a", {{"b", "1"}, {"b", "2"}}), std::logic_error);
    EXPECT_THROW(xml::Writer().comment("a--b"), std::logic_error);
    EXPECT_THROW(xml::Writer().add("a", qQNaN(), 2), ErrorForUser);
    xml::Writer out;
    out.addEmpty("a");
    EXPECT_THROW(out.addEmpty("a"), std::logic_error);
    EXPECT_THROW(out.close(), std::logic_error);
}

struct XmlSchema : testing::Test {
    QTemporaryDir temporary;
    QString folder = temporary.filePath("šeme 100% #1");

    xml::Schema schemaThatImports(const QByteArray& location) const
    {
        QDir().mkpath(folder + "/common");
        files::save(folder + "/common/types.xsd", R"(
            <schema xmlns="http://www.w3.org/2001/XMLSchema" targetNamespace="urn:types">
              <simpleType name="Ime"><restriction base="string"><maxLength value="3"/></restriction></simpleType>
            </schema>)");
        files::save(folder + "/main.xsd", R"(
            <schema xmlns="http://www.w3.org/2001/XMLSchema" xmlns:t="urn:types" targetNamespace="urn:a"
                    elementFormDefault="qualified">
              <import namespace="urn:types" schemaLocation=")" +
                                              location + R"("/>
              <element name="A"><complexType><sequence>
                <element name="Ime" type="t:Ime" maxOccurs="unbounded"/><element name="Iznos" type="decimal"/>
              </sequence></complexType></element>
            </schema>)");
        return xml::Schema(folder + "/main.xsd");
    }
};

TEST_F(XmlSchema, givesEveryComplaintWithItsLine)
{
    const xml::Schema schema = schemaThatImports("common/types.xsd");
    const auto complaints =
        schema.check("<?xml version='1.0' encoding='Windows-1250'?><A xmlns='urn:a'>\r\n"
                     "<Ime>\xD0ole</Ime>\r\n" +
                     QByteArray("<Ime>Ana</Ime>\r\n").repeated(70'000) + "<Iznos>1,5</Iznos>\r\n</A>");
    ASSERT_EQ(complaints.size(), 2);
    EXPECT_EQ(complaints[0].line, 2);
    EXPECT_EQ(complaints[0].source, "<Ime>Đole</Ime>");
    EXPECT_TRUE(complaints[0].reason.startsWith("Vrednost nije dozvoljena (Element 'Ime'"));
    EXPECT_EQ(complaints[1].line, 70'003);
    EXPECT_EQ(complaints[1].source, "<Iznos>1,5</Iznos>");

    EXPECT_TRUE(schema.check("<A xmlns='urn:a'><Ime>Đ&amp;ć</Ime><Iznos>1.5</Iznos></A>").isEmpty());
    const std::pair<const char*, const char*> cases[] = {
        {"<A xmlns='urn:a'><Ime/></A>", "Element nedostaje"},
        {"<A><Ime/><Iznos>1</Iznos></A>", "Dokument nije one vrste"},
        {"<A xmlns='urn:a'><Ime/><Iznos>1</Iznos>", "XML dokument nije ispravan"},
        {"<!DOCTYPE A><A xmlns='urn:a'><Ime/><Iznos>1</Iznos></A>", "XML dokument ne sme"},
    };
    for (const auto& [document, reason] : cases)
        EXPECT_TRUE(schema.check(document).value(0).reason.startsWith(reason)) << document;
}

TEST_F(XmlSchema, mustBeWholeAndOnThisComputer)
{
    for (const char* location : {"missing.xsd", "http://127.0.0.1:1/types.xsd"}) {
        const QString message = refusalOf([&] { schemaThatImports(location); });
        EXPECT_TRUE(message.startsWith("XML sema nije ispravna") && message.contains(location))
            << message.toStdString();
    }
    files::save(folder + "/main.xsd", "<html>");
    EXPECT_TRUE(refusalOf([&] { xml::Schema(folder + "/main.xsd"); }).startsWith("XML sema nije ispravna"));
    EXPECT_TRUE(refusalOf([&] { xml::Schema(folder + "/none.xsd"); }).startsWith("Nedostaje XML sema"));
}
