// Rows of the register of PDF payslips come to be, and are chosen.
#include "registar_listica.h"
#include "libs/session/datum.h"
#include "obracuni/ranije_konacne.h"
#include "platform/tables/change.h"
#include "schema/maticni.h"

std::vector<PrimalacListica> primaociListica(const Folder& data, const LD200& run)
{
    Open<LD210> lines(data);
    Open<KAD120> worker(data);
    RanijeKonacne finals(data, run);
    std::vector<PrimalacListica> primaoci;
    for (auto& line : lines.range(run.ok, run.godina, run.mesec, run.brdok))
        if (worker.find(line.ok, line.sifra) && !worker.email.isEmpty() && !finals.nemaNovo(line))
            primaoci.push_back({line.sifra, QString(worker.email).trimmed()});
    return primaoci;
}

void upisiListic(LD290& registar, const LD200& run, const PrimalacListica& primalac, const QString& path,
                 bool isAnother)
{
    tables::Change change(registar.path());
    const bool isKnown = registar.find(run.ok, run.godina, run.mesec, run.brdok, primalac.sifra);
    registar.ok = run.ok;
    registar.godina = run.godina;
    registar.mesec = run.mesec;
    registar.brdok = run.brdok;
    registar.sifra = primalac.sifra;
    registar.email = primalac.email;
    registar.loklistic = path;
    if (isAnother)
        registar.status.clear();
    if (isKnown) {
        datum_edit(registar);
        registar.store();
    } else {
        datum_new(registar);
        registar.append();
    }
    change.commit();
}

void izaberiListice(const Folder& data, const LD200& run, IzborListica which)
{
    Open<LD290> registar(data);
    tables::Change change(registar.path());
    for (auto& row : registar.range(run.ok, run.godina, run.mesec, run.brdok)) {
        const bool chosen = which != IzborListica::nijedan;
        if (bool(row.izabrano) == chosen || (which == IzborListica::neposlati && !row.status.isEmpty()))
            continue;
        row.izabrano = chosen;
        row.store();
    }
    change.commit();
}
