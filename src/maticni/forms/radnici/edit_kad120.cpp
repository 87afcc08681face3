// The pages of a worker, what depends on what, and the checks of the save.
#include "edit_kad120.h"
#include "libs/lookups/izbor.h"
#include "libs/lookups/sifplac.h"
#include "libs/lookups/vi.h"
#include "maticni/kontrolni_brojevi.h"
#include "maticni/radnici.h"
#include <QPushButton>

EditKadrovi::EditKadrovi()
{
    licniPodaci();
    radnoMesto();
    kategorija();
    radniStaz();
    ostalo();
}

void EditKadrovi::init_user()
{
    if (row.katalog.isEmpty())
        row.katalog = "1";
    if (row.vi.isEmpty())
        row.vi = "1";
    if (row.rv == 0)
        row.rv = 1;
    promeniSkraceno();
    static const QHash<QString, QString> kinds{
        {"1", "1. JMBG"}, {"2", "2. Izbegl.legit."}, {"3", "3. Pasos"}, {"4", "4. Posebna oznaka"}, {"9", "9. Ostalo"}};
    jmbg_->label->setText(kinds.value(row.vi));
}

// --- the pages ---------------------------------------------------------------------------------------------------

void EditKadrovi::licniPodaci()
{
    page("Licni podaci");
    box("Sifra", row.sifra).key().digits().check([this] {
        return must(QString(row.sifra).size() == 7, "SIfra radnika mora da ima 7 cifara");
    });
    box("Ime", row.ime);
    box("Prezime", row.prezime);
    box("Ime oca", row.imeoca);
    box("Devojacko prezime", row.dprezime);
    box("Pol", row.pol).oneOf({"M", "Z", ""});
    remark("M, Z");
    box("Datum rodjenja", row.datr);
    box("Mesto rodjenja", row.mestor);
    box("Maticni broj", row.mbr);
    choice("Vrsta identifikacije", row.vi, izbor::vi()).needed();
    jmbg_ = &box("1. JMBG", row.jmbg);
    box("Br. LK", row.lk);
    box("Mesto izdavanja", row.mizd);

    column();
    heading("Adresa stanovanja");
    box("Ulica i broj", row.adresa);
    box("Opstina", row.ops, izbor::ops);
    box("Telefon", row.tel);
    box("Mobilni telefon", row.mobtel);
    box("E-mail", row.email);
    box("Bracno stanje", row.brstanje);
    heading("Kvalifikacija");
    choice("Kvalifikacije (skolska sprema)", row.ss,
           {{"1", "1.NKV"},
            {"2", "2.PKV"},
            {"3", "3.KV"},
            {"4", "4.SSS"},
            {"5", "5.VKV"},
            {"6", "6.VS"},
            {"7", "7.Vss"},
            {"8", "8.DR/MR"}})
        .needed();
    box("Zanimanje", row.zanimanje);
}

void EditKadrovi::radnoMesto()
{
    page("Radno mesto");
    box("Sektor", row.sector, izbor::sector);
    box("Obracunsko mesto", row.cc, izbor::cc).moze_bezsifre().passedOver();
    box("Radno mesto", row.radnomesto);

    heading("Plata");
    choice("Nacin obracuna", row.no,
           {{"1", "1. Bruto koeficijent"},
            {"2", "2. Bruto ZA SAT rada"},
            {"3", "3. Bruto ZA MESEC rada"},
            {"4", "4. Neto koeficijent"},
            {"5", "5. Neto ZA SAT rada"},
            {"6", "6. Neto ZA MESEC rada"}})
        .check(
            [this] {
                promeniNacin();
                return iznosPlate(row) != nullptr;
            },
            "Izaberite nacin obracuna plate");
    const auto isPaidBy = [this](Number& amount) { return [this, &amount] { return iznosPlate(row) == &amount; }; };
    for (Number* amount : {&row.koef, &row.satnica, &row.iznosplate}) {
        const bool isKoef = amount == &row.koef;
        auto& box = this->box(" ", *amount).shownIf(isPaidBy(*amount));
        box.picture(isKoef ? "999,999.99999" : "999,999,999.99").hint(isKoef ? ">= 1" : "");
        box.check([amount, isKoef] { return isKoef ? *amount >= 1 : *amount > 0; },
                  isKoef ? "Koeficijent mora biti najmanje 1" : "Iznos mora biti veci od nule");
        iznosi_.push_back(&box);
    }
    tick("Zajedno sa toplim obrokom", row.sa_to).shownIf(isPaidBy(row.iznosplate));
    tick("Zajedno sa  regresom", row.sa_regres).shownIf(isPaidBy(row.iznosplate));
    tick("Skraceno radno vreme", row.skraceno).then([this] { promeniSkraceno(); });
    box("(% radnog vremena)", row.proc_rsati).picture("999.99").shownIf(row.skraceno);
    choice("Donja granica za\nobracun doprinosa", row.grdopskr, {{1, "Srazmerno broju sati"}, {2, "Pun iznos"}})
        .shownIf(row.skraceno);
    choice("Radno vreme", row.rv,
           {{1, "Pet radnih dana (poned. do petka) po 8 sati. Neradni subota i nedelja"},
            {2, "Pet radnih dana (poned. do petka) po 7 sati i jedan dan 5 sati (subota)"},
            {3, "Sest radnih dana (poned. do subote) po 6 sati i 40 min."}});
    box("Posebni regres /  mesec", row.regres_pos).picture("99,999,999.99");
}

