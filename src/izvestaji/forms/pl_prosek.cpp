// Certificates of what was earned in some months: the average pay, and the forms for long sick leave.
#include "izvestaj_firme.h"
#include "izvestaji/primanja.h"
#include "libs/dialogs/door.h"
#include "libs/lookups/izbor.h"
#include "libs/lookups/period.h"
#include <QLabel>

namespace
{

class PotvrdaPrimanja : public IzvestajFirme
{
protected:
    PotvrdaPrimanja(const QString& caption, const QString& layout)
        : IzvestajFirme(caption)
        , layout_(layout)
    {
        asked.zgodina1 = asked.zgodina2 = values().zposlgodina;
    }

    void askPeriod()
    {
        askMonth("Od", asked.zgodina1, asked.zmesec1);
        askMonth("Do", asked.zgodina2, asked.zmesec2);
    }
    void askMonth(const QString& label, Number& godina, Text& mesec)
    {
        box(label, godina).digits();
        beside().choice("Mesec", mesec, izbor::mesec()).setSizePolicy(QSizePolicy::Fixed, QSizePolicy::Fixed);
    }
    void askWorker() { box("Radnik", asked.zsifra, izbor::radnik); }

    /// Fills the rows, and puts `worker` on the one whom they are about.
    virtual void select(Work<PRIMANJA>& rows, KAD120& worker)
    {
        primanjaRadnika(values().data, values().zok, asked.zsifra, asked, rows);
        worker.find(values().zok, asked.zsifra);
    }

    struct : PeriodPrimanja {
        Text zsifra{this, "ZSIFRA", 7};
        Text svrha{this, "SVRHA", 120};
    } asked;

private:
    void ereport(const QString& kind) override
    {
        Work<PRIMANJA> rows;
        Open<KAD120> worker(values().data);
        Open<LD200> run(values().data);
        select(rows, worker);
        run.follow(rows, run.ld200, rows.ok, rows.godina, rows.mesec, rows.brdok);
        report::Data data(rows);
        data.with(worker).with(run).value("brmeseci", asked.brmeseci()).value("meseci", asked.meseci());
        stampaj(kind, layout_, data, asked);
    }

    const QString layout_;
};

struct PlProsek : PotvrdaPrimanja {
    PlProsek()
        : PotvrdaPrimanja("Potvrda o proseku plate", "potvrdaprimanja")
    {
        askPeriod();
        askWorker();
        box("Svrha", asked.svrha);
    }
};

struct PlZo22 : PotvrdaPrimanja {
    PlZo22()
        : PotvrdaPrimanja("Obrazac ZO-22", "ZO_22")
    {
        askWorker();
        askPeriod();
        put({}, new QLabel("(Period od 3 meseca koji prethodi mesecu kada je otvoreno bolovanje)"));
    }
};

struct PlZo22Spisak : PotvrdaPrimanja {
    PlZo22Spisak()
        : PotvrdaPrimanja("Spisak radnika - Obrazac ZO-22", "ZO_22_spisak")
    {
        askPeriod();
    }

    void select(Work<PRIMANJA>& rows, KAD120& worker) override
    {
        const Waiting waiting(windowTitle());
        primanjaSvih(values().data, values().zok, asked, rows);
        worker.follow(rows, worker.kad120, rows.ok, rows.sifra);
    }
};

struct PlP1 : PotvrdaPrimanja {
    PlP1()
        : PotvrdaPrimanja("Obrazac P-1", "POTVRDA_P1")
    {
        askMonth("Godina", asked.zgodina1, asked.zmesec1);
        askWorker();
    }

    void select(Work<PRIMANJA>& rows, KAD120& worker) override
    {
        asked.zgodina2 = asked.zgodina1;
        asked.zmesec2 = asked.zmesec1;
        PotvrdaPrimanja::select(rows, worker);
        rows.setFilter([&, this] { return rows.dok == "B" || isLongSickLeave(rows); });
    }

    /// What the fund pays may be maternity too.
    bool isLongSickLeave(const LD210& line)
    {
        if (!run.find(line.ok, line.godina, line.mesec, line.brdok) || !run.fond)
            return false;
        for (const auto& paid : compensations.range(line.ok, line.godina, line.mesec, line.brdok, line.sifra))
            if (paid.ovp == "204" || paid.ovp == "205")
                return true;
        return false;
    }

    Open<LD200> run{values().data};
    Open<LD220> compensations{values().data};
};

FORM("pl_prosek", PlProsek);
FORM("pl_zo_22", PlZo22);
FORM("pl_zo_22_spisak", PlZo22Spisak);
FORM("pl_p1", PlP1);

} // namespace
