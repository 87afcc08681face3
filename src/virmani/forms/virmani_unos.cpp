// The form for one order to a business partner. It is opened with an order in memory that has the partner's code, the
// amount and, as PBR2, the number of his invoice. Menus open it empty.
#include "libs/dialogs/attempt.h"
#include "libs/dialogs/input.h"
#include "libs/forms/dialog.h"
#include "libs/forms/form_name.h"
#include "libs/lookups/codes.h"
#include "libs/session/current_firm.h"
#include "libs/session/datum.h"
#include "maticni/firme.h"
#include "platform/text/search.h"
#include "schema/fin.h"
#include "schema/maticni.h"
#include "virmani/nalog_partneru.h"

namespace
{

const Lookup<F180> class_sifpl("Izbor sifre placanja",
                               [](F180& t) { return Codes(t.sifpl, "SIFPL").name(t.opis, "OPIS").digits().whole(); });

std::vector<Option> accountsOfTheFirm()
{
    CurrentFirm firm;
    std::vector<Option> accounts;
    for (const QString& number : accountsOfFirm(firm))
        accounts.push_back({number, number});
    return accounts;
}

class VirmaniUnos : public Dialog
{
public:
    explicit VirmaniUnos(const VIRMANI& invoice)
        : Dialog("NALOG ZA PRENOS")
    {
        kod_pristupa = akcijaNovo;
        propose(invoice);
        display(row.duznik1, "Duznik - nalogodavac");
        display(row.duznik2);
        display(row.duznik3);
        lines("Svrha placanja", row.svrha1, row.svrha2, row.svrha3);
        display(row.sifra, "Sifra");
        if (row.sifra.isEmpty())
            small("&Izaberi", "Izbor partnera", [this] { findPartner(); });
        lines("Poverilac - primalac", row.primalac1, row.primalac2, row.primalac3);

        paymentCode = &box("Sifra placanja", row.sifpl, class_sifpl);
        box("Valuta", row.valuta);
        beside().box("Iznos", row.iznos).picture(amountPicture);
        choice("Racun duznika - nalogodavca", row.tr1, accountsOfTheFirm());
        box("model i poziv na broj ( zaduzenje)", row.model1);
        beside().box("", row.pbr1).length(22);
        box("Racun poverioca - primaoca", row.tr2).length(25);
        small("I&zaberi", "Racuni partnera", [this] { pickAccount(); });
        box("model i poziv na broj ( odobrenje)", row.model2);
        beside().box("", row.pbr2).length(22);
        box("Mesto i datum prijema", row.mesto);
        beside().box("", row.datum);
        box("Datum valute", row.datval);
    }

private:
    void propose(const VIRMANI& invoice)
    {
        const CurrentFirm firm;
        row.ok = values().zok;
        upisiPlatioca(row, firm);
        row.datval = row.datum;
        row.sifpl = "221";
        row.sifra = invoice.sifra;
        row.iznos = invoice.iznos;
        row.pbr2 = invoice.pbr2;
        row.svrha1 = "RACUN: " + invoice.pbr2;
        if (!row.sifra.isEmpty())
            upisiPrimaoca(values().data, row, row.tr1);
    }

    void lines(const QString& label, Text& first, Text& second, Text& third)
    {
        box(label, first).length(45);
        box("", second).length(45);
        box("", third).length(45);
    }

    void findPartner()
    {
        QString sought;
        if (!InputPar("Deo naziva partnera :", sought, 32))
            return;
        Open<F110> p(values().data);
        const Words words(sought.trimmed());
        if (pickRow("Kome se placa ?", p, {{p.sifra, "sifra"}, {p.naziv1, "naziv"}, {p.mesto, "MESTO"}, {p.pib, "PIB"}},
                    p.rangeOf({KeyValue(row.ok)}), [&] { return words.areIn(p.naziv1); }, {.isSmall = true}) &&
            p.isOn()) {
            row.sifra = p.sifra;
            upisiPrimaoca(values().data, row);
        }
        paymentCode->setFocus();
    }

    void pickAccount()
    {
        Open<F110TR> accounts(values().data);
        accounts.setRange(row.ok, row.sifra);
        const Column active("Aktivan", [&] { return accounts.aktivan ? "DA" : ""; });
        if (UzmiSifru("Izaberi tekuci racun !", accounts, {{accounts.tr, "TR"}, active, {accounts.banka, "BANKA"}}) &&
            accounts.isOn())
            row.tr2 = accounts.tr;
    }

    void accept() override
    {
        datum_new(row);
        if (isVisible() && attempt([this] { sacuvajNalogPartneru(values().data, row); }))
            Dialog::accept();
    }

    VIRMANI row;
    QWidget* paymentCode;
};

} // namespace

FORM("virmani_unos", VirmaniUnos, VIRMANI);
PROCEDURE("nalog_za_prenos", [](const Argument&) {
    VIRMANI nothing;
    return openForm("virmani_unos", nothing);
});
