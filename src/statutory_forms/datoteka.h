// A file of the annual forms, before it is saved.
#pragma once
#include "platform/text/slogovi.h"

struct Datoteka {
    QString name;
    QByteArray bytes;
};

/// An ErrorForUser asks to correct the `fault` of those whose numbers had no room.
inline Datoteka datotekaOf(const Slogovi& records, const QString& name, const QString& fault)
{
    return {name, records.bytes(QStringLiteral("Datoteka %1 nije napravljena. Ispravite %2").arg(name, fault))};
}

/// How the user is told whose record it is.
template <class Person> QString whoseRecord(const Person& row)
{
    return row.prezime + " " + row.ime + " " + row.jmbg;
}
