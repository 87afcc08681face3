// Finds what a return was formed for, and compares the amounts.
#include "sporna_prijava.h"
#include "eporezi/uzmi_bop.h"
#include "izlaz.h"
#include "maticni/radnici.h"
#include "obracuni/ppppd.h"
#include "other_incomes/knjizenje_prihoda.h"
#include "other_incomes/prevoz.h"
#include "platform/text/dates.h"
#include "razlike_prijave.h"

static QString returnNumber(const PPPPD10& header)
{
    return QString("\nPrijava br. %1").arg(header.brojpu.toInt());
}

// --- payroll ---------------------------------------------------------------------------------------------------------

/// What the run has for its returns.
template <class Source> static void addPay(RazlikePrijave& difference, const Folder& data, const LD200& run)
{
    Open<Source> source(data);
    PPPPD20 line;
    for (const auto& pay : source.range(run.ok, run.godina, run.mesec, run.brdok)) {
        if (!isDeclared(pay, run))
            continue;
        line.sifra = pay.sifra;
        line.ovp = pay.ovp;
        line.ola = pay.ola;
        line.ben = pay.ben;
        takeAmounts(line, pay);
        difference.shouldDeclare(line);
    }
}

QStringList razlikeOdPrijave(const Folder& data, const LD200& run)
{
    PPPPD10 headers;
    openReturnsOf(headers, data, run);
    if (!headers.first())
        return {};
    QStringList notices;
    RazlikePrijave difference;
    addPay<LD210>(difference, data, run);
    addPay<LD220>(difference, data, run);
    Open<PPPPD20> lines(data);
    for (const auto& header : headers.rows()) {
        for (const auto& line : lines.range(header.ok, header.brojpu))
            difference.declares(line);
        if (!header.dat_pla.isBlank() && header.dat_pla != run.datdok)
            notices << QString("Datum isplate nije isti u obracunu i u prijavi. Ispravite pogresan!\n"
                               "Prijava br. %1: %2, obracun: %3")
                           .arg(header.brojpu.toInt())
                           .arg(dateText(header.dat_pla), dateText(run.datdok));
    }
    Open<KAD120> worker(data);
    for (const QString& sifra : difference.recipientsByCode()) {
        worker.find(run.ok, sifra);
        notices << "Obracun je menjan posle prijave. Formirajte je ponovo: \"Sacuvaj za PU\" u spisku obracuna!\n" +
                       nazivRadnika(sifra, worker);
    }
    return notices;
}

// --- other incomes ---------------------------------------------------------------------------------------------------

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

static QStringList differencesOfCommuting(const Folder& data, const PPPPD10& header)
{
    if (isAsCommutingRun(data, header))
        return {};
    return {"Obracun prevoza je menjan posle prijave. Formirajte je ponovo: \"Sacuvaj za PU\" u spisku isplata "
            "prevoza!" +
            returnNumber(header)};
}

QStringList razlikeOdPrijave(const Folder& data, const LD830& run)
{
    Open<PPPPD10> header(data);
    return findReturnOf(header, run) ? differencesOfCommuting(data, header) : QStringList();
}

Primedbe primedbe(const Folder& data, const PPPPD10& prijava)
{
    const bool isOfRun = prijava.brdok != 0;
    if (isOfRun && prijava.ovp.isEmpty()) {
        Open<LD200> run(data);
        return run.find(prijava.ok, prijava.godina, prijava.mesec, prijava.brdok)
                   ? primedbe(data, run, {.prijava = true})
                   : Primedbe();
    }
    if (isOfRun) {
        Open<LD830> run(data);
        const bool isThere = run.find(prijava.ok, prijava.ovp, prijava.godina, prijava.mesec, prijava.brdok);
        return {(isThere ? zastareoPrevoz(data, run) : QStringList()) + differencesOfCommuting(data, prijava)};
    }
    if (!prijava.ovp.isEmpty() && !isAsItsIncome(data, prijava))
        return {{"Prihod je menjan posle prijave. Ukinite mu knjizenje (CTRL+K) i proknjizite ga ponovo!" +
                 returnNumber(prijava)}};
    return {};
}
