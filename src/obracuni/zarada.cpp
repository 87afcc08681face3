// From hours to gross.
#include "dodaci.h"
#include "obracun_radnika.h"
#include "stope.h"

void ObracunRadnika::dropAllowancesWithoutPayout()
{
    if (hasPayout() || (run.top_dan == 0 && run.reg == 0))
        return; // a run that is changed must be stored
    run.top_dan = 0;
    run.reg = 0;
}

void ObracunRadnika::payAllowances()
{
    line.dp_topli = topliObrok(line, run);
    if (!plata.keepsBonus || line.nemaregres || !hasPayout())
        line.dp_regres = regres(line, plata.radnik, run);
}

/// Budget users agree on a net without the tax relief: what it saves on an hour is taken off the gross of each line.
double ObracunRadnika::reliefOfHour(const QString& vpd, int penz_zdr) const
{
    const double fund = std::max<double>(line.mog_sati, line.sati + hours);
    const auto rates = F_stope_POR_I_DOP(sifarnici, penz_zdr, vpd, run.dat_nast);
    const double rest = 100 - rates.porez - rates.dop_zap;
    const bool isCorrected = sifarnici.oo == u"02" && hasPayout() && fund != 0 && rest != 0;
    return isCorrected ? run.por_oslob / fund * rates.porez / rest : 0;
}

void ObracunRadnika::correctGross()
{
    line.korekcija = -reliefOfHour(line.vpd, line.penz_zdr.toInt()) * line.sati;
}

void ObracunRadnika::raiseRatesToMinimum()
{
    const double minimum = F_zBmz(line.vpd, line.penz_zdr.toInt());
    if (line.satnica3m < minimum)
        line.satnica3m = minimum;
    if (line.satnica < minimum) {
        warnOfRaise(minimum);
        line.satnica = minimum;
    }
}

void ObracunRadnika::payHours()
{
    line.izn_go = line.h_go * line.satnica3m;
    line.izn_praz0 = line.h_praznik0 * line.satnica3m;
    line.izn_plac = line.h_placeno * line.satnica3m;
    line.izn_praz = line.h_praznik * line.satnica;
    line.izn_preko = line.h_preko * line.satnica;
    line.uv_praz = line.h_praznik * line.satnica * run.prc_praz / 100;
    line.uv_preko = line.h_preko * line.satnica * run.prc_preko / 100;
    line.uv_nocni = line.h_nocni * line.satnica * run.prc_nocni / 100;
    line.uvecanje = line.uv_preko + line.uv_nocni + line.uv_praz;
    compensationsOfEmployer += line.izn_go + line.izn_praz0 + line.izn_plac;
}

void ObracunRadnika::sumEarnings()
{
    line.osn_zarada = line.cas_rada * line.satnica + line.izn_preko + line.izn_praz;
    line.rad_ucinak = line.osn_zarada * line.proc_ucin / 100;
    const double baseOfYears = line.osn_zarada + (run.mr_osn ? compensationsOfEmployer : 0);
    line.minrad = baseOfYears * line.godmr * run.proc_mr / 100;
    line.zarada_rad = line.osn_zarada + line.rad_ucinak + line.uvecanje + line.minrad;
    line.zarada_zap = line.zarada_rad + line.korekcija + line.bonus + line.bonus2 + line.dp_topli + line.dp_regres;
    line.vp_bruto = line.zarada_zap + line.izn_go + line.izn_praz0 + line.izn_plac;
    line.naknade = compensationsOfEmployer + compensationsOfOthers;
    line.uk_zarada = line.zarada_zap + line.naknade;
}
