// The firm's VAT returns: entered as on the paper form, and written for the portal.
#include "eporezi/pppdv.h"
#include "eporezi/trezor_nalog.h"
#include "libs/controls/shown.h"
#include "libs/forms/form_name.h"
#include "libs/forms/list_form.h"
#include "libs/lookups/izbor.h"
#include "libs/lookups/period.h"
#include "libs/session/current_firm.h"
#include "libs/session/settings.h"
#include "platform/os/files.h"
#include "platform/os/part_of_path.h"
#include "snimi_prijavu.h"
#include <QPushButton>

static const QString pictureOfDinars = "999,999,999,999";

class EditPdvPrijava : public EditForm<PDV650>
{
public:
    EditPdvPrijava()
    {
        page("Prijava");
        izbor::oddodatum(*this, row.od_datum, row.do_datum, true);
        put("Datum prijave", new DatumBox(row.datprijave));
        options("Poreski period", row.periodpob, {{1, "Mesecni"}, {3, "Tromesecni"}});
        choice("Tip podnosioca", row.tippodnos, {{1, "1"}, {2, "2"}});
        options("Vrsta prijave", row.izmena, {{0, "Prvobitna"}, {1, "Izmenjena"}});
        box("Broj prijave koja se menja", row.izmena_id).shownIf(row.izmena);
        heading("Podnosilac");
        box("PIB", row.pib).digits().required();
        box("Naziv", row.firma).required();
        box("Opstina", row.opstina, izbor::ops);
        box("Adresa", row.adresa);
        box("Mesto", row.mesto);
        box("E-mail", row.email);
        addAmounts();
    }

private:
    void addAmounts()
    {
        page("Iznosi");
        heading("PROMET DOBARA I USLUGA");
        amount("Oslobodjen, sa pravom na odbitak  001", row.iznos_001);
        amount("Oslobodjen, bez prava na odbitak  002", row.iznos_002);
        amount("Po opstoj stopi  003", row.iznos_003), beside(), amount("PDV  103", row.iznos_103);
        amount("Po posebnoj stopi  004", row.iznos_004), beside(), amount("PDV  104", row.iznos_104);
        total("Zbir  005", row.iznos_005), beside(), total("PDV  105", row.iznos_105);
        heading("PRETHODNI POREZ");
        amount("Placen prilikom uvoza  006", row.iznos_006), beside(), amount("PDV  106", row.iznos_106);
        amount("Nadoknada poljoprivredniku  007", row.iznos_007), beside(), amount("PDV  107", row.iznos_107);
        amount("Ostali prethodni porez  008", row.iznos_008), beside(), amount("PDV  108", row.iznos_108);
        total("Zbir  009", row.iznos_009), beside(), total("PDV  109", row.iznos_109);
        heading("PORESKA OBAVEZA");
        total("Iznos PDV u poreskom periodu  110", row.iznos_110);
        tick("Povracaj DA", row.vracaj_da).then([this] { row.vracaj_ne = row.vracaj_ne && !row.vracaj_da; });
        beside().tick("Povracaj NE", row.vracaj_ne).then([this] { row.vracaj_da = row.vracaj_da && !row.vracaj_ne; });
    }

    Figure& total(const QString& label, const Number& field) { return figure(label, field).picture(pictureOfDinars); }

    void amount(const QString& label, Number& field)
    {
        box(label, field).picture(pictureOfDinars).then([this] { saberiPdvPrijavu(row); });
    }

