// The index catalogue: from its rows the tags are built when data are indexed.
#include "libs/dialogs/servisna_lozinka.h"
#include "libs/forms/form_name.h"
#include "libs/forms/list_form.h"
#include "libs/report/prikazreporta.h"

class EditIndexi : public EditForm<INDEXI>
{
public:
    EditIndexi()
    {
        namesFirm = false;
        box("Meni", row.meni).openIf([this] { return zahtev == unos; }); // no key: a group has many rows
        box("Tabela", row.tabela);
        box("Opis tabele", row.opistabele);
        box("Indeks", row.ind);
        box("Izraz", row.opis);
        tick("Opadajuci", row.opadajuci);
    }
};

class Indexi : public ListForm<INDEXI>
{
public:
    Indexi()
        : ListForm("INDEKSI")
    {
        namesFirm = false;
        column(table.meni, "MENI");
        column(table.tabela, "Tabela");
        column(table.opistabele, "Opistabele");
        column(table.ind, "Indeks");
        column(table.opis, "Izraz");
        column(table.opadajuci, "Opadajuci?");
        editedBy<EditIndexi>();
        akcija("", [this] { prikazreporta("indexi", table); });
    }

protected:
    bool load() override { return servisna_lozinka() && ListForm::load(); }
};

FORM("indexi", Indexi);
