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

static const QString formSalaryReturn = "\"Sacuvaj za PU\" u spisku obracuna!";
static const QString formCommutingReturn = "\"Sacuvaj za PU\" u spisku isplata prevoza!";
static const QString formReturnOfIncome = "ukinite prihodu knjizenje (CTRL+K) i proknjizite ga ponovo!";

static QString returnNumber(const PPPPD10& header)
{
    return QString("\nPrijava br. %1").arg(header.brojpu.toInt());
}

/// Blank days are no matter.
static QStringList differentDay(const PPPPD10& header, QDate datdok, const QString& howToForm)
{
    if (header.dat_pla.isBlank() || header.dat_pla == datdok)
        return {};
    const QString what = isFiled(header) ? "u obracunu i u podnetoj prijavi. Ako je dobar u obracunu, formirajte je "
                                           "ponovo: " +
                                               howToForm
                                         : "u obracunu i u prijavi. Ispravite pogresan!";
    return {QString("Datum isplate nije isti %1\nPrijava br. %2: %3, obracun: %4")
                .arg(what)
                .arg(header.brojpu.toInt())
                .arg(dateText(header.dat_pla), dateText(datdok))};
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
        notices << differentDay(header, run.datdok, formSalaryReturn);
    }
    Open<KAD120> worker(data);
    for (const QString& sifra : difference.recipientsByCode()) {
        worker.find(run.ok, sifra);
        notices << "Obracun je menjan posle prijave. Formirajte je ponovo: " + formSalaryReturn + '\n' +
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
    return {"Obracun prevoza je menjan posle prijave. Formirajte je ponovo: " + formCommutingReturn +
            returnNumber(header)};
}

QStringList razlikeOdPrijave(const Folder& data, const LD830& run)
{
    Open<PPPPD10> header(data);
    if (!findReturnOf(header, run))
        return {};
    return differencesOfCommuting(data, header) + differentDay(header, run.datdok, formCommutingReturn);
}

// --- whom it names ---------------------------------------------------------------------------------------------------

/// What was typed into the return itself is as the user wants it.
static bool isTypedSince(const auto& ofReturn, const auto& ofRegister)
{
    const QDateTime typed = std::max<QDateTime>(ofReturn.dat_new, ofReturn.dat_edit);
    return typed.isValid() && !(typed < QDateTime(ofRegister.dat_edit));
}

/// Whom a line names, as the register has him now.
template <class Person> static bool isAsInRegister(const PPPPD20& line, const Person& person)
{
    return isTypedSince(line, person) ||
           (line.id == person.jmbg && line.prezime == person.prezime && line.ime == person.ime);
}

static QStringList oldPersons(const Folder& data, const PPPPD10& header, const QString& howToForm)
{
    const bool isOfIncome = header.brdok == 0, isPay = !isOfIncome && header.ovp.isEmpty();
    QStringList notices;
    Open<PPPPD20> lines(data);
    Open<KAD120> worker(data);
    Open<KAD920> other(data);
    for (const auto& line : lines.range(header.ok, header.brojpu)) {
        const bool isWorker = worker.find(line.ok, line.sifra);
        const bool isOther = isOfIncome && other.find(line.ok, line.sifra);
        const QString who = QString("\n%1 %2 %3, %4").arg(line.sifra, line.ime, line.prezime, line.id);
        if ((isWorker || isOther) && !(isWorker && isAsInRegister(line, worker)) &&
            !(isOther && isAsInRegister(line, other)))
            notices << "JMBG, ime ili prezime je promenjeno posle prijave. Formirajte je ponovo: " + howToForm + who;
        else if (isPay && isWorker && line.ops != worker.ops && !isTypedSince(line, worker))
            notices << "Opstina radnika je promenjena posle obracuna. Preracunajte ga: otvorite ga (F12) ako je "
                       "zatvoren, pa \"Ispravi\". Zatim formirajte prijavu ponovo: " +
                           howToForm + who;
    }
    notices.removeDuplicates(); // he has a line for each payment code
    return notices;
}

/// What the portal would learn wrong though the amounts are right. A return that was filed stays as it is.
static QStringList oldNames(const Folder& data, const PPPPD10& header)
{
    if (isFiled(header) || header.godina == 0)
        return {};
    const QString howToForm = header.brdok == 0      ? formReturnOfIncome
                              : header.ovp.isEmpty() ? formSalaryReturn
                                                     : formCommutingReturn;
    QStringList notices;
    Open<F130> firm(data);
    PPPPD10 now;
    if (firm.find(header.ok)) {
        describePayer(now, firm);
        if (!isTypedSince(header, firm) &&
            !(header.pib == now.pib && header.matbroj == now.matbroj && header.naziv == now.naziv))
            notices << "Podaci firme su promenjeni posle prijave. Formirajte je ponovo: " + howToForm +
                           returnNumber(header);
    }
    return notices + oldPersons(data, header, howToForm);
}

/// The payout still has what it declares.
static Primedbe ofPayout(const Folder& data, const PPPPD10& prijava)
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
        return {{(isFiled(prijava) ? "Prihod je menjan posle prijave, a ona je podneta. Treba da se izmeni: "
                                   : "Prihod je menjan posle prijave. Formirajte je ponovo: ") +
                 formReturnOfIncome + returnNumber(prijava)}};
    return {};
}

Primedbe primedbe(const Folder& data, const PPPPD10& prijava)
{
    Primedbe all = ofPayout(data, prijava);
    all.tekst << oldNames(data, prijava);
    return all;
}
