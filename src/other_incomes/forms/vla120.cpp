// The firm's owners, and what the tax administration has decided that each pays in a month.
#include "libs/forms/form_name.h"
#include "libs/forms/list_form.h"
#include "libs/lookups/izbor.h"
#include "maticni/tekuci_racun.h"
#include "schema/maticni.h"
#include "schema/other_incomes.h"

class EditVlasnik : public EditForm<VLA120>
{
public:
    EditVlasnik()
    {
        page("Opsti podaci");
        // No key: two owners may bear one code.
        box("Sifra", row.sifra).digits().required().openIf([this] { return zahtev == unos; });
        box("Ime", row.ime);
        box("Prezime", row.prezime);
        box("Ime oca", row.imeoca);
        box("JMBG", row.jmbg);
        box("PIB", row.pib);
        box("Br. LK", row.lk);
        box("Opstina stanovanja", row.ops, izbor::ops).moze_bezsifre();
        box("Ulica i broj", row.adresa);
        box("Datum rodjenja", row.datr);
        box("Mesto rodjenja", row.mestor);

        page("Virmani po resenju");
        box("Broj resenja za doprinose", row.resenje1);
        heading("DoprinosI za PIO");
        payment(row.iznos1, row.tr1);
        heading("DoprinosI za  zadravstvo");
        payment(row.iznoszdrav, row.trzdrav);
        heading("DoprinosI za  nezaposlene");
        payment(row.iznosnezap, row.trnezap);
        heading("Resenje za porez");
        box("Broj", row.resenje2);
        payment(row.iznos2, row.tr2);
        heading("Za sve virmane");
        box("Sifra placanja", row.os_pl);
        box("Model", row.kb);
    }

private:
    /// The reference of his orders always has this model, and the tax administration wants this code.
    void init_user() override
    {
        known_ = badAccounts();
        if (!isNew())
            return;
        row.os_pl = "253";
        row.kb = "97";
    }

    bool proveraunosa() override
    {
        const bool hasDecision = row.iznos1 > 0 || row.iznoszdrav > 0 || row.iznosnezap > 0 || row.iznos2 > 0;
        return mustIn(row.ops, !hasDecision || !row.ops.isEmpty(),
                      "Unesite opstinu stanovanja! Ona ide u poziv na broj virmana.") &&
               isMeant(badAccounts(), known_);
    }

    QStringList badAccounts() const
    {
        QStringList bad;
        for (const Text* account : {&row.tr1, &row.trzdrav, &row.trnezap, &row.tr2})
            if (!account->isEmpty() && !TestTR(*account))
                bad << "Tekuci racun " + *account + " nije ispravan. Proverite ga!";
        return bad;
    }

    void payment(Number& iznos, Text& racun)
    {
        box("Iznos", iznos).picture(amountPicture);
        beside().box("Tekuci racun", racun);
    }

    QStringList known_; ///< what was wrong in the row before
};

class Vlasnici : public ListForm<VLA120>
{
public:
    Vlasnici()
        : ListForm("Preduzetnici / Vlasnici")
    {
        column(table.sifra, "Sifra");
        column(table.ime, "Ime");
        column(table.prezime, "Prezime");
        column(table.pib, "PIB");
        column(table.resenje1, "Br.res.za dop");
        column(table.resenje2, "Br.res.za por");
        freeze(3);
        editedBy<EditVlasnik>();
    }
};

FORM("vla120", Vlasnici);
