// Layouts, from their text to their pages.
#include "error.h"
#include "layout.h"
#include "platform/os/files.h"
#include "run.h"
#include <gtest/gtest.h>
#include <QFileInfo>
#include <QImage>
#include <QPainter>
#include <QProcess>
#include <QTemporaryDir>

using namespace report;

namespace
{

/// Workers of two sectors, with what is taken from their pay.
Data workers()
{
    Data data("LD210", std::make_shared<RowsInMemory>(
                           QStringList{"SECTOR", "IME", "NETO"},
                           QList<QVariantList>{{"01", "Živka", 1000.5}, {"01", "Đorđe", 250.}, {"02", "Ana", 1e6}}));
    static const QList<QList<QVariantList>> taken{{{"Kredit", 100.}, {"Sindikat", 5.5}}, {}, {{"Kredit", 7.}}};
    struct Taken : RowsInMemory {
        Taken()
            : RowsInMemory({}, {})
        {
        }
        bool first() override { return (at = 0) < taken[worker].size(); }
        bool next() override { return ++at < taken[worker].size(); }
        std::function<QVariant()> field(const QString& name) const override
        {
            if (name != "OPIS" && name != "IZNOS")
                return {};
            return [this, i = name == "IZNOS"] { return taken[worker].value(at).value(i); };
        }
        qsizetype worker = -1, at = 0;
    };
    auto lines = std::make_shared<Taken>();
    data.lines("LD240", lines, [lines] { ++lines->worker; });
    return data;
}

/// The texts of all pages, parted by blanks, pages by "||".
QString printed(const QString& layout, Data data, const Values& values = {})
{
    const Document document = run(Layout::parse(layout, "proba"), data, values);
    QStringList pages;
    for (int page = 0; page < document.pageCount(); ++page)
        pages += document.text(page).simplified();
    return pages.join(" || ");
}

QString errorOf(const std::function<void()>& what)
{
    try {
        what();
    } catch (const Error& error) {
        return error.message();
    }
    return "no error";
}

} // namespace

TEST(Report, Expressions)
{
    const std::pair<const char*, const char*> cases[] = {
        {"{1 + 2 * 3 - 4 / 2}", "5"},
        {"{(1 + 2) * -3}", "-9"},
        {"{1 / 0}", "0"},
        {"{NETO 9,999.99}", "1,000.50"},
        {"{NETO * 10000 999.99}", "10005000.00"}, // more digits than the picture has
        {"{0 9.99 blank}.", "."},
        {"{IME + ' ' + SECTOR}", "Živka 01"},
        {"{LD210.SECTOR = 1 and not IME = 'Ana' or 1 > 2}", "Da"},
        {"{IIF(zdatum >= zdatum - 1, \"da\", 'ne')}", "da"},
        {"{zdatum + 1}, {MONTHNAME(zdatum)}", "01.03.2024, februar"},
        {"{zDatum - zdatum}", "0"},
        {"{nema?}{EMPTY(nema?)}", "Da"},
        {"{SUBSTR('abcd', 2, 2)}{RIGHT('xyz', 1)}{VAL('03')}", "bcz3"},
        {"{BEFORE('ab (c)', '(')}{BEFORE('de', '(')}", "abde"},
        {"{JOIN('Ulica 1', ' Nis')}; {JOIN(nema?, 'Nis')}; {JOIN('Ulica 1', ' ')}", "Ulica 1, Nis; Nis; Ulica 1"},
        {"{WORDS(21)}", "dvadesetjedan"},
    };
    const auto values = [](const QString& name) {
        return name == "ZDATUM" ? QVariant(QDate(2024, 2, 29)) : QVariant();
    };
    for (const auto& [text, expected] : cases)
        EXPECT_EQ(printed(QString("row when ROW = 1\n\"%1\"").arg(text), workers(), values), expected) << text;
}

