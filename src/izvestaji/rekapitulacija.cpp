// From the stored results of the payroll to the rows of a recapitulation.
#include "rekapitulacija.h"
#include "obracuni/bez_subvencije.h"
#include "platform/text/numbers.h"
#include "primanja.h"
#include "schema/maticni.h"
#include "schema/obracuni.h"

ZbiroviObracuna::ZbiroviObracuna(const Folder& data, const LD200& run)
{
    Open<LD210> lines(data);
    for (auto& line : lines.range(run.ok, run.godina, run.mesec, run.brdok)) {
        akbr += ROUND(line.satnica * line.cas_rada, 1);
        akgo += ROUND(line.izn_go, 1);
        akpr += ROUND(line.izn_praz0, 1);
        akradpr += ROUND(line.izn_praz + line.uv_praz, 1);
        akpo += ROUND(line.izn_plac, 1);
        akprrad += ROUND(line.izn_preko + line.uv_preko, 1);
        aknocu += ROUND(line.uv_nocni, 1);
        akmr += line.minrad;
        akucinak += line.rad_ucinak;
        akbonus += line.bonus;
        akbonus2 += line.bonus2;
        akregres += line.dp_regres;
        akto += line.dp_topli;
        akkor += line.korekcija;
        aknaknade += line.naknade - line.izn_go - line.izn_praz0 - line.izn_plac;
        akbruto += line.uk_zarada;

        redovan += line.osn_zarada - line.izn_praz - line.izn_preko;
        odmor += line.izn_go;
        praznik += line.izn_praz0;
        napraznik += line.izn_praz + line.uv_praz;
        odsustvo += line.izn_plac;
        prekovremeno += line.izn_preko + line.uv_preko;
        nocu += line.uv_nocni;
    }
}

namespace
{

/// What this payout adds to a levy, less its subsidy. For one that is paid the calculation has stored that.
double addedByPayout(const LD230& levy)
{
    return levy.status.isEmpty() ? double(levy.zaplacanje) : addedLessSubsidy(levy);
}

double countedAmount(const LD230& levy, Varijanta variant)
{
    switch (variant) {
    case Varijanta::troskovi:
        return levy.status == "N" ? 0 : addedByPayout(levy);
    case Varijanta::godisnjiTroskovi:
        return levy.status.isEmpty() ? addedByPayout(levy) : 0;
    case Varijanta::godisnjiObracun:
        return addedByPayout(levy);
    case Varijanta::obracun:
        return levy.iznos - levy.subvencija;
    case Varijanta::specifikacija:
        break;
    }
    return levy.iznos;
}

/// Null for a levy that a recapitulation does not know.
Number* columnOfLevy(REKAPIT& row, const Text& sifdop)
{
    const std::pair<const char*, Number*> columns[] = {{"01", &row.porez},  {"02", &row.pio1}, {"03", &row.zdrav1},
                                                       {"04", &row.nezap1}, {"05", &row.pio2}, {"06", &row.zdrav2},
                                                       {"07", &row.nezap2}};
    for (const auto& [code, column] : columns)
        if (sifdop == code)
            return column;
    return nullptr;
}

class Recapitulator
{
public:
    Recapitulator(const Folder& data, Varijanta variant)
        : variant_(variant)
        , levies_(data)
        , ofWorker_(data)
        , run_(data)
    {
        ofWorker_.setOrder(ofWorker_.ld211);
    }

    void fill(REKAPIT& row, const LD210& line)
    {
        row.ok = line.ok;
        row.godina = line.godina;
        row.mesec = line.mesec;
        row.brdok = line.brdok;
        row.sifra = line.sifra;
        const bool isOfMonth = variant_ == Varijanta::obracun || variant_ == Varijanta::specifikacija;
        row.neto = line.neto - (isOfMonth ? 0 : double(line.akontacija));
        row.bene = isOfMonth || line.p_dop_bene == 0 ? double(line.p_dop_bene) : addedBene(line);
        for (auto& levy : levies_.range(line.ok, line.godina, line.mesec, line.brdok, line.sifra))
            if (Number* column = columnOfLevy(row, levy.sifdop))
                *column += countedAmount(levy, variant_);
    }

private:
    /// The contribution for enhanced service holds the whole month too; a year must not count an advance twice.
    double addedBene(const LD210& line)
    {
        MesecRadnika month;
        double added = 0;
        for (auto& payout : ofWorker_.range(line.ok, line.sifra, line.godina, line.mesec)) {
            if (payout.brdok > line.brdok)
                break;
            run_.find(payout.ok, payout.godina, payout.mesec, payout.brdok);
            added = month.dodaj(run_, payout).bene;
        }
        return added;
    }

    const Varijanta variant_;
    Open<LD230> levies_;
    Open<LD210> ofWorker_;
    Open<LD200> run_;
};

} // namespace

void rekapitulacija(const Folder& data, const LD200& run, Varijanta variant, Work<REKAPIT>& rows)
{
    Recapitulator rule(data, variant);
    Open<LD210> lines(data);
    Open<KAD120> worker(data);
    rows.removeAll();
    for (auto& line : lines.range(run.ok, run.godina, run.mesec, run.brdok)) {
        worker.find(line.ok, line.sifra);
        const auto row = rows.newRow();
        rule.fill(rows, line);
        row->sector = worker.sector;
    }
}

void rekapitulacija3(const Folder& data, const QString& ok, int godina, Varijanta variant, Work<REKAPIT>& rows)
{
    Recapitulator rule(data, variant);
    Open<LD210> lines(data);
    rows.removeAll();
    for (auto& line : lines.range(ok, godina)) {
        const auto row = rows.newRow();
        rule.fill(rows, line);
    }
}

void zbirPoObracunima(Work<REKAPIT>& ofWorkers, Work<REKAPIT>& rows)
{
    rows.removeAll();
    for (auto& row : ofWorkers.rows())
        rows.rowFor(row.ok, row.godina, row.mesec, row.brdok, QString()).addUp(row);
}
