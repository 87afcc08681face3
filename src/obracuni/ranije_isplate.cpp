// What earlier payouts of the month have settled. The lines of a run hold the whole month, so the latest earlier
// payout tells of all before it.
#include "obracun_radnika.h"

void ObracunRadnika::takeEarlierPayout()
{
    if (!plata.ranije.isEmpty())
        earlier = &plata.ranije[plata.ranije.size() - 1];
    // A payout at the fund's expense stands by itself.
    if (earlier && !run.fond)
        earlierRelief = earlier->por_osl + earlier->por_os_pre;
}

/// A payout at the fund's expense carries no advance, so the one after it knows nothing of what was paid before it.
const LD210* ObracunRadnika::forgottenAdvance() const
{
    if (!earlier || run.fond || earlier->akontacija != 0)
        return nullptr;
    const LD210* advance = nullptr;
    for (const auto& payout : plata.ranije)
        if (&payout != earlier && payout.neto != 0)
            advance = &payout;
    return advance;
}

/// Levies are set off by payment code. Those of a code that this payout lacks are not: of a run without payout, of
/// the fund's compensation, or of a code that was changed after the advance.
const LD230* ObracunRadnika::forgottenLevy() const
{
    if (!earlier || run.fond)
        return nullptr;
    QStringList codes;
    for (const auto& row : plata.dazbine)
        codes << row.sifplac;
    for (const auto& levy : plata.ranijeDazbine)
        if (levy.brdok == earlier->brdok && levy.iznos != 0 && !codes.contains(QString(levy.sifplac)))
            return &levy;
    return nullptr;
}

/// What earlier lines have settled.
struct Settled {
    double relief = 0, benepio = 0, osn_dop = 0, bruto = 0;

    template <class Line> void add(const Line& line)
    {
        relief += line.vp_pos + line.vp_pos_pre;
        benepio += line.vp_benepio;
        osn_dop += line.vp_osn_dop;
        bruto += line.vp_bruto;
    }
};

/// Carries it into a line, and into its marks for the tax return.
template <class Line> static void carry(const Settled& settled, Line& line)
{
    line.vp_pos_pre = settled.relief;
    line.vp_ben_pre = settled.benepio;
    line.mfp1 = settled.relief;
    line.mfp2 = settled.osn_dop;
    line.mfp4 = settled.bruto;
}

/// The marks that tell of the worker's earlier payout as a whole, also for a payout at the fund's expense.
template <class Line> static void markWorker(const LD210* earlier, Line& line)
{
    line.mfp11 = earlier ? earlier->por_osl + earlier->por_os_pre : 0;
    line.mfp12 = earlier ? double(earlier->osn_dop) : 0;
}

void ObracunRadnika::markLine()
{
    Settled settled;
    if (earlier && !run.fond)
        settled.add(*earlier);
    carry(settled, line);
    markWorker(earlier, line);
    line.mfp3 = line.skraceno ? double(line.proc_rsati) : 0;
    line.mfp6 = line.dod_pio;
    line.mfp8 = line.skraceno && line.grdopskr == 2 ? "1" : "";
    line.mfp10 = "";
}

/// The lines with the same payment code; of several runs, those of the latest that has any.
static std::vector<const LD220*> linesLike(const LD220& naknada, const RowList<LD220>& lines)
{
    std::vector<const LD220*> same;
    for (const auto& line : lines) {
        if (!(line.katalog == naknada.katalog && line.sifplac == naknada.sifplac))
            continue;
        if (!same.empty() && same.back()->brdok != line.brdok)
            same.clear();
        same.push_back(&line);
    }
    return same;
}

/// Of several lines with the same payment code the first goes on where the first of the earlier payout ended, the
/// second where the second did, and the last one where all others did.
void ObracunRadnika::F_PRETHODNO_220(LD220& naknada) const
{
    const auto before = linesLike(naknada, plata.ranijeNaknade);
    const auto now = linesLike(naknada, plata.naknade);
    const size_t at = std::ranges::find(now, &naknada) - now.begin();
    const size_t end = &naknada == now.back() ? before.size() : std::min(at + 1, before.size());
    Settled settled;
    for (size_t i = at; i < end; ++i)
        settled.add(*before[i]);
    carry(settled, naknada);
    markWorker(earlier, naknada);
    naknada.mfp3 = line.mfp3;
}