void EditKadrovi::kategorija()
{
    column();
    heading("NOVA KATEGORIZACIJA RADNIKA (Od 01.01.2014)");
    box("Vrsta primaoca", row.vprim, izbor::vprim).then([this] {
        if (!jePenzioner(row.vprim))
            row.penz_zdr = 0;
    });
    choice("Prioritetni osnov\nzdravstvenog osiguranja", row.penz_zdr, {{1, "Zarada"}, {2, "Penzija"}}).shownIf([this] {
        return jePenzioner(row.vprim);
    });
    display(row.katalog, "Katalog");
    sifplac_ = &box("Sifra placanja", row.sifplac, izbor::sifplac(row.katalog, row.vprim, "1"));
    sifplac_->then([this] { uzmiKategoriju(); });

    heading("STARA KATEGORIZACIJA RADNIKA (Do 31.12.2013)");
    display(row.vpd, "Kategorija");
    display(row.benefic, "Beneficirani radni staz 12/");
    remark("14,15,16,18 meseci");
    display([this] { return row.vlasnik == "D" ? "Da" : "Ne"; }, 2, "Vlasnik firme?");
}

void EditKadrovi::radniStaz()
{
    page("Radni staz");
    box("Datum prvog zaposlenja", row.datumprvog);
    box("Datum dolaska u firmu", row.datdoso)
        .check([this] { return !row.datdoso.isBlank() && row.datdoso <= QDate::currentDate(); },
               "MORATE UNETI ISPRAVAN DATUM!!");
    box("Datum prestanka RO", row.datotiso).check([this] { return mustNotLeaveBeforeHeCame(); });
    for (const auto& [label, years, months, days] :
         {std::tuple{"Prethodni radni staz", &row.dosogod, &row.dosomes, &row.dosodan},
          {"Prethodni radni staz u firmi", &row.dosogodf, &row.dosomesf, &row.dosodanf}}) {
        box(label, *years).digits();
        beside().box("", *months).digits();
        beside().box("", *days).digits();
        remark("GG/MM/DD");
    }
    heading("RADNA KNJIZICA");
    box("Broj radne knjizice", row.brradknj);
    box("Datum izdavanja", row.datizdav);
    box("Mesto izdavanja", row.mestoizdrk);
}

void EditKadrovi::ostalo()
{
    page("Ostalo");
    box("Broj zdravstvene knjizice", row.id_broj);
    box("Broj LBO", row.lbo);
    box("Broj iz obrasca ONSZ:", row.br_onsz);
    box("Dodatno osiguranje za PIO iz zarade", row.dod_pio).picture("9,999,999.99");
    box("Registarski broj za PIO", row.regbr);
    choice("Doprinosi  za zdravstvo za opstinu :", row.opszdrav, {{1, "Stanovanja"}, {2, "Sektora"}});
    box("Relacija za prevoz radnika", row.sifrar, izbor::sifrar).moze_bezsifre().passedOver();
    small("X", "Bez relacije", [this] {
        row.sifrar.clear();
        cmdSacuvaj->setFocus();
    });
}

// --- what depends on what ----------------------------------------------------------------------------------------

