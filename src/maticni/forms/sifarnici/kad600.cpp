// The catalogues of payment codes. Each holds the codes themselves and the parts from which they are made.
#include "libs/dialogs/servisna_lozinka.h"
#include "libs/forms/form_name.h"
#include "libs/forms/list_form.h"
#include "schema/maticni.h"

class EditKatalozi : public EditForm<KAD600>
{
public:
    EditKatalozi()
    {
        box("Katalog", row.katalog).key().zahtevaj_enter();
        box("Opis", row.naziv);
    }
};

class Katalozi : public ListForm<KAD600>
{
public:
    Katalozi()
        : ListForm("KATALOZI VRSTA PLACANJA")
    {
        above().heading("Katalozi");
        column(table.katalog, "KATALOG");
        column(table.naziv, "Napomena");
        editedBy<EditKatalozi>();
        usedIn<KAD610, KAD620, KAD630, KAD640, KAD710>("siframa placanja");

        stavke("Katalog", opens("kad610"));
        stavke("Vrste placanja", opens("kad620"));
        stavke("Olaksice", opens("kad630"));
        stavke("Beneficirani staz", opens("kad640"));
        button("Olaksice", "tabela", opens("kad630"));
        button("Beneficirani staz", "tabela", opens("kad640"));
        button("Vrste placanja", "tabela", opens("kad620"));
        button("Katalog iz RO", "tabela", opens("kad610"));
        button("Katalog van &RO", "tabela", opens("kad710"));
    }

protected:
    bool load() override { return servisna_lozinka() && ListForm::load(); }

private:
    std::function<void()> opens(const QString& form)
    {
        return [this, form] {
            if (table.isOn())
                openForm(form, table);
        };
    }
};

FORM("kad600", Katalozi);
