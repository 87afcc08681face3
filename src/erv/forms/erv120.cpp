// One worker's stays at work in a period, with the hours of each.
#include "libs/forms/form_name.h"
#include "libs/look/look.h"
#include "libs/lookups/izbor.h"
#include "platform/text/dates.h"
#include "pregled_sati.h"
#include "schema/maticni.h"

class KarticaRadnogVremena : public PregledSati
{
public:
    KarticaRadnogVremena()
        : PregledSati("KARTICA RADNIKA", "erv120")
    {
        above().put("Radnik:", izbor::radnik.box(asked.zsifra)).from(radnik);
        above().beside().display(radnik.ime, "Ime");
        above().beside().display(radnik.prezime, "Prezime");
        above().beside().display(radnik.jmbg, "JMBG");
        askPeriod();

        column(table.vremeod, "VREME OD").width(19);
        column(table.vremedo, "VREME DO").width(19);
        column("Dan", [this] { return DanUnedelji(day()); }).width(10);
        hours("Ukupno(h)", [this] { return double(table.h); });
        hours("Nocni(h)", [this] { return double(table.nr); });
        hours("Vikend(h)", [this] { return double(table.vr); });
        hours("Noc+Vik(h)", [this] { return table.vr + table.nr; });
        hours("Uk-(Noc+Vik)(h)", [this] { return table.redovni(); });
        freeze(2);
        rowColour({}, [this] {
            const int weekday = day().dayOfWeek();
            return weekday == Qt::Sunday ? look::sunday : weekday == Qt::Saturday ? look::saturday : QColor();
        });

        total("Ukupno sati", [this] { return totals.aksati; });
        total("Nocni rad", [this] { return totals.aksatinr; });
        total("Rad vikendom", [this] { return totals.aksativr; });
        total("Vikend+Nocni", [this] { return totals.aksativr + totals.aksatinr; });
        total("Ostatak", [this] { return totals.aksati - totals.aksativr - totals.aksatinr; });
    }

private:
    QDate day() const { return QDateTime(table.vremeod).date(); }

    void rekalkulacija() override
    {
        if (!asked.zsifra.isEmpty())
            sati.kartica(asked.zsifra, period.zdat1, period.zdat2, table);
    }

    void describe(report::Data& data) override { data.with(radnik); }

    struct : Row {
        Text zsifra{this, "ZSIFRA", 7};
    } asked;
    Open<KAD120> radnik{values().data};
};

FORM("erv120", KarticaRadnogVremena);
