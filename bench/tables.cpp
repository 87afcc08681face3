// What users wait for in the data files, beside SQLite doing the same work on the same rows in the same run.
//
//     bench/tables [FOLDER]     100,000 rows with three indexes; and opening a table of 1,000,000 rows
//
// Both sync a change to the disk before they answer: every row appended or changed one by one is safe, and a
// thousand changes in one transaction are safe at its end. The machine's speed varies, so only ratios count.

#include "platform/tables/change.h"
#include "platform/tables/work_table.h"
#include <chrono>
#include <cstdio>
#include <functional>
#include <QDir>
#include <random>
#include <sqlite3.h>

namespace
{

struct LINIJE : Table<LINIJE> {
    Text ok{this, "OK", 2};
    Number godina{this, "GODINA", 4};
    Text mesec{this, "MESEC", 2};
    Text sifra{this, "SIFRA", 7};
    Text naziv{this, "NAZIV", 40};
    Number iznos{this, "IZNOS", 16, 2};
    Tag linije{this, "LINIJE", ok, godina, mesec, sifra};
    Tag po_sifri{this, "PO_SIFRI", ok, sifra, godina, mesec};
    Tag po_nazivu{this, "PO_NAZIVU", upper(naziv)};
};

struct ZBIR : Table<ZBIR> {
    Text sifra{this, "SIFRA", 7};
    Number godina{this, "GODINA", 4};
    Number iznos{this, "IZNOS", 16, 2};
    Tag zbir{this, "ZBIR", sifra, godina};
};

constexpr int rows = 100'000;
constexpr int workers = 1000; // a hundred months of a thousand workers

struct Values {
    int year;
    QByteArray month, code, name;
    double amount;
};

Values valuesOf(int i)
{
    const int month = i / workers;
    return {2018 + month / 12, QByteArray::number(101 + month % 12).mid(1), QByteArray::number(1'000'000 + i % workers),
            "Radnik " + QByteArray::number(i * 7919 % rows), i % 1000 + 0.25};
}

double seconds(const std::function<void()>& work)
{
    const auto start = std::chrono::steady_clock::now();
    work();
    return std::chrono::duration<double>(std::chrono::steady_clock::now() - start).count();
}

class Sqlite
{
public:
    explicit Sqlite(const QString& path)
    {
        sqlite3_open(path.toUtf8(), &db_);
        run("PRAGMA journal_mode=WAL");
        run("PRAGMA synchronous=FULL");
        run("PRAGMA cache_size=-65536");
        run("CREATE TABLE l(ok TEXT, godina INT, mesec TEXT, sifra TEXT, naziv TEXT, iznos REAL)");
        run("CREATE INDEX l1 ON l(ok, godina, mesec, sifra)");
        run("CREATE INDEX l2 ON l(ok, sifra, godina, mesec)");
        run("CREATE INDEX l3 ON l(naziv)");
    }
    ~Sqlite()
    {
        for (auto* statement : statements_)
            sqlite3_finalize(statement);
        sqlite3_close(db_);
    }
    void run(const char* sql) { sqlite3_exec(db_, sql, nullptr, nullptr, nullptr); }
    sqlite3_stmt* prepare(const char* sql)
    {
        sqlite3_stmt* statement = nullptr;
        if (sqlite3_prepare_v2(db_, sql, -1, &statement, nullptr) != SQLITE_OK)
            std::fprintf(stderr, "%s\n", sqlite3_errmsg(db_));
        statements_.push_back(statement);
        return statement;
    }

private:
    sqlite3* db_ = nullptr;
    std::vector<sqlite3_stmt*> statements_;
};

void bind(sqlite3_stmt* statement, int at, const QByteArray& text)
{
    sqlite3_bind_text(statement, at, text.constData(), int(text.size()), SQLITE_TRANSIENT);
}

void bindKey(sqlite3_stmt* statement, const Values& values)
{
    sqlite3_reset(statement);
    bind(statement, 1, "01");
    sqlite3_bind_int(statement, 2, values.year);
    bind(statement, 3, values.month);
}

void put(LINIJE& table, const Values& values)
{
    table.blank();
    table.ok = "01";
    table.godina = values.year;
    table.mesec = values.month.constData();
    table.sifra = values.code.constData();
    table.naziv = values.name.constData();
    table.iznos = values.amount;
    table.append();
}

double check[2]; // both sides must have read the same

constexpr int synced = 100; // changes that wait for the disk, which is as fast as others let it be: we ask it often

void compare(const char* what, int count, const std::function<void()>& ours, const std::function<void()>& sqlite)
{
    double best = 1e9, bestSqlite = 1e9;
    for (int round = 0; round < (count == synced ? 20 : 3); ++round) {
        check[0] = check[1] = 0;
        best = std::min(best, seconds(ours));
        bestSqlite = std::min(bestSqlite, seconds(sqlite));
        if (check[0] != check[1])
            std::printf("DIFFERENT RESULTS: %s: %f and %f\n", what, check[0], check[1]);
    }
    std::printf("%-44s %9.2f us  SQLite %9.2f us   %5.2f times as fast\n", what, best / count * 1e6,
                bestSqlite / count * 1e6, bestSqlite / best);
    std::fflush(stdout);
}

/// Both sides get the same rows one by one, as from a rule, and keep only their totals by worker and year.
void compareTotals()
{
    std::vector<Values> lines;
    for (int i = 0; i < rows; ++i)
        lines.push_back(valuesOf(i));
    compare(
        "in memory: total by key, then walk", rows,
        [&] {
            Work<ZBIR> totals;
            for (const Values& line : lines)
                totals.rowFor(line.code.constData(), line.year)->iznos += line.amount;
            for (int place = 0; auto& total : totals.rows())
                check[0] += ++place * total.iznos;
        },
        [&] {
            Sqlite db(":memory:");
            db.run("CREATE TABLE z(sifra TEXT, godina INT, iznos REAL, PRIMARY KEY(sifra, godina)) WITHOUT ROWID");
            auto* add = db.prepare("INSERT INTO z VALUES(?,?,?) ON CONFLICT DO UPDATE SET iznos=iznos+excluded.iznos");
            db.run("BEGIN");
            for (const Values& line : lines) {
                sqlite3_reset(add);
                bind(add, 1, line.code);
                sqlite3_bind_int(add, 2, line.year);
                sqlite3_bind_double(add, 3, line.amount);
                sqlite3_step(add);
            }
            db.run("COMMIT");
            auto* all = db.prepare("SELECT iznos FROM z ORDER BY sifra, godina");
            for (int place = 0; sqlite3_step(all) == SQLITE_ROW;)
                check[1] += ++place * sqlite3_column_double(all, 0);
        });
}

} // namespace

