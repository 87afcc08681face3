// Above stands who the worker is. Below, read like a payslip: his rates and hours on the left, what is added to them
// and his net on the right. Amounts are those of the last calculation.
#include "edit_ld210.h"
#include "libs/look/look.h"
#include "libs/lookups/combobox.h"
#include "libs/lookups/izbor.h"
#include "libs/lookups/sifplac.h"
#include "maticni/radnici.h"
#include "obracuni/proseci.h"
#include "obracuni/satnice.h"
#include "platform/text/numbers.h"
#include <QBoxLayout>

static const char* const hoursPicture = "999.99";
static const char* const payPicture = "9,999,999.99";

EditLd210::EditLd210(const LD200& run)
    : run_(run)
{
    addWorker();
    column();
    addCodes();
    beginPayslip();
    addRates();
    addHours();
    column();
    addIncreases();
    addAdditions();
}

// --- who he is -----------------------------------------------------------------------------------------

void EditLd210::addWorker()
{
    auto& worker = put("Sifra  radnika", izbor::radnik.box(row.sifra));
    worker.key();
    beside().display([&worker] { return QString(worker->prezime); }, 18, "Prezime");
    beside().display([&worker] { return QString(worker->ime); }, 12, "Ime");
    box("&Sektor", row.sector, izbor::sector).moze_bezsifre().passedOver();
    box("&Obracunsko mesto", row.cc, izbor::cc).moze_bezsifre().passedOver();
    display(row.dan_prvi, "Radni period");
    beside().display(row.dan_posl, "-");
    beside().figure("Dana u periodu", row.dan_broj).picture("99");
    beside().figure("Broj kalendar.dana", row.brdana).picture("99");
}

void EditLd210::addCodes()
{
    const auto isChange = [this] { return this->isChange(); };
    auto& code = put("Sifra placanja", izbor::sifplac(run_.katalog, row.vprim, "1").box(row.sifplac));
    code.openIf(isChange).then([this, &code] { row.vpd = code->vpd; });
    beside().display([&code] { return code.name(); }, 44);
    beside().display(row.vpd);
    beside().display(row.katalog, "Katalog");

    auto& kind = choice("Vrsta primaoca", row.vprim, izbor::combobox_vprim()).needed();
    kind.setFixedWidth(look::widthOf(54, &kind));
    kind.openIf(isChange).then([this] {
        if (!jePenzioner(row.vprim))
            row.penz_zdr = 0;
    });
    const auto isPensioner = [this] { return jePenzioner(row.vprim); };
    put({}, new QWidget);
    beside()
        .options("Prioritetni osnov zdravstvenog osiguranja", row.penz_zdr, {{1, "Zarada"}, {2, "Penzija"}})
        .shownIf(isPensioner);

    const auto isShortened = [this] { return hasOtherHours_ && row.grdopskr != 0; };
    tick("Radnik sa skrac.rad.vremenom", row.skraceno).shownIf([this] { return hasOtherHours_; }).then([this] {
        row.grdopskr = row.skraceno ? std::max(row.grdopskr.toInt(), 1) : 0;
    });
    beside().figure("%", row.proc_rsati).picture("999").shownIf(isShortened);
    options("Donja granica za obrac.dopr.", row.grdopskr, {{1, "Srazmerno prema br.sati"}, {2, "Pun iznos"}})
        .shownIf(isShortened);
}

// --- what he earns -------------------------------------------------------------------------------------

/// Below a line, with columns of its own.
void EditLd210::beginPayslip()
{
    auto* line = new QFrame;
    line->setFrameShape(QFrame::HLine);
    line->setStyleSheet("color: " + look::line.name());
    auto* payslip = new QWidget;
    auto* bands = static_cast<QBoxLayout*>(layout());
    bands->insertWidget(1, line);
    bands->insertWidget(2, payslip);
    begin(payslip);
    for (QWidget* band : {bands->itemAt(0)->widget(), payslip})
        band->layout()->setContentsMargins(4, 3, 4, 3); // room for the ring around the focus
}

Box& EditLd210::entry(const QString& label, Number& field, const QString& picture)
{
    return box(label, field).picture(picture).openIf([this] { return isChange(); });
}

Box& EditLd210::paidEntry(const QString& label, Number& field, const QString& picture)
{
    return box(label, field).picture(picture).openIf([this] { return isPaidChange(); });
}

/// Captions above the hours, percentages and amounts that follow.
void EditLd210::addHeads(const QString& title, const QStringList& heads)
{
    for (const QString& head : heads) {
        auto& label = head == heads.first() ? put(title, new QLabel(head)) : beside().put({}, new QLabel(head));
        label.setFixedWidth(look::widthOf(int(strlen(head == heads.last() ? payPicture : hoursPicture)), this));
        label.setAlignment(Qt::AlignRight | Qt::AlignBottom);
        label.setIndent(fontMetrics().height() / 3);
        label.setStyleSheet("font-weight: bold");
    }
}

