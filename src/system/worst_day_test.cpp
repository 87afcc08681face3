// Everything that rewrites the data of an office, against a kill, a full disk and a workstation that is still in.
#include "arhiva.h"
#include "brisanje.h"
#include "firm_folders.h"
#include "indeksiranje.h"
#include "konverzije.h"
#include "platform/os/files.h"
#include "prenos.h"
#include "promena_oznake.h"
#include "repare_data.h"
#include "schema/catalogue.h"
#include "schema/maticni.h"
#include "testing/test_process.h"
#include <QElapsedTimer>
#include <QRandomGenerator>
#include <QTemporaryDir>
#include <sys/resource.h>

namespace
{

/// A program folder, an older one with other firms, and room for what is written outside.
struct Premises {
    QTemporaryDir root{inMemory()};
    Folder data{root.filePath("program/DATA")}, old{root.filePath("old/DATA")};
    QString out = root.filePath("out");

    Premises()
    {
        fill(data, {"01", "03", "10"});
        fill(old, {"05", "50"}); // with the tax numbers of the first two
        files::makeFolder(out);
    }

    static void fill(const Folder& folder, const QStringList& firms)
    {
        files::makeFolder(folder.path + "/SYS");
        tables::Change change(folder.path);
        tableType("INDEXI")->create(folder);
        for (const QString name : {"F130", "KAD120", "LD200", "LD230", "SYS350"}) {
            tableType(name)->create(folder);
            AnyTable table;
            table.open(tableType(name)->pathIn(folder));
            for (int row = 0; row < (name == "F130" ? 1 : 30) * firms.size(); ++row) {
                for (Field* field : table.fields())
                    if (field->type() == 'C' || field->type() == 'M')
                        field->set(QString::number(row * 7 % 31));
                table.field("OK")->set(firms[row % firms.size()]);
                table.append();
            }
        }
        change.commit();
        Open<F130> all(folder);
        for (const QString& own : foldersOf(all, [](auto&) { return true; })) {
            const QString path = pathOfFolder(folder.path, own) + "/2026";
            files::makeFolder(path);
            files::save(path + "/fajl", (folder.path.section('/', -2) + own).toUtf8());
        }
    }
};

/// What firms have in their folders, as it is found after the next start of the program.
QStringList filesOf(const QString& data)
{
    settleFolders(Folder{data});
    QStringList found;
    for (const QString& folder : foldersIn(data))
        found += folder + ": " + files::load(pathOfFolder(data, folder) + "/2026/fajl", 100);
    return found;
}

/// Each row as it is found through the index, of these firms or of all. Fails when an index is not in step.
QStringList contentOf(const QString& folder, const QStringList& firms = {})
{
    QStringList rows;
    for (const QString& path : tableFilesBelow(folder)) {
        if (tableNameOf(path) == "SELIDBE")
            continue;
        tables::examine(path, true);
        AnyTable table;
        table.open(path);
        for (bool on = table.first(); on; on = table.next()) {
            QString row = tableNameOf(path);
            for (const Field* field : table.fields())
                row += '|' + (field->type() == 'C' ? QString::fromLatin1(static_cast<const Text*>(field)->bytes())
                                                   : field->value().toString());
            if (firms.isEmpty() || firms.contains(table.field("OK")->value().toString()))
                rows += row;
        }
    }
    return rows;
}

struct Operation {
    const char* name;
    std::function<void(const Premises&)> run;
    QStringList others; ///< firms that it must leave alone
    int rowsMore;       ///< than before, in the folder that it writes
    const char* writes = "program/DATA";
    bool needsTablesAlone = true;
    bool filesFollow = false; ///< only the tables are old or new at any moment
};

void PrintTo(const Operation& operation, std::ostream* to)
{
    *to << operation.name;
}

void indexOrThrow(const Premises& p)
{
    for (const auto& [table, why] : indeksiraj(p.data, {"MATICNI", "OBRACUNI"}, true))
        throw ErrorForUser(table + ".DBF: " + why);
}

const Operation operations[] = {
    {"indexing", indexOrThrow, {"01", "03", "10"}, 0},
    {"import", [](auto& p) { importFirms(p.old.path, {"05"}, p.data); }, {"01", "03", "10"}, 93},
    {"takeOver", [](auto& p) { takeOverAll(p.old.path, p.data, SOURCE_FOLDER "/install"); }, {}, -185},
    {"takeOverFirms",
     [](auto& p) {
         takeOverFirms(p.old.path, {"05", "50"}, p.data);
     },
     {"01", "03", "10"},
     186},
    {"codeChange",
     [](auto& p) {
         changeFirmCodes(p.data, {{"01", "03"}, {"03", "01"}});
     },
     {"10"},
     0},
    {"runs", [](auto& p) { bris_obracun(p.data, "01"); }, {"03", "10"}, -60},
    {"masterData", [](auto& p) { bris_maticni(p.data, "01"); }, {"03", "10"}, -30},
    {"firms",
     [](auto& p) {
         deleteFirms(p.data, {"01", "03"});
     },
     {"10"},
     -250},
    {"everything", [](auto& p) { deleteEverything(p.data, SOURCE_FOLDER "/install"); }, {}, -374},
    {"newVersion", [](auto& p) { novaverzija(p.data); }, {}, 0},
    {"export", [](auto& p) { exportFirms(p.data, {"01"}, p.out + "/01_"); }, {"01", "03", "10"}, 95, "out/01_", false},
    {"archive",
     [](auto& p) { archiveProgramFolder(p.data, p.out); },
     {"01", "03", "10"},
     375,
     "out/ARHIVA/DATA",
     false,
     true},
};

class WorstDay : public testing::TestWithParam<Operation>
{
protected:
    WorstDay()
    {
        const Premises p;
        before = written(p);
        others = contentOf(p.data.path, GetParam().others);
        QElapsedTimer timer;
        timer.start();
        GetParam().run(p);
        microseconds = int(timer.nsecsElapsed() / 1000);
        tablesAfter = tablesOf(p);
        after = written(p);
        EXPECT_EQ(after.size() - before.size(), GetParam().rowsMore);
        EXPECT_TRUE(GetParam().others.isEmpty() || contentOf(p.data.path, GetParam().others) == others);
    }

