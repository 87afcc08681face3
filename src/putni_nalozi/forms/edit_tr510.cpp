// Which boxes of a travel order are open for which way of travel, and the pick of its route.
#include "edit_tr510.h"
#include "libs/dialogs/uzmi_sifru.h"
#include "libs/lookups/izbor.h"
#include "platform/text/search.h"
#include "putni_nalozi/troskovi_puta.h"
#include "schema/maticni.h"
#include <QPushButton>

static const char* const noDeparture = "Morate uneti datum!";
static const char* const returnTooEarly = "Drugi datum ne moze biti manji od prvog!";
static const char* const timeTooEarly = "Vreme dolaska ne moze biti pre vremena polaska!";

EditPutniNalog::EditPutniNalog()
{
    offered_.setFilter([this] { return mozeVozilo(row, offered_); });
    box("Broj naloga", row.brdok);
    addDays();
    addTraveller();
    addRoute();
    column();
    addCosts();
    addCalculation();
}

void EditPutniNalog::addDays()
{
    const auto time = [this](const QString& label, Number& hours) {
        beside()
            .box(label, hours)
            .picture("99.99")
            .hint("Sati sa decimalama: 7.50 je pola osam")
            .check([&hours] { return hours >= 0 && hours <= 24; }, "Od 0 do 24");
        remark("h (7.50 = 7:30)");
    };
    box("Od datuma", row.datdok).required().check([this] { return !row.datdok.isBlank(); }, noDeparture);
    time("Vreme polaska", row.odtime);
    box("Do datuma", row.datdo).required().check([this] { return row.datdok <= row.datdo; }, returnTooEarly);
    time("Vreme dolaska", row.dotime);
}

void EditPutniNalog::addTraveller()
{
    box("Nacin putovanja", row.nacin).oneOf({nacin::javni, nacin::sluzbeno, nacin::privatno}).required().then([this] {
        row.sifvoz.clear(); // no vehicle serves for two ways
        ocistiPoNacinu(row);
    });
    remark("J-javni prevoz S-sluzbeno vozilo P-privatno vozilo");
    auto& radnik = box("Radnik", row.sifra, izbor::radnik);
    radnik.required().then([this, &radnik] {
        radnik.load();
        row.sector = radnik->sector;
        row.sifvoz.clear();
    });
    display(row.sector, "Sektor");

    // Shut when there is none to choose, or he could not get out of it.
    put("Vozilo", izbor::vozilo.box(row.sifvoz)).from(offered_).openIf([this] { return offered_.find(values().zok); });
    const auto ofVehicle = [this](const Text& field) {
        return [this, &field] {
            return !row.sifvoz.isEmpty() && vozilo_.find(values().zok, row.sifvoz) ? QString(field) : QString();
        };
    };
    beside().display(ofVehicle(vozilo_.naziv), 36, "Naziv");
    display(ofVehicle(vozilo_.brreg), 15, "Registracija vozila");
}

void EditPutniNalog::addRoute()
{
    box("Cilj posete", row.cilj).length(255);
    auto& relacija = box("Relacija", row.relacija);
    auto& izaberi = beside().push("&Izaberi", [this] { pressIzaberi(); });
    izaberi.setToolTip("Izbor iz spiska relacija");
    izaberi.setFocusPolicy(Qt::NoFocus);
    relacija.setFixedWidth(relacija.width() - izaberi.sizeHint().width());
    searchBox_ = &box("Deo naziva relacije", search_.text).shownIf([this] { return isSearching_; });
    posetio_ = &box("Posetio", row.posetio);
}

Box& EditPutniNalog::amount(const QString& label, Number& field)
{
    return box(label, field).picture("9,999,999.99");
}

void EditPutniNalog::addCosts()
{
    const auto byVehicle = [this] { return ideVozilom(row); };
    const auto byOwn = [this] { return row.nacin == nacin::privatno; };
    box("Predjena razdaljina (KM)", row.km).picture("99,999").openIf(byVehicle);
    amount("Cena goriva / LIT", row.cenagor).openIf(byOwn);
    box("% / KM", row.procgor).openIf(byOwn);
    amount("Akontacija", row.akontacija);
    amount("Iznos dnevnice", row.dnevnica).check([this] {
        obracunajDnevnice(row);
        userrefresh();
        return true;
    });
    amount("Troskovi smestaja", row.prenociste);
    amount("Troskovi javnog prevoza", row.jprevoz).openIf([this] { return row.nacin == nacin::javni; });
    amount("Putarina", row.putarina).openIf(byVehicle);
    amount("Ostali troskovi", row.ostalo);
}

void EditPutniNalog::addCalculation()
{
    heading("O B R A C U N    T R O S K O V A");
    figure("Broj casova", row.brcas).picture("9,999.9").length(12);
    figure("Broj dnevnica", row.brdnevn).picture("9,999.9").length(12);
    figure("Iznos dnevnica", row.izn_dnevn);
    figure("Troskovi sopstvenog vozila", row.iznosgor);
    figure("S V E G A", row.svega);
    figure("Z A    I S P L A T U", row.zaisplatu);
}

/// For boxes that he has not been through.
bool EditPutniNalog::proveraunosa()
{
    return mustIn(row.datdok, !row.datdok.isBlank(), noDeparture) &&
           mustIn(row.datdo, row.datdok <= row.datdo, returnTooEarly) &&
           mustIn(row.dotime, row.datdok < row.datdo || row.odtime <= row.dotime || row.dotime == 0, // not known yet
                  timeTooEarly) &&
           mustIn(row.nacin, !row.nacin.isEmpty(), "Unesite nacin putovanja!") &&
           mustIn(row.sifra, !row.sifra.isEmpty(), "Unesite radnika!");
}

// --- the route from the list: "Izaberi" asks for a part of its name, and leaving that box opens the list -------------

void EditPutniNalog::pressIzaberi()
{
    if (endSearch() || !leaveControl())
        return;
    isSearching_ = true;
    userrefresh();
    searchBox_->setFocus(Qt::TabFocusReason);
}

bool EditPutniNalog::focusNextPrevChild(bool next)
{
    return endSearch() || EditForm::focusNextPrevChild(next);
}

void EditPutniNalog::goOn()
{
    if (!endSearch())
        EditForm::goOn();
}

/// False when he does not stand in the search box.
bool EditPutniNalog::endSearch()
{
    if (focusWidget() != searchBox_)
        return false;
    if (leaveControl()) {
        posetio_->setFocus(Qt::TabFocusReason);
        uzmirelaciju(QString(search_.text).trimmed());
        isSearching_ = false;
        userrefresh();
    }
    return true;
}

void EditPutniNalog::uzmirelaciju(const QString& sought)
{
    Open<TRA100> routes(values().data);
    routes.setRange(values().zok);
    routes.setFilter([&, words = Words(sought)] { return words.areIn(routes.relacija); });
    const bool isPicked =
        UzmiSifru("Izaberi relaciju ?", routes,
                  {{routes.sifrel, "sifra"}, {routes.relacija, "relacija"}, {routes.km, "km"}}, {.isSmall = true});
    if (!isPicked || !routes.isOn())
        return;
    row.relacija = routes.relacija;
    row.km = routes.km;
    ocistiPoNacinu(row);
}
