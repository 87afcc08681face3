// The entries of the menu that exchange documents of all kinds and units at once. Each may be given its file.
#include "cmd_xml_ui.h"
#include "frmxmlui_par.h"
#include "izvoz_uvoz_dokumenata.h"
#include "libs/dialogs/door.h"
#include "libs/forms/form.h"
#include "libs/forms/form_name.h"
#include "libs/session/values.h"

static bool izvozSvihDokumenata(const Argument& file)
{
    const ObimIzvoza wanted = frmxmlui_par(false);
    if (wanted.par_nacin == ObimIzvoza::nista)
        return false;
    const int result = Izvezi_Podatke({.par_dat1 = wanted.par_dat1, .par_dat2 = wanted.par_dat2}, file.as<QString>());
    tellOfExport(result);
    return result == 0;
}

static bool uvozSvihDokumenata(const Argument& file)
{
    return mustHaveOpenBook() && Uvezi_Podatke({}, file.as<QString>()) == 0;
}

PROCEDURE("izvoz_dokumenata", izvozSvihDokumenata);
PROCEDURE("uvoz_dokumenata", uvozSvihDokumenata);