    static QStringList tablesOf(const Premises& p) { return contentOf(p.root.filePath(GetParam().writes)); }
    static QStringList written(const Premises& p) { return filesOf(p.root.filePath(GetParam().writes)) + tablesOf(p); }

    /// No text when it was done.
    static QString failureOf(const Premises& p)
    try {
        GetParam().run(p);
        return {};
    } catch (const ErrorForUser& error) {
        return error.message();
    }

    QStringList before, after, tablesAfter, others;
    int microseconds;
};

} // namespace

TEST_P(WorstDay, AKillLeavesTheOldDataOrTheNew)
{
    for (int round = 0; round < 8; ++round) {
        const Premises p;
        TestProcess worker([&](TestProcess& self) {
            self.tell(1);
            GetParam().run(p);
            self.hear();
        });
        worker.hear();
        const int moment = QRandomGenerator::global()->bounded(microseconds);
        usleep(moment);
        worker.kill();
        const bool hasTables = GetParam().filesFollow && tablesOf(p) == tablesAfter;
        const QStringList now = hasTables ? QStringList() : written(p);
        ASSERT_TRUE(hasTables || now == before || now == after) << "killed after " << moment << " of " << microseconds;
        if (now != after) {
            GetParam().run(p);
            EXPECT_TRUE(written(p) == after) << "what the killed one has left is in the way";
        }
    }
}

TEST_P(WorstDay, OnAFullDiskTheMessageIsTrue)
{
    int failures = 0;
    for (const rlim_t largestFile : {600, 5'000, 20'000, 60'000, 150'000, 400'000}) {
        const Premises p;
        enum { done, nothing, whole, either };
        TestProcess worker([&](TestProcess& self) {
            signal(SIGXFSZ, SIG_IGN);
            const rlimit limit{largestFile, RLIM_INFINITY};
            setrlimit(RLIMIT_FSIZE, &limit);
            const QString told = failureOf(p);
            self.tell(told.isEmpty()                        ? done
                      : told.contains("Promena je upisana") ? whole
                      : told.contains("cela ili nimalo")    ? either
                                                            : nothing);
        });
        const int told = worker.hear();
        ASSERT_EQ(worker.end(), 0);
        failures += told != done;
        const QStringList now = written(p);
        EXPECT_TRUE((now == before && (told == nothing || told == either)) || (now == after && told != nothing))
            << "told " << told << " with files up to " << largestFile;
    }
    EXPECT_GT(failures, 0);
}

TEST_P(WorstDay, AWorkstationThatIsStillInIsNamed)
{
    const Premises p;
    QString told;
    {
        const QString name = GetParam().name == QString("masterData") ? "KAD120" : "LD230"; // the last of their tables
        AnyTable other;
        other.open(p.data.path + '/' + name, GetParam().needsTablesAlone ? AnyTable::shared : AnyTable::exclusive);
        told = failureOf(p);
        EXPECT_TRUE(told.contains(name)) << qPrintable(told);
    }
    EXPECT_TRUE(written(p) == before);
}

INSTANTIATE_TEST_SUITE_P(, WorstDay, testing::ValuesIn(operations), testing::PrintToStringParamName());
