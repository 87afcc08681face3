// A row for a test in one line: addFields<ROB120>(data, "SIFRA=0000012|NAZIV=Mleko").
#pragma once
#include "platform/tables/table.h"

/// Of firm 01, unless the fields say otherwise.
template <class Type> void addFields(const Folder& data, const QString& fields)
{
    Open<Type> table(data);
    for (const QString& field : ("OK=01|" + fields).split('|'))
        if (Field* there = table.field(field.section('=', 0, 0)))
            there->set(field.section('=', 1));
    table.append();
}
