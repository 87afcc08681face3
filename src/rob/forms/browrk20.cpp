// The card of an article in a unit. It is opened with the seven places of the article's code, and behind them the unit,
// unless that is the firm's first.
#include "libs/dialogs/door.h"
#include "libs/forms/browse_form.h"
#include "libs/forms/form_name.h"
#include "libs/look/look.h"
#include "libs/report/prikazreporta.h"
#include "rob/kartica_artikla.h"
#include "rob/lookups/izbor_rob.h"
#include "robne_kolone.h"
#include "schema/fin.h"
#include <QPushButton>
#include <QTimer>

static const QString slikaKolicine = "999,999,999.9999"; ///< as the stock has them

class KarticaArtikla : public BrowseForm<Work<KARTICA_KB>>
{
public:
    explicit KarticaArtikla(const QString& sifraIOrg)
        : BrowseForm("KARTICA ARTIKLA")
    {
        units.setRange(values().zok);
        units.first();
        head.sifra = sifraIOrg.left(head.sifra.width());
        head.org = sifraIOrg.mid(head.sifra.width());
        if (head.org.isEmpty())
            head.org = units.org;
        partner.follow(table, partner.f110, values().zok, table.kom);
        showHead();
        showRows();

        stavke("", [this] { openDocument(); });
        akcija("1) Prikaz/Stampanje", [this] { print(); });
        if (withReservations)
            button("Kart.&rezervacije", "tabela", [this] {
                openForm("browrezerv", head.sifra.padded() + head.org);
            })->setToolTip("kartica rezervacije");
    }

private:
    const bool withReservations = values().intsys.lrezerva != "D";
    ZbirArtikla head;
    Open<ROB100> units{values().data};
    Open<F110> partner{values().data};

    void showHead()
    {
        Boxes& top = above();
        top.display(head.sifra, "Šifra :");
        top.beside().display([this] { return QString(head.jm); }, 5, "JM :");
        top.display([this] { return QString(head.naziv); }, 40, "Naziv :");
        top.choice("R&J:", head.org, izbor::combobox_org()).passedOver().then([this] { run([this] { obrada(); }); });
        top.figure("Cena :", head.cena);

        top.column().heading("U L A Z");
        showQuantity("Externi", head.ulazExterni);
        showQuantity("Interni:", head.ulazInterni);
        showQuantity("Ukupan ulaz:", head.ulaz);
        top.column().heading("I Z L A Z");
        showQuantity("Externi", head.izlazExterni);
        showQuantity("Interni:", head.izlazInterni);
        showQuantity("Ukupan Izlaz", head.izlaz);

        top.column();
        showQuantity("Pocet.stanje", head.pocetno);
        showQuantity("Stanje :", head.stanje);
        showQuantity("Rezervisano:", head.rezerva).blankZero();
        showQuantity("Ostatak:", head.ostatak);

        below().figure("Marza:  Ogranicenje", head.maxmarza).picture("999.99");
        below().beside().figure("Preth.iskorisc(%)", head.isk_marza).picture("999.99");
        below().beside().figure("Ukupno iskoris(%)", head.isk_marza2).picture("999.99");
    }

    Figure& showQuantity(const QString& label, const Number& quantity)
    {
        return above().figure(label, quantity).picture("9,999,999.9999");
    }

    void showRows()
    {
        column(table.datdok, "Datum").centre();
        column("Br.Dok", [this] { return brojDokumenta(table.brdok, table.vp); }).right();
        column(table.ulkol, "Ulazna kol.").picture(slikaKolicine).blankZero();
        column(table.izkol, "Izlazna kol.").picture(slikaKolicine).blankZero();
        column(table.saldo, "Stanje").picture(slikaKolicine).bold();
        column(table.cena, "Cena").picture(amountPicture);
        column(table.proscena, "ProsCena").picture(amountPicture);
        column(table.ulvrd, "Ulazna vrednost").picture(amountPicture).blankZero();
        column(table.izvrd, "Izlazna vrednost").picture(amountPicture).blankZero();
        column(table.saldovrd, "Saldo").picture(amountPicture);
        column(table.kom, "Šif. KOM.").left();
        column(partner.naziv1, "Naziv");
        column(table.napom, "Napomena");
        freeze(2);
        sortiranje_grida_moze = false; // the balances hold only in the order of dates
        rowColour([this] { return table.saldo < 0 ? look::redRow : QColor(); },
                  [this] { return table.napom.isEmpty() ? QColor(190, 210, 190) : QColor(170, 190, 170); });
    }

    bool load() override
    {
        if (!BrowseForm::load())
            return false;
        obrada();
        return true;
    }

    void obrada()
    {
        const Waiting waiting;
        all();
        table.removeAll();
        if (!karticaArtikla(table, head, values().data, {values().zok, head.org, head.sifra}, withReservations))
            QTimer::singleShot(0, this,
                               [] { refuse("Stanje lagera i kartica se ne slazu!", "PROVERITE"); }); // over the card
        prvi();
        userrefresh();
    }

    void openDocument()
    {
        if (!table.isOn())
            return;
        const int vp = table.vp.toInt();
        const bool isSale = (vp >= 18 && vp <= 23) || vp == 50 || vp == 51;
        openForm(isSale ? "browrcn" : vp >= 8 && vp <= 13 ? "browpri" : "browrobdok", table);
    }

    void print()
    {
        units.find(values().zok, head.org);
        report::Data data(table);
        data.with(partner).with(units);
        for (const Field* field : head.fields())
            data.value(field->name(), field->value());
        data.value("zsifra1", head.sifra.value()).value("zstanje1", head.stanje.value());
        data.value("zfiltrirano", isFiltered());
        data.value("zdat1", QDate()).value("zdat2", QDate::currentDate());
        for (const char* nothing : {"ulkol_donos", "izkol_donos", "ulvrd_donos", "izvrd_donos"})
            data.value(nothing, 0.0);
        for (const char* ofPartner : {"zpib1", "ztel1", "zcentrala1", "zfax1", "ztr_part1"})
            data.value(ofPartner, QString());
        prikazreporta("RK20", data);
    }
};

FORM("browrk20", KarticaArtikla, QString);
