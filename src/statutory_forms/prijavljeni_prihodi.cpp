// Reads the returns of a year, and then the payouts that have none.
#include "prijavljeni_prihodi.h"
#include "obracuni/podnete_prijave.h"
#include "obracuni/ppppd.h"
#include "obracuni/stope.h"
#include "other_incomes/prihodi.h"
#include "platform/text/numbers.h"
#include "schema/maticni.h"
#include "schema/other_incomes.h"

namespace
{

/// How a contribution is divided between the person and the firm.
struct Podela {
    double zap = 0, pos = 0;

    bool isKnown() const { return zap + pos != 0; }
    double ofPerson(double amount) const { return isKnown() ? ROUND(amount * zap / (zap + pos), 2) : amount; }
};
using Podele = std::array<Podela, 3>; ///< of pension, health and unemployment

class DeclaredIncomes
{
public:
    DeclaredIncomes(const Folder& data, const QString& ok, int godina, Work<PPP_PO>& rows)
        : data_(data)
        , ok_(ok)
        , godina_(godina)
        , row_(rows)
        , worker_(data)
        , run_(data)
        , levies_(data)
        , returns_(data)
        , sifarnici_(readSifarnici(data, ok))
    {
        Open<KAD250> opstina(data);
        opstina.follow(worker_, opstina.kad250, worker_.ops);
        for (auto& worker : worker_.range(ok))
            homes_[worker.jmbg] = {opstina.naziv, worker.adresa};
        Open<KAD920> persons(data);
        for (auto& person : persons.range(ok))
            if (Home& home = homes_[person.jmbg]; home.adresa.isEmpty())
                home = {person.mesto, person.adresa};
    }

    void addReturns(Odnos odnos)
    {
        PPPPD10 headers;
        PPPPD20 lines;
        headers.open(returnHeadersIn(data_, odnos));
        lines.open(returnLinesIn(data_, odnos));
        const QSet<QString> amended = amendedBy(headers.range(ok_));
        for (auto& header : headers.range(ok_)) {
            const QDate day = dayOfPayout(header);
            if (day.year() != godina_ || amended.contains(header.oznaka_pu))
                continue;
            for (auto& line : lines.range(ok_, header.brojpu)) {
                row_.leave();
                row_.take(line);
                row_.jmbg = line.id;
                // Other incomes are grossed up by all their contributions, so the person bears them.
                const bool isPay = header.ovp.isEmpty() && isFromEmployment(odnos);
                add(odnos, isPay ? divisionOfPay(day) : Podele());
            }
        }
    }

    void addRunsWithoutReturn()
    {
        Open<LD200> runs(data_);
        Open<PPPPD10> returns(data_);
        Open<LD210> lines(data_);
        Open<LD220> compensations(data_);
        for (auto& run : runs.range(ok_)) {
            if (QDate(run.datdok).year() != godina_ ||
                findReturn(returns, ok_, "", run.godina.toInt(), run.mesec, run.brdok.toInt()))
                continue;
            const auto before = row_.rowCount();
            for (auto& pay : lines.range(ok_, run.godina, run.mesec, run.brdok)) {
                worker_.find(ok_, pay.sifra);
                addPartOfPay(run, pay);
                for (auto& compensation : compensations.range(ok_, run.godina, run.mesec, run.brdok, pay.sifra))
                    addPartOfPay(run, compensation);
            }
            if (row_.rowCount() > before)
                tellOfNoReturn(QString("obracun %1.%2, isplata %3")
                                   .arg(QString(run.mesec))
                                   .arg(run.godina.toInt())
                                   .arg(run.brdok.toInt()));
        }
    }

    template <class Person> void addIncomesWithoutReturn(Odnos odnos, const QString& lackTheirCode)
    {
        LD920 incomes;
        incomes.open(incomesIn(data_, odnos));
        Open<Person> person(data_);
        int withoutCode = 0;
        for (auto& income : incomes.range(ok_)) {
            if (QDate(income.datum).year() != godina_)
                continue;
            withoutCode += income.ovp.isEmpty() || income.ola.isEmpty() || income.ben.isEmpty();
            const bool isUntaxed = income.brdok != 0 && income.porez <= 0; // and calculated here: it needs no return
            if (isUntaxed || hasReturn(income))
                continue;
            person.find(ok_, income.sifra);
            addIncome(income, odnos, person);
        }
        if (withoutCode)
            notices_ << QString::number(withoutCode).rightJustified(4) + lackTheirCode +
                            "\nISPRAVITE TO OBAVEZNO PRE STAMPE";
    }

    QStringList notices() const { return notices_; }

private:
    struct Home {
        QString mesto, adresa;
    };

    // --- returns -----------------------------------------------------------------------------------------------

    /// Some are filed by the run's day, and get their own only before that.
    QDate dayOfPayout(const PPPPD10& header)
    {
        if (!header.dat_pla.isBlank())
            return header.dat_pla;
        if (run_.find(ok_, header.godina, header.mesec, header.brdok))
            return run_.datdok;
        if (header.period_god == QString::number(godina_))
            notices_ << "Prijava nema datum placanja, pa nije uracunata. Upisite ga:\nprijava br. " +
                            QString::number(header.brojpu.toInt());
        return {};
    }

