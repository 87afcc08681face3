// The list of all tables.
#pragma once
#include "platform/tables/table.h"

/// What the types of the schema say of themselves, for everything that goes over all tables: a new installation,
/// the index catalogue, maintenance, updates.
struct TableType {
    QByteArray name;
    QString folder;                            ///< below the data folder
    QString group;                             ///< in the index catalogue; empty when it is not listed there
    bool installed;                            ///< part of a new installation
    std::vector<tables::FieldInfo> fields;
    std::vector<tables::TagInfo> tags;

    bool isPerFirm() const;                    ///< its rows belong to firms
    QString pathIn(const Folder& data) const;
    void create(const Folder& data) const;     ///< empty, in place of one that is there
};

const std::vector<TableType>& allTables();
const TableType* tableType(const QString& name);   ///< whatever the case; null when there is none
