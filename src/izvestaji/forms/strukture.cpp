// Describes all tables of the data folder in Baza, and makes empty ones like them in DATA/TOL.
#include "izvestaji/opisi_tabela.h"
#include "libs/dialogs/attempt.h"
#include "libs/dialogs/door.h"
#include "libs/forms/form_name.h"
#include "libs/session/values.h"

static bool strukture(const Argument&)
{
    QStringList passedOver;
    const bool isDone = attempt([&] {
        const Waiting waiting("Strukture tabela");
        passedOver = opisiTabele(values().data.path, "Baza");
        passedOver += napraviPrazneTabele("Baza", values().data.path + "/TOL");
    });
    if (!isDone)
        return false;
    if (passedOver.isEmpty())
        inform("ZAVRSENO FORMIRANJE");
    else
        warn("Formiranje nije potpuno. Ove tabele su zauzete, ostecene ili ne opisuju strukturu:\n" +
             passedOver.join(", "));
    return passedOver.isEmpty();
}

PROCEDURE("strukture", strukture);
