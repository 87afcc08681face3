// The tax relief, and what tax and contributions are paid on.
#include "fond_sati.h"
#include "obracun_radnika.h"
#include "platform/text/numbers.h"

/// Relief of the month in proportion to the hours.
void ObracunRadnika::grantRelief()
{
    line.por_oslob = run.por_oslob * shareOfFund();
    line.por_os_pre = earlierRelief;
}

/// What is left of the relief, as far as the gross has room for it.
void ObracunRadnika::useRelief()
{
    const double left = std::max(line.por_oslob - earlierRelief, 0.0);
    const double room = std::max(line.uk_zarada - untaxedPension(), 0.0);
    line.por_osl = std::min({left, room, double(line.uk_zarada)});
}

/// The part of the worker's additional pension insurance that is free of tax.
double ObracunRadnika::untaxedPension() const
{
    return std::min<double>(line.dod_pio, run.dod_pio_gr);
}

void ObracunRadnika::setTaxBase()
{
    line.osn_por = line.uk_zarada - line.por_osl - line.por_os_pre - untaxedPension();
}

void ObracunRadnika::setBasesOfLine()
{
    const auto code = sifraPlacanja(line.katalog, line.sifplac);
    line.vp_pos = code.ima_porosl ? std::min<double>(line.por_osl * line.prc_sati / 100, line.vp_bruto) : 0;
    line.vp_osn_por = line.vp_bruto - line.vp_pos - untaxedPension() - line.vp_pos_pre;
    F_VP_osn_dop(line, code);
}

void ObracunRadnika::setBasesOfCompensations()
{
    const bool hasRelief = sifraPlacanja(line.katalog, line.sifplac).ima_porosl;
    const bool hasOtherLines = line.vp_bruto != 0 || plata.naknade.size() > 1;
    for (auto& naknada : plata.naknade) {
        naknada.vp_pos = hasRelief ? std::min<double>(line.por_osl * naknada.prc_sati / 100, naknada.vp_bruto) : 0;
        naknada.vp_osn_por = naknada.vp_bruto - naknada.vp_pos - naknada.vp_pos_pre;
        F_VP_osn_dop(naknada, sifraPlacanja(naknada.katalog, naknada.sifplac));
        naknada.mfp10 = hasOtherLines ? "1" : "";
    }
    line.mfp10 = !plata.naknade.isEmpty() && line.vp_bruto != 0 ? "1" : "";
}

/// The contribution base of one payment code: its gross between the floor and the ceiling, where they apply.
template <class Line> void ObracunRadnika::F_VP_osn_dop(Line& part, const Sifarnici::SifraPlacanja& code)
{
    // Compared with its fractions of a para; only what binary arithmetic has added to them is rounded off.
    const double floor = code.nn_osn ? ROUND(floorOfPeriod(run.dop_donji * part.prc_sati / 100), 7) : 0;
    const double ceiling = code.nv_osn ? double(run.dop_gornji) : 0;
    const bool isLimited = floor != 0 || ceiling != 0;
    const bool isRaised = isLimited && part.vp_bruto <= floor;
    const bool isCut = !isRaised && ceiling > 0 && part.vp_bruto >= ceiling;
    part.vp_osn_dop = isRaised ? floor : isCut ? ceiling : double(part.vp_bruto);
    part.mfp9 = isCut ? "1" : "";
    raisedToFloor = raisedToFloor || isRaised;
}

/// The floor for the worker's time in the month: by hours, or with the full floor of reduced hours by days.
double ObracunRadnika::floorOfPeriod(double floor) const
{
    if (hasFullFloor())
        return floor * line.dan_broj / BrDanUMEs(QString(run.mesec).toInt(), run.godina.toInt());
    if (line.mog_sati == 0 || line.cas_uk > line.mog_sati)
        return floor;
    return floor * line.cas_uk / line.mog_sati;
}

bool ObracunRadnika::hasFullFloor() const
{
    return line.skraceno && line.grdopskr == 2 && line.cas_uk < line.mog_sati;
}

/// The contribution base of the worker as a whole.
void ObracunRadnika::setContributionBase()
{
    const double floor = floorOfPeriod(hasFullFloor() ? run.dop_donji * line.prc_sati / 100 : run.dop_donji);
    line.osn_dop = line.uk_zarada < floor ? floor : line.uk_zarada > run.dop_gornji ? run.dop_gornji : line.uk_zarada;
}
