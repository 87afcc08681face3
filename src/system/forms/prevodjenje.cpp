// Starting the conversions of older data. No delivered menu offers them: present data need neither.
#include "service.h"
#include "system/konverzije.h"

static bool prevediNaNovuVerziju(const Argument&)
{
    if (!mayMaintain() || !servisna_lozinka() || !ask(" -->>> ", "Nova verzija") ||
        !carryOutWaiting([](const Telling& tell) { novaverzija(values().data, tell); }))
        return false;
    say("ZAVRSENO PREVODJENJE NA NOVU VERZIJU");
    return true;
}

PROCEDURE("novaverzija", prevediNaNovuVerziju);
PROCEDURE("promena20130530",
          [](const Argument&) { return mayMaintain() && carryOut([] { promena20130530(values().data); }); });
