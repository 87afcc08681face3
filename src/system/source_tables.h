// The tables of another folder, from which rows are taken: an export, an older installation, one that is in use.
#pragma once
#include "platform/tables/table.h"
#include <map>
#include <QTemporaryDir>

class SourceTables
{
public:
    /// Opens those of these names that the folder has, whatever became of their indexes. Not inside a change.
    SourceTables(const QString& folder, const QStringList& names);

    bool isEmpty() const { return tables_.empty(); }
    /// In the order of entry; null when the folder has none of this name.
    AnyTable* find(const QString& name);

private:
    QString copyWithoutIndex(const QString& path) const;

    const QTemporaryDir copies_;
    std::map<QString, AnyTable> tables_;
};