TEST(Report, FaultsNameTheLine)
{
    const std::pair<const char*, const char*> cases[] = {
        {"title\n\n\"{NETTO}\"", "proba, red 3: nema podatka NETTO"},
        {"row\n\"{KAD120.IME}\"", "proba, red 2: nema podatka KAD120.IME"},
        {"\"{1 +}\"", "proba, red 1: izraz nije zavrsen"},
        {"\"{(1}\"", "proba, red 1: nedostaje zagrada"},
        {"\"{SYSTEM('x')}\"", "proba, red 1: nepoznata funkcija SYSTEM"},
        {"\"abc", "proba, red 1: navodnici nisu zatvoreni"},
        {"\"abc\" bald", "proba, red 1: nejasno: bald"},
        {"# x\ntitel", "proba, red 2: nejasno: titel"},
        {"total \"Ukupno\"", "proba, red 1: ovo stoji posle kolona"},
        {"summary\ntotal \"Ukupno\"", "proba, red 2: ovo trazi kolone"},
        {"page foot\n\"{SUM(NETO)}\"", "proba, red 2: zbir ovde jos nije poznat"},
        {"lines LD240\n\"Obustave\"", "proba, red 1: lines trazi kolone"},
        {"lines LD999\ncolumns\nA | 1 |", "proba, red 1: nema tabele LD999"},
    };
    for (const auto& [layout, expected] : cases)
        EXPECT_EQ(errorOf([&] { printed(layout, workers()); }), expected) << layout;
    EXPECT_EQ(errorOf([] { Layout::named("../nema"); }), "Nema izvestaja ../nema");
}

TEST(Report, TakesPartsOfAnotherLayout)
{
    const QTemporaryDir folder;
    files::save(folder.filePath("prvi.txt"), R"(part names
"{IME}"
part wrong
"{NETTO}"
part circle
take circle from prvi
part last
"kraj")");
    const auto textOf = [&](const QString& layout) {
        Data data = workers();
        return run(Layout::parse(layout, "drugi", folder.path()), data).text(0).simplified();
    };
    EXPECT_EQ(textOf("take last from Prvi\nrow\ntake NAMES from prvi"), "kraj Živka Đorđe Ana");
    const std::pair<const char*, const char*> faults[] = {
        {"take wrong from prvi", "prvi, red 4: nema podatka NETTO"},
        {"take circle from prvi", "prvi, red 6: nejasno: take circle from prvi"},
        {"\ntake first from prvi", "drugi, red 2: prvi nema deo first"},
    };
    for (const auto& [layout, expected] : faults)
        EXPECT_EQ(errorOf([&] { textOf(layout); }), expected);
}

TEST(Report, GroupsAndTotals)
{
    const char* layout = R"(
title
"Spisak od {IME}"
columns
Ime  | IME  |
Neto | NETO | 9,999.99 | sum
Zbir | SUM(NETO) | 9,999.99
group SECTOR
"Sektor {SECTOR}"
end group
total "Sektor {SECTOR}: {COUNT()}, najmanje 500: {COUNT(NETO >= 500)}"
summary
total "Svega {COUNT()} do {IME}")";
    EXPECT_EQ(printed(layout, workers()),
              "Spisak od Živka Ime Neto Zbir "
              "Sektor 01 Živka 1,000.50 1,000.50 Đorđe 250.00 1,250.50 1,250.50 Sektor 01: 2, najmanje 500: 1 "
              "Sektor 02 Ana 1,000,000.00 1,000,000.00 1,000,000.00 Sektor 02: 1, najmanje 500: 1 "
              "1,001,250.50 Svega 3 do Ana");

    Data nobody("LD210", std::make_shared<RowsInMemory>(QStringList{"SECTOR", "IME", "NETO"}, QList<QVariantList>()));
    EXPECT_EQ(printed(layout, nobody), "Spisak od Ime Neto Zbir 0.00 Svega 0 do");

    EXPECT_EQ(printed("group ROW > 1\n\"od {ROW}\"\nend group\n\"do {ROW}\"", workers()), "od 1 do 1 od 2 do 3");
}

