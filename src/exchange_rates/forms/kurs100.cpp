// The currencies, which all firms share, and the way to their rates.
#include "exchange_rates/period_kursa.h"
#include "libs/forms/form_name.h"
#include "libs/forms/list_form.h"
#include "schema/exchange_rates.h"

class EditValute : public EditForm<KURS100>
{
public:
    EditValute()
    {
        box("Sifra :", row.sifvalute).key().capitals();
        box("Naziv :", row.naziv).length(19);
        box("Drzava :", row.drzava).length(19);
        display(row.code, "Num. oznaka :");
    }
};

class Valute : public ListForm<KURS100>
{
public:
    Valute()
        : ListForm("Kursna lista")
    {
        column(table.sifvalute, "Sifra");
        column(table.code, "Num.Ozn.");
        column(table.naziv, "Naziv");
        column(table.drzava, "Drzava");
        editedBy<EditValute>();
        takesAlong<KURS110>();

        stavke("", [this] { openForm("kurs110", table); });
        akcija("1. Preuzimanje sifarnika sa sajta NBS", [this] { preuzmiValute(); });
        akcija("2. Preuzimanje kursne liste sa sajta NBS za izabranu valutu", [this] {
            if (must(table.isOn(), "Nije izabrana valuta!"))
                preuzmiKurs(table.sifvalute);
        });
        akcija("3. Preuzimanje kursne liste sa sajta NBS za sve valute", [this] { preuzmiKurs({}); });
    }

private:
    void preuzmiValute()
    {
        if (!kontrola_pristupa(akcijaNovo))
            return;
        download("NBS_SifarnikValuta");
        table.first();
    }

    void preuzmiKurs(const QString& sifvalute)
    {
        PeriodKursa period;
        period.sifvalute = sifvalute;
        period.datum2 = QDate::currentDate();
        period.tip = values().znbs_kuppro ? PeriodKursa::sviKursevi : PeriodKursa::samoSrednji;
        period.prikazistatus = values().znbs_eho;
        if (kontrola_pristupa(akcijaNovo) && openForm("kurs_par", period))
            download("NBS_PreuzmiKursZaPeriod", period);
    }

    static void download(const QString& name, const Argument& argument = {})
    {
        if (!openForm(name, argument))
            refuse("Desila se greška pri preuzimanju", "Preuzimanje");
    }
};

FORM("kurs100", Valute);
