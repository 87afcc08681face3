// Tables that other programs have written.
#include "platform/tables/table.h"
#include "testing/test_files.h"
#include <gtest/gtest.h>
#include <QTemporaryDir>
#include <QtEndian>

namespace
{

struct RADNICI : Table<RADNICI> {
    Text ok{this, "OK", 2};
    Text ime{this, "IME", 30};
    Number iznos{this, "IZNOS", 15, 2};
    Number koef{this, "KOEF", 12, 6};
    Date datum{this, "DATUM"};
    YesNo aktivan{this, "AKTIVAN"};
    Text napomena{this, "NAPOMENA", 40};
    Memo opis{this, "OPIS"};
    Tag po_imenu{this, "PO_IMENU", upper(ime)};
};

QString line(const RADNICI& row)
{
    return QString("%1|%2|%3|%4|%5|%6|%7")
        .arg(row.ok, row.ime, QString::number(row.iznos, 'f', 2), QString::number(row.koef, 'f', 6))
        .arg(QDate(row.datum).toString(Qt::ISODate), row.aktivan ? "T" : "F", row.napomena);
}

} // namespace

// The file beside this test was saved by LibreOffice.
TEST(ForeignTable, IsReadChangedAndSorted)
{
    const QTemporaryDir folder;
    const QString path = folder.path() + "/radnici.dbf";
    ASSERT_TRUE(QFile::copy(SOURCE_FOLDER "/src/platform/tables/files/from_libreoffice.dbf", path));
    {
        RADNICI table;
        table.open(path, AnyTable::exclusive);
        QStringList lines;
        for (const auto& row : table.rows())
            lines += line(row);
        EXPECT_EQ(lines, QStringList({"01|Đorđe Čvorović|123456789012.34|-0.000001|2026-12-31|T|šđčćž ŠĐČĆŽ „navod“",
                                      "02|Žika \"Šumar\" Ćirić|-1500.25|1.500000||F|",
                                      "03|Ana|0.00|0.000000|2024-02-29|T|x"}));
        table.buildTags();
        ASSERT_TRUE(table.first());
        table.ime = "Šćepan Đukić";
        table.iznos = -0.01;
        table.store();
    }
    RADNICI table;
    table.open(path);
    ASSERT_TRUE(table.find("ŠĆEPAN ĐUKIĆ"));
    EXPECT_EQ(line(table), "01|Šćepan Đukić|-0.01|-0.000001|2026-12-31|T|šđčćž ŠĐČĆŽ „navod“");
}

TEST(ForeignTable, MayNameItsMemosByTenDigits)
{
    const QTemporaryDir folder;
    const QString path = folder.path() + "/RADNICI";
    const QByteArray block("\0\0\0\1\0\0\0\3Ana", 11);
    const QByteArray opis =
        QByteArray("OPIS").leftJustified(11, '\0') + QByteArray("M\0\0\0\0\x0A", 6).leftJustified(21, '\0');
    writeWhole(path + ".DBF", QByteArray("\xF5\x1A\x0C\x1A\2\0\0\0\x41\0\x0B\0", 12).leftJustified(32, '\0') + opis +
                                  "\x0D" + "          8" + "           ");
    writeWhole(path + ".FPT",
               QByteArray("\0\0\0\x09\0\0\0\x40", 8).leftJustified(512, '\0') + block.leftJustified(64, '\0'));

    RADNICI table;
    table.open(path, AnyTable::exclusive);
    ASSERT_TRUE(table.first());
    EXPECT_EQ(QString(table.opis), "Ana");
    ASSERT_TRUE(table.next());
    EXPECT_EQ(QString(table.opis), "");
    table.opis = "Iva";
    table.store();
    table.blank();
    table.append();
    table.pack();
    QStringList memos;
    for (const auto& row : table.rows())
        memos += row.opis;
    EXPECT_EQ(memos, QStringList({"Ana", "Iva", ""}));
}
