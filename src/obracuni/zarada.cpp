// From hours to gross.
#include "obracun_radnika.h"
#include "stope.h"

void ObracunRadnika::dropAllowancesWithoutPayout()
{
    if (hasPayout() || (run.top_dan == 0 && run.reg == 0))
        return; // a run that is changed must be stored
    run.top_dan = 0;
    run.reg = 0;
}

/// Meal allowance.
void ObracunRadnika::f_topli_obrok()
{
    line.dp_topli = hasPayout() ? line.br_dan_to * run.top_dan : 0;
}

/// Holiday bonus: the worker's own, or that of the run.
void ObracunRadnika::f_regres()
{
    if (!hasPayout() || line.nemaregres)
        line.dp_regres = 0;
    else if (!plata.keepsBonus)
        line.dp_regres = plata.radnik.regres_pos != 0 ? plata.radnik.regres_pos : run.reg;
}

/// Budget users agree on a net without the tax relief: what the relief would save is taken off the gross.
void ObracunRadnika::correctGross()
{
    line.korekcija = hasPayout() ? -reliefInGross() : 0;
}

/// The gross that corresponds to the tax saved by the month's relief; only budget users reckon with it.
double ObracunRadnika::reliefInGross() const
{
    if (sifarnici.oo != u"02")
        return 0;
    const auto rates = F_stope_POR_I_DOP(sifarnici, line.penz_zdr.toInt(), line.vpd, run.dat_nast);
    const double rest = 100 - rates.porez - rates.dop_zap;
    return rest == 0 ? 0 : line.por_oslob * rates.porez / rest;
}

void ObracunRadnika::raiseRatesToMinimum()
{
    const double corrected = line.mog_sati == 0 ? 0 : reliefInGross() / line.mog_sati;
    const double minimum = F_zBmz(line.vpd, line.penz_zdr.toInt()) + corrected;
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
