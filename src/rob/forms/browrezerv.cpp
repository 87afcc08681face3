// The documents that hold an article reserved in a unit. It is opened with the seven places of the article's code, and
// behind them the unit.
#include "libs/forms/browse_form.h"
#include "libs/forms/form_name.h"
#include "rob/kartica_artikla.h"
#include "rob/rezervacije.h"
#include "robne_kolone.h"

class KarticaRezervacije : public BrowseForm<Work<KARTICA_3>>
{
public:
    explicit KarticaRezervacije(const QString& sifraIOrg)
        : BrowseForm("KARTICA REZERVACIJE")
    {
        const ArtikalURj article{values().zok, sifraIOrg.mid(head.sifra.width()), sifraIOrg.left(head.sifra.width())};
        head.read(values().data, article, true);
        listRezervacije(table, values().data, article);

        above().display(head.sifra, "Šifra :");
        above().beside().display(head.jm, "JM :");
        above().display([this] { return QString(head.naziv); }, 40, "Naziv :");
        above().column().figure("Stanje :", head.lager);
        above().figure("Cena :", head.cena);
        above().column().figure("Rezerviisano:", head.rezerva);
        above().figure("Ostatak:", head.ostatak);

        column(table.datdok, "Datum").centre();
        column("Br.Dok", [this] { return brojDokumenta(table.brdok, table.vp); }).right();
        column(table.rbr, "Rbr");
        column(table.kol, "Kolicina").picture(amountPicture).blankZero();
        column(table.cena, "Cena").picture(amountPicture).blankZero();
        column(table.rabat, "Rabat(%)").picture(amountPicture);
        column(table.iznos, "Vrednost").picture(amountPicture);
        column(table.brdana, "Dana valute");
        column(table.kom, "Sifra kom.");
        column(table.naziv1, "Naziv komitenta");
        freeze(2);
    }

private:
    ZbirArtikla head;
};

FORM("browrezerv", KarticaRezervacije, QString);
