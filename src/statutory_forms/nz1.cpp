// The maternity lines of one run. The form bears the day of its payout.
#include "nz1.h"
#include "naknade_fonda.h"

ObrazacNZ1::ObrazacNZ1(const Folder& data, const LD200& run)
    : SpisakNaknada(data, run.ok, {run.godina.toInt(), run.mesec}, run.datdok, noRows)
{
    Open<LD220> lines(data);
    DuesOnCompensations dues(data);
    lines.setOrder(lines.ld223);
    lines.setFilter([&] { return lines.ovp == ovpPorodilje; });
    rows_.fill(lines.range(run.ok, run.godina, run.mesec, run.brdok), [&] { fillNz1(rows_, dues.of(lines)); });
    fillLastPage();
}
