// A worker's amounts for the return of a month, with the number and date of each payout.
#include "iznosi_za_prijavu.h"
#include "libs/forms/form_name.h"
#include "schema/maticni.h"

class BrowLd230 : public IznosiZaPrijavu
{
public:
    explicit BrowLd230(const LD210& line)
        : IznosiZaPrijavu("Iznosi za poresku prijavu", values().zok, line)
    {
        radnik_.find(values().zok, line.sifra);
        run_.follow(table, run_.ld200, table.ok, table.godina, table.mesec, table.brdok);

        above().display(table.mesec, "Mesec:");
        above().beside().display(table.brdok, "/");
        above().beside().display(run_.datdok, "Datum:");
        above().beside().display([this] { return radnik_.ime + " " + radnik_.prezime; }, 40, "Ime i prezime:");
    }

private:
    Open<KAD120> radnik_{values().data};
    Open<LD200> run_{values().data};
};

FORM("browld230", BrowLd230, LD210);
