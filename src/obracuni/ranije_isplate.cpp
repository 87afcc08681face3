// What earlier payouts of the month have settled. The lines of a run hold the whole month, so it pays and declares what
// is left: the month less what each payout before it has added.
//
// A payout at the fund's expense stands by itself. A later one takes it in when it has the same payment code; otherwise
// they only share what a worker has once a month, his tax relief and the ceiling of contributions.
#include "bez_subvencije.h"
#include "obracun_radnika.h"
#include "platform/text/numbers.h"

bool ObracunRadnika::isOfFund(const Number& brdok) const
{
    return std::ranges::find(plata.isplateFonda, brdok.toInt()) != plata.isplateFonda.end();
}

bool ObracunRadnika::takesIn(const Number& brdok, const Text& sifplac) const
{
    if (run.fond)
        return false;
    if (!isOfFund(brdok))
        return true;
    bool hasCode = line.vp_bruto != 0 && line.sifplac == sifplac;
    for (const auto& naknada : plata.naknade)
        hasCode |= naknada.sifplac == sifplac;
    return hasCode;
}

/// The first compensation with the same payment code as an earlier one. None when this payout lacks the code.
LD220* ObracunRadnika::continued(const LD220& earlier)
{
    for (auto& naknada : plata.naknade)
        if (naknada.sifplac == earlier.sifplac)
            return &naknada;
    return nullptr;
}

void ObracunRadnika::takeEarlierPayouts()
{
    forEachLine([](auto& part) {
        for (Number* settled : {&part.mfp1, &part.mfp2, &part.mfp4, &part.vp_ben_pre})
            *settled = 0;
    });
    double relief = 0, base = 0; // of all payouts
    const auto take = [&](const auto& earlier, auto& part) {
        relief += earlier.vp_pos;
        base += earlier.pu_osndop;
        if (!takesIn(earlier.brdok, earlier.sifplac))
            return;
        part.mfp1 += earlier.vp_pos;
        part.mfp2 += earlier.pu_osndop;
        part.mfp4 += earlier.pu_bruto;
        part.vp_ben_pre += earlier.benepio;
    };
    for (const auto& earlier : plata.ranije)
        take(earlier, line);
    for (const auto& earlier : plata.ranijeNaknade)
        if (LD220* const naknada = continued(earlier))
            take(earlier, *naknada);
        else
            take(earlier, line);

    ceilingLeft = run.dop_gornji - base;
    std::vector<Account> grosses, reliefs;
    forEachLine([&](auto& part) {
        part.mfp11 = relief;
        part.mfp12 = base;
        earlierRelief += part.mfp1;
        earlierGross += part.mfp4;
        ceilingLeft += part.mfp2;
        grosses.push_back({part.sifplac, part.mfp4, part.vp_bruto});
        reliefs.push_back({part.sifplac, part.mfp1, part.vp_bruto});
    });
    reliefElsewhere = relief - earlierRelief;
    ceilingLeft = std::max(ceilingLeft, 0.0);
    reliefs[0].owed -= untaxedPension();
    setOff(grosses);
    setOff(reliefs);
    forEachLine([](auto& part) { part.vp_pos_pre = part.mfp1; });
}

/// They were said when that was calculated.
void ObracunRadnika::dropNoticesOfEarlierFinal()
{
    if (run.isFinal() && plata.nemaNovo())
        plata.poruke.clear();
}

/// Where more was settled than the month owes, as for work after an advance that sick leave has followed, the rest
/// counts for other lines, first for those with the same payment code. No return takes back what is left then: it waits
/// for the next payout, and a final one gives the `notice`.
void ObracunRadnika::setOff(const std::vector<Account>& accounts, const char* notice)
{
    const auto excess = [](const Account& account) { return account.settled - std::max(account.owed, 0.0); };
    const auto give = [&](const Account& from, const Text& sifplac) {
        for (const auto& to : accounts)
            if (excess(from) > 0 && to.sifplac == sifplac) {
                const double part = std::clamp(-excess(to), 0.0, excess(from));
                to.settled += part;
                from.settled -= part;
            }
    };
    for (const auto& from : accounts)
        give(from, from.sifplac);
    for (const auto& from : accounts)
        for (const auto& to : accounts)
            give(from, to.sifplac);
    for (const auto& account : accounts) {
        const double rest = ROUND(excess(account), 2);
        if (rest <= 0)
            continue;
        account.settled -= rest;
        if (notice && run.isFinal())
            tell(QLatin1String(notice) + ". Proverite ranije isplate u mesecu!",
                 account.sifplac + ", " + QString::number(-rest, 'f', 2));
    }
}

