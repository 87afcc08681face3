// From the fields of a sale to those of a receipt.
#include "prijemnica.h"
#include "dokumenti.h"
#include "platform/text/dates.h"
#include "platform/text/numbers.h"
#include "rob/brojaci.h"
#include "schema/fin.h"

static constexpr const char* nabavkaUZemlji = "08102"; // its place in the VAT return

static QString Daj_Kom_Rob310(const Folder& data, const F130& seller, const QString& ok)
{
    const auto same = [](const QString& a, const QString& b) { return a.trimmed() == b.trimmed(); };
    Open<F110> partners(data);
    for (auto& partner : partners.range(ok))
        if (same(partner.pib, seller.pib) && same(partner.matbroj, seller.matbroj))
            return partner.sifra;
    return {};
}

PrijemnicaIzProdaje::PrijemnicaIzProdaje(Skupovi& file, const F130& seller, const F130& buyer, const Prijem& prijem,
                                         ImportAnswers& answers)
    : file_(file)
    , seller_(seller)
    , buyer_(buyer)
    , prijem_(prijem)
    , kom_(Daj_Kom_Rob310(file.data, seller, buyer.ok))
    , answers_(answers)
    , header_(file.data)
    , item_(file.data)
    , article_(file.data)
    , stock_(file.data)
    , tariffs_(file.data)
{
    article_.setOrder(article_.rob123);
}

bool PrijemnicaIzProdaje::book(Skup& sale)
{
    const bool isRetail = sale.name == "ROB420";
    Skup& items = needed(isRetail ? "ROB430" : "ROB030");
    holdsVat_ = isRetail && textIn(sale, "OSLOPOR") != "N";
    if (isBooked(sale, items))
        return false;
    mustBeOurs(sale);
    addHeader(sale, isRetail);
    const QByteArray key = sale.key();
    for (bool on = items.find(tables::Range{key, key}); on && items.key().startsWith(key); on = items.next())
        addItem(items, isRetail);
    return true;
}

/// Each shop of the seller may have such a number on that day, so when the value differs only the user knows: the
/// invoice or its receipt may have been corrected.
bool PrijemnicaIzProdaje::isBooked(const Skup& sale, Skup& items)
{
    double sold = 0;
    const QByteArray key = sale.key();
    for (bool on = items.find(tables::Range{key, key}); on && items.key().startsWith(key); on = items.next())
        sold += numberIn(items, "KOL") * priceOf(items);

    const auto valueOf = [this](const ROB310& receipt) {
        double value = 0;
        for (const auto& item : item_.range(receipt.ok, receipt.org, receipt.vp, receipt.brdok))
            value += item.kol * item.fc;
        return value;
    };
    const QString number = textIn(sale, "BRDOK");
    const QDate day = valueIn(sale, "DATDOK").toDate();
    QStringList questions;
    Open<ROB310> receipts(file_.data);
    receipts.setOrder(receipts.rob312);
    for (const QString& supplier : {kom_, QString()}) // he may have been unknown then
        for (const auto& receipt : receipts.range(buyer_.ok, supplier))
            if (receipt.vp == vp && receipt.brrac == number && receipt.datkom == day) {
                const double value = valueOf(receipt);
                if (ROUND(value - sold, 2) == 0)
                    return true;
                questions << QString("Prijemnica za racun sa istim brojem i datumom vec postoji, sa drugim iznosom. Da "
                                     "li je to isti racun? Ako jeste, ne uvozi se ponovo.\n\nRacun %1 od %2, bez PDV i "
                                     "rabata\nU fajlu: %3\nOvde: %6, prijemnica %4/%5")
                                 .arg(number, dateText(day), amountText(sold), receipt.org, textIn(receipt, "BRDOK"),
                                      amountText(value));
            }
    return std::ranges::any_of(questions, [this](const QString& question) { return answers_.saysYes(question); });
}

