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

/// For values with blanks in them: "SIFRA=0000012|NAZIV=Kiselo mleko". Fields that the row lacks are passed over, so
/// that one text serves several tables.
inline void fillFields(Row& row, const QString& fields)
{
    for (const QString& field : fields.split('|', Qt::SkipEmptyParts))
        if (Field* there = row.field(field.section('=', 0, 0)))
            there->set(field.section('=', 1));
}

/// Of firm 01, unless the fields say otherwise.
template <class Type> void addFields(const Folder& data, const QString& fields)
{
    Open<Type> table(data);
    fillFields(table, "OK=01|" + fields);
    table.append();
}

/// For values that the test computes. Of firm 01, unless they say otherwise.
inline void addRow(AnyTable& table, const QVariantMap& values)
{
    table.blank();
    fillFields(table, "OK=01");
    for (const auto& [name, value] : values.asKeyValueRange())
        fieldOf(table, name).set(value);
    table.append();
}
template <class Type> void addRow(const Folder& data, const QVariantMap& values)
{
    Open<Type> table(data);
    addRow(table, values);
}

/// The values go into the fields that `names` lists, parted by blanks; there may be fewer values than names.
inline void setFields(Row& row, const QString& names, const QVariantList& values)
{
    const QStringList fields = names.split(' ');
    for (qsizetype i = 0; i < values.size(); ++i)
        fieldOf(row, fields.value(i)).set(values[i]);
}

/// A text for each row, in the table's order: the named fields with `between` between them.
inline QStringList textsOfRows(AnyTable&& table, const QString& names, QChar between = u' ')
{
    QStringList rows;
    for (bool on = table.first(); on; on = table.next()) {
        QStringList values;
        for (const QString& name : names.split(' '))
            values += fieldOf(table, name).value().toString();
        rows += values.join(between);
    }
    return rows;
}

/// The same in the order of entry, with "-" for a field that is blank.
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
