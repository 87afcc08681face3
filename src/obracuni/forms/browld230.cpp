// What each of a worker's payouts in one month adds to the tax return.
#include "libs/forms/browse_form.h"
#include "libs/forms/form_name.h"
#include "schema/maticni.h"
#include "schema/obracuni.h"

class IznosiZaPrijavu : public BrowseForm<LD210>
{
public:
    /// `line` names the worker, the year and the month.
    explicit IznosiZaPrijavu(const LD210& line)
        : BrowseForm("Iznosi za poresku prijavu")
    {
        table.setOrder(table.ld211);
        only(values().zok, line.sifra, line.godina, line.mesec);
        radnik_.find(values().zok, line.sifra);
        run_.follow(table, run_.ld200, table.ok, table.godina, table.mesec, table.brdok);

        above().display(table.mesec, "Mesec:");
        above().beside().display(table.brdok, "/");
        above().beside().display(run_.datdok, "Datum:");
        above().beside().display([this] { return radnik_.ime + " " + radnik_.prezime; }, 40, "Ime i prezime:");

        amount(table.pu_bruto, "PU Bruto");
        amount(table.pu_osnpor, "PU OsnPor");
        amount(table.pu_porez, "PU Porez");
        amount(table.pu_osndop, "PU OsnDop");
        amount(table.pio, "PU PIO");
        amount(table.zdravstvo, "PU ZDR");
        amount(table.nezap, "PU NEZAP");
        freeze(2);
    }

private:
    void amount(const Number& field, const QString& header)
    {
        column(field, header).picture("9,999,999.99").blankZero();
    }

    Open<KAD120> radnik_{values().data};
    Open<LD200> run_{values().data};
};

FORM("browld230", IznosiZaPrijavu, LD210);
