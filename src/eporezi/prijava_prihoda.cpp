// The header and the lines of a return that belongs to no payroll run.
#include "prijava_prihoda.h"
#include "obracuni/ppppd.h"
#include "schema/maticni.h"

PrijavaPrihoda::PrijavaPrihoda(const Folder& data, const Isplata& isplata)
    : data_(data)
    , isplata_(isplata)
    , header_(data)
    , line_(data)
{
}

bool PrijavaPrihoda::findEarlier()
{
    return header_.find(isplata_.ok, isplata_.brojpu) && header_.godina == isplata_.godina &&
           header_.mesec == isplata_.mesec && header_.brdok == isplata_.brdok && header_.ovp == isplata_.ovp;
}

int PrijavaPrihoda::remove()
{
    if (!findEarlier())
        return 0;
    mustNotBeClosed(header_);
    if (!header_.oznaka_pu.isEmpty())
        return header_.brojpu.toInt();
    const QString amended = header_.izm_id;
    deleteReturn(header_, line_);
    if (amended.isEmpty())
        return 0;
    for (auto& filed : header_.range(isplata_.ok))
        if (filed.oznaka_pu == amended) { // it is the latest again
            filed.status = false;
            filed.store();
            return filed.brojpu.toInt();
        }
    return 0;
}

int PrijavaPrihoda::formAnew()
{
    const QString amended = findEarlier() ? takePlaceOf(header_, line_) : QString();
    Open<F130> firm(data_);
    firm.find(isplata_.ok);
    header_.leave();
    header_.ok = isplata_.ok;
    header_.godina = isplata_.godina;
    header_.mesec = isplata_.mesec;
    header_.brdok = isplata_.brdok;
    header_.dok = isplata_.dok;
    header_.ovp = isplata_.ovp;
    header_.vprijave = "1";
    header_.period_mm = isplata_.mesec;
    header_.period_god = QString::number(isplata_.godina);
    header_.opis = isplata_.opis;
    header_.dat_pla = isplata_.datum;
    describePayer(header_, firm);
    amend(header_, amended);
    header_.appendNumbered(header_.ppppd10, header_.brojpu);
    lines_ = 0;
    return header_.brojpu.toInt();
}

void PrijavaPrihoda::beginLine()
{
    line_.leave();
    line_.ok = header_.ok;
    line_.brojpu = header_.brojpu;
    line_.godina = header_.godina;
    line_.mesec = header_.mesec;
    line_.brdok = header_.brdok;
    line_.dok = header_.dok;
    line_.rbr = ++lines_;
    line_.ovp = header_.ovp;
    line_.ola = "00";
    line_.ben = "0";
}
