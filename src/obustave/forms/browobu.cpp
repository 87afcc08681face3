// The columns of gathered deduction lines.
#include "browobu.h"
#include "libs/forms/browse_form.h"
#include "libs/forms/form_name.h"
#include "libs/report/prikazreporta.h"
#include "vrsta_obustave.h"

class BrowObu : public BrowseForm<Work<FALINKA>>
{
public:
    explicit BrowObu(const Work<FALINKA>& lines, const QString& caption = {})
        : BrowseForm(caption.isEmpty() ? "OBUSTAVE" : caption, lines)
    {
        setObjectName("browobu");
        column(table.vob, "VOB");
        column(table.sifra, "Sifra");
        column(table.ime, "Ime");
        column(table.prezime, "Prezime");
        column(table.kreditor, "Sif.kred");
        column(table.naziv, "Kreditor");
        column(table.tr, "Tekuci racun");
        column(table.partija, "Partija");
        column(table.opis, "Opis");
        column(table.iznos, "Iznos").picture(amountPicture);
        column(table.stopa, "Stopa(%)").picture("999.99").blankZero();
        akcija("", [this] { prikazreporta("BROWOBU", report::Data(table).value("naslov", windowTitle())); });
    }
};

void browobu(const Work<FALINKA>& lines, const QString& caption)
{
    BrowObu(lines, caption).exec();
}

FORM("browobu", BrowObu, Work<FALINKA>);
