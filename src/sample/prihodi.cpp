// The sample's payments outside the payroll: two collaborators, an award for a worker, and their returns.
#include "obracuni/ppppd.h"
#include "other_incomes/knjizenje_prihoda.h"
#include "platform/tables/change.h"
#include "sample.h"

static void addCollaborator(const Sample& sample, const char* sifra, const char* ime, const char* prezime,
                            const char* jmbg)
{
    Open<KAD920> person(sample.data());
    person.ok = sample.ok;
    person.sifra = sifra;
    person.ime = ime;
    person.prezime = prezime;
    person.vi = "1";
    person.jmbg = jmbg;
    person.mesto = "Beograd";
    person.adresa = "Ulica breza 7";
    person.ops = "013";
    person.append();
}

namespace
{

struct OtherIncome {
    Odnos odnos;
    const char* sifra;
    const char* sifplac;
    const char* opis;
    int ago;
    double neto;
    double neoporezivo = 0;
};

} // namespace

/// Those of the last month are still to be posted.
static void payOtherIncome(const Sample& sample, const OtherIncome& paid)
{
    Open<KAD710> code(sample.data());
    code.find("1", paid.sifplac);
    LD920 income;
    income.open(incomesIn(sample.data(), paid.odnos));
    income.ok = sample.ok;
    income.brdok = nextIncomeNumber(sample.data(), sample.ok, paid.odnos);
    income.datum = sample.month(paid.ago).addDays(14);
    income.sifra = paid.sifra;
    income.sifplac = paid.sifplac;
    income.opis = paid.opis;
    income.neto = paid.neto;
    income.fiksnitr = paid.neoporezivo;
    takeRates(income, code, paid.odnos);
    calculateIncome(income, paid.odnos);
    income.append();
    if (paid.ago > 1)
        postIncome(sample.data(), income, paid.odnos);
}

/// A fee that only the list of returns outside employment knows.
static void addReturnByHand(const Sample& sample)
{
    Open<F130> firm(sample.data());
    firm.find(sample.ok);
    PPPPD10 header;
    header.open(returnHeadersIn(sample.data(), Odnos::vanRadnog));
    header.ok = sample.ok;
    header.brojpu = 1;
    header.opis = "Ugovor o delu";
    header.vprijave = "1";
    header.period_mm = sample.month(1).toString("MM");
    header.period_god = sample.month(1).toString("yyyy");
    header.dat_pla = sample.month(1).addDays(9);
    describePayer(header, firm);
    header.append();

    Open<KAD920> person(sample.data());
    person.find(sample.ok, "9000002");
    Open<PPPPD120> line(sample.data());
    line.ok = sample.ok;
    line.brojpu = header.brojpu;
    line.rbr = 1;
    line.vi = person.vi;
    line.id = person.jmbg;
    line.prezime = person.prezime;
    line.ime = person.ime;
    line.ops = person.ops;
    line.katalog = "1";
    line.vprim = "11";
    line.ovp = "603";
    line.ola = "00";
    line.ben = "0";
    line.bruto = 80000;
    line.osnpor = 64000;
    line.porez = 12800;
    line.append();
}

void addOtherIncomes(const Sample& sample)
{
    tables::Change change(LD920::pathIn(sample.data()));
    addCollaborator(sample, "9000001", "Ljiljana", "Vučković", "1403981715129");
    addCollaborator(sample, "9000002", "Uroš", "Đukić", "2207975710344");
    const OtherIncome incomes[] = {{Odnos::vanRadnog, "9000001", "301000", "Prevod uputstva", 8, 45000},
                                   {Odnos::radni, "0000001", "110000", "Jubilarna nagrada", 5, 60000, 25000},
                                   {Odnos::vanRadnog, "9000002", "602000", "Krečenje magacina", 3, 30000},
                                   {Odnos::radni, "0000001", "111000", "Poklon za decu", 1, 20000, 14000},
                                   {Odnos::vanRadnog, "9000001", "601000", "Obuka zaposlenih", 1, 24000}};
    for (const OtherIncome& income : incomes)
        payOtherIncome(sample, income);
    addReturnByHand(sample);
    change.commit();
}
