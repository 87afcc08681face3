// Which contributions an INSZ form holds, and on which page.
#include "obrazac_insz.h"
#include "schema/maticni.h"
#include "schema/obracuni.h"

namespace
{

struct RelievedSums {
    double osnovica = 0, pio = 0, zdr = 0, nez = 0;
};

RelievedSums sumRelieved(Rows<LD230> levies, const QString& ola)
{
    RelievedSums sums;
    QString sifplac;
    for (auto& levy : levies) {
        double* const sum = levy.sifdop == "05"   ? &sums.pio
                            : levy.sifdop == "06" ? &sums.zdr
                            : levy.sifdop == "07" ? &sums.nez
                                                  : nullptr;
        if (!sum || levy.sifplac.padded().mid(3, 2) != ola)
            continue;
        *sum += levy.iznos;
        // The contributions on one payment code share their base.
        if (levy.sifplac != std::exchange(sifplac, levy.sifplac))
            sums.osnovica += levy.osnovica;
    }
    return sums;
}

void addRelievedWorkers(const Folder& data, const LD200& run, const QString& ola, Work<INSZ_M>& rows)
{
    Open<LD210> lines(data);
    Open<LD230> levies(data);
    Open<KAD120> worker(data);
    for (auto& line : lines.range(run.ok, run.godina, run.mesec, run.brdok)) {
        const auto sums = sumRelieved(levies.range(run.ok, run.godina, run.mesec, run.brdok, line.sifra), ola);
        if (sums.pio == 0 && sums.zdr == 0 && sums.nez == 0)
            continue;
        worker.find(line.ok, line.sifra);
        const auto row = rows.newRow(worker);
        row->ok = line.ok;
        row->sifra = line.sifra;
        row->osnovica = sums.osnovica;
        row->dop_pio = sums.pio;
        row->dop_zdr = sums.zdr;
        row->dop_nez = sums.nez;
        row->ukupno = row->dop_pio + row->dop_zdr + row->dop_nez;
    }
}

} // namespace

void Obracun_INSZ(const Folder& data, const LD200& run, const QString& ola, Work<INSZ_M>& rows)
{
    constexpr int linesOnPage = 11;
    Work<INSZ_M> workers;
    addRelievedWorkers(data, run, ola, workers);
    int page = 0;
    for (workers.first(); workers.isOn();) {
        const QString onsz = workers.br_onsz;
        int number = 0;
        for (; workers.isOn() && workers.br_onsz == onsz; workers.next()) {
            const auto row = rows.newRow(workers);
            row->rbr = ++number;
            page += number % linesOnPage == 0;
            row->strana = page;
        }
        while (++number % linesOnPage) {
            const auto filler = rows.newRow();
            filler->ok = run.ok;
            filler->br_onsz = onsz;
            filler->strana = page;
        }
    }
}
