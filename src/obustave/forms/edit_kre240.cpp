// Which boxes a loan has, a membership, and another deduction, and what must hold for them.
#include "edit_kre240.h"
#include "libs/lookups/izbor.h"
#include "obracuni/obustave.h"
#include "platform/text/dates.h"
#include "platform/text/pictures.h"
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
    known_ = unusual();
    if (!hasRepayments() || countSame() > 1) // of two that are the same one must get another number
        return;
    for (auto* control : controls())
        for (const Field* part : {&row.vob, &row.sifra, &row.kreditor, &row.partija})
            if (control->field() == part) {
                control->isOpen = false;
                control->widget()->setToolTip(
                    "Kredit vec ima otplate. Ako je ovo pogresno, obrisite ga i unesite nov,\n"
                    "a ono sto je otplaceno u vec placenim obracunima upisite u \"Prethodno otplaceno\".\n"
                    "Obracunu koji jos nije placen zatim ponovo formirajte obustave.");
            }
}

bool EditKre240::isNewOrOther() const
{
    return zahtev == unos || !isSameObustava(row, stored_);
}

/// Repayments are known by the loan's number, also those of a loan that was deleted.
QStringList EditKre240::unusual() const
{
    QStringList unusual;
    if (hasInstalments() && row.rata == 0 && row.rataakont == 0)
        unusual << "Iznos rate nije unet, pa se nista nece odbijati.";
    Open<LD240> lines(values().data);
    if (const double repaid = row.vob == "KRE" && isNewOrOther() ? isplate(lines, row) : 0; repaid != 0)
        unusual << QString(
                       "Za ovu partiju je radniku vec odbijeno %1, i to se racuna kao otplata ovog kredita.\n"
                       "To je dobro ako vracate kredit koji je greskom obrisan. Nov kredit mora imati drugu partiju.")
                       .arg((pictureOf(repaid, u"999,999,999.99") + " " + row.valuta).trimmed());
    return unusual;
}

bool EditKre240::proveraunosa()
{
    const bool isDouble = !isOstala(row.vob) && isNewOrOther() && countSame() > 0;
    return mustIn(row.sifra, !row.sifra.isEmpty(), "Izaberite radnika!") &&
           mustIn(row.iznos, row.vob != "KRE" || row.iznos > 0, "Unesite ukupan iznos kredita!") &&
           mustIn(row.rata, row.rata >= 0, "Rata ne moze biti manja od nule!") &&
           mustIn(row.rataakont, row.rataakont >= 0, "Rata ne moze biti manja od nule!") &&
           mustIn(row.stopa, row.vob != "OBP" || (row.stopa > 0 && row.stopa <= 100),
                  "Unesite procenat koji se odbija, najvise 100!") &&
           (isClanarina(row.vob)
                ? mustIn(row.kreditor, !isDouble, "Radnik je vec clan.\nAko je zatvoren, otvorite ga dugmetom Zatvori.")
                : mustIn(row.partija, !isDouble,
                         "Radnik vec ima kredit sa ovom partijom kod istog poverioca.\nUpisite drugu partiju!")) &&
           isMeant(unusual(), known_);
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

/// Nearly all deductions are in dinars, so the way through the form does not lead here. Instalments of a loan are
/// counted in its currency.
void EditKre240::valuta()
{
    auto& code = put("Valuta", izbor::valuta.box(row.valuta)).moze_bezsifre();
    code.openIf([this] { return hasInstalments(); });
    code.isOpen = false;
    code.hint("Prazno polje: dinari");
    small("&Izbor valute", "Obustava u stranoj valuti", [this, &code] {
        if (must(!hasRepayments(), "Kredit vec ima otplate u ovoj valuti, pa se ona ne menja.\nAko je pogresna, "
                                   "zatvorite ga i unesite nov sa drugom partijom!"))
            openBox(code);
    });
}

Box& EditKre240::rata()
{
    return amount("Iznos rate", row.rata).hint("Iznos mesecne rate u izabranoj valuti ").openIf([this] {
        return hasInstalments();
    });
}

Box& EditKre240::rataAkontacije()
{
    return amount("Iznos rate (akontacija)", row.rataakont)
        .hint("Iznos mesecne rate u izabranoj valuti ")
        .openIf([this] { return hasInstalments(); });
}

void EditKre240::pocetak(const QString& label)
{
    box(label, row.oddatuma).hint("Datum od koga program pocinje da racuna otplatu").openIf([this] {
        return !isClanarina(row.vob);
    });
    remark("(Odbijati od  obracuna za mesec)");
}

void EditKre240::stopa()
{
    box("Iznos rate (%)", row.stopa).picture("999.99").openIf([this] { return row.vob == "OBP"; });
    remark("(%)");
}

void EditKre240::kraj()
{
    box("Odbijati do meseca", row.dodatuma)
        .openIf([this] { return isOstala(row.vob); })
        .check([this] { return row.dodatuma.isBlank() || EOM(row.dodatuma) >= row.oddatuma; }, "Pre pocetka je");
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
        stopa();
        pocetak("Mesed pocetka otplate");
    }
    kraj();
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
