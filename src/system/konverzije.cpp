// Run numbers from the kinds of runs, and the rates of 2013.
#include "konverzije.h"
#include "repare_data.h"
#include "schema/maticni.h"

static void numberByKind(AnyTable& table)
{
    const Field* kind = table.field("DOK");
    Field* number = table.field("BRDOK");
    const bool isOfRuns = tableNameOf(table.path()) == "LD200";
    Field* closed = isOfRuns ? table.field("STATUS") : nullptr;
    if (!number)
        throw TableError(TableError::noSuchField, table.path(), "BRDOK");
    for (bool on = kind && table.first(); on; on = table.next()) {
        if (isOfRuns && !number->isBlank())
            throw ErrorForUser("Obracuni vec imaju redne brojeve: ovi podaci se ne prevode.");
        number->set(double(QStringList{"K", "B", "P", "I"}.indexOf(kind->value().toString()) + 1));
        if (closed)
            closed->set(true);
        table.store();
    }
}

void novaverzija(const Folder& data, const Telling& tell)
{
    static const QStringList names{"LD200", "LD210", "LD220", "LD230", "LD240", "LD250", "REKAPIT"};
    QStringList paths = tableFilesIn(data.path);
    paths.removeIf([](const QString& path) { return !names.contains(tableNameOf(path)); });
    HeldTables all(paths, tell);
    all.change(numberByKind);
    all.tidy(tagsOf);
}

void promena20130530(const Folder& data)
{
    Open<KAD420> lines(data);
    Open<KAD410> categories(data);
    tables::Change change(lines.path());
    for (auto& line : lines.rows()) {
        if (line.sifdop == "01" && line.procenat == 12)
            line.procenat = 10;
        if (line.sifdop == "02" && line.procenat == 11)
            line.procenat = 13;
        line.store();
    }
    for (auto& category : categories.rows()) {
        double sum = 0;
        for (const auto& line : lines.range(category.vpd))
            sum += line.procenat;
        category.zstopa = sum;
        category.store();
    }
    change.commit();
}
