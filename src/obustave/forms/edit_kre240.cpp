// Which boxes a loan has, a membership, and another deduction, and what must hold for them.
#include "edit_kre240.h"
#include "libs/lookups/izbor.h"
#include "obracuni/obustave.h"
#include "platform/text/dates.h"
#include "schema/maticni.h"
#include "vrsta_obustave.h"
#include <QPushButton>

static bool isSameObustava(const KRE240& one, const KRE240& other)
{
    return one.vob == other.vob && one.sifra == other.sifra && one.kreditor == other.kreditor &&
           (isClanarina(one.vob) || one.partija == other.partija);
}

int EditKre240::countSame() const
{
    int count = 0;
    Open<KRE240> all(values().data);
    for (const auto& each : all.range(row.ok, row.vob, row.sifra))
        count += isSameObustava(each, row);
    return count;
}

void EditKre240::init_user()
{
    if (zahtev == unos)
        return;
    stored_.take(row);
    Open<LD240> lines(values().data);
    isplaceno_ = isplate(lines, row);
    if (row.vob != "KRE" || isplaceno_ == 0 || countSame() > 1) // of two that are the same one must get another number
        return;
    for (auto* control : controls())
        for (const Field* part : {&row.vob, &row.sifra, &row.kreditor, &row.partija})
            if (control->field() == part) {
                control->isOpen = false;
                control->widget()->setToolTip(
                    "Kredit vec ima otplate. Ako je ovo pogresno, obrisite ga i unesite nov,\n"
                    "a ono sto je otplaceno upisite u \"Prethodno otplaceno\"");
            }
}

bool EditKre240::proveraunosa()
{
    const bool isNewOrOther = zahtev == unos || !isSameObustava(row, stored_);
    const bool isDouble = !isOstala(row.vob) && isNewOrOther && countSame() > 0;
    return mustIn(row.sifra, !row.sifra.isEmpty(), "Izaberite radnika!") &&
           mustIn(row.iznos, row.vob != "KRE" || row.iznos > 0, "Unesite ukupan iznos kredita!") &&
           (isClanarina(row.vob)
                ? mustIn(row.kreditor, !isDouble, "Radnik je vec clan.\nAko je zatvoren, otvorite ga dugmetom Zatvori.")
                : mustIn(row.partija, !isDouble,
                         "Radnik vec ima kredit sa ovom partijom kod istog poverioca.\nUpisite drugu partiju!"));
}

Box& EditKre240::amount(const QString& label, Number& field)
{
    return box(label, field).picture(amountPicture);
}

Box& EditKre240::creditorWithCode(const QString& label)
{
    auto& creditor = put(label, izbor::kreditor(row.vob).box(row.kreditor));
    beside().display(creditor->naziv, "Naziv");
    return creditor;
}

/// Nearly all deductions are in dinars, so the way through the form does not lead here.
void EditKre240::valuta()
{
    auto& code = put("Valuta", izbor::valuta.box(row.valuta)).moze_bezsifre();
    code.isOpen = false;
    code.hint("Prazno polje: dinari");
    small("&Izbor valute", "Obustava u stranoj valuti", [this, &code] { openBox(code); });
}

Box& EditKre240::rata()
{
    return amount("Iznos rate", row.rata).hint("Iznos mesecne rate u izabranoj valuti ");
}

Box& EditKre240::rataAkontacije()
{
    return amount("Iznos rate (akontacija)", row.rataakont).hint("Iznos mesecne rate u izabranoj valuti ");
}

Box& EditKre240::pocetak(const QString& label)
{
    Box& month = box(label, row.oddatuma).hint("Datum od koga program pocinje da racuna otplatu");
    remark("(Odbijati od  obracuna za mesec)");
    return month;
}

void EditKre240::openBox(Box& box)
{
    if (std::exchange(box.isOpen, true))
        return;
    userrefresh();
    box.setFocus();
}

EditObustave::EditObustave(const QString& vob)
{
    if (vob == "KRE")
        kredit();
    else if (isOstala(vob))
        ostala(vob == "OBF");
    else
        clanarina(vob);
}

void EditObustave::init_user()
{
    setObjectName(row.vob == "KRE"   ? "edit_kre240"
                  : row.vob == "OBF" ? "edit_kre240_2"
                  : row.vob == "OBP" ? "edit_kre240_3"
                                     : "edit_kre240_1");
    EditKre240::init_user();
}

void EditObustave::kredit()
{
    heading("POVERILAC");
    creditorWithCode("Sifra");
    racun(21, 21);
    radnik();

    heading("OBUSTAVA");
    box("Datum nastanka", row.datkredita);
    amount("Ukupan iznos kredita", row.iznos).hint("Ukupan iznos kredita u izabranoj valuti ");
    valuta();
    rata();
    rataAkontacije();
    pocetak();

    heading("STANJE KREDITA PRE UNOSA U RACUNAR");
    amount("Prethodno otplaceno", row.preth_otpl).hint("Prethodno otplaceni iznos na dan pocetka otplate");
    figure("Za otplatu", [this] { return preostalidug(row, 0); }).picture(amountPicture);
    figure("Otplaceno kroz program za plate", [this] { return isplaceno_; }).picture(amountPicture);
    figure("Preostali dug", [this] { return preostalidug(row, isplaceno_); }).picture(amountPicture);
}

void EditObustave::clanarina(const QString& vob)
{
    creditorWithCode(vob == "SIN" ? "Sifra sindikata" : vob == "SDP" ? "Sifra MZ" : "Sifra");
    radnik(true);
}

void EditObustave::ostala(bool isFixed)
{
    heading("POVERILAC");
    optionalCreditor();
    box("Naziv", row.naziv);
    box("Mesto", row.mesto);
    racun(22, 40);
    radnik();

    heading("OBUSTAVA");
    if (isFixed) {
        valuta();
        rata();
        rataAkontacije();
        pocetak();
    } else {
        box("Iznos rate (%)", row.stopa).picture("999.99");
        remark("(%)");
        pocetak("Mesed pocetka otplate");
    }
    box("Odbijati do meseca", row.dodatuma)
        .check([this] { return row.dodatuma.isBlank() || EOM(row.dodatuma) >= row.oddatuma; }, "Pre pocetka je");
}

void EditObustave::optionalCreditor()
{
    auto& code = box("Sifra", row.kreditor, izbor::kreditor(row.vob));
    code.isOpen = false;
    small("Iz&aberi", "Poverilac iz sifarnika", [this, &code] { openBox(code); });

    // Not a `small` one: that would first ask the box for a code, which is just what he wants to be rid of.
    auto& clear = beside().push("O&brisi", [this, &code] {
        if (!code.hasFocus() && !leaveControl())
            return;
        code.setModified(false);
        code.isOpen = false;
        row.kreditor.clear();
        userrefresh();
    });
    clear.setToolTip("Poverilac bez sifre");
    clear.setFocusPolicy(Qt::NoFocus);
}

void EditObustave::racun(int partija, int opis)
{
    box("Tekuci racun", row.tr).length(20);
    box("Partija", row.partija).length(partija);
    box("Svrha doznake", row.opis).length(opis);
}

void EditObustave::radnik(bool inOneBox)
{
    heading("RADNIK");
    auto& worker = put("Sifra", izbor::radnik.box(row.sifra));
    if (inOneBox) {
        display([&worker] { return worker.name(); }, worker.nameLength(), "Ime i prezime");
        return;
    }
    display(worker->ime, "Ime");
    beside().display(worker->prezime, "Prezime");
}
