// Finds what the return was formed for, and compares the amounts.
#include "zastarela_prijava.h"
#include "knjizenje_prihoda.h"
#include "obracuni/zastarelo.h"
#include "prevoz.h"

static bool declares(const Folder& data, const PPPPD10& header, RazlikePrijave& difference)
{
    Open<PPPPD20> lines(data);
    for (const auto& line : lines.range(header.ok, header.brojpu))
        difference.declares(line);
    return difference.recipients().isEmpty();
}

static bool isAsCommutingRun(const Folder& data, const PPPPD10& header)
{
    Open<LD840> lines(data);
    PPPPD20 line;
    RazlikePrijave difference;
    for (const auto& paid : lines.range(header.ok, header.ovp, header.godina, header.mesec, header.brdok)) {
        if (paid.porez <= 0)
            continue;
        line.sifra = paid.sifra;
        takeAmounts(line, paid);
        difference.shouldDeclare(line);
    }
    return declares(data, header, difference);
}

static bool isAsIncome(const Folder& data, const PPPPD10& header, const LD920& income, Odnos odnos)
{
    PPPPD20 line;
    RazlikePrijave difference;
    if (income.porez > 0) {
        line.sifra = income.sifra;
        takeAmounts(line, income, odnos);
        difference.shouldDeclare(line);
    }
    return income.godina == header.godina && income.mesec == header.mesec && income.ovp == header.ovp &&
           declares(data, header, difference);
}

static bool isAsItsIncome(const Folder& data, const PPPPD10& header)
{
    for (const Odnos odnos : {Odnos::radni, Odnos::vanRadnog}) {
        LD920 incomes;
        incomes.open(incomesIn(data, odnos));
        for (const auto& income : incomes.range(header.ok))
            if (income.status && income.brojpu == header.brojpu && !hasLostItsNumber(income))
                return isAsIncome(data, header, income, odnos);
    }
    return true;
}

QStringList zastarelaPrijava(const Folder& data, const PPPPD10& header)
{
    const bool isOfRun = header.brdok != 0;
    if (isOfRun && header.ovp.isEmpty()) {
        Open<LD200> run(data);
        return run.find(header.ok, header.godina, header.mesec, header.brdok) ? zastarelePrijave(data, run)
                                                                              : QStringList();
    }
    const QString number = QString("\nPrijava br. %1").arg(header.brojpu.toInt());
    if (isOfRun && !isAsCommutingRun(data, header))
        return {"Obracun prevoza je menjan posle prijave. Formirajte je ponovo: \"Sacuvaj za PU\" u spisku isplata "
                "prevoza!" +
                number};
    if (!isOfRun && !header.ovp.isEmpty() && !isAsItsIncome(data, header))
        return {"Prihod je menjan posle prijave. Ukinite mu knjizenje (CTRL+K) i proknjizite ga ponovo!" + number};
    return {};
}