/// In the place of hours or a percentage that a line does not have.
void EditLd210::addGap()
{
    beside().put({}, new QWidget).setFixedWidth(look::widthOf(int(strlen(hoursPicture)), this));
}

/// The monthly pay is always that of the rate.
void EditLd210::takeRate(double satnica)
{
    row.satnica = satnica;
    row.ug_zarada = ROUND(row.satnica * row.mog_sati, 1);
}

/// A run with a pay method of its own opens only that method's box.
bool EditLd210::isPaidBy(const char* no) const
{
    return run_.no == no || !(run_.no == "1" || run_.no == "2" || run_.no == "3");
}

/// A coefficient pays nobody whose pay method knows none.
bool EditLd210::isPaidByKoef() const
{
    return run_.no == "1" || (isPaidBy("1") && (row.no == "1" || row.no == "4"));
}

void EditLd210::addRates()
{
    figure("Mesecni fond sati", row.mog_sati).picture(hoursPicture);
    beside()
        .box("Koeficijent", row.koef)
        .picture("9999.99")
        .openIf([this] { return isPaidChange() && isPaidByKoef(); })
        .check([this] {
            koefFromPay_ |= run_.no == "1" && row.koef == 0;
            userrefresh();
            return true;
        })
        .then([this] { takeRate(satnicaPoKoeficijentu(values().data, run_, row)); });
    const auto takeKoef = [this] {
        if (!koefFromPay_ || row.koef != 0 || run_.vrboda == 0)
            return true;
        if (std::abs(row.ug_zarada / run_.vrboda) >= 10'000)
            return false;
        row.koef = row.ug_zarada / run_.vrboda;
        userrefresh();
        return true;
    };
    box("Mesecna zarada iz Ugovora o radu", row.ug_zarada)
        .picture(amountPicture)
        .openIf([this] { return isPaidChange() && (isPaidBy("3") || koefFromPay_) && run_.deoplate == 100; })
        .hint("Daje osnovnu zaradu po satu")
        .check(takeKoef, "Koeficijent bi bio prevelik")
        .then([this] { row.satnica = row.mog_sati == 0 ? 0 : row.ug_zarada / row.mog_sati; });
    box("Osnovna zarada (DIN/SAT)", row.satnica)
        .picture("9,999,999.9999")
        .openIf([this] { return isPaidChange() && isPaidBy("2"); })
        .then([this] { takeRate(row.satnica); });

    const bool isOfYear = hasYearlyAverage(run_.dat_nast);
    paidEntry(isOfYear ? "Prosek za posl 12 mes.(DIN/SAT)" : "Posek za posl.3 mes. (DIN/SAT)", row.satnica3m,
              "9,999,999.9999");
    small(isOfYear ? "&Prosek 12M" : "&Prosek 3M", "Prosek iz ranijih konacnih obracuna", [this] {
        Open<LD210> earlier(values().data);
        row.satnica3m = prosek(earlier, run_.ok, run_.godina.toInt(), run_.mesec, row.sifra, run_.dat_nast);
    });
}

void EditLd210::addHours()
{
    const auto hours = [this](const QString& label, Number& field, const Number& amount) -> Box& {
        Box& box = entry(label, field);
        beside().figure({}, amount);
        return box;
    };
    addHeads({}, {"Casovi", "Iznos"});
    regularHours_ = &entry("Redovni rad", row.cas_rada);
    beside().figure({}, [this] { return redovna_; });
    hours("Godisnji odmor", row.h_go, row.izn_go);
    hours("Placeno odsustvo (ukinuto) Uradi  preko naknada", row.h_placeno, row.izn_plac).isOpen = false;
    hours("Naknada za drz. i versk.praz", row.h_praznik0, row.izn_praz0);
    hours("Rad na drz. i verski praznik", row.h_praznik, row.izn_praz);
    hours("Prekovremeni rad", row.h_preko, row.izn_preko);
    figure("Casovi nakn.(Poslod)", row.cas_nak_p).picture(hoursPicture);
    figure("Casovi nakn(Ostali)", row.cas_nak_d).picture(hoursPicture);
    figure("Ukupno casova", [this] { return row.cas_rada + row.cas_nak_p + row.cas_nak_d; })
        .picture(hoursPicture)
        .stressed();
}

void EditLd210::addIncreases()
{
    const auto increase = [this](const Number& percent, const Number& amount) {
        beside().figure({}, percent).picture(hoursPicture);
        beside().figure({}, amount);
    };
    addHeads("<b>UVECANJE ZA</b>", {"Casovi", "(%)", "Iznos"});
    figure("Prekovremeni rad", row.h_preko).picture(hoursPicture);
    increase(run_.prc_preko, row.uv_preko);
    figure("Rad na drz. i vers.praz", row.h_praznik).picture(hoursPicture);
    increase(run_.prc_praz, row.uv_praz);
    entry("Naknada za nocni rad", row.h_nocni);
    increase(run_.prc_nocni, row.uv_nocni);
    entry("Godine staza za minuli rad", row.godmr, "99").setFixedWidth(regularHours_->width());
    increase(run_.proc_mr, row.minrad);
}

void EditLd210::addAdditions()
{
    // What stands before an amount takes the room of hours and percentage, so that all amounts are one column.
    const auto lead = [this](const QString& label, QWidget* widget) {
        put(label, widget).setFixedWidth(regularHours_->width());
        addGap();
    };
    paidEntry("Radni ucinak (%)", row.proc_ucin, hoursPicture);
    addGap();
    beside().figure({}, row.rad_ucinak);
    entry("Broj radnih dana za topli obrok", row.br_dan_to, "999").setFixedWidth(regularHours_->width());
    addGap();
    beside().figure({}, row.dp_topli);
    lead("Iznos regresa (bruto)", new QWidget);
    beside().figure({}, row.dp_regres);
    beside().tick("Cekiraj  ako radnik nema &regres", row.nemaregres).passedOver().openIf([this] {
        return isPaidChange();
    });
    lead("Bruto korekcija", new QWidget);
    beside().figure({}, row.korekcija);
    lead("Bonus", new QWidget);
    beside();
    paidEntry({}, row.bonus, payPicture);
    lead("Bonus 2", new QWidget);
    beside();
    paidEntry({}, row.bonus2, payPicture);
    beside().box("Opis isplate", row.opisbonus2);
    lead("<b>Total</b>", new QWidget);
    beside().figure({}, row.uk_zarada).stressed();
    lead("&Dodatni PIO na teret zaposlenog", new QWidget);
    beside();
    pension_ = &entry({}, row.dod_pio, payPicture).passedOver();
    key(Qt::ALT | Qt::Key_D, [this] {
        if (leaveControl())
            pension_->setFocus(Qt::ShortcutFocusReason);
    });
    lead("<b>Neto iznos</b>", new QWidget);
    beside().figure({}, row.neto).stressed();
}

// --- opening and saving --------------------------------------------------------------------------------

void EditLd210::init_user()
{
    redovna_ = row.cas_rada * row.satnica;
    if (isChange())
        takeRate(row.satnica); // others may have changed it since
    hasOtherHours_ = ROUND(row.cas_rada + row.cas_nak_p + row.cas_nak_d - row.mog_sati, 2) != 0;
    if (row.grdopskr == 0)
        row.grdopskr = 1;
    average_ = row.satnica3m;
}

/// The hours are what changes from month to month.
bool EditLd210::load()
{
    if (isChange())
        regularHours_->setFocus(Qt::TabFocusReason);
    return EditForm::load();
}

bool EditLd210::focusNextPrevChild(bool next)
{
    if (!next || focusWidget() != pension_)
        return EditForm::focusNextPrevChild(next);
    save();
    return true;
}

bool EditLd210::mustBePossible()
{
    for (const Number* hours : {&row.cas_rada, &row.h_go, &row.h_praznik0, &row.h_praznik, &row.h_preko, &row.h_nocni})
        if (!mustIn(*hours, *hours >= 0 && *hours <= 31 * 24, "Proverite broj sati!"))
            return false;
    return mustIn(row.br_dan_to, row.br_dan_to >= 0 && row.br_dan_to <= 31, "Proverite broj dana!") &&
           mustIn(row.godmr, row.godmr >= 0 && row.godmr <= najviseGodinaStaza, "Proverite godine staza!");
}

/// A month's average in the place of an hour's would pay leave and sick leave some 170 times.
QString EditLd210::unusualAverage() const
{
    if (row.satnica3m == average_ || row.satnica == 0 || row.satnica3m <= 5 * row.satnica)
        return {};
    return "Prosek je visestruko veci od osnovne zarade po satu.\nUnosi se prosek za jedan sat, a ne za mesec.";
}

bool EditLd210::proveraunosa()
{
    if (!jePenzioner(row.vprim))
        row.penz_zdr = 0;
    const double hours = ROUND(row.cas_rada + row.h_praznik + row.h_go + row.h_placeno + row.cas_nak_d, 2);
    return mustIn(row.penz_zdr, !jePenzioner(row.vprim) || row.penz_zdr != 0,
                  "Za penzionera izaberi osnov zdravstvenog osiguranja!") &&
           must(row.brdana >= 0 && row.brdana <= 31, "Proverite broj dana!") &&
           mustIn(row.cas_rada, row.cas_rada <= row.mog_sati && hours <= row.mog_sati, "Proverite broj sati!") &&
           mustBePossible() && isMeant({unusualAverage()});
}
