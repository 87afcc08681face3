// A later final run goes on where the month's last one ended. Its lines hold the whole month as that was paid, whatever
// the register says by now, so that it pays only what is new.
#include "maticni/radnici.h"
#include "plate_obracuna.h"
#include "platform/text/pictures.h"
#include "staz.h"

/// Whether the payout has added nothing to the month but the bonus in its line. Before a line is calculated, nobody has
/// summed up its hours.
static bool addsOnlyBonus(const LD210& line, const RowList<LD220>& naknade)
{
    if (ROUND(line.cas_uk - line.cas_rada - line.cas_nak_p - line.cas_nak_d, 2) != 0)
        return false;
    double added = line.pu_bruto;
    for (const auto& naknada : naknade)
        if (naknada.brdok == line.brdok)
            added += naknada.pu_bruto;
    return ROUND(added - line.bonus, 2) == 0;
}

namespace
{

/// The month as it was paid: a line, and all bonuses up to now beside its own second one.
struct PlacenMesec {
    const LD210* line = nullptr;
    double bonus = 0;
};

} // namespace

/// Payouts that only added a bonus follow the one before them, so that it counts as it is now.
static PlacenMesec placenMesec(const PlataRadnika& plata)
{
    PlacenMesec month;
    for (const auto& earlier : plata.ranije) {
        if (!plata.konacneIsplate.contains(earlier.brdok.toInt()))
            continue;
        if (!month.line || !addsOnlyBonus(earlier, plata.ranijeNaknade))
            month = {&earlier, 0};
        month.bonus += earlier.bonus;
    }
    return month;
}

bool PlateObracuna::nastavi(QStringList& notices)
{
    const PlacenMesec month = placenMesec(plata);
    if (!month.line)
        return false;
    LD210& line = plata.line;
    sopstvena.take(line);
    line.take(*month.line);
    line.dat_new = sopstvena.dat_new;
    line.user_new = sopstvena.user_new;
    line.dat_edit = sopstvena.dat_edit;
    line.user_edit = sopstvena.user_edit;
    line.brdok = run.brdok;
    line.dok = run.dok;
    line.ops = plata.radnik.ops; // his tax goes there too
    line.dod_pio = sopstvena.dod_pio;
    line.prevoz = sopstvena.prevoz;
    line.bonus = sopstvena.bonus;
    line.bonus2 += month.bonus;
    if (month.bonus != 0)
        line.opisbonus2 = "Vec isplacen bonus";

    plata.naknade.clear();
    for (const auto& earlier : plata.ranijeNaknade)
        if (earlier.brdok == month.line->brdok) {
            LD220& naknada = plata.naknade.add();
            naknada.take(earlier);
            naknada.brdok = run.brdok;
            for (Field* stamp : std::initializer_list<Field*>{&naknada.dat_new, &naknada.user_new, &naknada.dat_edit,
                                                              &naknada.user_edit})
                stamp->clear();
        }
    pratiZaglavlje(obracun(month.line->brdok), notices);
    return true;
}

const LD200& PlateObracuna::obracun(const Number& brdok) const
{
    for (const auto& earlier : ranijeKonacne.obracuni())
        if (earlier.brdok == brdok)
            return earlier;
    return run;
}

/// Only what is entered anew for each run was changed on purpose. The rest may be that of another year.
void PlateObracuna::pratiZaglavlje(const LD200& before, QStringList& notices)
{
    LD210& line = plata.line;
    if (run.tip_mr != before.tip_mr)
        line.godmr = godineStaza(plata.radnik, run.tip_mr.toInt(), line.dan_posl);
    const auto entered = {&LD200::reg, &LD200::top_dan, &LD200::vrboda, &LD200::deoplate};
    if (std::ranges::all_of(entered, [&](auto value) { return run.*value == before.*value; }))
        return;
    auto change = promene.find(before.brdok.toInt());
    if (change == promene.end()) {
        LD200 now;
        now.take(before);
        for (const auto value : entered)
            now.*value = run.*value;
        change = promene.try_emplace(before.brdok.toInt(), data, sifarnici, before, now).first;
    }
    change->second.prati(line, plata.radnik, notices);
}

/// The last line by which such a run has paid him anything.
static const LD210* poslednjaIsplata(const PlataRadnika& plata)
{
    const LD210* last = nullptr;
    for (const auto& earlier : plata.ranije)
        if (plata.konacneIsplate.contains(earlier.brdok.toInt()) && (!last || earlier.neto != earlier.akontacija))
            last = &earlier;
    return last;
}

/// A new year brings other amounts and rates. Whoever gets nothing new keeps those by which he was paid.
void PlateObracuna::calculate()
{
    if (const LD210* const paid = poslednjaIsplata(plata)) {
        const LD200& before = obracun(paid->brdok);
        LD200 header;
        header.take(run);
        header.dat_nast = before.dat_nast;
        for (const auto amount : {&LD200::por_oslob, &LD200::dop_donji, &LD200::dop_gornji, &LD200::dod_pio_gr})
            header.*amount = before.*amount;
        ObracunPlate(header, sifarnici, plata);
        if (plata.nemaNovo())
            return;
    }
    ObracunPlate(run, sifarnici, plata);
}

void PlateObracuna::preracunaj(QStringList& notices)
{
    const bool follows = plata.ranijaKonacna() && addsOnlyBonus(plata.line, plata.naknade);
    const auto before = settledIn(plata.line);
    calculate();
    if (follows && settledIn(plata.line) != before && nastavi(notices))
        calculate();
}

void PlateObracuna::uporediSatnicu(QStringList& notices) const
{
    const KAD120& worker = plata.radnik;
    const PlacenMesec month = placenMesec(plata);
    if (!month.line || QDateTime(worker.dat_edit) <= QDateTime(obracun(month.line->brdok).dat_new))
        return;
    const double known = satnicaPoEvidenciji(worker, run, sifarnici);
    if (ROUND(known - plata.line.satnica, 2) != 0)
        notices << "Satnica u evidenciji je sada druga, a mesec se placa po ranijoj. Ako nova vazi i za ovaj mesec, "
                   "upisite je radniku u obracun!\n" +
                       nazivRadnika(worker.sifra, worker) + ": " + pictureOf(plata.line.satnica, u"9,999,999.9999") +
                       ", u evidenciji " + pictureOf(known, u"9,999,999.9999");
}
