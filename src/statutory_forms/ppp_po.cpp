// How the PPP-PO certificates are formed: from the same payouts as the monthly returns, so that the two agree.
#include "ppp_po.h"
#include "other_incomes/prihodi.h"
#include "schema/maticni.h"
#include "schema/other_incomes.h"
#include "udeo_isplate.h"

namespace
{

template <class Person> void nameInPppPo(PPP_PO& row, const Person& person)
{
    row.jmbg = person.jmbg;
    row.ime = person.ime;
    row.prezime = person.prezime;
    row.adresa = person.adresa;
    if constexpr (std::derived_from<Person, KAD920>)
        row.mesto = person.mesto;
    else
        row.vi = person.vi;
}

/// Makes a row of each line that a run has put into its return.
class PayrollOfPppPo
{
public:
    PayrollOfPppPo(const Folder& data, PPP_PO& rows)
        : row_(rows)
        , worker_(data)
        , pay_(data)
        , compensations_(data)
        , taxes_(data)
    {
    }

    void add(const LD200& run)
    {
        const bool isPaid = !(run.bezisplate == "D");
        for (auto& pay : pay_.range(run.ok, run.godina, run.mesec, run.brdok)) {
            worker_.find(run.ok, pay.sifra);
            readContributions(isPaid);
            if (pay.pu_bruto > 0 || !isPaid) {
                fill(run, pay);
                if (row_.bruto != 0 && pay.sati == 0)
                    row_.fondsati = -1;
                row_.append();
            }
            for (auto& line : compensations_.range(run.ok, run.godina, run.mesec, run.brdok, pay.sifra))
                if (line.pu_bruto > 0 || !isPaid) {
                    fill(run, line);
                    row_.append();
                }
        }
    }

private:
    struct Contributions {
        double zap = 0, pos = 0;
    };

    /// As the return has them: without what a subsidy or an exemption has spared.
    void readContributions(bool isPaid)
    {
        byCode_.clear();
        for (auto& tax : taxes_.range(pay_.ok, pay_.godina, pay_.mesec, pay_.brdok, pay_.sifra)) {
            const int sifdop = QString(tax.sifdop).toInt();
            if (sifdop == 1 && isPaid)
                osnovicaIsplate(tax); // only so that the line is completed
            else if (sifdop >= 2 && sifdop <= 4)
                byCode_[tax.sifplac].zap += tax.zaplacanje;
            else if (sifdop >= 5 && sifdop <= 7)
                byCode_[tax.sifplac].pos += tax.zaplacanje;
        }
    }

    template <class Line> void fill(const LD200& run, const Line& line)
    {
        row_.leave();
        row_.ok = run.ok;
        row_.ro = "1";
        row_.brojpu = run.brojpu;
        row_.godina = run.godina;
        row_.mesec = run.mesec;
        row_.dok = run.dok;
        row_.brdok = run.brdok;
        row_.sifra = pay_.sifra;
        row_.ops = pay_.ops;
        nameInPppPo(row_, worker_);
        row_.vprim = line.vprim;
        row_.katalog = line.katalog;
        row_.ovp = line.ovp;
        row_.ola = line.ola;
        row_.ben = line.ben;
        if (run.dok == "K") {
            row_.brdana = line.brdana;
            row_.sati = line.sati;
            row_.fondsati = pay_.mog_sati;
        }
        fillAmounts(line);
    }

    template <class Line> void fillAmounts(const Line& line)
    {
        row_.bruto = line.pu_bruto;
        row_.osnpor = line.pu_osnpor;
        row_.norma = line.pu_bruto - line.pu_osnpor;
        row_.porez = line.pu_porez;
        row_.osndop = line.pu_osndop;
        row_.pio = line.pio;
        row_.zdravstvo = line.zdravstvo;
        row_.nezap = line.nezap;
        row_.benepio = line.benepio;
        // Lines with one payment code, two sick leaves say, share their contributions: only the first gets them.
        const Contributions paid = byCode_.take(line.ovp + line.ola + line.ben);
        row_.dop_zap = paid.zap;
        row_.dop_pos = paid.pos + line.benepio;
    }

