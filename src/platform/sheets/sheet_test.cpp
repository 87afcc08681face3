// What exported files hold.
#include "platform/tables/table.h"
#include "sheet.h"
#include "testing/test_files.h"
#include <gtest/gtest.h>
#include <QTemporaryDir>

static QByteArray written(const QString& kind)
{
    const QTemporaryDir folder;
    const QString path = folder.filePath("lista." + kind);
    auto sheet = Sheet::create(kind, path, {{"IME"}, {"IZNOS", 'N'}, {"DATUM", 'D'}, {"AKTIVAN", 'L'}});
    sheet->add({"Đorđe \"Đole\"", 1500.25, QDate(2024, 12, 31), true});
    sheet->add({"", 7.0, QDate(), false});
    EXPECT_FALSE(QFile::exists(path));
    sheet->finish();
    return readWhole(path);
}

TEST(Sheet, textHasALineForEachRow)
{
    EXPECT_EQ(written("csv"), "\"\xD0or\xF0"
                              "e \"\"\xD0ole\"\"\";1500,25;31.12.2024;T\r\n\"\";7;;F\r\n");
}

TEST(Sheet, textIsNoFormula)
{
    const QTemporaryDir folder;
    const QString path = folder.filePath("a.csv");
    const auto sheet = Sheet::create("csv", path, {{"OPIS"}});
    for (const char* text : {"=1+1", "@SUM(A1)", "+381-64-1", "-cmd|' /C calc'!A0", "-1,234.56", "+38164123", "a=b"})
        sheet->add({text});
    sheet->finish();
    EXPECT_EQ(readWhole(path).replace('"', "").replace('\r', "").toStdString(),
              "'=1+1\n'@SUM(A1)\n'+381-64-1\n'-cmd|' /C calc'!A0\n-1,234.56\n+38164123\na=b\n");
}

TEST(Sheet, xmlHasAnElementForEachValue)
{
    const QByteArray xml = written("xml");
    EXPECT_TRUE(xml.contains("<IME>Đorđe \"Đole\"</IME>"));
    EXPECT_TRUE(xml.contains("<IZNOS>1500.25</IZNOS>"));
    EXPECT_TRUE(xml.contains("<DATUM>2024-12-31</DATUM>"));
    EXPECT_TRUE(xml.contains("<DATUM></DATUM>"));
}

TEST(Sheet, worksheetIsARowOfRecords)
{
    const QByteArray file = written("xls");
    QList<QByteArray> cells;
    for (qsizetype at = 0; at < file.size();) {
        const int record = quint8(file[at]) + 256 * quint8(file[at + 1]),
                  length = quint8(file[at + 2]) + 256 * quint8(file[at + 3]);
        if ((record >= 3 && record <= 5) || record == 36)
            cells += QByteArray::number(record) + ' ' + file.mid(at + 4, length).toHex();
        at += 4 + length;
        EXPECT_LE(at, file.size());
    }
    // from column, to column, width: that of a day and some room
    EXPECT_EQ(cells.value(2), "36 0202000c");
    // row, column, look, value: the names, then 1500.25, the day 45657 and yes
    EXPECT_EQ(cells.value(4), "4 00000000000000"
                              "03"
                              "494d45");
    EXPECT_EQ(cells.value(9), "3 01000100010100"
                              "0000000000719740");
    EXPECT_EQ(cells.value(10), "3 01000200020200"
                               "00000000204be640");
    EXPECT_EQ(cells.value(11), "5 01000300000000"
                               "0100");
    EXPECT_TRUE(file.endsWith(QByteArray("\x0A\0\0\0", 4)));
}

TEST(Sheet, tableIsReadLikeOurOwn)
{
    const QTemporaryDir folder;
    const QString path = folder.filePath("lista.dbf");
    auto sheet = Sheet::create("dbf", path, {{"VREDNOST_ULAZA", 'N'}, {"VREDNOST_IZLAZA", 'N'}});
    sheet->add({1.5, 2.25});
    sheet->finish();
    AnyTable table;
    table.open(path);
    ASSERT_TRUE(table.first());
    EXPECT_EQ(table.field("VREDNOST_U")->value(), 1.5);
    EXPECT_EQ(table.field("VREDNOST_I")->value(), 2.25);
}
