// The workers' contracts under one income type. They are only kept: nothing is paid by them.
#include "libs/forms/form_name.h"
#include "libs/forms/list_form.h"
#include "libs/lookups/izbor.h"
#include "libs/lookups/period.h"
#include "other_incomes/prevoz.h"
#include "schema/maticni.h"

constexpr int netoUgovor = 1, brutoUgovor = 2;

class EditUgovor : public EditForm<LD850>
{
public:
    EditUgovor()
    {
        box("Sifra  radnika", row.sifra, izbor::radnik).required();
        tick("Aktivan ?", row.aktivan);
        options("", row.tipug, {{netoUgovor, "Neto"}, {brutoUgovor, "Bruto"}});
        put("Datum", new DatumBox(row.datdok));
        box("Iznos", row.iznos).picture(amountPicture);
        box("Broj ugovora", row.ugovor);
    }

protected:
    void init_user() override
    {
        if (zahtev == unos)
            row.tipug = netoUgovor;
    }

    bool proveraunosa() override
    {
        return mustIn(row.tipug, row.tipug == netoUgovor || row.tipug == brutoUgovor,
                      "Unesite ispravan tip iznosa NETO ili BRUTO");
    }
};

class Ugovori : public ListForm<LD850>
{
public:
    Ugovori()
        : ListForm("Ugovori")
    {
        shown.zovp = ovpPrevoza;
        only(values().zok, shown.zovp);
        Open<KAD620> types(values().data);
        above()
            .choice("&Vrsta prihoda", shown.zovp, optionsOf(types, types.ovp, types.naziv))
            .passedOver()
            .then([this] { run([this] { only(values().zok, shown.zovp); }); });

        radnik.follow(table, radnik.kad120, table.ok, table.sifra);
        column(table.aktivan, "Akt?");
        column(table.ovp, "OVP");
        column(table.sifra, "Sifra");
        column(radnik.prezime, "Prezime");
        column(radnik.ime, "Ime");
        column(table.datdok, "Datum ug.");
        column(table.ugovor, "Br.ugovora");
        column(table.iznos, "Neoporezivo").picture("999,999,999");
        column("Neto/bruto", [this] {
            return table.tipug == netoUgovor ? "Neto" : table.tipug == brutoUgovor ? "Bruto" : "";
        });
        freeze(3);
        editedBy<EditUgovor>();
    }

private:
    struct : Row {
        Text zovp{this, "ZOVP", 3};
    } shown;
    Open<KAD120> radnik{values().data};
};

FORM("ld850", Ugovori);
