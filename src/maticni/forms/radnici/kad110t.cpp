// The workers who were newly employed from 1 July 2014 on, for whom a subsidy may be asked.
#include "libs/forms/form_name.h"
#include "libs/forms/list_form.h"
#include "libs/lookups/izbor.h"
#include "platform/text/dates.h"
#include "schema/maticni.h"

class EditNovozaposleni : public EditForm<KAD110>
{
public:
    EditNovozaposleni()
    {
        auto& radnik = put("Radnik", izbor::radnik.box(row.sifra));
        display(radnik->ime, "Ime");
        display(radnik->prezime, "Prezime");
        box("Datum dolaska u firmu", row.datdoso).check([this] {
            const QDate day = row.datdoso;
            return must(day >= QDate(2014, 7, 1) && day <= QDate::currentDate(), "DATUM >= 01.07.2014");
        });
        box("Datum prestanka RO", row.datotiso).check([this] {
            return must(row.datotiso.isBlank() || row.datotiso >= row.datdoso, "DATUM >= " + dateText(row.datdoso));
        });
    }
};

class Novozaposleni : public ListForm<KAD110>
{
public:
    Novozaposleni()
        : ListForm("EVIDENCIJA NOVOZAPOSLENIH RADNIKA ")
    {
        radnik_.follow(table, radnik_.kad120, table.ok, table.sifra);
        column(table.rbr_subv, "RBR SUBV");
        column(table.sifra, "Sif.rad");
        column(radnik_.ime, "Ime");
        column(radnik_.prezime, "Prezime");
        column(radnik_.datdoso, "Dat.dolaska");
        column(radnik_.datotiso, "Dat.odlaska");
        column(radnik_.jmbg, "JMBG/ID");
        editedBy<EditNovozaposleni>();
    }

private:
    Open<KAD120> radnik_{values().data};
};

FORM("kad110t", Novozaposleni);
