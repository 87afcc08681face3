// Invoices of three items each, out into a file and into an empty firm, beside SQLite taking in as many rows.
//
//     bench/exchange [DOCUMENTS]     10,000, and a tenth of them

#include "seconds.h"
#include "uvoz_izvoz/test_firma.h"
#include <cstdio>
#include <sqlite3.h>

namespace
{

double secondsOfSqlite(const QString& folder, int count)
{
    sqlite3* base = nullptr;
    sqlite3_open(qPrintable(folder + "/documents.db"), &base);
    const auto run = [&](const QString& text) { sqlite3_exec(base, qPrintable(text), nullptr, nullptr, nullptr); };
    run("CREATE TABLE h(brdok PRIMARY KEY, rest); CREATE TABLE i(brdok, rbr, rest, PRIMARY KEY(brdok, rbr))");
    const double taken = seconds([&] {
        for (int i = 0; i < count; ++i)
            run(QString("BEGIN; INSERT INTO h VALUES(%1, zeroblob(900)); INSERT INTO i VALUES(%1, 1, zeroblob(400)), "
                        "(%1, 2, zeroblob(400)), (%1, 3, zeroblob(400)); COMMIT")
                    .arg(i));
    });
    sqlite3_close(base);
    return taken;
}

void measure(int count)
{
    const TestFirmaRazmene from, to;
    from.addInvoices(count);
    QByteArray file;
    const double out = seconds([&] { file = from.exported(); });
    const double in = seconds([&] {
        if (!importAll(*to.reading(file)).isEmpty() || Open<ROB030>(to).count() != 3 * count)
            throw std::runtime_error("not all have arrived");
    });
    std::printf("%6d documents, %3lld MB: out %.2f s, in %.2f s, which is %.2f times SQLite with a commit for each\n",
                count, file.size() >> 20, out, in, in / secondsOfSqlite(to.path, count));
}

} // namespace

int main(int argc, char** argv)
{
    const int count = argc > 1 ? std::atoi(argv[1]) : 10'000;
    measure(count / 10);
    measure(count);
}
