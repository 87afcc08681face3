// The checks of seller, buyer and tariff, in the order in which the user hears of them.
#include "provere.h"
#include "einvoice/refuse_if.h"
#include "maticni/firme.h"
#include "maticni/kontrolni_brojevi.h"
#include "platform/text/check_digits.h"

/// A natural person or a farm: known by a personal number, and not by a tax number.
static bool isKnownByJmbg(const Text& legalForm)
{
    return legalForm == "05" || legalForm == "07";
}

bool IspravanPIB(const QString& pib)
{
    return ProveriPIB(pib.trimmed());
}

bool IspravanJMBG(const QString& number)
{
    const QString jmbg = number.trimmed();
    const bool isOfForeigner = jmbg.mid(7, 2) == "60" || jmbg.mid(7, 2) == "66";
    return jmbg.size() == 13 && (isOfForeigner || KontrolaJMBG(jmbg));
}

bool IspravanEMAIL(const QString& email)
{
    return email.contains(u'@') && !email.trimmed().contains(u' ');
}

void ProveriFirmu(const F130& firm)
{
    refuseIf(firm.naziv1.isEmpty(), "Unesite naziv Vase firme");
    if (isKnownByJmbg(firm.oo)) {
        const QString pib = QString(firm.pib).trimmed();
        refuseIf(pib.size() != 13 || pib != QString(firm.matbroj).trimmed(),
                 "Vas PIB i Maticni broj moraju da imaju istu vrednost i \n"
                 "moraju da budu jednaki JMBG-u vlasnika firme\n"
                 "kada je organizacioni oblik: \n"
                 "  '5.Fizicko lice' ili '7.Poljoprivredno gazdinstvo'");
    } else {
        refuseIf(firm.matbroj.isEmpty(), "Unesite maticni broj Vase firme");
        refuseIf(!IspravanPIB(firm.pib), "Vas PIB nije ispravan, proverite !");
    }
    refuseIf(!IspravanEMAIL(firm.email), "Niste uneli svoj e-mail ili je neispravan !");
    refuseIf(firm.mesto.isEmpty() || firm.ulica.isEmpty(), "Unesite ispravnu adresu(mesto, ulicu i broj) Vase firme !");
    refuseIf(accountsOfFirm(firm).isEmpty(), "Unesite bar jedan tekuci racun Vase firme !");
}

void ProveriPartnera(const F110& partner)
{
    const QString sifra = partner.sifra;
    refuseIf(partner.naziv1.isEmpty(), "Unesite naziv poslovnog partnera sa sifrom : " + sifra);
    refuseIf(partner.matbroj.isEmpty(), "Unesite maticni broj poslovnog partnera sa sifrom : " + sifra);
    if (isKnownByJmbg(partner.oo)) {
        const QString jmbg = QString(partner.jmbg).trimmed();
        refuseIf(QString(partner.pib).trimmed() != jmbg || QString(partner.matbroj).trimmed() != jmbg,
                 "PIB, Mat.broj i JMBG moraju da imaju istu vrednost kod partnera koji je fizicko lice"
                 "(Sifra partnera : " +
                     sifra + ")");
        refuseIf(!IspravanJMBG(jmbg), "Unesite ispravan JMBG poslovnog partnera sa sifrom : " + sifra);
    } else
        refuseIf(!IspravanPIB(partner.pib), "Unesite ispravan PIB poslovnog partnera sa sifrom : " + sifra);
    refuseIf(partner.ptt.isBlank() || partner.mesto.isEmpty() || partner.ulica.isEmpty(),
             "Unesite ispravnu adresu(ptt, mesto, ulicu i broj) poslovnog partnera sa sifrom : " + sifra);
}

void ProveriTarifu(const ErnDok& dok, const ErnTarifa& tariff)
{
    const QString category = tariff.key.pdv_kat.trimmed().toUpper(), ground = tariff.key.pdv_osnov.trimmed().toUpper();
    if (dok.isOutsideVat())
        return refuseIf(tariff.tip != "4" || category != "SS" || ground != "PDV-RS-33",
                        "Prodavac nije u PDV-u, sve stavke moraju da imaju: \n"
                        "   1) Tip poreske tarife = '4'\n"
                        "   2) PDV Kategoriju = 'SS'\n"
                        "   3) PDV Osnovu = 'PDV-RS-33'");
    refuseIf(tariff.tip == "4", "Prodavac je u PDV-u, sve stavke moraju da imaju: \n"
                                "   1) Tip poreske tarife <> '4'");
    const bool namesExemption = !category.isEmpty() && !ground.isEmpty();
    if (dok.isExempt())
        return refuseIf(tariff.tip != "3" || !namesExemption,
                        "Dokument sa poreskim oslobodjenjem, sve stavke moraju da imaju: \n"
                        "   1) Tip poreske tarife = '3'\n"
                        "   2) Izabranu PDV kategoriju \n"
                        "   3) Izabran PDV osnovu");
    refuseIf(tariff.tip == "3" && !namesExemption, "Dokument sa PDV-om, sve stavke moraju da imaju: \n"
                                                   "   1) Tip poreske tarife <> '4'");
    refuseIf(tariff.isTaxed() && !(category + ground).isEmpty(),
             "PDV kategorija i osnova nisu dozvoljene za poreske tarife sa PDV-om");
}
