// A table whose index did not come along is read from a copy: the folder is not ours to mend.
#include "source_tables.h"
#include "held_tables.h"
#include "platform/os/files.h"
#include "platform/tables/disk/paths.h"

SourceTables::SourceTables(const QString& folder, const QStringList& names)
{
    allowManyOpenFiles();
    for (const QString& path : tableFilesIn(folder)) {
        if (!names.contains(tableNameOf(path)))
            continue;
        AnyTable& table = tables_[tableNameOf(path)];
        try {
            table.open(path);
        } catch (const TableError& error) {
            using enum TableError::Code;
            if (!QList{indexMissing, indexMismatch, badExpression, readOnly}.contains(error.code))
                throw;
            table.open(copyWithoutIndex(path));
        }
        table.setOrderOfEntry();
    }
}

QString SourceTables::copyWithoutIndex(const QString& path) const
{
    const QString folder = copies_.filePath("DATA"), copy = folder + '/' + tableNameOf(path);
    for (const char* ending : {".DBF", ".FPT"})
        if (const QString file = tables::beside(path, ending); QFile::exists(file))
            if (!copies_.isValid() || !files::makeFolder(folder) || !files::copy(file, copy + ending))
                throw TableError(TableError::io, copy, "the copy could not be written");
    tables::TableFile::dropIndex(copy);
    return copy;
}

AnyTable* SourceTables::find(const QString& name)
{
    const auto found = tables_.find(name);
    return found == tables_.end() ? nullptr : &found->second;
}
