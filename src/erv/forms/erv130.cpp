// The hours that each worker has worked in a period, against the fund of that period.
#include "libs/forms/form_name.h"
#include "pregled_sati.h"
#include "schema/maticni.h"

class OstvareniSati : public PregledSati
{
public:
    OstvareniSati()
        : PregledSati("LISTA OSTVARENIH RADNIH SATI", "erv130")
    {
        radnik.follow(table, radnik.kad120, table.ok, table.sifra);
        above().heading("U periodu");
        askPeriod();

        column(table.sifra, "Sifra").right().width(7);
        column(radnik.ime, "IME").width(15);
        column(radnik.prezime, "PREZIME").width(15);
        hours("Ukupno(h)", [this] { return double(table.h); });
        hours("Nocni(h)", [this] { return double(table.nr); });
        hours("Vikend(h)", [this] { return double(table.vr); });
        hours("Nocni+Vikend(h)", [this] { return table.vr + table.nr; });
        hours("Uk-(Noc+Vikend)(h)", [this] { return table.redovni(); });
        hours("Prekovremeno", [this] { return table.redovni() - totals.satiperiod; });
        freeze(2);

        total("Ukupno sati", [this] { return totals.aksati; });
        below().beside().figure("Sati u periodu", [this] { return totals.satiperiod; }).picture("99,999");
    }

private:
    void rekalkulacija() override
    {
        totals.satiperiod = fondPerioda(period.zdat1, period.zdat2);
        sati.poRadnicima(period.zdat1, period.zdat2, table);
    }

    void describe(report::Data& data) override { data.with(radnik).value("satiperiod", totals.satiperiod); }

    Open<KAD120> radnik{values().data};
};

FORM("erv130", OstvareniSati);
