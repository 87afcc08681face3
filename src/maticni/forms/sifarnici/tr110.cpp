// The ways by which workers come to work, and what a ticket costs.
#include "libs/forms/form_name.h"
#include "libs/forms/list_form.h"
#include "schema/maticni.h"
#include "schema/obracuni.h"
#include "schema/putni_nalozi.h"

class EditRelacije : public EditForm<TRA110>
{
public:
    EditRelacije()
    {
        box("Sifra relacije", row.sifrar).key().digits();
        box("Relacija", row.relacija);
        box("Cena karte", row.cena).picture("9,999,999");
        options("Cena je", row.zaperiod, {{1, "Mesecno"}, {2, "Dnevno"}});
    }

protected:
    void init_user() override
    {
        if (zahtev == unos)
            row.zaperiod = 1;
    }
};

class Relacije : public ListForm<TRA110>
{
public:
    Relacije()
        : ListForm("RELACIJE ZA PREVOZ RADNIKA")
    {
        column(table.sifrar, "Sif.rel");
        column(table.relacija, "Relacija");
        column(table.cena, "Cena karte").picture("99,999,999");
        editedBy<EditRelacije>();
        usedIn<KAD120>("podacima o radnicima");
        usedIn<LD840>("troskovima prevoza");
    }
};

FORM("tr110", Relacije);