/// The file of a period holds what the seller has sold to everybody.
void PrijemnicaIzProdaje::mustBeOurs(const Row& sale) const
{
    Skup* partners = file_.inFile("F110");
    if (!partners || !partners->find(seller_.ok, textIn(sale, "KOM")))
        return;
    const QString pib = textIn(*partners, "PIB").trimmed();
    if (!pib.isEmpty() && pib != QString(buyer_.pib).trimmed())
        throw ErrorForUser(QString("Nije uvezeno, jer racun glasi na drugog kupca. Ako je ipak vas, prodavac treba da "
                                   "ispravi PIB kupca i ponovi izvoz.\nRacun %1 od %2: %3, PIB %4")
                               .arg(textIn(sale, "BRDOK"), dateText(valueIn(sale, "DATDOK").toDate()),
                                    textIn(*partners, "NAZIV1"), pib));
}

void PrijemnicaIzProdaje::addHeader(const Row& sale, bool isRetail)
{
    header_.leave();
    RobniDokument receipt{buyer_.ok, prijem_.org, vp, VAL_BRDOK(file_.data, buyer_.ok, prijem_.org, vp)};
    PROV_BRDOK<ROB310>(file_.data, receipt);
    if (receipt.brdok == 0)
        throw ErrorForUser("Nije uspela dodela vrednosti za DOKBR !");
    header_.ok = receipt.ok;
    header_.org = receipt.org;
    header_.vp = vp;
    header_.brdok = receipt.brdok;
    header_.datdok = prijem_.today;
    header_.tip = "S";
    header_.tipdok = "F";
    header_.kom = kom_;
    header_.brrac = textIn(sale, "BRDOK");
    header_.datkom = valueIn(sale, "DATDOK").toDate();
    header_.datval = valueIn(sale, isRetail ? "DATDOK" : "DATVAL").toDate();
    header_.oznpdv = buyer_.pepdv.isEmpty() ? "" : "D";
    header_.oznpdv_d = textIn(sale, "OZNPDV");
    header_.oslopor = textIn(sale, "OSLOPOR");
    header_.user = prijem_.cuser;
    header_.pdv_id = nabavkaUZemlji;
    header_.append();
}

void PrijemnicaIzProdaje::addItem(const Row& sold, bool isRetail)
{
    item_.leave();
    item_.ok = header_.ok;
    item_.org = header_.org;
    item_.vp = header_.vp;
    item_.brdok = header_.brdok;
    item_.rbr = numberIn(sold, "RBR");
    item_.kol = numberIn(sold, "KOL");
    item_.fc = priceOf(sold);
    item_.r = item_.r1 = numberIn(sold, isRetail ? "POP" : "RABAT");
    item_.zstopa = numberIn(sold, "ZSTOPA");
    item_.tarifa = Daj_Tarifu(item_.zstopa);
    if (!isRetail) {
        item_.devfc = numberIn(sold, "DEVCENA");
        item_.brdana = numberIn(sold, "BRDANA");
        item_.isk_marza = numberIn(sold, "ISK_MARZA2");
    }
    findArticle(textIn(sold, "SIFRA"));
    item_.sifra = article_.sifra;
    item_.jm = article_.jm;
    item_.naziv = article_.naziv;
    if (article_.isOn() && stock_.find(item_.ok, item_.org, item_.sifra))
        item_.vpc_old = stock_.cena;
    item_.user = prijem_.cuser;
    item_.pdv_id = nabavkaUZemlji;
    item_.append();
}

double PrijemnicaIzProdaje::priceOf(const Row& sold) const
{
    const double price = numberIn(sold, "CENA");
    return holdsVat_ ? ROUND(price * 100 / (100 + numberIn(sold, "ZSTOPA")), 4) : price;
}

/// The two firms have only the barcode in common.
void PrijemnicaIzProdaje::findArticle(const QString& sellersCode)
{
    Skup& sellers = needed("ROB120");
    sellers.find(seller_.ok, sellersCode);
    if (const QString barcode = textIn(sellers, "BARCODE"); barcode.isEmpty())
        article_.leave();
    else
        article_.find(buyer_.ok, barcode);
}

int PrijemnicaIzProdaje::Daj_Tarifu(double rate)
{
    for (auto& tariff : tariffs_.range(buyer_.ok))
        if (tariff.porez == rate)
            return tariff.tarifa.toInt();
    throw ErrorForUser(QString("Ne postoji tarifa sa stopom %1%.").arg(rate));
}

Skup& PrijemnicaIzProdaje::needed(const char* table) const
{
    if (Skup* set = file_.inFile(table))
        return *set;
    throw ErrorForUser(QString("U fajlu nema tabele %1.").arg(table));
}
