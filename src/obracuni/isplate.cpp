// What the worker gets, and to which of his accounts.
#include "obracun_radnika.h"
#include "platform/text/numbers.h"
#include "stope.h"

void ObracunRadnika::sumUp()
{
    line.br_ld220 = double(plata.naknade.size());
    line.p_dop_bene = benepio;
    const auto rates = F_stope_POR_I_DOP(sifarnici, line.penz_zdr.toInt(), line.vpd, run.dat_nast);
    line.z_por = tax;
    line.z_por_pr = rates.porez;
    line.z_dop = contributions;
    line.z_dop_pr = rates.dop_zap;
    line.p_dop = contributionsOfEmployer;
    line.p_dop_pr = rates.dop_posl;
    line.bruto2 = line.uk_zarada + line.p_dop;
    line.neto = line.uk_zarada - line.z_por - line.z_dop;
    line.donjidop = raisedToFloor;
    if (!run.fond)
        line.akontacija = netPaidBefore();
}

void ObracunRadnika::dropNetWithoutPayout()
{
    if (hasPayout())
        return;
    line.osn_por = 0;
    line.z_por = 0;
    line.z_por_pr = 0;
    line.bruto2 = line.p_dop;
    line.neto = 0;
    line.akontacija = 0;
}

/// Which part of an earlier payout this one takes in, from 0 to 1.
double ObracunRadnika::partTakenIn(const Number& brdok) const
{
    if (!isOfFund(brdok))
        return run.fond ? 0 : 1;
    double gross = 0, takenIn = 0;
    const auto add = [&](const auto& earlier) {
        for (const auto& part : earlier)
            if (part.brdok == brdok) {
                gross += part.pu_bruto;
                takenIn += takesIn(brdok, part.sifplac) ? part.pu_bruto : 0;
            }
    };
    add(plata.ranije);
    add(plata.ranijeNaknade);
    return gross > 0 ? takenIn / gross : 0;
}

/// What earlier payouts have taken for the same deduction. One that was typed there may lack payee and number.
void ObracunRadnika::takeOffShares()
{
    const auto isSame = [](const Text& before, const Text& now) { return before.isEmpty() || before == now; };
    for (const auto& earlier : plata.ranijeObustave) {
        double left = earlier.stopa != 0 ? earlier.iznos * partTakenIn(earlier.brdok) : 0;
        for (auto& share : plata.obustave)
            if (share.stopa != 0 && share.vob == earlier.vob && isSame(earlier.kreditor, share.kreditor) &&
                isSame(earlier.partija, share.partija) &&
                (!earlier.kreditor.isEmpty() || isSame(earlier.tr, share.tr))) {
                const double taken = std::clamp(left, 0.0, std::max(double(share.iznos), 0.0));
                share.iznos -= taken;
                left -= taken;
            }
    }
}

/// Deductions. Shares are those of the whole month's net, like all amounts of a line, less what was taken before.
void ObracunRadnika::F_Obracun_obustava()
{
    if (!hasPayout())
        plata.obustave.clear();
    for (auto& obustava : plata.obustave)
        if (obustava.stopa != 0)
            obustava.iznos = line.neto * obustava.stopa / 100;
    takeOffShares();
    double deducted = 0;
    for (const auto& obustava : plata.obustave)
        deducted += obustava.iznos;
    line.obustave = deducted;
}

/// The amounts stay as the rules give them, but nobody should pay them out unawares.
void ObracunRadnika::warnOfPayout(double toPay)
{
    // It would shorten the order to his bank for everybody else.
    if (toPay < 0) {
        const QString cause = line.neto < 0                 ? "Doprinosi su veci"
                              : line.neto < line.akontacija ? "Ranija isplata je veca"
                                                            : "Obustave su vece";
        tell(cause + " od zarade. Proverite iznos za isplatu!", QString::number(toPay, 'f', 2));
    }
    if (toPay > 0)
        warnOfAccounts();
    bool isPaidAgain = false;
    for (const auto& earlier : plata.ranije)
        isPaidAgain |= run.fond && line.vp_bruto > 0 && earlier.neto != 0 && !isOfFund(earlier.brdok);
    if (isPaidAgain)
        tell("Isplata na teret fonda ponovo placa i rad iz ranije isplate. Ostavite radniku samo naknade!");
}

/// Payouts by bank account.
void ObracunRadnika::F_virmani_Isplata()
{
    plata.isplate.clear();
    double paid = 0;
    if (hasPayout()) {
        const double toPay = ROUND(line.neto + line.prevoz - line.dod_pio - line.akontacija - line.obustave, 2);
        warnOfPayout(toPay);
        for (const auto& racun : plata.racuni) {
            if (!racun.aktivan)
                continue;
            LD250& isplata = plata.isplate.add();
            isplata.ok = line.ok;
            isplata.godina = line.godina;
            isplata.mesec = line.mesec;
            isplata.brdok = line.brdok;
            isplata.sifra = line.sifra;
            isplata.sifbank = racun.sifbank;
            isplata.tr = racun.tr;
            isplata.prc = racun.prc;
            isplata.tiptr = racun.tiptr;
            isplata.iznos = toPay * racun.prc / 100;
            paid += isplata.iznos;
        }
    }
    line.isplata_tr = paid;
}
