// A short list that stands before a form: what the user picks is what that form is opened with.
#pragma once
#include "libs/forms/form_name.h"
#include "platform/tables/table.h"
#include "uzmi_sifru.h"
#include <QCoreApplication>

/// `sledecaforma` gets the first column of the chosen row, as a text. With `read_event` the program ends afterwards,
/// whether he chose or not.
inline void form_izbor(const QString& title, AnyTable& table, const std::vector<Column>& columns,
                       const QString& sledecaforma, bool read_event = false)
{
    if (UzmiSifru(title, table, columns, {.isSmall = true}) && table.isOn())
        openForm(sledecaforma, columns.front().value().toString());
    if (read_event)
        QCoreApplication::quit();
}
