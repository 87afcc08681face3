// Each row is met once, in the order of entry, so firms may exchange their codes.
#include "promena_oznake.h"
#include "platform/tables/disk/paths.h"
#include "schema/catalogue.h"
#include "schema/maticni.h"

NewCodes renumbered(const Folder& data, int next)
{
    NewCodes codes;
    Open<F130> firms(data);
    for (const auto& firm : firms.rows())
        codes[firm.ok] = QString::number(next++).rightJustified(2, '0');
    if (next > 100)
        throw ErrorForUser(QString("Od te oznake do 99 nema mesta za %1 knjigovodstava.").arg(codes.size()));
    return codes;
}

static QStringList systemTablesOfFirms(const Folder& data)
{
    QStringList paths;
    for (const TableType& type : allTables())
        if (!type.folder.isEmpty() && type.isPerFirm())
            if (const QString path = tables::findFile(type.pathIn(data) + ".DBF"); !path.isEmpty())
                paths += path;
    return paths;
}

int changeFirmCodes(const Folder& data, const NewCodes& codes, const Telling& tell)
{
    const QStringList own = tableFilesIn(data.path), wanted = codes.values();
    qsizetype met = 0;
    int count = 0;
    HeldTables(own + systemTablesOfFirms(data), tell).change([&](AnyTable& table) {
        const bool isOfTheSystem = ++met > own.size(), isRegister = tableNameOf(table.path()) == "F130";
        Field* field = table.field("OK");
        count += field && !isOfTheSystem;
        forRowsOfFirms(table, [&](const QString& ok) {
            if (codes.contains(ok)) {
                field->set(codes[ok]);
                table.store();
            } else if (wanted.contains(ok) && isRegister) {
                throw ErrorForUser("Oznaka vec postoji: " + ok);
            } else if (wanted.contains(ok) && isOfTheSystem) {
                table.erase(); // rights and keys of a firm that is gone are not handed down
            }
        });
    });
    return count;
}
