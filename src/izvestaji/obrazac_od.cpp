// Adds up what each payout of the month has added to the one before.
#include "obrazac_od.h"
#include "schema/obracuni.h"

void obrazac_od(const Folder& data, const QString& ok, int godina, const QString& mesec, Work<DOPRINOSI_MESECA>& rows)
{
    Open<LD230> levies(data);
    for (auto& levy : levies.range(ok, godina, mesec)) {
        if (levy.tip != "D")
            continue;
        const auto row = rows.rowFor(levy.sifdop, levy.prc);
        row->osnovica += levy.osnovica - levy.osn_pret;
        row->iznos += levy.iznos - levy.iznos_pret;
        row->zaplacanje += levy.zaplacanje;
    }
}
