// What each of a worker's payouts in one month adds to the tax return.
#pragma once
#include "libs/forms/browse_form.h"
#include "schema/obracuni.h"

class IznosiZaPrijavu : public BrowseForm<LD210>
{
protected:
    /// `line` names the worker, the year and the month.
    IznosiZaPrijavu(const QString& caption, const Text& ok, const LD210& line)
        : BrowseForm(caption)
    {
        table.setOrder(table.ld211);
        only(ok, line.sifra, line.godina, line.mesec);
        const std::pair<Number&, const char*> amounts[] = {{table.pu_bruto, "PU Bruto"}, {table.pu_osnpor, "PU OsnPor"},
                                                           {table.pu_porez, "PU Porez"}, {table.pu_osndop, "PU OsnDop"},
                                                           {table.pio, "PU PIO"},        {table.zdravstvo, "PU ZDR"},
                                                           {table.nezap, "PU NEZAP"}};
        for (const auto& [amount, header] : amounts)
            column(amount, header).picture("9,999,999.99").blankZero();
        freeze(2);
    }
};