    /// As the run has it for this line's worker and code. One that was typed is divided by the rates of its day.
    Podele divisionOfPay(QDate day)
    {
        Podele parts;
        for (auto& levy : levies_.range(ok_, row_.godina, row_.mesec, row_.brdok, row_.sifra, row_.katalog,
                                        row_.ovp + row_.ola + row_.ben)) {
            const int code = QString(levy.sifdop).toInt();
            if (code >= 2 && code <= 4)
                parts[code - 2].zap += levy.zaplacanje;
            else if (code >= 5 && code <= 7)
                parts[code - 5].pos += levy.zaplacanje;
        }
        const auto rate = [&](int code) {
            return F_PROCENAT450(sifarnici_, {.sifdop = QString("0%1").arg(code)}, day);
        };
        for (int i = 0; i < 3; ++i)
            if (!parts[i].isKnown())
                parts[i] = {rate(i + 2), rate(i + 5)};
        return parts;
    }

    // --- what has no return ------------------------------------------------------------------------------------

    void tellOfNoReturn(const QString& what)
    {
        notices_ << "Uracunate su i isplate bez poreske prijave. Proverite da li su prijavljene na drugi nacin:\n" +
                        what;
    }

    bool hasReturn(const LD920& income)
    {
        return income.brojpu != 0 && returns_.find(ok_, income.brojpu) &&
               isReturnOfIncome(returns_, income.godina.toInt(), income.mesec, income.ovp);
    }

    template <class Person> void takePerson(const Person& person)
    {
        row_.jmbg = person.jmbg;
        row_.ime = person.ime;
        row_.prezime = person.prezime;
    }

    /// The same line that the run's return would have.
    template <class Part> void addPartOfPay(const LD200& run, const Part& part)
    {
        if (part.pu_bruto <= 0 && run.hasPayout())
            return;
        row_.leave();
        row_.take(part);
        takePerson(worker_);
        row_.bruto = part.pu_bruto;
        row_.osnpor = part.pu_osnpor;
        row_.porez = part.pu_porez;
        row_.osndop = part.pu_osndop;
        add(Odnos::radni, divisionOfPay(run.datdok));
    }

    // An entered row does not say it.
    static QString kindOfRecipient(const KAD120& worker, const LD920& /*income*/) { return worker.vprim; }
    QString kindOfRecipient(const KAD920& /*person*/, const LD920& income) const
    {
        Open<KAD710> code(data_);
        code.find("1", income.sifplac);
        return QString(code.primalac).left(2);
    }

    template <class Person> void addIncome(const LD920& income, Odnos odnos, const Person& person)
    {
        row_.leave();
        row_.ok = ok_;
        row_.sifra = income.sifra;
        takePerson(person);
        row_.katalog = "1";
        row_.vprim = income.vprim.isEmpty() ? kindOfRecipient(person, income) : QString(income.vprim);
        row_.ovp = income.ovp;
        row_.ola = income.ola;
        row_.ben = income.ben;
        row_.bruto = income.prihod2;
        // What was calculated here is certified as it would be declared; an entered row has only what was typed.
        const bool isCalculated = income.brdok != 0;
        row_.osnpor = isCalculated ? declaredTaxBase(income, odnos) : income.prihod;
        row_.porez = isCalculated ? income.porzapl : income.porez;
        row_.pio = income.dop_pio;
        row_.zdravstvo = income.dop_zdr;
        row_.nezap = income.dop_nez;
        row_.dop_pos = income.dop_pos;
        add(odnos, {});
        tellOfNoReturn(QString("%1 %2, %3, %4")
                           .arg(row_.prezime, row_.ime, income.sifplac, QDate(income.datum).toString("dd.MM.yyyy")));
    }

    // --- every row ---------------------------------------------------------------------------------------------

    /// Returns of a run and of incomes outside employment may lie in one list.
    bool isFromEmployment(Odnos odnos) const { return odnos == Odnos::radni && QString(row_.ovp) < u"300"; }

    void add(Odnos odnos, const Podele& parts)
    {
        row_.ro = isFromEmployment(odnos) ? "1" : "2";
        const Home home = homes_.value(row_.jmbg);
        row_.mesto = home.mesto;
        row_.adresa = home.adresa;
        row_.norma = row_.bruto - row_.osnpor;
        row_.pio_zap = parts[0].ofPerson(row_.pio);
        row_.zdr_zap = parts[1].ofPerson(row_.zdravstvo);
        row_.nez_zap = parts[2].ofPerson(row_.nezap);
        row_.dop_zap = row_.pio_zap + row_.zdr_zap + row_.nez_zap;
        row_.dop_pos += row_.pio + row_.zdravstvo + row_.nezap + row_.benepio - row_.dop_zap;
        row_.append();
    }

    const Folder data_;
    const QString ok_;
    const int godina_;
    Work<PPP_PO>& row_;
    Open<KAD120> worker_;
    Open<LD200> run_;
    Open<LD230> levies_;
    Open<PPPPD10> returns_;
    const Sifarnici sifarnici_;
    QHash<QString, Home> homes_; ///< by identity number
    QStringList notices_;
};

} // namespace

QStringList prijavljeniPrihodi(const Folder& data, const QString& ok, int godina, Work<PPP_PO>& rows)
{
    DeclaredIncomes incomes(data, ok, godina, rows);
    incomes.addReturns(Odnos::radni);
    incomes.addReturns(Odnos::vanRadnog);
    incomes.addRunsWithoutReturn();
    incomes.addIncomesWithoutReturn<KAD120>(Odnos::radni, " dodatnih primanja iz radnog odnosa nema SIFRA PLACANJA.");
    incomes.addIncomesWithoutReturn<KAD920>(Odnos::vanRadnog,
                                            " dodatnih primanja van radnog odnosa nema SIFRU PLACANJA.");
    return incomes.notices();
}
