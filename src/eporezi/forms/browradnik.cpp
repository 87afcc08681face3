// What each run of a month has put into its return for one worker: the one whose line the caller stands on.
#include "libs/forms/browse_form.h"
#include "libs/forms/form_name.h"
#include "schema/obracuni.h"

class BrowRadnik : public BrowseForm<LD210>
{
public:
    explicit BrowRadnik(const LD210& line)
        : BrowseForm("IZNOSI RADNIKA ZA PRIJAVU")
    {
        table.setOrder(table.ld211);
        only(line.ok, line.sifra, line.godina, line.mesec);
        above().display(line.sector, "RJ:");
        above().beside().display(line.brdok, "Broj:");
        const std::pair<const Number&, const char*> amounts[] = {
            {table.pu_bruto, "PU Bruto"},   {table.pu_osnpor, "PU OsnPor"}, {table.pu_porez, "PU Porez"},
            {table.pu_osndop, "PU OsnDop"}, {table.pio, "PU PIO"},          {table.zdravstvo, "PU ZDR"},
            {table.nezap, "PU NEZAP"}};
        for (const auto& [amount, caption] : amounts)
            column(amount, caption).picture("9,999,999.99").blankZero();
        freeze(2);
        sortiranje_grida_moze = false;
    }
};

FORM("browradnik", BrowRadnik, LD210);
