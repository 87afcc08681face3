#include "obracun_radnika.h"

// What earlier payouts of the month have settled. The lines of a run hold the whole month, so the latest earlier
// payout tells of all before it.

void ObracunRadnika::takeEarlierPayout()
{
    if (!plata.ranije.isEmpty())
        earlier = &plata.ranije[plata.ranije.size() - 1];
    // A payout at the fund's expense stands by itself.
    if (earlier && !run.fond)
        earlierRelief = earlier->por_osl + earlier->por_os_pre;
}

/// Carries an earlier line of the same payment code into a line, and into its marks for the tax return.
template <class Line>
static void carry(const Line* settled, Line& line)
{
    line.vp_pos_pre = settled ? settled->vp_pos + settled->vp_pos_pre : 0;
    line.vp_ben_pre = settled ? double(settled->vp_benepio) : 0;
    line.mfp1 = line.vp_pos_pre;
    line.mfp2 = settled ? double(settled->vp_osn_dop) : 0;
    line.mfp4 = settled ? double(settled->vp_bruto) : 0;
}

/// The marks that tell of the worker's earlier payout as a whole, also for a payout at the fund's expense.
template <class Line>
static void markWorker(const LD210* earlier, Line& line)
{
    line.mfp11 = earlier ? earlier->por_osl + earlier->por_os_pre : 0;
    line.mfp12 = earlier ? double(earlier->osn_dop) : 0;
}

void ObracunRadnika::markLine()
{
    carry(run.fond ? nullptr : earlier, line);
    markWorker(earlier, line);
    line.mfp3 = line.skraceno ? double(line.proc_rsati) : 0;
    line.mfp6 = line.dod_pio;
    line.mfp8 = line.skraceno && line.grdopskr == 2 ? "1" : "";
    line.mfp10 = "";
}

void ObracunRadnika::F_PRETHODNO_220(LD220& naknada) const
{
    const LD220* settled = nullptr;
    for (const auto& ranija : plata.ranijeNaknade)
        if (ranija.katalog == naknada.katalog && ranija.sifplac == naknada.sifplac)
            settled = &ranija;
    carry(settled, naknada);
    markWorker(earlier, naknada);
    naknada.mfp3 = line.mfp3;
}
