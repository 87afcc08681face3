// The header and the lines of a return that belongs to no payroll run.
#include "prijava_prihoda.h"
#include "obracuni/ppppd.h"
#include "schema/maticni.h"

PrijavaPrihoda::PrijavaPrihoda(const Folder& data, const Isplata& isplata)
    : data_(data)
    , isplata_(isplata)
    , header_(data)
    , line_(data)
    , zamena_(data)
{
}

bool PrijavaPrihoda::findEarlier()
{
    if (!header_.find(isplata_.ok, isplata_.brojpu))
        return false;
    if (isplata_.brdok == 0)
        return isReturnOfIncome(header_, isplata_.godina, isplata_.mesec, isplata_.ovp);
    return header_.godina == isplata_.godina && header_.mesec == isplata_.mesec && header_.brdok == isplata_.brdok &&
           header_.ovp == isplata_.ovp;
}

int PrijavaPrihoda::remove()
{
    return findEarlier() ? takeBack(header_, line_) : 0;
}

void PrijavaPrihoda::formAnew()
{
    if (findEarlier())
        zamena_.takePlaceOf(header_);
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
    header_.appendNumbered(header_.ppppd10, header_.brojpu);
    lines_ = 0;
}

int PrijavaPrihoda::finish()
{
    const int brojpu = zamena_.amendBy(isplata_.ok, {header_.brojpu.toInt()}).first();
    isNeeded_ = brojpu != 0;
    return brojpu;
}

QString PrijavaPrihoda::outcome() const
{
    const QString done = isNeeded_ ? "Prenos uspesno zavrsen" : "Nema poreza, pa se prijava ne podnosi.";
    return (QStringList(done) + zamena_.notices()).join('\n');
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