TEST(Report, AccountsThatBalanceAreZero)
{
    Data data("T", std::make_shared<RowsInMemory>(QStringList{"X"}, QList<QVariantList>{{0.1}, {0.2}, {-0.3}}));
    EXPECT_EQ(printed("summary\n\"{SUM(X)} {0.3 - 0.2 - 0.1} {IIF(0.1 + 0.2 = 0.3, 'da', 'ne')}\"\n"
                      "\"Saldo\" when SUM(X) <> 0",
                      data),
              "0 0 da");
}

TEST(Report, LinesUnderARow)
{
    EXPECT_EQ(printed(R"(
row
"{IME}"
lines LD240
"Obustave:"
columns no captions
| OPIS  |
| IZNOS | 99.99 | sum
cells "Porez" | NETO / 10 when any
total "Ukupno {COUNT()}"
row
"Ostaje {NETO - SUM(LD240.IZNOS)}"
summary
"Svega {SUM(LD240.IZNOS)}"
)",
                      workers()),
              "Živka Obustave: Porez 100.05 Kredit 100.00 Sindikat 5.50 105.50 Ukupno 2 Ostaje 895 "
              "Đorđe Obustave: Porez 25.00 0.00 Ukupno 0 Ostaje 250 "
              "Ana Obustave: Porez 100000.00 Kredit 7.00 7.00 Ukupno 1 Ostaje 999993 Svega 112.5");
    EXPECT_EQ(printed("lines LD240 when IZNOS > 50\n\"Obustave\"\ncolumns no captions\n|OPIS|", workers()),
              "Obustave Kredit");
}

TEST(Report, Pages)
{
    const auto numbersTo = [](int last) {
        QList<QVariantList> rows;
        for (int i = 1; i <= last; ++i)
            rows.append(QVariantList{i});
        return Data("T", std::make_shared<RowsInMemory>(QStringList{"N"}, rows));
    };
    // Two rows fill a page. The last one goes on to the next so that the total is not alone there.
    const QString start = "paper 100x25\nmargins 0\nfont 10\n";
    EXPECT_EQ(printed(start + R"(
page foot
"{PAGE}/{PAGES}"
columns
Br | N | 99.9
summary
total "Kraj")",
                      numbersTo(4)),
              "Br 1.0 2.0 1/3 || Br 3.0 2/3 || Br 4.0 Kraj 3/3");

    EXPECT_EQ(printed(start + "row new page\n\"{N}\"", numbersTo(3)), "1 || 2 || 3");
    EXPECT_EQ(printed("paper 100x25 on 100x50\nmargins 0\nrow new page\n\"{N}\"", numbersTo(3)), "1 2 || 3");
    EXPECT_EQ(printed(start + "row height 12\n\"{N}\"", numbersTo(3)), "1 2 || 3");
    // A page head speaks of the first row below it, though the rows have moved on when the page is begun.
    EXPECT_EQ(printed(start + "page head\n\"od {N}\"\ncolumns no captions\n|N|99.9", numbersTo(4)),
              "od 1 1.0 2.0 3.0 || od 4 4.0");
    EXPECT_EQ(printed(start + "page head\n\"od {N}\"\nrow new page\n\"{N}\"", numbersTo(2)), "od 1 1 || od 2 2");
    // What stands above lines goes to the next page with them.
    const auto oneLine = [&](const char* layout) {
        Data data = numbersTo(2);
        data.lines("L", std::make_shared<RowsInMemory>(QStringList{"A"}, QList<QVariantList>{{"a"}, {"b"}}), [] {});
        return printed(start + layout, data);
    };
    EXPECT_EQ(oneLine("row\n\"{N}\"\nlines L\ncolumns no captions\n|A|"), "1 a b || 2 a b");
    EXPECT_EQ(oneLine("row\n\"{N}\"\nleft 40\nlines L\ncolumns no captions\n|A|"), "1 a b || 2 a b");
    // The right side begins where the left one did, also when that has gone on over the page.
    EXPECT_EQ(printed(start + "left 40\n\"a\"\n\"b\"\n\"c\"\n\"d\"\n\"e\"\n\"f\"\nright 40\n\"r\"\nfull\n\"u\"",
                      numbersTo(1)),
              "a b c d e r || f u");
}