void EditKadrovi::userrefresh()
{
    static const QHash<QString, QString> captions{{"1", "Bruto koeficijent"}, {"2", "Bruto/Sat"}, {"3", "Bruto/Mesec"},
                                                  {"4", "Neto koeficijent"},  {"5", "Neto/Sat"},  {"6", "Neto/Mesec"}};
    for (const auto* box : iznosi_)
        box->label->setText(captions.value(row.no));
    EditForm::userrefresh();
}

/// Only the amount of the chosen method stays.
void EditKadrovi::promeniNacin()
{
    for (Number* amount : {&row.koef, &row.satnica, &row.iznosplate})
        if (amount != iznosPlate(row))
            *amount = 0;
    if (iznosPlate(row) != &row.iznosplate)
        row.sa_to = row.sa_regres = false;
}

void EditKadrovi::promeniSkraceno()
{
    if (!row.skraceno)
        row.rsati = row.proc_rsati = row.grdopskr = 0;
    else if (row.grdopskr == 0)
        row.grdopskr = 1;
}

/// The payment code says how he is taxed, and how his service counts.
bool EditKadrovi::uzmiKategoriju()
{
    podeliSifruPlacanja(row);
    sifplac_->kad610.find(row.katalog, row.sifplac);
    row.vpd = sifplac_->kad610.vpd;
    return !row.vpd.isEmpty();
}

// --- saving ------------------------------------------------------------------------------------------------------

bool EditKadrovi::isIdentified() const
{
    const QString number = row.jmbg;
    return row.vi == "1" ? number.size() == 13 && KontrolaJMBG(number) : !number.isEmpty();
}

/// The runs would pass him over without a word.
bool EditKadrovi::mustNotLeaveBeforeHeCame()
{
    return mustIn(row.datotiso, row.datotiso.isBlank() || row.datotiso >= row.datdoso,
                  "Datum prestanka RO je pre datuma dolaska u firmu!\n"
                  "Ako se radnik vratio, obrisite datum prestanka, a ranije godine u firmi dodajte u \"Prethodni radni "
                  "staz\" i u \"Prethodni radni staz u firmi\".");
}

bool EditKadrovi::proveraunosa()
{
    promeniSkraceno();
    const bool isPensioner = jePenzioner(row.vprim);
    if (!isPensioner)
        row.penz_zdr = 0;
    if (row.vlasnik != "D")
        row.vlasnik.clear();
    const Number* amount = iznosPlate(row);
    return mustIn(row.proc_rsati, !row.skraceno || row.proc_rsati > 0, "Neispravan % radnog vremena!") &&
           mustIn(row.datdoso, row.datdoso > QDate(1960, 1, 1), "Neispravan datum dolaska u firmu!") &&
           mustIn(row.datdoso, row.datr.isBlank() || row.datr < row.datdoso,
                  "Datum dolaska u firmu je pre datuma rodjenja!") &&
           mustIn(row.dosogod, row.dosogod <= najviseGodinaStaza, "Proverite prethodni radni staz!") &&
           mustIn(row.dosogodf, row.dosogodf <= najviseGodinaStaza, "Proverite prethodni radni staz u firmi!") &&
           mustNotLeaveBeforeHeCame() && mustIn(row.sector, !row.sector.isEmpty(), "Unesite sektor!") &&
           mustIn(row.ops, !row.ops.isEmpty(), "Neispravna sifra opstine stanovanja!") &&
           mustIn(row.no, amount, "Izaberite nacin obracuna plate!") &&
           mustIn(*amount, zahtev == ispravka || *amount > 0, "Unesite iznos plate!") &&
           mustIn(row.vi, !row.vi.isEmpty(), "Neispravna vrsta identifikacije!") &&
           mustIn(row.jmbg, isIdentified(), "Neispravan ID broj!") &&
           mustIn(row.vprim, !row.vprim.isEmpty(), "Neispravan vrsta primaoca!") &&
           mustIn(row.penz_zdr, !isPensioner || row.penz_zdr > 0,
                  "Za penzionera izaberi osnov zdravstvenog osiguranja!") &&
           mustIn(row.sifplac, !row.sifplac.isEmpty(), "Neispravan sifra placanja!") &&
           mustIn(row.sifplac, uzmiKategoriju(), "Neispravan kategorija radnika!");
}
