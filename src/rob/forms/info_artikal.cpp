// Which articles a unit has, how many and at what prices: by words of the name, by producer, or by code.
#include "fin/lookups/izbor_fin.h"
#include "libs/dialogs/door.h"
#include "libs/forms/browse_form.h"
#include "libs/forms/form_name.h"
#include "libs/grid/grid.h"
#include "libs/look/busy.h"
#include "platform/text/search.h"
#include "rob/lookups/izbor_artikla.h"
#include "rob/lookups/izbor_rob.h"
#include <QPushButton>

class InfoArtikal : public BrowseForm<ROB120>
{
public:
    InfoArtikal()
        : BrowseForm("INFO - ARTIKAL")
    {
        stock.follow(table, stock.rob530, table.ok, asked.org, table.sifra);
        addBoxes();
        column(table.sifra, "Sifra");
        column(table.naziv, "Naziv");
        column(table.jm, "JM");
        column("Stanje", [this] { return inStock(); }).picture("9,999,999.99").blankZero();
        column(stock.cena, "Cena").picture("99,999,999.99");
        column(stock.datul, "Dat.ulaza");
        column(stock.poslulaz, "Posl.kol.").picture(amountPicture).blankZero();
        column(stock.nc, "Nab.cena").picture(amountPicture).blankZero();
        column(stock.fc, "Fakt.cena").picture(amountPicture).blankZero();
        column(stock.r, "%Rab dob.").picture("999.9").blankZero();
        button("Kartica", "stavke", {Qt::Key_Tab}, [this] {
            if (!table.sifra.isEmpty())
                openForm("browrk20", table.sifra.padded() + asked.org);
        });
        cmdKraj->setText("Prekid");
        postavi_filter();
    }

private:
    static constexpr int poNazivu = 1, poSifri = 2;
    struct : Row {
        Text org{this, "ORG", 3};
        Number fstaradim{this, "FSTARADIM", 1};
        Text zztrazi{this, "ZZTRAZI", 60};
        Text fkom{this, "FKOM", 7};
        Text fsifra{this, "FSIFRA", 7};
        YesNo lagerima{this, "LAGERIMA"};
    } asked;
    Open<ROB530> stock{values().data};
    QWidget *words = nullptr, *code = nullptr, *prikazi = nullptr;

    double inStock() const { return stock.ulkol - stock.izkol; }

    std::vector<Option> units()
    {
        const auto all = izbor::combobox_org();
        asked.org = all.empty() ? QString() : all.front().value.toString();
        return all;
    }

    void addBoxes()
    {
        asked.fstaradim = poNazivu;
        asked.lagerima = true;
        const auto isByName = [this] { return asked.fstaradim == poNazivu; };
        above().choice("&RJ:", asked.org, units()).then([this] { search(), focusSearch(); });
        above()
            .beside()
            .options("&Trazi:", asked.fstaradim, {{poNazivu, "Po nazivu"}, {poSifri, "Po sifri"}})
            .then([this] { switchMode(); });

        words = &above().box("&Naziv:", asked.zztrazi).shownIf(isByName).zahtevaj_enter();
        above()
            .beside()
            .tick("Samo roba koje ima na &lageru", asked.lagerima)
            .passedOver()
            .shownIf(isByName)
            .then([this] { search(); });
        above().box("Pr&oizvodjac:", asked.fkom, izbor::partner).moze_bezsifre().passedOver().shownIf(isByName);
        code = &above()
                    .box("&Sifra:", asked.fsifra, izbor::artikal({.org = asked.org}))
                    .moze_bezsifre()
                    .shownIf([isByName] { return !isByName(); });
        prikazi = button("Prikazi", "trazi", [this] {
            if (leaveControl())
                postavi_filter();
        });
    }

    /// Whoever goes on from a box wants to see what he has asked for.
    bool focusNextPrevChild(bool next) override
    {
        const auto* box = dynamic_cast<Box*>(focusWidget());
        if (!next || !box)
            return BrowseForm::focusNextPrevChild(next);
        if (leaveControl())
            box == code ? goToCode() : search();
        return true;
    }
    void goOn() override { focusNextPrevChild(true); }

    void focusSearch() { (asked.fstaradim == poNazivu ? words : code)->setFocus(); }

    void switchMode()
    {
        for (Text* text : {&asked.zztrazi, &asked.fkom, &asked.fsifra})
            text->clear();
        prikazi->setEnabled(asked.fstaradim == poNazivu);
        userrefresh();
        focusSearch();
    }

    void search()
    {
        run([this] { postavi_filter(); });
    }

    void postavi_filter()
    {
        const Words sought(QString(asked.zztrazi), asked.zztrazi.width());
        if (sought.used().join("").size() + 33 * sought.used().size() - 6 > 300)
            return refuse("Smanjite malo, PRETERALI STE sa zahtevom!");
        const Busy busy;
        const auto isListed = [this, sought, kom = QString(asked.fkom), lagerima = bool(asked.lagerima)] {
            return table.ok == values().zok && (kom.isEmpty() || table.kom == kom) && sought.areIn(table.naziv) &&
                   (!lagerima || inStock() > 0);
        };
        // The filter alone would seek the few among many again for each line that is drawn.
        all();
        onlyIf({});
        table.setOrder([this] { return table.sifra.bytes(); }, isListed);
        onlyIf(isListed);
    }

    void goToCode()
    {
        const auto before = table.rowNumber();
        for (bool on = table.first(); on; on = table.next())
            if (table.sifra == asked.fsifra)
                return grid().follow(), grid().setFocus();
        table.go(before);
        inform("Nije nadjeno u tabeli!");
    }
};

FORM("info_artikal", InfoArtikal);
