// The boxes of an income. The list derives all else when it stores the row.
#include "edit_prihod.h"
#include "libs/lookups/izbor.h"
#include "libs/lookups/sifplac_vro.h"
#include "platform/text/dates.h"

void EditPrihod::addDateAndDescription()
{
    box("Datum", row.datum).required();
    box("Opis primanja", row.opis);
}

Box& EditPrihod::amount(const QString& label, Number& field)
{
    return box(label, field).picture(amountPicture);
}

void EditPrihod::init_user()
{
    row.sifplac = row.ovp + row.ola + row.ben;
    known_ = unusualDate();
}

QString EditPrihod::unusualDate() const
{
    const QDate day = row.datum;
    const int year = int(values().zposlgodina);
    if (!day.isValid() || year == 0 || day.year() == year)
        return {};
    return QString("Datum %1 nije u poslovnoj godini firme (%2).\nAko je datum dobar, promenite godinu u Firme - "
                   "korisnici, pa ponovo izaberite firmu (F4).")
        .arg(dateText(day))
        .arg(year);
}

// --- calculated from the amount paid out ---------------------------------------------------------------------------

EditObracunatPrihod::EditObracunatPrihod(Odnos odnos)
    : EditPrihod(odnos)
{
    addRecipient();
    addPaymentCode();
    addDateAndDescription();
    const auto admitsCosts = [this] { return bool((*code_)->stvartros); };
    if (isWorker()) {
        amount("Iznos za isplatu", row.neto);
        amount("Neoporezivo", row.fiksnitr).shownIf(admitsCosts);
    } else {
        box("Iznos za isplatu", row.neto).picture("999,999,999");
        amount("Fiksni troskovi", row.fiksnitr).openIf(admitsCosts);
    }
    addResults();
}

static void warnOfMissingData(const KAD920& person)
{
    if (person.isOn() && (person.ops.isEmpty() || person.jmbg.isEmpty()))
        inform(QString("Niste uneli za izabranog saradnika ") + (person.ops.isEmpty() ? " OPSTINU " : "") +
               (person.jmbg.isEmpty() ? " JMBG " : "") + "\nObavezno unesite pre slanja u Poresku upravu");
}

void EditObracunatPrihod::addRecipient()
{
    const auto show = [this](auto& person) {
        display(person->ime, "Ime");
        beside().display(person->prezime, "Prezime");
        beside().display(person->jmbg, "JMBG");
    };
    if (isWorker())
        return show(put("Radnik", izbor::radnik.box(row.sifra)));
    auto& saradnik = put("Sifra saradnika", izbor::saradnik.box(row.sifra));
    saradnik.check([&saradnik] { return warnOfMissingData(*saradnik.operator->()), true; });
    show(saradnik);
}

void EditObracunatPrihod::addPaymentCode()
{
    code_ = &put("Sifra placanja:", izbor::sifplac_vro{&row.sifplac2, isWorker() ? "1" : "2"}.box(row.sifplac));
    code_->check([this] { return takeCode(), true; });
    beside().display(row.sifplac2);
    beside().display([this] { return code_->name(); }, 55);
    allowedRecipients_.setFilter(
        [this] { return QString((*code_)->primalac).contains(QString(allowedRecipients_.vprim)); });
    box("Vrsta primaoca", row.vprim, izbor::vprim).from(allowedRecipients_);
}

void EditObracunatPrihod::addResults()
{
    const auto result = [this](const QString& label, const Number& field) { display(field, label); };
    const auto withRate = [&](const QString& label, const Number& field, const Number& rate, const char* unit = "%") {
        result(label, field);
        beside().display(rate);
        remark(unit);
    };
    heading("Iznos");
    result("Bruto prihod", row.prihod2);
    if (!isWorker())
        withRate("Normirani troskovi", row.norma, row.trosk1, "Normirani troskovi (%)");
    result("Oporezivi Prihod", row.prihod);
    withRate("Porez obracunati", row.porez, row.por1);
    if (!isWorker())
        withRate("Deo poreza za placanje", row.porzapl, row.porumanji, "% umanjenja obracunatog poreza");
    withRate("Dop. za PIO", row.dop_pio, row.proc_pio);
    withRate("Dop. za zdravstvo", row.dop_zdr, row.proc_zdr);
    if (isWorker())
        return withRate("Dop. za nezaposlene", row.dop_nez, row.proc_nez);
    result("Dop. za nezaposlene", row.dop_nez);
    result("Dop. na teret poslodavca", row.dop_pos);
}

/// An income outside employment keeps the rates that it was calculated with until it gets another code.
void EditObracunatPrihod::takeCode()
{
    const KAD710& code = *code_->operator->();
    const QString chosen = row.sifplac + row.sifplac2;
    if (isWorker() || zahtev == unos || chosen != codeOfRates_)
        takeRates(row, code, odnos_);
    codeOfRates_ = chosen;
    if (!code.stvartros)
        row.fiksnitr = 0;
    userrefresh();
}

void EditObracunatPrihod::init_user()
{
    EditPrihod::init_user();
    codeOfRates_ = row.sifplac + row.sifplac2;
}

bool EditObracunatPrihod::proveraunosa()
{
    return mustIn(row.sifplac, !row.sifplac.isEmpty(), "UNESITE SIFRU PLACANJA") &&
           mustIn(row.sifplac, canBeGrossedUp(row, odnos_),
                  "Stope ove sifre placanja zajedno dostizu 100%. Proverite ih.") &&
           isDateMeant();
}

// --- entered as it was calculated elsewhere ------------------------------------------------------------------------

EditUnetPrihod::EditUnetPrihod(Odnos odnos)
    : EditPrihod(odnos)
{
    if (isWorker())
        box("Radnik", row.sifra, izbor::radnik);
    else
        box("Saradnik", row.sifra, izbor::saradnik);
    box("Sifra placanja:", row.sifplac).digits().check([this] { return isCodeRight(); });
    addDateAndDescription();
    amount("Oporezivi Prihod", row.prihod);
    amount("Bruto prihod", row.prihod2);
    amount("Normirani troskovi", row.norma).openIf([] { return false; });
    amount("Porez", row.porez);
    amount("Dop. za PIO", row.dop_pio);
    amount("Dop. za zdravstvo", row.dop_zdr);
    amount("Dop. za nezaposlene", row.dop_nez);
    amount("Dop. na teret poslodavca", row.dop_pos);
}

void EditUnetPrihod::init_user()
{
    EditPrihod::init_user();
    setObjectName(objectName() + "_old");
}

bool EditUnetPrihod::isCodeRight()
{
    return must(isWorker() || !row.sifplac.padded().contains(' '), "Popuni sifru (6 cifara)") &&
           must(isCodeOfEnteredIncome(row.sifplac, odnos_), "Nije dobra sifra");
}

bool EditUnetPrihod::proveraunosa()
{
    return mustIn(row.sifplac, QString(row.sifplac).size() == 6,
                  isWorker() ? "UNESITE SIFRU PLACANJA" : "UNESITE SIFRU PLACANJA (6 cifara)") &&
           isDateMeant();
}
