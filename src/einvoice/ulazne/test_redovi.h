// Rows by the names of their fields, for tests of tables that have dozens.
#pragma once
#include "platform/tables/table.h"

/// Of firm 01, unless the values say otherwise.
template <class Type> void addRow(const Folder& data, const QVariantMap& values)
{
    Open<Type> row(data);
    row.ok = "01";
    for (const auto& [name, value] : values.asKeyValueRange())
        row.field(name)->set(value);
    row.append();
}

/// A text for each row in the order of entry: the named fields with blanks between them, "-" for one that is blank.
template <class Type> QStringList rowsOf(const Folder& data, const QString& names)
{
    Open<Type> table(data);
    table.setOrderOfEntry();
    QStringList rows;
    for (const Type& row : table.rows()) {
        QStringList values;
        for (const QString& name : names.split(u' '))
            values += row.field(name)->isBlank() ? "-" : row.field(name)->value().toString();
        rows += values.join(u' ');
    }
    return rows;
}
