// The daily rates of one currency, the latest first.
#include "libs/forms/form_name.h"
#include "libs/forms/list_form.h"
#include "schema/exchange_rates.h"

class EditKursevi : public EditForm<KURS110>
{
public:
    explicit EditKursevi(const KURS100& valuta)
        : valuta_(valuta)
    {
        box("Datum :", row.datum).openKey();
        box("Vazi za :", row.vaziza).picture("99999");
        box("Srednji:", row.kurs).picture("99999.99999");
        box("Prodajni", row.prodajni).picture("99999.99999");
        box("Kupovni:", row.kupovni).picture("99999.99999");
    }

protected:
    /// A rate for no units would count as no rate.
    void init_user() override
    {
        if (zahtev == unos)
            row.vaziza = std::max<double>(valuta_.vaziza, 1);
    }

private:
    const KURS100& valuta_;
};

class Kursevi : public ListForm<KURS110>
{
public:
    explicit Kursevi(const KURS100& valuta)
        : ListForm("VREDNOST KURSA")
    {
        only(valuta.sifvalute);
        above().heading("Valuta :  " + valuta.sifvalute + " " + valuta.naziv + "     Drzava :  " + valuta.drzava);
        column(table.datum, "Od datuma");
        column(table.vaziza, "Vazi za").picture("999,999");
        column(table.prodajni, "prodajni kurs").picture("99,999.999999");
        column(table.kurs, "Srednji kurs NBS").picture("99,999.999999");
        column(table.kupovni, "Kupovni kurs").picture("99,999.999999");
        editedBy<EditKursevi>(valuta);
    }
};

FORM("kurs110", Kursevi, KURS100);
