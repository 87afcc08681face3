// The tax relief, and what tax and contributions are paid on.
#include "fond_sati.h"
#include "obracun_radnika.h"
#include "platform/text/numbers.h"

/// Relief of the month in proportion to the hours.
void ObracunRadnika::grantRelief()
{
    line.por_oslob = run.por_oslob * shareOfFund();
}

/// What is left of the relief, as far as the gross of this payout has room for it.
void ObracunRadnika::useRelief()
{
    line.por_os_pre = earlierRelief;
    // Hours that an advance has paid may be the fund's later.
    const double ofPeriod = hoursOfPeriod();
    const double time = ofPeriod != 0 && line.mog_sati != 0 ? ofPeriod / line.mog_sati : 1;
    const double ofAllPayouts = run.por_oslob * std::max(time, shareOfFund());
    const double ofMonth = std::min<double>(line.por_oslob, ofAllPayouts - reliefElsewhere);
    const double left = std::max(ofMonth - earlierRelief, 0.0);
    const double pension = std::min<double>(line.dod_pio, untaxedPension());
    const double room = std::max(line.uk_zarada - earlierGross - pension, 0.0);
    line.por_osl = std::min({left, room, double(line.uk_zarada)});
    shareRelief();
}

/// By the hours of the payment codes. What a code cannot use in this payout goes to those that can.
void ObracunRadnika::shareRelief()
{
    const bool hasRelief = sifraPlacanja(line.katalog, line.sifplac).ima_porosl;
    std::vector<Account> reliefs;
    forEachLine([&](auto& part) {
        part.vp_pos = hasRelief ? std::min<double>(line.por_osl * part.prc_sati / 100, part.vp_bruto) : 0;
        reliefs.push_back({part.sifplac, part.vp_pos, part.vp_bruto - std::max<double>(part.mfp4, part.mfp1)});
    });
    reliefs[0].owed = std::min(reliefs[0].owed, line.vp_bruto - line.mfp1 - untaxedPension());
    setOff(reliefs);
}

/// The part of the worker's additional pension insurance that is free of tax. It lowers the base of his own line only.
double ObracunRadnika::untaxedPension() const
{
    double ofMonth = line.dod_pio;
    for (const auto& earlier : plata.ranije)
        ofMonth += earlier.dod_pio;
    return std::min({ofMonth, double(run.dod_pio_gr), std::max<double>(line.vp_bruto, 0)});
}

void ObracunRadnika::setTaxBase()
{
    line.osn_por = line.uk_zarada - line.por_osl - line.por_os_pre - untaxedPension();
}

void ObracunRadnika::setBasesOfLine()
{
    const double taxed = line.vp_bruto - line.vp_pos - line.vp_pos_pre;
    line.vp_osn_por = taxed - std::min(std::max(taxed, 0.0), untaxedPension());
    F_VP_osn_dop(line);
}

void ObracunRadnika::setBasesOfCompensations()
{
    const bool hasOtherLines = line.vp_bruto != 0 || plata.naknade.size() > 1;
    for (auto& naknada : plata.naknade) {
        naknada.vp_osn_por = naknada.vp_bruto - naknada.vp_pos - naknada.vp_pos_pre;
        F_VP_osn_dop(naknada);
        naknada.mfp10 = hasOtherLines ? "1" : "";
    }
    line.mfp10 = !plata.naknade.isEmpty() && line.vp_bruto != 0 ? "1" : "";
}

/// The contribution base of one payment code: its gross, at least the floor and at most what the codes before it have
/// left of the ceiling, where they apply.
template <class Line> void ObracunRadnika::F_VP_osn_dop(Line& part)
{
    const auto code = sifraPlacanja(part.katalog, part.sifplac);
    // Compared with its fractions of a para; only what binary arithmetic has added to them is rounded off.
    const double floor = code.nn_osn ? ROUND(floorOfPeriod(run.dop_donji * part.prc_sati / 100), 7) : 0;
    const bool hasCeiling = code.nv_osn && run.dop_gornji != 0;
    const bool isRaised = (floor != 0 || hasCeiling) && part.vp_bruto <= floor;
    part.vp_osn_dop = isRaised ? floor : double(part.vp_bruto);
    part.mfp9 = hasCeiling && !isRaised && part.vp_bruto >= ceilingLeft ? "1" : "";
    raisedToFloor = raisedToFloor || (isRaised && floor != 0);
    if (!hasCeiling)
        return;
    part.vp_osn_dop = std::min<double>(part.vp_osn_dop, ceilingLeft);
    ceilingLeft -= part.vp_osn_dop;
}

/// The floor for the worker's time in the month: by hours, or with the full floor of reduced hours by days.
double ObracunRadnika::floorOfPeriod(double floor) const
{
    if (hasFullFloor())
        return floor * shareOfDays() * shareOfFullFloor();
    if (line.mog_sati == 0 || line.cas_uk > line.mog_sati)
        return floor;
    return floor * line.cas_uk / line.mog_sati;
}

bool ObracunRadnika::hasFullFloor() const
{
    return line.skraceno && line.grdopskr == 2 && line.cas_uk != 0 && line.cas_uk < line.mog_sati;
}

double ObracunRadnika::shareOfDays() const
{
    return line.dan_broj / BrDanUMEs(QString(run.mesec).toInt(), run.godina.toInt());
}

/// Hours that nobody pays don't lower the full floor. Those at the fund's expense have their part of it in their own
/// payout, as far as an earlier one has left it, and the rest belongs to any other.
double ObracunRadnika::shareOfFullFloor() const
{
    const double all = hoursOfPeriod();
    if (all == 0)
        return 1;
    double owed = all - hoursPaidApart();
    if (run.fond)
        owed = std::min<double>(line.cas_uk, owed - hoursDeclaredUnpaid(run.dop_donji * shareOfDays() / all));
    const double rounding = 0.05; // of hours that are entered one by one
    if (all - owed < rounding)
        return 1;
    return owed < rounding ? 0 : owed / all;
}

/// Those for which an earlier final payout has declared the full floor.
double ObracunRadnika::hoursDeclaredUnpaid(double floorOfHour) const
{
    const LD210* const month = earlierMonth();
    if (!month || month->uk_zarada == 0) // a run without payout goes on in a final one
        return 0;
    double declared = 0;
    const auto add = [&](const auto& part) {
        declared += std::max(part.vp_osn_dop - std::max<double>(part.vp_bruto, floorOfHour * part.sati), 0.0);
    };
    add(*month);
    for (const auto& naknada : plata.ranijeNaknade)
        if (naknada.brdok == month->brdok)
            add(naknada);
    return declared / floorOfHour;
}

/// The contribution base of the worker as a whole.
void ObracunRadnika::setContributionBase()
{
    const double floor = floorOfPeriod(hasFullFloor() ? run.dop_donji * line.prc_sati / 100 : run.dop_donji);
    line.osn_dop = line.uk_zarada < floor ? floor : line.uk_zarada > run.dop_gornji ? run.dop_gornji : line.uk_zarada;
}
