// Chooses and sorts the workers of a run. Only the run's own rows are read, however many others the table holds.
#include "platnispisak.h"
#include "platform/text/alphabet.h"
#include "platform/text/numbers.h"

namespace
{

/// Some rows of a table, in the order in which they are listed.
class ListedRows : public report::RowSource
{
public:
    ListedRows(AnyTable& table, std::vector<tables::RowNumber> rows)
        : table_(table)
        , rows_(std::move(rows))
    {
    }
    bool first() override { return next_ = 0, next(); }
    bool next() override
    {
        while (next_ < rows_.size())
            if (table_.go(rows_[next_++]))
                return true;
        table_.leave();
        return false;
    }
    std::function<QVariant()> field(const QString& name) const override { return report::readerOf(table_, name); }

private:
    AnyTable& table_;
    const std::vector<tables::RowNumber> rows_;
    size_t next_ = 0;
};

/// What no account gets. A single para is no cash: it is what rounding the accounts' shares has left.
bool getsCash(const LD210& line)
{
    const double rest = line.neto + line.prevoz - line.akontacija - line.obustave - line.dod_pio - line.isplata_tr;
    return ROUND(rest, 2) > (line.isplata_tr == 0 ? 0 : 0.01);
}

} // namespace

PlatniSpisak::PlatniSpisak(const Folder& data, const LD200& run, const IzborRadnika& izbor)
    : ld210(data)
    , kad120(data)
    , kad100(data)
    , kad250(data)
    , kad410(data)
    , f130(data)
{
    ld200.take(run);
    f130.find(run.ok);
    kad120.follow(ld210, kad120.kad120, ld210.ok, ld210.sifra);
    kad100.follow(ld210, kad100.kad100, ld210.ok, ld210.sector);
    kad250.follow(ld210, kad250.kad250, ld210.ops);
    kad410.follow(ld210, kad410.kad410, ld210.vpd);
    izaberi(izbor);
}

void PlatniSpisak::izaberi(const IzborRadnika& izbor)
{
    if (izbor.sifra.isEmpty() || !izbor.sector.isEmpty())
        ld210.setRange(ld200.ok, ld200.godina, ld200.mesec, ld200.brdok);
    else
        ld210.setRange(ld200.ok, ld200.godina, ld200.mesec, ld200.brdok, izbor.sifra);

    std::vector<std::pair<QByteArray, tables::RowNumber>> sorted;
    for (auto& line : ld210.rows())
        if (isChosen(izbor))
            sorted.emplace_back(keyOfWorker(izbor), line.rowNumber());
    std::ranges::sort(sorted);
    chosen_.clear();
    for (const auto& [key, row] : sorted)
        chosen_.push_back(row);
}

bool PlatniSpisak::isChosen(const IzborRadnika& izbor) const
{
    return (izbor.sector.isEmpty() || QString(ld210.sector) == izbor.sector) &&
           (!izbor.bezMejla || kad120.email.isEmpty()) && (!izbor.uGotovini || getsCash(ld210));
}

QByteArray PlatniSpisak::keyOfWorker(const IzborRadnika& izbor) const
{
    QByteArray key = izbor.poSektorima ? ld210.sector.bytes() : QByteArray();
    if (izbor.redosled == Redosled::poSifri)
        key += ld210.sifra.bytes();
    else if (izbor.redosled == Redosled::poPrezimenu)
        key += alphabetKey(QString(kad120.prezime.padded() + kad120.ime.padded()));
    return key;
}

report::Data PlatniSpisak::data()
{
    report::Data data("LD210", std::make_shared<ListedRows>(ld210, chosen_));
    return data.with(kad120).with(kad100).with(kad250).with(kad410).with(f130).with("LD200", ld200);
}
