// The checks of seller, buyer and tariff, in the order in which the user hears of them.
#include "provere.h"
#include "maticni/kontrolni_brojevi.h"
#include "platform/text/check_digits.h"
#include "platform/text/error_for_user.h"

/// A natural person or a farm: known by a personal number, and not by a tax number.
static bool isKnownByJmbg(const Text& legalForm)
{
    return legalForm == "05" || legalForm == "07";
}

void refuseDocumentIf(bool isRefused, const QString& message)
{
    if (isRefused)
        throw ErrorForUser(message);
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

QStringList accountsOfFirm(const F130& firm)
{
    QStringList accounts;
    for (const Text* account : {&firm.ziroracun, &firm.ziroracun2, &firm.ziroracun3, &firm.ziroracun4, &firm.ziroracun5,
                                &firm.ziroracun6, &firm.ziroracun7})
        if (!account->isEmpty())
            accounts += QString(*account).trimmed();
    return accounts;
}

void ProveriFirmu(const F130& firm)
{
    refuseDocumentIf(firm.naziv1.isEmpty(), "Unesite naziv Vase firme");
    if (isKnownByJmbg(firm.oo)) {
        const QString pib = QString(firm.pib).trimmed();
        refuseDocumentIf(pib.size() != 13 || pib != QString(firm.matbroj).trimmed(),
                         "Vas PIB i Maticni broj moraju da imaju istu vrednost i \n"
                         "moraju da budu jednaki JMBG-u vlasnika firme\n"
                         "kada je organizacioni oblik: \n"
                         "  '5.Fizicko lice' ili '7.Poljoprivredno gazdinstvo'");
    } else {
        refuseDocumentIf(firm.matbroj.isEmpty(), "Unesite maticni broj Vase firme");
        refuseDocumentIf(!IspravanPIB(firm.pib), "Vas PIB nije ispravan, proverite !");
    }
    refuseDocumentIf(!IspravanEMAIL(firm.email), "Niste uneli svoj e-mail ili je neispravan !");
    refuseDocumentIf(firm.mesto.isEmpty() || firm.ulica.isEmpty(),
                     "Unesite ispravnu adresu(mesto, ulicu i broj) Vase firme !");
    refuseDocumentIf(accountsOfFirm(firm).isEmpty(), "Unesite bar jedan tekuci racun Vase firme !");
}

void ProveriPartnera(const F110& partner)
{
    const QString sifra = partner.sifra;
    refuseDocumentIf(partner.naziv1.isEmpty(), "Unesite naziv poslovnog partnera sa sifrom : " + sifra);
    refuseDocumentIf(partner.matbroj.isEmpty(), "Unesite maticni broj poslovnog partnera sa sifrom : " + sifra);
    if (isKnownByJmbg(partner.oo)) {
        const QString jmbg = QString(partner.jmbg).trimmed();
        refuseDocumentIf(QString(partner.pib).trimmed() != jmbg || QString(partner.matbroj).trimmed() != jmbg,
                         "PIB, Mat.broj i JMBG moraju da imaju istu vrednost kod partnera koji je fizicko lice"
                         "(Sifra partnera : " +
                             sifra + ")");
        refuseDocumentIf(!IspravanJMBG(jmbg), "Unesite ispravan JMBG poslovnog partnera sa sifrom : " + sifra);
    } else
        refuseDocumentIf(!IspravanPIB(partner.pib), "Unesite ispravan PIB poslovnog partnera sa sifrom : " + sifra);
    refuseDocumentIf(partner.ptt.isBlank() || partner.mesto.isEmpty() || partner.ulica.isEmpty(),
                     "Unesite ispravnu adresu(ptt, mesto, ulicu i broj) poslovnog partnera sa sifrom : " + sifra);
}

void ProveriTarifu(const ErnDok& dok, const ErnTarifa& tariff)
{
    const QString category = tariff.key.pdv_kat.trimmed().toUpper(), ground = tariff.key.pdv_osnov.trimmed().toUpper();
    if (dok.isOutsideVat())
        return refuseDocumentIf(tariff.tip != "4" || category != "SS" || ground != "PDV-RS-33",
                                "Prodavac nije u PDV-u, sve stavke moraju da imaju: \n"
                                "   1) Tip poreske tarife = '4'\n"
                                "   2) PDV Kategoriju = 'SS'\n"
                                "   3) PDV Osnovu = 'PDV-RS-33'");
    refuseDocumentIf(tariff.tip == "4", "Prodavac je u PDV-u, sve stavke moraju da imaju: \n"
                                        "   1) Tip poreske tarife <> '4'");
    const bool namesExemption = !category.isEmpty() && !ground.isEmpty();
    if (dok.isExempt())
        return refuseDocumentIf(tariff.tip != "3" || !namesExemption,
                                "Dokument sa poreskim oslobodjenjem, sve stavke moraju da imaju: \n"
                                "   1) Tip poreske tarife = '3'\n"
                                "   2) Izabranu PDV kategoriju \n"
                                "   3) Izabran PDV osnovu");
    refuseDocumentIf(tariff.tip == "3" && !namesExemption, "Dokument sa PDV-om, sve stavke moraju da imaju: \n"
                                                           "   1) Tip poreske tarife <> '4'");
    refuseDocumentIf(tariff.isTaxed() && !(category + ground).isEmpty(),
                     "PDV kategorija i osnova nisu dozvoljene za poreske tarife sa PDV-om");
}
