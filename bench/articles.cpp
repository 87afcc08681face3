// Searches among many articles, from the key to the list on the screen, beside SQLite seeking the same words.
//
//     bench/articles [ARTICLES]     100,000

#include "libs/forms/dialog.h"
#include "libs/forms/form_name.h"
#include "libs/session/values.h"
#include "rob/lookups/izbor_artikla.h"
#include "schema/fin.h"
#include "seconds.h"
#include "testing/empty_tables.h"
#include "testing/test_user.h"
#include <cstdio>
#include <QApplication>
#include <QElapsedTimer>
#include <sqlite3.h>

namespace
{

void addArticles(const Folder& data, sqlite3* base, int count)
{
    const QStringList kinds{"Mleko", "Sir", "Jogurt", "Brasno", "Ulje", "Kafa", "Sok"};
    Open<ROB100> unit(data);
    Open<ROB120> article(data);
    Open<ROB530> stock(data);
    tables::Change change(article.path());
    unit.ok = stock.ok = article.ok = "01";
    unit.org = stock.org = "001";
    unit.append();
    sqlite3_exec(base, "CREATE TABLE a(ok, sifra, naziv, katbr, rest); BEGIN", nullptr, nullptr, nullptr);
    for (int i = 0; i < count; ++i) {
        stock.sifra = article.sifra = QString::number(1'000'000 + i * 7919LL % 1'000'003);
        article.naziv = QString("%1 domaci %2 g").arg(kinds[i % kinds.size()]).arg(i % 1000);
        article.katbr = QString("K-%1").arg(i);
        article.append();
        stock.ulkol = i % 3;
        stock.append();
        const QString insert = QString("INSERT INTO a VALUES('01', '%1', '%2', '%3', zeroblob(500))")
                                   .arg(article.sifra, article.naziv, article.katbr);
        sqlite3_exec(base, qPrintable(insert), nullptr, nullptr, nullptr);
    }
    sqlite3_exec(base, "COMMIT", nullptr, nullptr, nullptr);
    change.commit();
}

} // namespace

int main(int argc, char** argv)
{
    qputenv("QT_QPA_PLATFORM", "offscreen");
    const QApplication application(argc, argv);
    const EmptyTables<ROB100, ROB120, ROB530, F110, PODESAVANJA> data;
    values().data = data;
    values().zok = "01";
    sqlite3* base = nullptr;
    sqlite3_open(qPrintable(data.path + "/articles.db"), &base);
    addArticles(data, base, argc > 1 ? std::atoi(argv[1]) : 100'000);
    const double other = seconds([&] {
        sqlite3_exec(base,
                     "SELECT sifra FROM a WHERE ok = '01' AND sifra || naziv || katbr LIKE '%mleko%' "
                     "AND sifra || naziv || katbr LIKE '%25%' ORDER BY sifra",
                     nullptr, nullptr, nullptr);
    });
    sqlite3_close(base);

    TestUser user;
    QElapsedTimer clock;
    const auto measure = [&](const char* what, const QString& keys) {
        user.types(keys).does([&] { clock.start(); }).types("<Enter>").does([&, what] {
            std::printf("%-28s %4lld ms, %.1f times SQLite\n", what, clock.elapsed(), clock.elapsed() / 1000. / other);
        });
    };
    Dialog form;
    ROB120 line;
    form.box("", line.sifra, izbor::artikal({.org = "001"}));
    measure("words in the box", "mleko 25");
    measure("part of a catalogue number", "<Esc><F8>k-777");
    user.types("<Esc><Esc>");
    form.exec();

    measure("words in the information", "<Alt+N>mleko 25");
    measure("all that are in stock", "<Alt+N><Del>");
    user.types("<Esc>");
    openForm("info_artikal");
}
