// Empty tables for a test.
#pragma once
#include "platform/tables/change.h"
#include "platform/tables/table.h"
#include <QDir>
#include <QTemporaryDir>

struct TemporaryFolder {
    const QTemporaryDir temporary;
};

/// A data folder for one test, with these tables, all empty:
///     EmptyTables<SYS110, SYS350> data;
///     Open<SYS110> users(data);
template <class... Types> struct EmptyTables : TemporaryFolder, Folder {
    EmptyTables()
        : Folder{temporary.path() + "/DATA"}
    {
        QDir().mkpath(path);
        tables::Change change(path + '/'); // one sync for all
        (make<Types>(), ...);
        change.commit();
    }

private:
    template <class Type> void make() const
    {
        const Type row;
        const QString path = Type::pathIn(*this);
        QDir().mkpath(QFileInfo(path).path());
        tables::TableFile::create(path, row.fieldInfos(), row.tagInfos());
    }
};
