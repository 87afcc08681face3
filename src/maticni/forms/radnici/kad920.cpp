// Persons who have income from the firm without being employed there.
#include "libs/forms/form_name.h"
#include "libs/forms/list_form.h"
#include "libs/lookups/izbor.h"
#include "libs/lookups/vi.h"
#include "libs/report/prikazreporta.h"
#include "maticni/kontrolni_brojevi.h"
#include "schema/maticni.h"
#include "schema/obracuni.h"
#include "schema/statutory_forms.h"

class EditSaradnici : public EditForm<KAD920>
{
public:
    EditSaradnici()
    {
        box("Sifra", row.sifra).key().digits();
        box("Ime", row.ime);
        box("Prezime", row.prezime);
        box("ID", row.jmbg).required();
        auto& vrsta = choice("Vrsta identifikacije", row.vi, izbor::vi());
        vrsta.check([this, &vrsta] {
            if (must(!row.vi.isEmpty(), "Izaberite vrstu identifikacije"))
                return true;
            vrsta.showPopup();
            return false;
        });
        box("Mesto", row.mesto);
        box("Ulica i broj", row.adresa);
        box("Opst.stanovanja", row.ops, izbor::ops).required();
        box("Knjigovodstvena sifra  iz Tabele poslovnih partnera", row.knjsifra).digits();
    }

private:
    void init_user() override { known_ = unusual(); }
    bool proveraunosa() override { return isMeant(unusual(), known_); }

    QStringList unusual() const
    {
        const QString number = row.jmbg;
        if (row.vi != "1" || number.isEmpty() || (number.size() == 13 && KontrolaJMBG(number)))
            return {};
        return {"JMBG " + number + " nije ispravan. Proverite ga!"};
    }

    QStringList known_; ///< what was unusual in the row before
};

class Saradnici : public ListForm<KAD920>
{
public:
    Saradnici()
        : ListForm("SARADNICI VAN RADNOG ODNOSA")
    {
        popuniVrstu();
        opstina_.follow(table, opstina_.kad250, table.ops);
        column(table.sifra, "Sifra").right();
        column(table.ime, "Ime");
        column(table.prezime, "Prezime");
        column(table.vi, "VI");
        column(table.jmbg, "JMBG");
        column(table.mesto, "Mesto");
        column(table.adresa, "Adresa");
        column(table.ops, "OPS");
        column(table.knjsifra, "Knjig.sif").right();
        freeze(3);
        editedBy<EditSaradnici>();
        usedIn<LD930>("dodatnim prihodima");
        usedIn<OPJ003, OPJ004, OPJ006>("OPJ obrascima");
        akcija("", [this] { prikazreporta("kad920", report::Data(table).with(opstina_)); });
    }

private:
    /// Whoever was saved without a kind of identification is known by his personal number.
    void popuniVrstu()
    {
        if (!table.mayChange())
            return;
        for (auto& saradnik : table.rows()) {
            if (saradnik.vi.isEmpty() && saradnik.lock(0) && saradnik.vi.isEmpty()) {
                saradnik.vi = "1";
                saradnik.store();
            }
            saradnik.unlock();
        }
    }

    Open<KAD250> opstina_{values().data};
};

FORM("kad920", Saradnici);
