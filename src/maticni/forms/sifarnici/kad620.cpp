// The income types of a catalogue, and how the amount of each is computed.
#include "libs/forms/form_name.h"
#include "libs/forms/list_form.h"
#include "schema/maticni.h"

class EditVrstePlacanja : public EditForm<KAD620>
{
public:
    EditVrstePlacanja()
    {
        box("OVP", row.ovp).key();
        box("Opis", row.naziv);
        box("Procenat placanja (%)", row.prc).picture("999");
        choice("Nacin  obracuna", row.tip,
               {{"1", "1 - Casovi /Dani   *   satnica"},
                {"2", "2 - Casovi/Dani    *   satnica za 3 meseca"},
                {"3", "3 - Fiksni iznos"},
                {"X", "X - ne unosi nista"}});
        choice("Klasa", row.klasa,
               {{"R", "R - zarada za vreme provedeno na radu"},
                {"U", "U - uvecanje zarade"},
                {"N", "N - naknade na teret poslodavca"},
                {"X", "X - naknade na teret  drugih isplatilaca"}})
            .then([this] { row.osnova3m = row.klasa == "R" || row.klasa == "U"; });
        tick("Ulazi u zbir casova ?", row.casovi).passedOver();
        tick("Ulazi u osnovicu za prosek za poslednja 3 meseca?", row.osnova3m).passedOver();
        tick("Unos broja kalendarskih dana", row.lbrdana).passedOver();
    }

protected:
    void init_user() override
    {
        if (row.tip.isEmpty())
            row.tip = "1";
        if (row.klasa.isEmpty())
            row.klasa = "R";
        if (isNew()) {
            row.prc = 100;
            row.casovi = row.osnova3m = row.lbrdana = true;
        }
    }
};

class VrstePlacanja : public ListForm<KAD620>
{
public:
    explicit VrstePlacanja(const KAD600& katalog)
        : ListForm("OZNAKE VRSTE PLACANJA")
    {
        only(katalog.katalog);
        above().heading("Katalog  " + katalog.katalog);
        column(table.ovp, "OVP");
        column(table.naziv, "Naziv");
        column(table.prc, "%Plac").picture("999.99");
        column(table.tip, "Nac.plac");
        column(table.klasa, "Klasa");
        column(table.casovi, "Casovi?");
        column(table.osnova3m, "Prosek 3M?");
        column(table.lbrdana, "Br.dana?");
        editedBy<EditVrstePlacanja>();
        usedIn<KAD610, KAD710>("siframa placanja");
    }
};

FORM("kad620", VrstePlacanja, KAD600);
