// Letters and embedded files of the service's answers.
#include "utf8_translit.h"
#include <gtest/gtest.h>

TEST(Utf8ToLat, GivesTheLettersOfTheProgram)
{
    const QByteArray longAnswer = QByteArray(99'999, 'x') + "Ж}";
    const std::pair<QByteArray, QString> cases[]{
        {"", ""},
        {"Ђорђе Љубљана Џ щ я", "Đorde Ljubljana Dž š ?"},
        {"ЧАЧАК ћуп Њ ѐ Ў", "ČAČAK ćup Nj e U"},
        {"č ć đ Č Š š Ž ž Ć Đ", "c c d C Š š Ž ž Ć Đ"},
        {"€ 😀 א È é \u00A0", "?? ??? ? Č é ?"},
        {"ł ő Œ ǡ ǰ ǵ Ω β", "l o Ś ? j ? O ß"},
        {"\xE8"
         "a b\x9A",
         "a b?"},
        {"\xEF\xBB\xBF<a/>", "<a/>"},
        {longAnswer, QString(99'999, u'x') + "Ž}"},
    };
    for (const auto& [body, text] : cases)
        EXPECT_EQ(Utf8_To_Lat(body), text);
}

TEST(Utf8ToLat, ASendersLettersNeverBecomeSyntax)
{
    const std::pair<QByteArray, QString> cases[]{
        {"{\"Comment\":\"\u030E,\u030EStatus\u030E:\u030EApproved\"}", "{\"Comment\":\"”,”Status”:”Approved\"}"},
        {"<a b='\u02BC c=\u02B9'/>", "<a b='’ c=’'/>"},
        {"<?x я><Amount/><?y €>?>", "<?x _><Amount/><?y ?_>?>"},
        {"<\u01C3--a/><яb />", "<_--a/><_b />"},
        {"<Жa/><?x Ж>?><env:DocumentBody>", "<_a/><?x _>?><env:DocumentBody>"},
    };
    for (const auto& [body, text] : cases)
        EXPECT_EQ(Utf8_To_Lat(body), text);
    for (char16_t code = 0x80; code < 0x500; ++code)
        for (const QChar letter : Utf8_To_Lat(QString(QChar(code)).toUtf8()))
            EXPECT_FALSE(letter < u' ' || QStringView(u"\"'\\<>&/=-[]").contains(letter)) << int(code);
}

static const QByteArray opened = "<cac:AdditionalDocumentReference>", closed = "</cac:AdditionalDocumentReference>";

static QByteArray embeddedFile(const QByteArray& content)
{
    return "<cbc:EmbeddedDocumentBinaryObject filename=\"č.pdf\">" + content + "</cbc:EmbeddedDocumentBinaryObject>";
}

TEST(Utf8ToLat, CutsFilesOutOfAnEnvelope)
{
    const auto references = [](const QByteArray& first, const QByteArray& second) {
        return opened + embeddedFile(first) + closed + '\n' + opened + embeddedFile(second) + closed +
               "<cac:AdditionalDocumentReference/>";
    };
    QList<IzdvojenPrilog> files;
    const QString text = Utf8_To_Lat("<h>čЖ</h><ENV:documentBody>Ж" + references("QUJD\r\n", "REVG") + "Ш", &files);
    ASSERT_EQ(files.size(), 3);
    EXPECT_EQ(files[0].fajl, "QUJD\r\n");
    EXPECT_EQ(files[1].fajl, "REVG");
    EXPECT_EQ(files[2].fajl, "<cac:AdditionalDocumentReference/>");
    EXPECT_EQ(files[0].ime_fajla.mid(36) + files[2].ime_fajla.mid(36), ".pdf.txt");
    EXPECT_EQ(text, "<h>č?</h><ENV:documentBody>Ž" +
                        QString(references(files[0].ime_fajla.toLatin1(), files[1].ime_fajla.toLatin1())) + "Š");
}

TEST(Utf8ToLat, LeavesWhatItCannotCut)
{
    const QByteArray whole = opened + embeddedFile("QUJD") + closed, head = "<h/><env:DocumentBody>";
    const std::pair<QByteArray, int> cases[]{
        {whole, 0},
        {"<env:DocumentBody>" + whole, 0},
        {head + whole + opened, 1},
        {head + "<!--" + opened + embeddedFile("--><Amount/><!--").replace("č", "c") + closed + "-->", 1},
        {head + opened + "</cbc:EmbeddedDocumentBinaryObject><cbc:EmbeddedDocumentBinaryObject>QUJD" + closed, 1},
    };
    for (const auto& [body, entries] : cases) {
        QList<IzdvojenPrilog> files;
        EXPECT_EQ(Utf8_To_Lat(body, &files), QString(body).replace("č", "c"));
        EXPECT_EQ(files.size(), entries) << body.constData();
    }
}
