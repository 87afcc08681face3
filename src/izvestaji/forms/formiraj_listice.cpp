// One payslip after the other is printed into its file, so that a large firm needs no more memory than a small one.
#include "formiraj_listice.h"
#include "izvestaji/obrazac_listic.h"
#include "izvestaji/registar_listica.h"
#include "libs/dialogs/door.h"
#include "libs/report/drukaj.h"
#include "libs/session/values.h"
#include "platform/tables/salvage.h"

/// False when the row cannot be written: somebody may be sending it.
static bool registerPayslip(LD290& registar, const LD200& run, const PrimalacListica& primalac, const QString& path,
                            bool isAnother)
{
    try {
        upisiListic(registar, run, primalac, path, isAnother);
        return true;
    } catch (const TableError& error) {
        if (tables::isDamage(error.code))
            throw;
        registar.leave();
        say(QString("Greska u programu za stampu: \nLinija:0.\nGreska:%1 %2").arg(error.code).arg(error.message()));
        return false;
    }
}

int formiraj_listice(const LD200& run)
{
    const QString layout = layoutListica(values().izgledlistica.toInt());
    const auto primaoci = primaociListica(values().data, run);
    if (layout.isEmpty() || primaoci.empty())
        return 0;

    const Waiting waiting;
    Listici listici(values().data, run, {.sifra = primaoci.front().sifra});
    Open<LD290> registar(values().data);
    int begun = 0, made = 0;
    for (const PrimalacListica& primalac : primaoci) {
        cekaj(QString("Listic %1 od %2").arg(++begun).arg(primaoci.size()));
        listici.izaberi({.sifra = primalac.sifra});
        const QString name = pdf_listica(run.ok, run.godina.toInt(), run.mesec, run.brdok.toInt(), primalac.sifra);
        const bool isSent =
            registar.find(run.ok, run.godina, run.mesec, run.brdok, primalac.sifra) && !registar.status.isEmpty();
        const bool isAnother = isSent && !isPdfCurrent(name, layout, listici.data());
        const QString path = drukaj_u_pdf(name, layout, listici.data());
        if (path.isEmpty())
            inform("Nema ga listic");
        else
            made += registerPayslip(registar, run, primalac, path, isAnother);
    }
    return made;
}
