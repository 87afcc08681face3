// Which tax reliefs a catalogue knows.
#include "libs/forms/form_name.h"
#include "libs/forms/list_form.h"
#include "schema/maticni.h"

class EditOlaksice : public EditForm<KAD630>
{
public:
    EditOlaksice()
    {
        box("Olaksica", row.ola).key();
        box("Opis", row.naziv);
    }
};

class Olaksice : public ListForm<KAD630>
{
public:
    explicit Olaksice(const KAD600& katalog)
        : ListForm("OLAKSICE")
    {
        only(katalog.katalog);
        above().heading("Katalog  " + katalog.katalog);
        column(table.ola, "OLA");
        column(table.naziv, "Naziv");
        column(table.status, "Status");
        editedBy<EditOlaksice>();
        usedIn<KAD610, KAD710>("siframa placanja");
    }
};

FORM("kad630", Olaksice, KAD600);
