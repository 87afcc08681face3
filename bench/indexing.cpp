// Indexing the runs of 50 firms and 10 years, beside SQLite building the same indexes over the same rows.
//
//     bench/bench_indexing [WORKERS OF A FIRM]          10 when none are given
#include "platform/os/files.h"
#include "platform/tables/change.h"
#include "schema/catalogue.h"
#include "system/indeksiranje.h"
#include <cstdio>
#include <QElapsedTimer>
#include <QRegularExpression>
#include <QTemporaryDir>
#include <sqlite3.h>

namespace
{

constexpr int firms = 50, months = 120;
const std::pair<const char*, int> linesOfAWorker[] = {{"LD210", 1}, {"LD220", 1}, {"LD230", 6}, {"LD240", 1}};

sqlite3* base = nullptr;

void sql(const QString& text)
{
    if (sqlite3_exec(base, qPrintable(text), nullptr, nullptr, nullptr) != SQLITE_OK)
        qFatal("%s", sqlite3_errmsg(base));
}

QString columnsOf(const std::vector<tables::FieldInfo>& fields, const QString& expression = {})
{
    QStringList names;
    if (expression.isEmpty())
        for (const auto& field : fields)
            names += '"' + field.name + '"';
    for (const QString& word : expression.split(QRegularExpression("\\W")))
        if (std::ranges::find(fields, word.toLatin1(), &tables::FieldInfo::name) != fields.end())
            names += '"' + word + '"';
    return names.join(',');
}

void insert(sqlite3_stmt* statement, const Row& row)
{
    int column = 0;
    for (const Field* field = row.firstField(); field; field = field->next())
        if (field->type() == 'N')
            sqlite3_bind_double(statement, ++column, field->value().toDouble());
        else
            sqlite3_bind_text(statement, ++column, qPrintable(field->value().toString()), -1, SQLITE_TRANSIENT);
    sqlite3_step(statement);
    sqlite3_reset(statement);
}

/// Month after month, as an office enters them. Gives the number of rows.
int fill(const Folder& data, const TableType& type, int workers, int lines)
{
    type.create(data);
    AnyTable table;
    table.open(type.pathIn(data));
    sql(QString("CREATE TABLE %1(%2); BEGIN").arg(type.name, columnsOf(type.fields)));
    const QString marks = QString(",?").repeated(qsizetype(type.fields.size())).mid(1);
    sqlite3_stmt* statement = nullptr;
    sqlite3_prepare_v2(base, qPrintable("INSERT INTO " + type.name + " VALUES(" + marks + ")"), -1, &statement,
                       nullptr);
    for (int month = 0; month < months; ++month) {
        tables::Change change(data.path);
        table.field("GODINA")->set(2016 + month / 12);
        table.field("MESEC")->set(QString::number(101 + month % 12).mid(1));
        for (int row = 0; row < firms * workers * lines; ++row) {
            table.field("OK")->set(QString::number(10 + row / lines / workers));
            table.field("SIFRA")->set(QString::number(1'000'000 + row / lines % workers));
            table.append();
            insert(statement, table);
        }
        change.commit();
    }
    sqlite3_finalize(statement);
    sql("COMMIT");
    return int(table.rowCount());
}

void indexInSqlite()
{
    for (const auto& [name, lines] : linesOfAWorker) {
        sql("BEGIN");
        for (const auto& tag : tableType(name)->tags)
            sql(QString("DROP INDEX IF EXISTS i%1; CREATE INDEX i%1 ON %2(%3)")
                    .arg(tag.name, name, columnsOf(tableType(name)->fields, tag.expression)));
        sql("COMMIT");
    }
}

double bestOfThree(const std::function<void()>& work)
{
    double best = 1e9;
    for (int round = 0; round < 3; ++round) {
        QElapsedTimer timer;
        timer.start();
        work();
        best = std::min(best, double(timer.nsecsElapsed()) / 1e9);
    }
    return best;
}

} // namespace

int main(int argc, char** argv)
{
    const QTemporaryDir folder;
    const Folder data{folder.filePath("DATA")};
    files::makeFolder(data.path);
    sqlite3_open(qPrintable(folder.filePath("base")), &base);
    tableType("INDEXI")->create(data);
    int rows = 0;
    for (const auto& [name, lines] : linesOfAWorker)
        rows += fill(data, *tableType(name), argc > 1 ? atoi(argv[1]) : 10, lines);
    indexInSqlite();

    const double ours = bestOfThree([&] {
        for (const auto& [table, why] : indeksiraj(data, {"OBRACUNI"}, false))
            qFatal("%s", qPrintable(why));
    });
    const double theirs = bestOfThree(indexInSqlite);
    std::printf("%d rows: %.2f s, SQLite %.2f s, ratio %.2f\n", rows, ours, theirs, ours / theirs);
    sqlite3_close(base);
}
