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
        make<Types...>();
        change.commit();
    }

    /// More of them, for a fixture that builds on another.
    template <class... More> void make() const
    {
        (QDir().mkpath(QFileInfo(More::pathIn(*this)).path()), ...);
        (tables::TableFile::create(More::pathIn(*this), More().fieldInfos(), More().tagInfos()), ...);
    }
};