/// The net that this payout does not pay again.
double ObracunRadnika::netPaidBefore() const
{
    double net = 0;
    const auto isPartOfFund = [&](const auto& part) {
        return isOfFund(part.brdok) && takesIn(part.brdok, part.sifplac);
    };
    for (const auto& earlier : plata.ranije)
        if (!isOfFund(earlier.brdok))
            net += earlier.neto - earlier.akontacija;
        else if (isPartOfFund(earlier))
            net += earlier.pu_bruto;
    for (const auto& earlier : plata.ranijeNaknade)
        if (isPartOfFund(earlier))
            net += earlier.pu_bruto;
    for (const auto& levy : plata.ranijeDazbine)
        if (isPartOfFund(levy) && (levy.tip == "P" || levy.nateret == "Z"))
            net -= levy.iznos - levy.iznos_pret;
    return net;
}

/// The row that goes on with an earlier tax or contribution. A payment code that this payout lacks counts as its own.
LD230* ObracunRadnika::continued(const LD230& earlier)
{
    LD230* own = nullptr;
    for (auto& row : plata.dazbine)
        if (row.sifdop == earlier.sifdop) {
            if (row.sifplac == earlier.sifplac)
                return &row;
            if (!own)
                own = &row;
        }
    return own;
}

void ObracunRadnika::settleTaxes()
{
    std::vector<Account> ofLines, benepios;
    forEachLine([&](auto& part) {
        ofLines.push_back({part.sifplac, part.mfp2, part.vp_osn_dop});
        benepios.push_back({part.sifplac, part.vp_ben_pre, part.vp_benepio});
    });
    setOff(ofLines);
    setOff(benepios, "Doprinos za staz sa uvecanim trajanjem za tekucu isplatu je manji od nule");
    forEachLine([](auto& part) { part.benepio = part.vp_benepio - part.vp_ben_pre; });

    for (auto& row : plata.dazbine) {
        row.osn_pret = 0;
        row.iznos_pret = 0;
    }
    for (const auto& earlier : plata.ranijeDazbine)
        if (LD230* const row = takesIn(earlier.brdok, earlier.sifplac) ? continued(earlier) : nullptr) {
            row->osn_pret += earlier.osnovica - earlier.osn_pret;
            row->iznos_pret += earlier.iznos - earlier.iznos_pret;
        }
    const qsizetype noticesBefore = plata.poruke.size();
    if (!plata.ranijeDazbine.isEmpty())
        for (const auto& levy : plata.dazbine) {
            std::vector<Account> bases, amounts;
            for (auto& row : plata.dazbine)
                if (row.sifdop == levy.sifdop) {
                    bases.push_back({row.sifplac, row.osn_pret, row.osnovica});
                    amounts.push_back({row.sifplac, row.iznos_pret, row.iznos});
                }
            setOff(bases, levy.sifdop == "01"   ? "Osnovica poreza za tekucu isplatu je manja od nule"
                          : levy.sifdop == "02" ? "Osnovica doprinosa za tekucu isplatu je manja od nule"
                                                : nullptr);
            setOff(amounts);
        }
    leaveToPaidCodes();
    for (auto& row : plata.dazbine)
        row.zaplacanje = row.status.isEmpty() ? addedLessSubsidy(row) : 0;
    if (plata.poruke.size() == noticesBefore)
        warnOfLeviesPaidBefore();
}

/// The return has no line for a payment code without a gross in this payout. What it still owes, those that have one
/// owe instead.
void ObracunRadnika::leaveToPaidCodes()
{
    const auto isPaid = [this](const LD230& levy) {
        bool hasGross = !hasPayout();
        forEachLine([&](const auto& part) { hasGross |= part.sifplac == levy.sifplac && part.vp_bruto > part.mfp4; });
        return hasGross;
    };
    const auto leave = [](double owed, Number& settled, Number& settledOfOther) {
        const double part = std::clamp(owed - settled, 0.0, std::max<double>(settledOfOther, 0));
        settled += part;
        settledOfOther -= part;
    };
    for (auto& from : plata.dazbine)
        for (auto& to : plata.dazbine)
            if (from.sifdop == to.sifdop && from.vpd == to.vpd && !isPaid(from) && isPaid(to)) {
                leave(from.osnovica, from.osn_pret, to.osn_pret);
                leave(from.iznos, from.iznos_pret, to.iznos_pret);
            }
}

/// They may have been paid at a payment code that owes more than that of this payout, as one without a pay does.
void ObracunRadnika::warnOfLeviesPaidBefore()
{
    std::map<QString, double> excess;
    for (const auto& earlier : plata.ranijeDazbine)
        if (takesIn(earlier.brdok, earlier.sifplac))
            excess[earlier.sifdop] += earlier.zaplacanje;
    for (const auto& row : plata.dazbine)
        excess[row.sifdop] -= row.status.isEmpty() ? row.iznos - row.subvencija : 0;
    double all = 0;
    for (const auto& [sifdop, amount] : excess)
        all += std::max(amount, 0.0);
    if (all >= 1 && run.isFinal())
        tell("U ranijim isplatama je placeno vise poreza i doprinosa nego sto se duguje za mesec. Proverite ih!",
             QString::number(all, 'f', 2));
}
