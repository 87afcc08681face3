// Rows written as short texts, so that a table of cases fits on a page:
//     "sifra=0000001 rata=3000 oddatuma=2024-03-01 neaktivan=1"
#pragma once
#include "platform/tables/table.h"
#include <gtest/gtest.h>

inline Field& fieldOf(const Row& row, const QString& name)
{
    auto* field = row.field(name);
    if (!field)
        throw std::logic_error("no such field: " + name.toStdString());
    return *field;
}

inline void fill(Row& row, const QString& values)
{
    for (const QString& value : values.split(' ', Qt::SkipEmptyParts))
        fieldOf(row, value.section('=', 0, 0)).set(value.section('=', 1));
}

/// Adds rows to a table.
template <class Type> void add(const Folder& data, std::initializer_list<const char*> rows)
{
    Open<Type> table(data);
    for (const char* values : rows) {
        table.leave();
        fill(table, values);
        table.append();
    }
}

/// The same values as the row has them. Equal texts mean an equal row.
inline QString asIn(const Row& row, const QString& values)
{
    QStringList found;
    for (const QString& value : values.split(' ', Qt::SkipEmptyParts)) {
        const QString name = value.section('=', 0, 0);
        const QVariant there = fieldOf(row, name).value();
        QVariant expected = value.section('=', 1);
        found << (expected.convert(there.metaType()) && expected == there ? value : name + '=' + there.toString());
    }
    return found.join(' ');
}
#define EXPECT_ROW(values, row) EXPECT_EQ(asIn(row, values), QString(values).simplified())
