// The recapitulation of a year with a line for each worker and run: by runs, or by workers.
#include "izvestaj_firme.h"
#include "rekapitulacija_godine.h"
#include "schema/obracuni.h"

namespace
{

class PlRekapitulacija3 : public IzvestajFirme
{
public:
    explicit PlRekapitulacija3(const QString& kind, bool byWorkers = false)
        : IzvestajFirme(QString("Godisnja Rekapitulacija troskova zarade") + (byWorkers ? " po radnicima" : ""))
        , year_(kind)
        , byWorkers_(byWorkers)
    {
        if (byWorkers)
            year_.naslov = year_.naslov + " po radnicima";
        heading(year_.naslov);
        box("Za godinu", year_.zgodina).digits();
    }

private:
    void ereport(const QString& kind) override
    {
        Work<REKAPIT> rows;
        year_.fill(rows);
        if (byWorkers_)
            rows.setOrder(rows.rekapit2);
        Open<KAD120> worker(values().data);
        Open<LD200> run(values().data);
        worker.follow(rows, worker.kad120, rows.ok, rows.sifra);
        run.follow(rows, run.ld200, rows.ok, rows.godina, rows.mesec, rows.brdok);
        stampaj(kind, byWorkers_ ? "spec_obracuna_TR" : "spec_obracuna_T", report::Data(rows).with(worker).with(run),
                year_);
    }

    RekapitulacijaGodine year_;
    const bool byWorkers_;
};

struct PlRekapitulacija31 : PlRekapitulacija3 {
    explicit PlRekapitulacija31(const QString& kind)
        : PlRekapitulacija3(kind, true)
    {
    }
};

FORM("pl_rekapitulacija3", PlRekapitulacija3, QString);
FORM("pl_rekapitulacija31", PlRekapitulacija31, QString);

} // namespace