    PPP_PO& row_;
    Open<KAD120> worker_;
    Open<LD210> pay_;
    Open<LD220> compensations_;
    Open<LD230> taxes_;
    QHash<QString, Contributions> byCode_; ///< of the worker in the run
};

/// Gives how many of them lack their payment code.
template <class Person>
int addIncomesToPppPo(const Folder& data, const QString& ok, int godina, Odnos odnos, PPP_PO& row)
{
    LD920 incomes;
    incomes.open(incomesIn(data, odnos));
    Open<Person> person(data);
    int withoutCode = 0;
    for (auto& income : incomes.range(ok)) {
        if (QDate(income.datum).year() != godina)
            continue;
        person.find(ok, income.sifra);
        row.leave();
        row.ok = ok;
        row.ro = odnos == Odnos::radni ? "1" : "2";
        row.sifra = income.sifra;
        nameInPppPo(row, person);
        row.ovp = income.ovp;
        row.ola = income.ola;
        row.ben = income.ben;
        row.bruto = income.prihod2;
        row.norma = income.norma;
        // What was calculated here is certified as it was declared; an entered row has only what was typed.
        const bool isCalculated = income.brdok != 0;
        row.osnpor = isCalculated ? declaredTaxBase(income, odnos) : income.prihod;
        row.porez = isCalculated ? income.porzapl : income.porez;
        row.pio = income.dop_pio;
        row.zdravstvo = income.dop_zdr;
        row.nezap = income.dop_nez;
        row.dop_zap = row.pio + row.zdravstvo + row.nezap;
        row.append();
        withoutCode += income.ovp.isEmpty() || income.ola.isEmpty() || income.ben.isEmpty();
    }
    return withoutCode;
}

template <class Source> void addToCertificate(PPP_PO_IZVESTAJ& total, const Source& row)
{
    total.bruto += row.bruto;
    total.norma += row.norma;
    total.osnpor += row.osnpor;
    total.porez += row.porez;
    total.dop_zap += row.dop_zap;
    total.dop_pos += row.dop_pos;
}

/// A total has the names of its first row, and the last place and address that any has.
template <class Filled> void addPayoutTo(Filled&& total, const PPP_PO& row)
{
    if (total.isNew()) {
        total->ime = row.ime;
        total->prezime = row.prezime;
    }
    if (!row.mesto.isEmpty())
        total->mesto = row.mesto;
    if (!row.adresa.isEmpty())
        total->adresa = row.adresa;
    addToCertificate(*total.operator->(), row);
}

} // namespace

QStringList PotvrdePPP::preracunaj(const Folder& data, const QString& ok, int godina)
{
    izvestaj.removeAll();
    stavke.removeAll();
    ppp_po.removeAll();

    PayrollOfPppPo payroll(data, ppp_po);
    Open<LD200> runs(data);
    for (auto& run : runs.range(ok))
        if (QDate(run.datdok).year() == godina)
            payroll.add(run);

    QStringList notices;
    const auto tell = [&](int withoutCode, const QString& what) {
        if (withoutCode)
            notices << QString::number(withoutCode).rightJustified(4) + what + "\nISPRAVITE TO OBAVEZNO PRE STAMPE";
    };
    tell(addIncomesToPppPo<KAD120>(data, ok, godina, Odnos::radni, ppp_po),
         " dodatnih primanja iz radnog odnosa nema SIFRA PLACANJA.");
    tell(addIncomesToPppPo<KAD920>(data, ok, godina, Odnos::vanRadnog, ppp_po),
         " dodatnih primanja van radnog odnosa nema SIFRU PLACANJA.");

    for (auto& row : ppp_po.rows()) {
        addPayoutTo(stavke.rowFor(row.jmbg, row.ro, row.ovp, row.ola, row.ben), row);
        addPayoutTo(izvestaj.rowFor(row.jmbg), row);
    }
    return notices;
}

void PotvrdePPP::sumiraj(PPP_PO_IZVESTAJ& person)
{
    person.bruto = person.norma = person.osnpor = person.porez = person.dop_zap = person.dop_pos = 0;
    for (auto& line : stavke.range(person.jmbg))
        addToCertificate(person, line);
    person.store();
}
