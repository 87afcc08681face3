// Asks for a service password and checks it.
#include "servisna_lozinka.h"
#include "door.h"
#include "input.h"
#include "libs/session/settings.h"

bool servisna_lozinka(const QString& name)
{
    if (setting(name).isEmpty()) {
        refuse("Ova instalacija jos nema lozinku za ovu formu.\n"
               "Administrator je upisuje u meniju Servis - Administrator - Podesavanja, kao " +
               name + ".");
        return false;
    }
    return isServicePassword(Input_Loz("Lozinka ?"), name);
}