TEST(Report, NothingLeavesItsPlace)
{
    // Everything that is printed, however long, stays between the margins.
    Data data("T", std::make_shared<RowsInMemory>(QStringList{"DUGO", "REC", "BROJ"},
                                                  QList<QVariantList>{{QString("Veoma dugačak naziv ").repeated(6),
                                                                       QString(60, u'W'), 123456789012.}}));
    const auto layout = Layout::parse(R"(
paper 100x100
margins 10
"{DUGO}" "{REC}" right at 30 width 40
columns
Naziv | DUGO | 20
Oznaka bez razmaka | REC | 20
Iznos | BROJ | 9.99
Ostalo | DUGO | 60
row height 30
"{DUGO}" at 2,3 width 30)",
                                      "proba");
    const Document document = run(layout, data);
    QImage page(1000, 1000, QImage::Format_Grayscale8);
    page.fill(Qt::white);
    QPainter painter(&page);
    painter.scale(1000. / fromMillimetres(100), 1000. / fromMillimetres(100));
    document.paint(painter, 0);
    painter.end();
    for (int i = 0; i < 1000; ++i)
        for (const int edge : {90, 910})
            ASSERT_EQ(qGray(page.pixel(edge, i)), 255) << edge << "," << i;
}

TEST(Report, Pdf)
{
    const QTemporaryDir folder;
    Data data = workers();
    const Document document = run(Layout::parse("row new page\n\"{IME} čćđšž ČĆĐŠŽ\"", "proba"), data);
    EXPECT_EQ(document.find("djordj", 0), 1);
    EXPECT_EQ(document.find("ŽIVKA", 1), 0);
    EXPECT_EQ(document.find("Petar", 0), -1);

    const QString path = folder.filePath("Listici/01/0000017.pdf");
    ASSERT_EQ(document.savePdf(path, {2, 2}), path);
    QProcess reader;
    reader.start("pdftotext", {path, "-"});
    if (reader.waitForFinished()) {
        EXPECT_EQ(QString::fromUtf8(reader.readAllStandardOutput()).simplified(), "Đorđe čćđšž ČĆĐŠŽ");
    }

    // A logo on every page is in the file once.
    QImage logo(300, 300, QImage::Format_RGB32);
    for (int i = 0; i < 300 * 300; ++i)
        logo.setPixel(i % 300, i / 300, QRgb(i * 2654435761u));
    ASSERT_TRUE(logo.save(folder.filePath("logo.png")));
    const auto withLogo =
        Layout::parse(QString("row new page\npicture '%1' at 0,0 30x30").arg(folder.filePath("LOGO.png")), "proba");
    const Document logos = run(withLogo, data);
    const auto sizeOf = [&](PageRange range) {
        return QFileInfo(logos.savePdf(folder.filePath("logo.pdf"), range)).size();
    };
    EXPECT_GT(sizeOf({1, 1}), 10'000);
    EXPECT_LT(sizeOf({1, 3}), 1.5 * sizeOf({1, 1}));

    // What cannot be made leaves the old file as it is.
    const qint64 size = QFileInfo(path).size();
    EXPECT_EQ(errorOf([&] { document.savePdf(path, {4, 9}); }), "Nema strana od 4 do 9");
    EXPECT_EQ(QFileInfo(path).size(), size);
    EXPECT_EQ(errorOf([&] { document.savePdf(path + "/x.pdf"); }), "PDF ne moze da se snimi: " + path + "/x.pdf");
    EXPECT_EQ(QDir(QFileInfo(path).path()).entryList(QDir::Files), QStringList{"0000017.pdf"});
}
