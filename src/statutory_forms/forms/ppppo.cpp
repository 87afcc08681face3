// The PPP-PO certificates of a year: formed, looked through, corrected, chosen and printed.
#include "ppppo.h"
#include "godina_obrasca.h"
#include "libs/dialogs/notices.h"
#include "libs/forms/form_name.h"
#include "libs/lookups/period.h"
#include "libs/report/prikazreporta.h"
#include "marked_list.h"

namespace
{

class EditPotvrdaPPP : public EditForm<PPP_PO_IZVESTAJ>
{
public:
    EditPotvrdaPPP()
    {
        box("Ime", row.ime);
        box("Prezime", row.prezime);
        box("JMBG", row.jmbg);
        box("Mesto", row.mesto);
        box("Adresa", row.adresa);
        column().display(row.bruto, "Bruto zarada");
        display(row.osnpor, "Osnovica poreza");
        display(row.porez, "Porez");
        display(row.dop_zap, "Doprinosi na teret zaposlenih");
        display(row.dop_pos, "Doprinosi na teret poslodavaca");
    }
};

/// A base, because the list needs its rows before it has members.
struct FormedCertificates {
    PotvrdePPP potvrde;
};

class SpisakPotvrdaPPP : FormedCertificates, public MarkedList<Work<PPP_PO_IZVESTAJ>>
{
public:
    SpisakPotvrdaPPP()
        : MarkedList("OBRAZAC PPP PO", potvrde.izvestaj)
    {
        zgodina.boxIn(above(), "Za &godinu").then([this] { proposeDay(); });
        above().beside().put("&Datum izdavanja", new DatumBox(asked.eDatum)).passedOver();
        proposeDay();

        markColumn("Izbor?");
        column(table.jmbg, "jmbg");
        column(table.ime, "Ime");
        column(table.prezime, "Prezime");
        column(table.bruto, "Bruto").picture(amountPicture);
        column(table.norma, "Norm.trosk.").picture(amountPicture);
        column(table.osnpor, "Osn.poreza").picture(amountPicture);
        column(table.porez, "Porez").picture(amountPicture);
        column(table.dop_zap, "Dop. na teret zap").picture("99,999,999.99");
        column(table.dop_pos, "Dop. na teret pos").picture("99,999,999.99");
        column(table.mesto, "Mesto");
        column(table.adresa, "Adresa");
        freeze(4);
        editedBy<EditPotvrdaPPP>();

        button("Preracunaj", "baza", [this] { preracunaj(); });
        markButtons();
        button("Stampaj", "print", [this] { stampaj(); });
        akcija("1. Stampa", [this] { stampaj(); });
        stavke("", [this] {
            showCertificateLines(potvrde, table);
            potvrde.sumiraj(table);
        });
    }

private:
    void proposeDay() { asked.eDatum = QDate(zgodina + 1, 1, 31); }

    void preracunaj()
    {
        if (!leaveControl())
            return;
        all();
        QStringList notices;
        {
            const Waiting waiting("Formiranje potvrda PPP-PO");
            notices = potvrde.preracunaj(values().data, values().zok, zgodina);
        }
        formedYear = zgodina;
        table.first();
        showNotices(windowTitle(), notices);
    }

    void stampaj()
    {
        if (!leaveControl() ||
            !must(formedYear.value_or(zgodina) == zgodina,
                  QString("Prikazane su potvrde za %1. godinu. Pritisnite Preracunaj.").arg(formedYear.value_or(0))))
            return;
        StampaPotvrdaPPP chosen(values().data, values().zok, potvrde);
        prikazreporta("PPP_PO", chosen.data(zgodina, asked.eDatum));
    }

    GodinaObrasca zgodina;
    std::optional<int> formedYear; ///< one year's amounts must not be printed under another's title
    struct : Row {
        Date eDatum{this, "EDATUM"};
    } asked;
};

} // namespace

FORM("ppppo", SpisakPotvrdaPPP);
