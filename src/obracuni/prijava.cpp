// What the tax return tells of the worker's lines, and what this payout adds to them. Taxes are reckoned by payment
// code, so that lines with the same code share what is paid.
#include "obracun_radnika.h"
#include <QHash>

/// What this payout adds to one payment code. The lines with that code take their shares one after the other.
struct ObracunRadnika::Payout {
    double osnpor = 0, porez = 0;
    double osndop = 0, pio = 0, zdravstvo = 0, nezap = 0;
    Bases ofLines; ///< of those that are still to take their share

    void add(const LD230& row)
    {
        const double base = row.osnovica - row.osn_pret;
        if (row.sifdop == "01")
            osnpor = base;
        else if (row.tip != "P")
            osndop = base; // all contributions of a code have one base

        if (row.sifdop == "01")
            porez = row.zaplacanje;
        else if (row.sifdop == "02" || row.sifdop == "05")
            pio += row.zaplacanje;
        else if (row.sifdop == "03" || row.sifdop == "06")
            zdravstvo += row.zaplacanje;
        else if (row.sifdop == "04" || row.sifdop == "07")
            nezap += row.zaplacanje;
    }
    void add(const Bases& line)
    {
        ofLines.tax += line.tax;
        ofLines.contributions += line.contributions;
    }
};

void ObracunRadnika::markLine()
{
    line.mfp3 = line.skraceno ? double(line.proc_rsati) : 0;
    line.mfp6 = line.dod_pio;
    line.mfp8 = line.skraceno && line.grdopskr == 2 ? "1" : "";
    for (auto& naknada : plata.naknade)
        naknada.mfp3 = line.mfp3;
}

void ObracunRadnika::markPayout()
{
    QHash<QString, Payout> payouts;
    for (const auto& row : plata.dazbine)
        payouts[row.sifplac].add(row);
    payouts[line.sifplac].add(addedTo(line));
    for (const auto& naknada : plata.naknade)
        payouts[naknada.sifplac].add(addedTo(naknada));

    F_UPIS_PU(line, payouts[line.sifplac]);
    for (auto& naknada : plata.naknade)
        F_UPIS_PU(naknada, payouts[naknada.sifplac]);
}

/// What this payout adds to the bases of a line. One without a gross in it is not declared, so it leaves all to the
/// others with its code.
template <class Line> ObracunRadnika::Bases ObracunRadnika::addedTo(const Line& part) const
{
    if (hasPayout() && part.vp_bruto <= part.mfp4)
        return {};
    return {std::max(part.vp_osn_por - (part.mfp4 - part.mfp1), 0.0), std::max(part.vp_osn_dop - part.mfp2, 0.0)};
}

/// How much of what is left belongs to a line with this base. The last line gets all, so that rounding loses nothing.
static double shareOf(double base, double& bases)
{
    const double share = base < bases ? base / bases : 1;
    bases -= base;
    return share;
}

static void take(double share, double& left, Number& amount)
{
    amount = left * share;
    left -= amount;
}

template <class Line> void ObracunRadnika::F_UPIS_PU(Line& part, Payout& payout)
{
    part.pu_bruto = part.vp_bruto - part.mfp4;
    const Bases added = addedTo(part);
    const double ofTax = shareOf(added.tax, payout.ofLines.tax);
    take(ofTax, payout.osnpor, part.pu_osnpor);
    take(ofTax, payout.porez, part.pu_porez);
    const double ofContributions = shareOf(added.contributions, payout.ofLines.contributions);
    take(ofContributions, payout.osndop, part.pu_osndop);
    take(ofContributions, payout.pio, part.pio);
    take(ofContributions, payout.zdravstvo, part.zdravstvo);
    take(ofContributions, payout.nezap, part.nezap);
    // The return has no line without a gross. Some paras are left over when payouts are rounded one by one.
    if (const double due = part.pu_porez + part.pio + part.zdravstvo + part.nezap + part.benepio;
        hasPayout() && part.pu_bruto <= 0 && due > 0.05)
        tell("Sifra placanja nema bruto u ovoj isplati, pa njen porez i doprinosi ne ulaze u prijavu.",
             part.sifplac + ", " + QString::number(due, 'f', 2));
}
