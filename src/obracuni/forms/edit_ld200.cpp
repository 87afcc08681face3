// What is entered for each run stands on the left, what comes from the parameters on the right.
#include "edit_ld200.h"
#include "obracuni/neobicno.h"
#include "obracuni/ranije_konacne.h"
#include "obracuni/run.h"

EditLd200::EditLd200(const LD200& proposed)
    : proposed_(proposed)
{
    addPayout();
    column();
    addParameters();
}

void EditLd200::addPayout()
{
    const auto isMonth = [this] {
        const QString month = row.mesec;
        return month.size() == 2 && month.toInt() >= 1 && month.toInt() <= 12;
    };
    const auto paid = [this] { return hasPayout(); };
    box("Mesec", row.mesec).digits().key().check(isMonth, "Unesite mesec od 01 do 12").then([this] {
        goOnWithMonth();
    });
    box("Datum obracuna", row.datdok);
    box("Naziv obracuna (na izvestajima OD, OPJ ..itd)", row.naziv);
    box("Iznos regresa (brutio iznos)", row.reg).picture("999,999.99").openIf(paid);
    box("Dnevni iznos toplog obroka (bruto na dan)", row.top_dan).picture("999,999.99").openIf(paid);
    box("Iznos koeficijenta za obracun", row.vrboda).picture("999,999.9999");
    box("Deo plate koji se isplacuje", row.deoplate).picture("999").check([this] {
        return must(row.deoplate >= 0 && row.deoplate <= 100, "Dozvoljena vrednost od 0 do 100 !");
    });
    remark("( 0 - 100 ) %");
    figure("Moguci sati", row.mog_sati).picture("999");
    figure("Broj radnih dana", row.br_rad_dan).picture("999");
    tick("&Nadoknade ulaze u osnovicu za minuli rad", row.mr_osn).passedOver();
    options({}, row.tip_mr, {{1, "Minuli rad na &celi radni staz"}, {2, "Minuli rad samo na staz u &firmi"}})
        .passedOver();
}

void EditLd200::addParameters()
{
    const auto isChange = [this] { return zahtev == ispravka; };
    const auto isPaidChange = [this] { return zahtev == ispravka && hasPayout(); };
    const auto isFinal = [this] { return !isAdvance(); };
    box("NAJNIZA mesecna osnovica doprinosa", row.dop_donji).picture(amountPicture).openIf(isChange);
    box("NAJVISA mesecna osnovica doprinosa", row.dop_gornji).picture(amountPicture).openIf(isChange);
    box("Poresko oslobodjenje", row.por_oslob).picture(amountPicture).openIf(isChange);
    box("Granica neopor. dodatnog osiguranja za PIO", row.dod_pio_gr)
        .picture(amountPicture)
        .openIf(isChange)
        .shownIf(isFinal);
    box("Neto minimalna zarada / SAT", row.nmz).picture("999,999.99").openIf(isPaidChange).shownIf(isFinal);
    box("Procenat uvecanja zarade za minuli rad (%)", row.proc_mr).picture("999.99").openIf(isPaidChange);
    box("Uvecanje za nocni rad (%)", row.prc_nocni).picture("999.99").openIf(isChange);
    box("Uvecanje za rad na praznik (%)", row.prc_praz).picture("999.99").openIf(isChange);
    box("Uvecanje za prekovremeni rad (%)", row.prc_preko).picture("999.99").openIf(isChange);
    box("&Katalog vrsta primanja", row.katalog)
        .passedOver()
        .openIf(isChange)
        .check([this] { return postojiKatalog(values().data, row.katalog); }, "Nema tog kataloga");
    box("Datum unosa podataka", row.dat_nast).openIf(isChange);
}

void EditLd200::init_user()
{
    if (zahtev != unos) {
        known_ = neobicnoZaglavlje(values().data, row);
        return;
    }
    row.take(proposed_);
    row.mr_osn = true;
    row.deoplate = 100;
    row.tip_mr = QDate::currentDate() < QDate(2014, 8, 1) ? 1 : 2;
    first_.take(row);
}

/// A later final run of a month begins with the header of the last one: without its meals, say, it would take them back
/// from everybody. Which part of the pay it pays is its own matter.
void EditLd200::goOnWithMonth()
{
    const RanijeKonacne finals(values().data, row);
    if (!std::exchange(isLater_, finals.poslednja() != nullptr) && !isLater_)
        return; // what he has typed stays
    const LD200& from = isLater_ ? *finals.poslednja() : first_;
    row.reg = from.reg;
    row.top_dan = from.top_dan;
    row.vrboda = from.vrboda;
    row.mr_osn = from.mr_osn;
    row.tip_mr = from.tip_mr;
    takeIncreases(row, from);
}

bool EditLd200::proveraunosa()
{
    if (hasPayout())
        row.bezisplate.clear();
    else
        for (Number* none : {&row.top_dan, &row.reg, &row.nmz, &row.proc_mr})
            none->clear();
    return mustIn(row.datdok, !row.datdok.isBlank(), "Unesite datum isplate!") &&
           mustIn(row.dat_nast, !row.dat_nast.isBlank(),
                  "Unesite datum unosa podataka! Po njemu se uzimaju stope poreza i doprinosa.") &&
           mustIn(row.dop_donji, suGraniceDobre(row), ispraviteGranice) &&
           isMeant(neobicnoZaglavlje(values().data, row), known_);
}