    /// The period after the last return, and as long; the first one is for the last month.
    void init_user() override
    {
        if (zahtev != unos)
            return;
        const QDate today = QDate::currentDate();
        row.datprijave = today;
        if (!row.od_datum.isBlank()) // a copy, made to amend a return: its amounts belong to its period
            return;
        CurrentFirm firm;
        row.firma = (firm.naziv1 + " " + firm.naziv2).trimmed();
        row.pib = firm.pib, row.opstina = firm.ops, row.adresa = firm.ulica, row.mesto = firm.mesto,
        row.email = firm.email;

        Open<PDV650> before(values().data);
        before.setRange(values().zok);
        row.od_datum = before.last() ? QDate(before.do_datum).addDays(1) : today.addDays(1 - today.day()).addMonths(-1);
        row.periodpob = before.periodpob == 3 ? 3 : 1;
        row.do_datum = QDate(row.od_datum).addMonths(row.periodpob.toInt()).addDays(-1);
        row.tippodnos = std::max(before.tippodnos.toInt(), 1);
    }

    /// An amended return has the period of the first one.
    bool isTaken(const Row&, const Row*) override { return false; }

    bool proveraunosa() override
    {
        const auto digits = QString(row.pib).size();
        return mustIn(row.od_datum, !row.od_datum.isBlank(), "Unesite poreski period!") &&
               mustIn(row.do_datum, row.od_datum <= row.do_datum, "Unesite poreski period!") &&
               mustIn(row.izmena_id, row.izmena == 0 || !row.izmena_id.isEmpty(),
                      "Unesite broj prijave koja se menja!") &&
               mustIn(row.pib, digits == 9 || digits == 13, "PIB mora imati 9 ili 13 cifara!") &&
               mustIn(row.firma, !row.firma.isEmpty(), "Unesite naziv!");
    }
};

class PdvPrijave : public ListForm<PDV650>
{
public:
    PdvPrijave()
        : ListForm("PORESKE PRIJAVE PP PDV")
    {
        column(table.od_datum, "Od");
        column(table.do_datum, "Do");
        column(table.datprijave, "Datum prijave");
        column("Vrsta", [this] { return table.izmena == 1 ? "Izmenjena" : "Prvobitna"; });
        const std::pair<const Number&, const char*> totals[] = {{table.iznos_005, "Promet 005"},
                                                                {table.iznos_105, "PDV 105"},
                                                                {table.iznos_009, "Nabavka 009"},
                                                                {table.iznos_109, "Prethodni porez 109"},
                                                                {table.iznos_110, "Obaveza 110"}};
        for (const auto& [amount, header] : totals)
            column(amount, header).picture(pictureOfDinars);
        column("Povracaj", [this] { return table.vracaj_da ? "DA" : table.vracaj_ne ? "NE" : ""; }).centre();
        cmdCopy->show();
        editedBy<EditPdvPrijava>();
        akcija("", [this] { showActions(); });
    }

private:
    void showActions()
    {
        table.reread(); // another workstation may have corrected it
        if (!must(table.isOn() && !table.od_datum.isBlank() && !table.do_datum.isBlank(), "Ne postoji dokument!"))
            return;
        showPopup({{"1) Izvoz prijave u XML ...", [this] { eporezi_izvezipdv(); }},
                   {"2) Izvoz u ZR_Izvestaj ...", [this] { writeReport(); }}},
                  "IZABERI", cmdAkcija);
    }

    void eporezi_izvezipdv()
    {
        snimiPrijavu(vatReturnFileName(table), ePoreziPDVPrijava_XSDShema(values().data),
                     [this] { return vatReturnAsXml(table); });
    }

    void writeReport()
    {
        QString folder = setting("PRIJAVA_FOLDER");
        if (folder.isEmpty())
            folder = folderToUse("Snimanje prijave");
        if (folder.isEmpty())
            return;
        Open<F130> firm(values().data);
        firm.find(table.ok);
        folder = QDir(folder).filePath(partOfPath(table.ok)); // each firm's file has the same name
        files::makeFolder(folder);                            // when that fails so does the saving, which says why
        try {
            say("Zavrseno snimanje\n" + trezor_nalog(table, firm, folder));
        } catch (const ErrorForUser& error) {
            refuse("Greska pri snimanju XML fajla !\n\n" + error.message(), "Greska");
        }
    }
};

FORM("pdv650", PdvPrijave);
