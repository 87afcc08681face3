// From the amount paid out to gross income, tax and contributions. Every step reads the rounded result of the one
// before, so the parts may add up to a para more or less than the whole.
#include "prihodi.h"
#include "maticni/sifplac.h"

QString incomesIn(const Folder& data, Odnos odnos)
{
    return odnos == Odnos::radni ? LD920::pathIn(data) : LD930::pathIn(data);
}

void takeRates(LD920& income, const KAD710& code, Odnos odnos)
{
    income.sifplac2 = code.sifplac2;
    income.vprim = QString(code.primalac).left(2);
    income.por1 = code.proc_por;
    income.porumanji = code.proc_porno;
    income.trosk1 = code.proc_nortr;
    income.proc_pio = code.proc_pio;
    income.proc_zdr = code.proc_zdr;
    if (odnos == Odnos::radni)
        income.proc_nez = code.proc_nez;
}

/// What is left of a gross income of 100.
static double netOfHundred(const LD920& income, Odnos odnos)
{
    if (odnos == Odnos::radni)
        return 100 - (income.por1 + income.proc_pio + income.proc_zdr + income.proc_nez);
    const double tax = income.por1 * (100 - income.porumanji) / 100;
    return 100 - (1 - income.trosk1 / 100) * (tax + income.proc_pio + income.proc_zdr);
}

bool canBeGrossedUp(const LD920& income, Odnos odnos)
{
    constexpr double noise = 1e-9; // of rates that add up to exactly 100
    return netOfHundred(income, odnos) > noise;
}

/// Year, month and the parts of the payment code, by which the statutory forms read the row.
static void deriveKeys(LD920& income)
{
    const QDate day = income.datum;
    income.godina = day.year();
    income.mesec = day.toString("MM");
    splitSifplac(income);
}

static void calculateForWorker(LD920& income, double k)
{
    income.prihod = std::max(income.neto - income.fiksnitr, 0.0);
    income.prihod2 = income.prihod * k;
    income.porez = income.prihod2 * income.por1 / 100;
    income.porzapl = income.porez;
    income.dop_pio = income.prihod2 * income.proc_pio / 100;
    income.dop_zdr = income.prihod2 * income.proc_zdr / 100;
    income.dop_nez = income.prihod2 * income.proc_nez / 100;
}

/// The way from net to gross knows no fixed costs, though they are untaxed.
static void calculateOutsideEmployment(LD920& income, double k)
{
    income.prihod2 = income.neto * k;
    income.norma = income.prihod2 * income.trosk1 / 100;
    income.prihod = std::max(income.prihod2 - income.norma - income.fiksnitr, 0.0);
    income.porez = income.prihod * income.por1 / 100;
    income.porzapl = income.porez * (100 - income.porumanji) / 100;
    income.dop_pio = income.prihod * income.proc_pio / 100;
    income.dop_zdr = income.prihod * income.proc_zdr / 100;
}

void calculateIncome(LD920& income, Odnos odnos)
{
    deriveKeys(income);
    income.katalog = "1";
    const double k = 100 / netOfHundred(income, odnos);
    if (odnos == Odnos::radni)
        calculateForWorker(income, k);
    else
        calculateOutsideEmployment(income, k);
}

void completeEnteredIncome(LD920& income, Odnos odnos)
{
    deriveKeys(income);
    if (odnos == Odnos::radni) {
        if (income.prihod2 == 0)
            income.prihod2 = income.prihod;
        income.porzapl = income.porez;
    }
    income.norma = income.prihod2 - income.prihod;
}

bool isCodeOfEnteredIncome(const QString& sifplac, Odnos odnos)
{
    const int ovp = sifplac.left(3).toInt();
    const auto isAmong = [ovp](std::initializer_list<std::pair<int, int>> ranges) {
        return std::ranges::any_of(ranges, [ovp](auto range) { return range.first <= ovp && ovp <= range.second; });
    };
    if (sifplac.size() != 6 || !std::ranges::all_of(sifplac, [](QChar sign) { return sign.isDigit(); }))
        return false;
    if (odnos == Odnos::radni)
        return isAmong({{101, 111}, {150, 151}, {199, 199}, {201, 209}});
    return sifplac.endsWith("000") &&
           isAmong({{301, 323}, {401, 407}, {501, 508}, {601, 607}, {611, 618}, {620, 620}, {622, 626}, {999, 999}});
}

int nextIncomeNumber(const Folder& data, const QString& ok, Odnos odnos)
{
    LD920 incomes;
    incomes.open(incomesIn(data, odnos));
    int highest = 0;
    for (const auto& income : incomes.range(ok))
        highest = std::max(highest, income.brdok.toInt());
    return highest + 1;
}
