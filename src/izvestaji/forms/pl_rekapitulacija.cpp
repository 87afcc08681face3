// The recapitulations of one payroll run: of its calculation, of its costs, and of its earnings.
#include "izvestaj_firme.h"
#include "izvestaji/rekapitulacija.h"
#include "libs/dialogs/door.h"
#include "obracuni/forms/run_list.h"

namespace
{

class RekapitulacijaObracuna : public IzvestajFirme
{
protected:
    /// By `tipIzv` the layouts tell the reader what the amounts include.
    RekapitulacijaObracuna(const QString& caption, const QString& title, Varijanta variant, const QString& tipIzv)
        : IzvestajFirme(caption)
        , title_(title)
        , tipIzv_(tipIzv)
        , variant_(variant)
    {
        run_.showIn(*this);
    }

private:
    void ereport(const QString& kind) override
    {
        const Folder& folder = values().data;
        Work<REKAPIT> rows;
        {
            const Waiting waiting("Rekapitulacija");
            rekapitulacija(folder, run_, variant_, rows);
        }
        Open<KAD120> worker(folder);
        Open<KAD100> sector(folder);
        Open<LD210> line(folder);
        worker.follow(rows, worker.kad120, rows.ok, rows.sifra);
        sector.follow(rows, sector.kad100, rows.ok, rows.sector);
        line.follow(rows, line.ld210, rows.ok, rows.godina, rows.mesec, rows.brdok, rows.sifra);
        const auto ofWorkers = report::Data(rows).with(worker).with(sector).with(line);

        stampaj(kind, "spec_obracuna_1", titled(ofWorkers, title_));
        printTotals(kind, rows);
        if (variant_ != Varijanta::obracun)
            return;
        rows.setOrder([&] { return rows.sector.bytes(); }, [] { return true; });
        stampaj(kind, "spec_obracuna_1_SEC", titled(ofWorkers, "REKAPITULACIJA PO SEKTORIMA"));
    }

    void printTotals(const QString& kind, Work<REKAPIT>& ofWorkers)
    {
        Work<REKAPIT> total;
        zbirPoObracunima(ofWorkers, total);
        stampaj(kind, "REKAPITULACIJA", titled(total, title_).value("radnika", ofWorkers.count()),
                ZbiroviObracuna(values().data, run_));
    }

    report::Data titled(report::Data data, const QString& title)
    {
        data.with(run_).value("NaslovIzvestaja", title).value("TipIzv", tipIzv_);
        return data.value("zgodina", run_.godina.value())
            .value("zmesec", run_.mesec.value())
            .value("zbrdok", run_.brdok.value());
    }

    RunList run_;
    const QString title_, tipIzv_;
    const Varijanta variant_;
};

struct PlRekapitulacija : RekapitulacijaObracuna {
    PlRekapitulacija()
        : RekapitulacijaObracuna("Rekapitulacija obracuna", "SPECIFIKACIJA POREZA I DOPRINOSA", Varijanta::obracun, "O")
    {
    }
};

struct PlRekapitulacija2 : RekapitulacijaObracuna {
    PlRekapitulacija2()
        : RekapitulacijaObracuna("REKAPITULACIJA TROSKOVA ZARADE", "REKAPITULACIJA TROSKOVA ZARADE",
                                 Varijanta::troskovi, "T")
    {
    }
};

struct PlRekapitulacija4 : RekapitulacijaObracuna {
    PlRekapitulacija4()
        : RekapitulacijaObracuna("Rekapitulacija obracuna", "SPECIFIKACIJA OBRACUNA PPRIMANJA",
                                 Varijanta::specifikacija, "S")
    {
    }
};

FORM("pl_rekapitulacija", PlRekapitulacija);
FORM("pl_rekapitulacija2", PlRekapitulacija2);
FORM("pl_rekapitulacija4", PlRekapitulacija4);

} // namespace
