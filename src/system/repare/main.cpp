// The repair program: examines tables, mends the damaged ones, and lists those in repare.dbf of the current folder.
//
//     repare [TABLE or FOLDER] [BACKUPS] [DATA CHECK]         DATA 1 0 when they are not given; "1" is on
//
// What it prints and how it ends stands in repair_result.h.
#include "platform/os/files.h"
#include "platform/tables/sharing/locks.h"
#include "schema/system.h"
#include "system/repare_data.h"
#include <QCoreApplication>
#include <QFileInfo>
#include <QTextStream>

static void print(const QString& line)
{
    QTextStream(stdout) << line << Qt::endl;
}

/// It is held to the end, which keeps a second run in this folder from starting.
static void SpremiBazu_TableCheckInfo(REPARE& list)
{
    const QString path = files::find(QFileInfo("repare.dbf").absoluteFilePath());
    {
        std::optional<tables::Locks> nobodyHasIt;
        if (QFile::exists(path))
            nobodyHasIt.emplace(path, tables::Locks::exclusive);
        tables::TableFile::create(path, list.fieldInfos(), {});
    }
    list.open(path, AnyTable::exclusive);
}

static void Zapamti_TableCheckInfo(REPARE& list, const std::vector<TableCheckInfo>& all)
try {
    for (const TableCheckInfo& table : all) {
        if (!table.ostecena)
            continue;
        list.tabela = table.tabela;
        list.proverena = table.proverena;
        list.ostecena = table.ostecena;
        list.popravljen = table.popravljen;
        list.poruka = table.poruka;
        list.append();
    }
} catch (const ErrorForUser& error) {
    print("! " + error.message().simplified());
}

static RepairResult start_repare(const QStringList& arguments)
try {
    const QString path = files::find(arguments.value(1).isEmpty() ? "DATA" : arguments[1]);
    if (!QFile::exists(path))
        return {};
    REPARE list;
    SpremiBazu_TableCheckInfo(list);
    const auto all = repairTables(QFileInfo(path).absoluteFilePath(),
                                  {.backups = arguments.value(2, "1") == "1", .dataCheck = arguments.value(3) == "1"},
                                  [](const TableStep& step) { print("? " + step.text()); });
    Zapamti_TableCheckInfo(list, all);
    return resultOf(all);
} catch (const ErrorForUser& error) {
    return {.remarks = {error.message().simplified()}};
}

int main(int argc, char** argv)
{
    const QCoreApplication application(argc, argv);
    const RepairResult result = start_repare(application.arguments());
    for (const QString& remark : result.remarks)
        print("! " + remark);
    print("= " + QString::number(KodirajRezultat(result)));
#ifdef Q_OS_WIN
    return int(KodirajRezultat(result));
#else
    return result.outcome;
#endif
}
