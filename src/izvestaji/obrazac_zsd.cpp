// What the forms of the subsidies hold, and on which page.
#include "obrazac_zsd.h"
#include "schema/maticni.h"
#include "schema/obracuni.h"

/// Fills in the amounts from a worker's subsidised levies. False when he does not belong on the form.
using SubsidyAmounts = bool(SUBVENCIJE&, const LD210&, Rows<LD230>);

static bool subsidisedPension(SUBVENCIJE& row, const LD210& line, Rows<LD230> levies)
{
    double ofWorker = 0, ofEmployer = 0, subsidy = 0;
    for (auto& levy : levies) {
        if (levy.sifdop != "02" && levy.sifdop != "05")
            continue;
        (levy.sifdop == "02" ? ofWorker : ofEmployer) += levy.iznos;
        subsidy += levy.subvencija;
    }
    row.osnovica = line.osn_dop;
    row.dop_pio_1 = ofWorker;
    row.dop_pio_2 = ofEmployer;
    row.subvencija = subsidy;
    return ofWorker != 0 || ofEmployer != 0;
}

static bool subsidisedTax(SUBVENCIJE& row, const LD210& line, Rows<LD230> levies)
{
    double tax = 0, subsidy = 0;
    QSet<double> percentages;
    for (auto& levy : levies) {
        if (levy.sifdop != "01")
            continue;
        tax += levy.iznos;
        subsidy += levy.subvencija;
        percentages.insert(levy.prc_subv);
    }
    if (tax == 0)
        return false;
    row.osnovica = line.osn_por;
    row.obracunato = tax;
    row.subvencija = subsidy;
    row.uplaceno = row.obracunato - row.subvencija;
    row.prc_subv = percentages.size() == 1 ? *percentages.begin() : 100 * subsidy / tax;
    return true;
}

static void fillSubsidyForm(const Folder& data, const LD200& run, SubsidyAmounts amounts, Work<SUBVENCIJE>& rows)
{
    constexpr int linesOnPage = 11;
    Open<LD210> lines(data);
    Open<KAD120> worker(data);
    Open<LD230> levies(data);
    levies.setFilter([&] { return levies.vpd == "Z66" || levies.vpd == "Z67"; });
    int number = 0;
    for (auto& line : lines.range(run.ok, run.godina, run.mesec, run.brdok)) {
        SUBVENCIJE own;
        if (!amounts(own, line, levies.range(run.ok, run.godina, run.mesec, run.brdok, line.sifra)))
            continue;
        worker.find(line.ok, line.sifra);
        own.take(worker);
        own.ok = line.ok;
        own.sifra = line.sifra;
        own.rbr = ++number;
        own.strana = number / linesOnPage;
        rows.newRow(own);
    }
    while (number > 0 && ++number % linesOnPage) {
        const auto filler = rows.newRow();
        filler->ok = run.ok;
        filler->strana = number / linesOnPage;
    }
}

void obrazac_zsd(const Folder& data, const LD200& run, Work<SUBVENCIJE>& rows)
{
    fillSubsidyForm(data, run, subsidisedPension, rows);
}

void obrazac_zsp(const Folder& data, const LD200& run, Work<SUBVENCIJE>& rows)
{
    fillSubsidyForm(data, run, subsidisedTax, rows);
}
