// The gross of a net payment. Normed costs come off the gross first, and all rates apply to what remains.
#include "opj.h"
#include "platform/text/numbers.h"

namespace
{

struct OpjRates {
    double costs, tax, contributions = 0; ///< in percent; only those contributions that the recipient bears

    /// What he keeps of 10,000. Rounded, or rates that add up to 100 might leave him a trace.
    double kept() const { return ROUND(10000 - (100 - costs) * (tax + contributions), 4); }
};

OpjRates ratesOf(const OPJ006& row)
{
    return {row.proctros, row.procpor, row.procpio1 + row.proczdr1};
}

double wholePercent(double base, double rate)
{
    return ROUND(base * rate / 100, 0);
}

void grossUp(double net, OpjRates rates, Number& prihod, Number& trosak, Number& osnovica, Number& porez)
{
    prihod = ROUND(net * 10000 / rates.kept(), 0);
    trosak = wholePercent(prihod, rates.costs);
    osnovica = prihod - trosak;
    porez = wholePercent(osnovica, rates.tax);
}

Number& numbered(const Row& row, const char* name, int position)
{
    return static_cast<Number&>(*row.field(name + QString::number(position)));
}

double totalOfLines(const OPJ001& row, const char* name)
{
    double total = 0;
    for (int position = 1; position <= Opj1Line::count; ++position)
        total += numbered(row, name, position);
    return total;
}

} // namespace

bool leavesNet(const OPJ001& row)
{
    return row.procpor < 100;
}

bool leavesNet(const OPJ003& row)
{
    return OpjRates{row.trosk1, row.por1}.kept() > 0;
}

bool leavesNet(const OPJ004& row)
{
    return OpjRates{row.trosk1, row.por1}.kept() > 0;
}

bool leavesNet(const OPJ006& row)
{
    return ratesOf(row).kept() > 0;
}

void grossUp(OPJ003& row)
{
    grossUp(row.iznos1, {row.trosk1, row.por1}, row.prihod1, row.trosak1, row.osnovica1, row.porez1);
}

void grossUp(OPJ004& row)
{
    row.vrsta = "4001";
    grossUp(row.iznos1, {row.trosk1, row.por1}, row.prihod1, row.trosak1, row.osnovica1, row.porez1);
}

void grossUp(OPJ006& row)
{
    grossUp(row.iznos, ratesOf(row), row.prihod, row.trosak, row.osnovica, row.porez);
    row.pio1 = wholePercent(row.osnovica, row.procpio1);
    row.zdr1 = wholePercent(row.osnovica, row.proczdr1);
    row.pio2 = wholePercent(row.osnovica, row.procpio2);
    row.zdr2 = wholePercent(row.osnovica, row.proczdr2);
}

// --- OPJ-1 ---------------------------------------------------------------------------------------------------

Opj1Line::Opj1Line(const OPJ001& row, int position)
    : brlica(numbered(row, "BRLICA", position))
    , neopor(numbered(row, "NEOPOR", position))
    , prethisp(numbered(row, "PRETHISP", position))
    , iznos(numbered(row, "IZNOS", position))
    , svega(numbered(row, "SVEGA", position))
    , neto(numbered(row, "NETO", position))
    , bruto(numbered(row, "BRUTO", position))
    , porez(numbered(row, "POREZ", position))
{
}

void grossUp(OPJ001& row)
{
    for (int position = 1; position <= Opj1Line::count; ++position) {
        const Opj1Line line(row, position);
        line.svega = line.iznos - line.prethisp;
        line.neto = ROUND(ROUND(std::max(line.svega - line.neopor, 0.0), 2), 0);
        line.bruto = ROUND(100 * line.neto / (100 - row.procpor), 0);
        line.porez = line.bruto - line.neto;
    }
}

double totalPaid(const OPJ001& row)
{
    return totalOfLines(row, "IZNOS");
}

double totalTax(const OPJ001& row)
{
    return totalOfLines(row, "POREZ");
}

void fillOpj1(Work<OPJ1>& printed, const Folder& data, const OPJ001& payment)
{
    Open<OPJ1> stored(data);
    printed.fill(stored.range("0002"), [&] {
        const int position = printed.poz.toInt();
        if (position == Opj1Line::count + 1)
            printed.porez = totalTax(payment);
        if (position < 1 || position > Opj1Line::count)
            return;
        const Opj1Line line(payment, position);
        printed.brlica = line.brlica;
        printed.neopor = line.neopor;
        printed.prethisp = line.prethisp;
        printed.iznzaispl = line.iznos;
        printed.svega = line.svega;
        printed.netoiznad = line.neto;
        printed.brutoiznad = line.bruto;
        printed.porez = line.porez;
    });
}
