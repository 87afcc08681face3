// These rows of PLACANJA are no payments, and their kinds begin with a mark that no order has.
#include "stanje_pre_pamcenja.h"
#include "installation/pamcenje_placanja.h"
#include "platform/tables/change.h"
#include "schema/eporezi.h"
#include "schema/maticni.h"
#include "schema/month_of_row.h"
#include "schema/obracuni.h"

static const QString moguce = "?";

namespace
{

class Stanje
{
public:
    Stanje(const Folder& data, const QString& ok, QDate first)
        : data_(data)
        , ok_(ok)
        , first_(first)
        , rows_(data)
    {
    }
    void note()
    {
        Open<LD200> runs(data_);
        Open<LD830> ofCommuting(data_);
        Open<PPPPD10> returns(data_);
        for (const auto& run : runs.range(ok_))
            if (firstDayOf(run) >= first_)
                for (const QString& nalog : {vrste::plate, vrste::obustave})
                    noteRun(run, nalog);
        for (const auto& run : ofCommuting.range(ok_))
            if (firstDayOf(run) >= first_)
                noteRun(run, vrste::prevoz + run.ovp);
        for (const auto& header : returns.range(ok_))
            if (header.godina != 0 && firstDayOf(header) >= first_ && header.bop_iznos > 0)
                add(header, vrstaPoreza(header),
                    {QString::number(header.brojpu.toInt()), header.bop_tr2, header.bop_iznos});
    }

private:
    void noteRun(const auto& run, const QString& nalog)
    {
        DugovanjaVrste dug(data_, ok_, run.godina.toInt(), run.mesec, nalog[0]);
        for (const std::vector<Deo>& order : dug.ofRun(run.brdok.toInt(), nalog))
            for (const Deo& deo : order)
                add(run, nalog, deo);
    }
    void add(const auto& run, const QString& nalog, const Deo& deo)
    {
        rows_.leave();
        rows_.ok = ok_;
        rows_.godina = run.godina;
        rows_.mesec = run.mesec;
        rows_.brdok = run.brdok;
        rows_.nalog = moguce + nalog;
        rows_.kome = deo.kome;
        rows_.racun = deo.racun;
        rows_.iznos = deo.ima;
        rows_.append();
    }

    const Folder data_;
    const QString ok_;
    const QDate first_;
    Open<PLACANJA> rows_;
};

} // namespace

void zapamtiStanje(const Folder& data, const QDateTime& since)
{
    Open<F130> firms(data);
    Open<PLACANJA> payments(data);
    tables::Change change(payments.path());
    for (const auto& firm : firms.rows())
        if (const QDateTime begun = pamtiOd(payments, firm.ok);
            begun.addSecs(1) > since) { // the table keeps no fractions
            const QDate month(begun.date().year(), begun.date().month(), 1);
            Stanje(data, firm.ok, month.addMonths(-2)).note();
        }
    change.commit();
}

std::vector<Placanje> stanjePrePamcenja(const Folder& data, const VIRMANI& order)
{
    std::vector<Placanje> noted;
    Open<PLACANJA> rows(data);
    for (const auto& row : rows.range(order.ok, order.godina, order.mesec, order.brdok, moguce + order.sifra))
        if (order.sifra != vrste::porezPrihoda || row.kome == order.kome) // each income is asked about by itself
            noted.push_back({row.brdok.toInt(), order.sifra, row.kome, row.racun, {}, {}, row.iznos});
    return noted;
}