int main(int argc, char** argv)
{
    const QString folder = argc > 1 ? argv[1] : QDir::tempPath() + "/zevil-bench";
    QDir(folder).removeRecursively();
    QDir().mkpath(folder);
    const Folder data{folder};
    tables::TableFile::create(LINIJE::pathIn(data), LINIJE().fieldInfos(), LINIJE().tagInfos());
    Open<LINIJE> table(data);
    Sqlite db(folder + "/rows.sqlite");
    auto* insert = db.prepare("INSERT INTO l VALUES(?,?,?,?,?,?)");
    auto insertRow = [&](const Values& values) {
        bindKey(insert, values);
        bind(insert, 4, values.code);
        bind(insert, 5, values.name);
        sqlite3_bind_double(insert, 6, values.amount);
        sqlite3_step(insert);
    };

    int mine = 0, theirs = 0;
    compare(
        "append, 1000 in a transaction", rows / 3,
        [&] {
            for (const int end = mine + rows / 3; mine < end;) {
                tables::Change change(table.path());
                for (int i = 0; i < 1000 && mine < end; ++i)
                    put(table, valuesOf(mine++));
                change.commit();
            }
        },
        [&] {
            for (const int end = theirs + rows / 3; theirs < end;) {
                db.run("BEGIN");
                for (int i = 0; i < 1000 && theirs < end; ++i)
                    insertRow(valuesOf(theirs++));
                db.run("COMMIT");
            }
        });
    compare(
        "append, one by one, each synced", synced,
        [&] {
            for (int i = 0; i < synced; ++i)
                put(table, valuesOf(mine++));
        },
        [&] {
            for (int i = 0; i < synced; ++i)
                insertRow(valuesOf(theirs++));
        });

    auto* seek = db.prepare("SELECT iznos FROM l WHERE ok=? AND godina=? AND mesec=? AND sifra=?");
    compare(
        "seek by key, anywhere", rows,
        [&] {
            std::mt19937 random(1);
            for (int i = 0; i < rows; ++i) {
                const Values values = valuesOf(int(random() % (rows - 1000)));
                if (table.find("01", values.year, values.month, values.code))
                    check[0] += table.iznos;
            }
        },
        [&] {
            std::mt19937 random(1);
            for (int i = 0; i < rows; ++i) {
                const Values values = valuesOf(int(random() % (rows - 1000)));
                bindKey(seek, values);
                bind(seek, 4, values.code);
                if (sqlite3_step(seek) == SQLITE_ROW)
                    check[1] += sqlite3_column_double(seek, 0);
                sqlite3_reset(seek);
            }
        });

    auto* range = db.prepare("SELECT iznos FROM l WHERE ok=? AND godina=? AND mesec=? ORDER BY sifra");
    compare(
        "walk of a key range, 1000 rows of a month", 90 * workers,
        [&] {
            for (int month = 0; month < 90; ++month) {
                const Values values = valuesOf(month * workers);
                for (auto& line : table.range("01", values.year, values.month))
                    check[0] += line.iznos;
            }
        },
        [&] {
            for (int month = 0; month < 90; ++month) {
                bindKey(range, valuesOf(month * workers));
                while (sqlite3_step(range) == SQLITE_ROW)
                    check[1] += sqlite3_column_double(range, 0);
                sqlite3_reset(range);
            }
        });

    auto* all = db.prepare("SELECT iznos FROM l");
    compare(
        "full scan with a sum", mine,
        [&] {
            table.setOrderOfEntry();
            for (auto& line : table.rows())
                check[0] += line.iznos;
            table.setOrder(table.linije);
        },
        [&] {
            while (sqlite3_step(all) == SQLITE_ROW)
                check[1] += sqlite3_column_double(all, 0);
            sqlite3_reset(all);
        });

    auto* update = db.prepare("UPDATE l SET naziv=? WHERE ok=? AND godina=? AND mesec=? AND sifra=?");
    auto updateRow = [&](const Values& values, const QByteArray& name) {
        sqlite3_reset(update);
        bind(update, 1, name);
        bind(update, 2, "01");
        sqlite3_bind_int(update, 3, values.year);
        bind(update, 4, values.month);
        bind(update, 5, values.code);
        sqlite3_step(update);
        sqlite3_reset(update);
    };
    auto changeRow = [&](const Values& values, const QByteArray& name) {
        table.find("01", values.year, values.month, values.code);
        table.naziv = name.constData();
        table.store();
    };
    int round = 0;
    compare(
        "change of an indexed field, 1000 together", 10000,
        [&] {
            ++round;
            for (int i = 0; i < 10000;) {
                tables::Change change(table.path());
                for (int end = i + 1000; i < end; ++i)
                    changeRow(valuesOf(i * 7), "Nova " + QByteArray::number(i * 31 % 9973 + round));
                change.commit();
            }
        },
        [&] {
            for (int i = 0; i < 10000;) {
                db.run("BEGIN");
                for (int end = i + 1000; i < end; ++i)
                    updateRow(valuesOf(i * 7), "Nova " + QByteArray::number(i * 31 % 9973 + round));
                db.run("COMMIT");
            }
        });
    compare(
        "change of an indexed field, each synced", synced,
        [&] {
            ++round;
            for (int i = 0; i < synced; ++i)
                changeRow(valuesOf(i * 11), "Jos " + QByteArray::number(i + round));
        },
        [&] {
            for (int i = 0; i < synced; ++i)
                updateRow(valuesOf(i * 11), "Jos " + QByteArray::number(i + round));
        });

    compare(
        "lock and unlock a row, nobody competing", 10000,
        [&] {
            table.first();
            for (int i = 0; i < 10000; ++i) {
                if (!table.lock())
                    std::printf("refused\n");
                table.unlock();
            }
        },
        [&] {
            for (int i = 0; i < 10000; ++i) {
                db.run("BEGIN IMMEDIATE");
                db.run("ROLLBACK");
            }
        });

    compareTotals();

    // A list form over a million rows: open, order by a tag, fill the first screen.
    while (mine < 1'000'000) {
        tables::Change change(table.path());
        for (int i = 0; i < 20'000; ++i)
            put(table, valuesOf(mine++));
        change.commit();
    }
    table.close();
    const double screen = seconds([&] {
        Open<LINIJE> list(data);
        list.setOrder(list.po_nazivu);
        list.first();
        for (int i = 0; i < 40; ++i)
            list.next();
    });
    std::printf("open %d rows in an order, show the first screen: %.1f ms\n", mine, screen * 1000);
    QDir(folder).removeRecursively();
}
