// Asks for a service password and checks it.
#include "servisna_lozinka.h"
#include "door.h"
#include "input.h"
#include "libs/session/settings.h"
#include "libs/session/values.h"
#include "platform/text/words.h"

/// As the administrator reads it in the list.
static QString shownNameOf(const QString& name)
{
    Open<PODESAVANJA> settings(values().data);
    return settings.find(name) ? QString(settings.opis) : name;
}

bool servisna_lozinka(const QString& name)
{
    if (setting(name).isEmpty()) {
        refuse("Ova instalacija jos nema lozinku za ovu formu.\n"
               "Administrator je upisuje u meniju Servis - Administrator - Podesavanja, kao " +
               navodnice(shownNameOf(name)) + ".");
        return false;
    }
    return isServicePassword(Input_Loz("Lozinka ?"), name);
}
