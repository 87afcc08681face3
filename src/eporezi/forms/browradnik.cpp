// What each run of a month has put into its return for one worker: the one whose line the caller stands on.
#include "libs/forms/form_name.h"
#include "obracuni/forms/iznosi_za_prijavu.h"

class BrowRadnik : public IznosiZaPrijavu
{
public:
    explicit BrowRadnik(const LD210& line)
        : IznosiZaPrijavu("IZNOSI RADNIKA ZA PRIJAVU", line.ok, line)
    {
        above().display(line.sector, "RJ:");
        above().beside().display(line.brdok, "Broj:");
        sortiranje_grida_moze = false;
    }
};

FORM("browradnik", BrowRadnik, LD210);
