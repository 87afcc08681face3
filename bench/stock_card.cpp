// The card of an article among a million posted lines, beside SQLite reading the same lines with their headers and a
// running balance.
//
//     bench/stock_card [LINES]

#include "installation/installation.h"
#include "platform/tables/change.h"
#include "rob/kartica_artikla.h"
#include "seconds.h"
#include <cstdio>
#include <QTemporaryDir>
#include <sqlite3.h>

constexpr int linesOfDocument = 10;

/// Every hundredth line is of the best-selling article, "1000000"; a thousand others share the rest.
static QString articleOf(int line)
{
    return QString::number(1'000'000 + (line % 100 ? 1 + line / 7 % 1000 : 0));
}

static void post(const Folder& data, sqlite3* sql, int lines)
{
    Open<ROB510> header(data);
    Open<ROB520> line(data);
    tables::Change change(line.path());
    sqlite3_exec(sql, "BEGIN", nullptr, nullptr, nullptr);
    for (int i = 0; i < lines; ++i) {
        const int document = i / linesOfDocument;
        line.ok = "01", line.org = "001", line.vp = document % 2 ? 21 : 11, line.brdok = document / 2 + 1;
        line.rbr = i % linesOfDocument + 1, line.sifra = articleOf(i), line.status = proknjizeno;
        line.datdok = QDate(2020, 1, 1).addDays(document / 50), line.kol = 2, line.vrs = 200;
        line.append();
        QString insert =
            QString("INSERT INTO l VALUES(%1, '%2', %3, 2, 200);").arg(document).arg(line.sifra).arg(document / 50);
        if (line.rbr == 1) {
            header.take(line);
            header.append();
            insert += QString("INSERT INTO h VALUES(%1, 0);").arg(document);
        }
        sqlite3_exec(sql, qPrintable(insert), nullptr, nullptr, nullptr);
    }
    sqlite3_exec(sql, "COMMIT", nullptr, nullptr, nullptr);
    change.commit();
}

int main(int argc, char** argv)
{
    const QTemporaryDir folder;
    const Folder data{folder.path() + "/DATA"};
    makeInstallation(data, SOURCE_FOLDER "/install");
    sqlite3* sql;
    sqlite3_open(qPrintable(folder.filePath("sql")), &sql);
    sqlite3_exec(sql,
                 "CREATE TABLE h(dok INTEGER PRIMARY KEY, nalog); CREATE TABLE l(dok, sifra TEXT, dan, kol, vrs);"
                 "CREATE INDEX po_sifri ON l(sifra)",
                 nullptr, nullptr, nullptr);
    post(data, sql, argc > 1 ? std::atoi(argv[1]) : 1'000'000);

    for (const char* sifra : {"1000500", "1000000"}) {
        Work<KARTICA_KB> card;
        ZbirArtikla head;
        const double ours = seconds([&] { karticaArtikla(card, head, data, {"01", "001", sifra}, true); });
        const QString select = QString("SELECT *, sum(kol) OVER w, sum(vrs) OVER w FROM l LEFT JOIN h USING(dok) "
                                       "WHERE sifra = '%1' WINDOW w AS (ORDER BY dan, l.rowid)")
                                   .arg(sifra);
        const double theirs = seconds([&] { sqlite3_exec(sql, qPrintable(select), nullptr, nullptr, nullptr); });
        std::printf("a card of %6d rows  %6.3f s  %5.1f x SQLite\n", card.count(), ours, ours / theirs);
    }
    sqlite3_close(sql);
}
