// The order of reading, and all that a document has only once: header, parties, delivery, totals and payment.
#include "xml_dok_rdr.h"
#include "citanje.h"
#include "einvoice/ubl/citaj_xml.h"
#include "einvoice/ubl/xml_dates.h"
#include "platform/text/numbers.h"

namespace citanje
{

double broj(const Node& node)
{
    return parseNumber(node.text.trimmed().toLatin1());
}

qint64 ceoBroj(const Node& node)
{
    const double value = broj(node);
    return std::abs(value) < 1e15 ? qint64(value) : 0;
}

int sifra(const Node& node)
{
    const qint64 value = ceoBroj(node);
    return std::in_range<int>(value) ? int(value) : 0;
}

QString redovi(const ubl::Nodes& nodes)
{
    QStringList texts;
    for (const Node& node : nodes)
        texts += node.text;
    return texts.join("\r\n");
}

static XmlDokObj::Partner Citaj_Partnera(const Node& party)
{
    const Node address = party["PostalAddress"], entity = party["PartyLegalEntity"], contact = party["Contact"];
    XmlDokObj::Partner partner;
    partner.pib = party["EndpointID"].text;
    partner.matbroj = entity["CompanyID"].text;
    partner.naziv = entity["RegistrationName"].text;
    for (const Node& identification : party.all("PartyIdentification"))
        if (const QString id = identification["ID"].text; id.startsWith("JBKJS:", Qt::CaseInsensitive))
            partner.jbkjs = id.mid(6);

    partner.ulica = address["StreetName"].text;
    partner.ulica2 = address["AdditionalStreetName"].text;
    partner.grad = address["CityName"].text;
    partner.ptt = address["PostalZone"].text;
    partner.adresa = partner.ulica.trimmed();
    for (const QString& more : {partner.ulica2.trimmed(), address["AddressLine"]["Line"].text.trimmed()})
        if (!more.isEmpty())
            partner.adresa += ", " + more;

    partner.osoba = contact["Name"].text;
    partner.email = contact["ElectronicMail"].text;
    partner.napomena = contact["Note"].text;
    return partner;
}

static int usualDatumPdv(int typeCode)
{
    switch (typeCode) {
    case XmlDokObj::racun:
        return XmlDokObj::danIsporuke;
    case XmlDokObj::avans:
        return XmlDokObj::danPlacanja;
    case XmlDokObj::odobrenje:
    case XmlDokObj::zaduzenje:
        return XmlDokObj::danIzdavanja;
    default:
        return 0;
    }
}

XmlDokObj XmlDokRdr::DajObj(const Node& root) &&
{
    if (root.name == "DocumentEnvelope") {
        Citaj_DocHeader(root["DocumentHeader"]);
        const Node body = root["DocumentBody"];
        if (const Node dokument = body["Invoice"] ? body["Invoice"] : body["CreditNote"])
            Citaj_Dokument(dokument);
    } else if (root.name == "Invoice" || root.name == "CreditNote") {
        Citaj_Dokument(root);
    } else {
        throw ErrorForUser("NEPOZNAT FORMAT DOKUMENTA!!!");
    }
    odrediVrstu();
    return std::move(dok_);
}

void XmlDokRdr::Citaj_DocHeader(const Node& header)
{
    dok_.HDR = {.SalesInvoiceId = ceoBroj(header["SalesInvoiceId"]),
                .PurchaseInvoiceId = ceoBroj(header["PurchaseInvoiceId"]),
                .DocumentId = header["DocumentId"].text,
                .CreationDate = datum(header["CreationDate"]),
                .SendingDate = datum(header["SendingDate"]),
                .DocumentPdf = header["DocumentPdf"].text};
}

void XmlDokRdr::Citaj_Dokument(const Node& dokument)
{
    const bool isInvoice = dokument.name == "Invoice";
    dok_.VP.InvTypeCode = sifra(dokument[dokument.name + "TypeCode"]);
    Citaj_Zaglavlje(dokument);
    dok_.ZAG.dat_val = isInvoice ? datum(dokument["DueDate"]) : dok_.ZAG.dat_izd;
    dok_.DOB = Citaj_Partnera(dokument["AccountingSupplierParty"]["Party"]);
    dok_.KUP = Citaj_Partnera(dokument["AccountingCustomerParty"]["Party"]);
    dok_.ZAG.mesto_izd = dok_.DOB.grad;
    Citaj_Isporuke(dokument.all("Delivery"));
    Citaj_RekapIznosa(dokument["LegalMonetaryTotal"]);
    Citaj_ZaPlacanje(dokument["PaymentMeans"]);
    for (const Node& line : dokument.all(dokument.name + "Line"))
        Citaj_Stavku(line, isInvoice);
    for (const Node& charge : dokument.all("AllowanceCharge"))
        Citaj_DodTros(charge);
    Citaj_Priloge(dokument.all("AdditionalDocumentReference"));
    Citaj_Avanse(dokument);

    if (const ubl::Nodes totals = dokument.all("TaxTotal"); !totals.isEmpty())
        dok_.POREZ = Citaj_TaxTotal(totals);
    else if (isInvoice)
        throw ErrorForUser("Ne postoji specifikacija PDV-a u dokumentu!!!");
    if (isInvoice && dok_.ZAG.sifra_dpo == 0 && dok_.POREZ->uk_izn_por == 0)
        dok_.ZAG.sifra_dpo = usualDatumPdv(dok_.VP.InvTypeCode);
}

void XmlDokRdr::Citaj_Zaglavlje(const Node& dokument)
{
    const Node period = dokument["InvoicePeriod"];
    auto& zag = dok_.ZAG;
    zag.EID = dok_.HDR.PurchaseInvoiceId;
    zag.broj_dok = dokument["ID"].text;
    zag.dat_izd = datum(dokument["IssueDate"]);
    zag.vreme_izd = dokument["IssueTime"].text;
    zag.fak_period_od = datum(period["StartDate"]);
    zag.fak_period_do = datum(period["EndDate"]);
    zag.sifra_dpo = sifra(period["DescriptionCode"]);
    zag.napomena = redovi(dokument.all("Note"));
    zag.sif_val = dokument["DocumentCurrencyCode"].text;
    zag.kopija = dokument["CopyIndicator"].text;
}

void XmlDokRdr::Citaj_Isporuke(const ubl::Nodes& deliveries)
{
    if (deliveries.size() > 1)
        SnimiGresku(QString("Dokument ima %1 isporuka.").arg(deliveries.size()));
    const Node delivery = deliveries.value(0), location = delivery["DeliveryLocation"], address = location["Address"];
    auto& isp = dok_.ISP;
    isp.dat_isp = datum(delivery["ActualDeliveryDate"]);
    isp.naziv_lok = location["Name"].text;
    isp.ulica = address["StreetName"].text;
    isp.grad = address["CityName"].text;
    isp.ptt = address["PostalZone"].text;
    isp.adresa = address["AddressLine"]["Line"].text;
    isp.naziv_obj = delivery["DeliveryParty"]["PartyName"]["Name"].text;
    for (const QString& part : {isp.naziv_obj, isp.naziv_lok, isp.grad, isp.ulica, isp.adresa})
        if (!part.trimmed().isEmpty())
            isp.mesto_isporuke += part + " | ";
}

void XmlDokRdr::Citaj_RekapIznosa(const Node& total)
{
    const auto& izn = dok_.IZN = {.izn_neto = broj(total["LineExtensionAmount"]),
                                  .izn_bezpdv = broj(total["TaxExclusiveAmount"]),
                                  .izn_sapdv = broj(total["TaxInclusiveAmount"]),
                                  .izn_pop = broj(total["AllowanceTotalAmount"]),
                                  .izn_tros = broj(total["ChargeTotalAmount"]),
                                  .izn_avans = broj(total["PrepaidAmount"]),
                                  .izn_zauplatu = broj(total["PayableAmount"])};
    dok_.VP.StornoKoef = std::min({izn.izn_neto, izn.izn_bezpdv, izn.izn_sapdv, izn.izn_zauplatu}) < 0 ? -1 : 1;
}

void XmlDokRdr::Citaj_ZaPlacanje(const Node& means)
{
    const Node account = means["PayeeFinancialAccount"];
    auto& napla = dok_.NAPLA;
    napla.dat_val = datum(means["PaymentDueDate"]);
    napla.kanal = means["PaymentChannelCode"].text;
    napla.opis_plac = redovi(means.all("InstructionNote"));
    napla.upl_racun = account["ID"].text;
    napla.upl_val = account["CurrencyCode"].text;
    napla.poziv_broj = means["PaymentID"].text;
    if (!napla.poziv_broj.startsWith("(mod", Qt::CaseInsensitive))
        return;
    // The blank is looked for behind the bracket, since some write "(mod 97) 12-345".
    const QString whole = napla.poziv_broj.trimmed();
    const qsizetype bracket = std::max<qsizetype>(whole.indexOf(u')'), 4);
    napla.model = whole.mid(4, bracket - 4).trimmed();
    napla.poziv_broj = whole.mid(whole.indexOf(u' ', bracket) + 1);
}

void XmlDokRdr::Citaj_DodTros(const Node& charge)
{
    const Node category = charge["TaxCategory"];
    const bool isCharge = charge["ChargeIndicator"].text.trimmed().compare("true", Qt::CaseInsensitive) == 0;
    (isCharge ? dok_.DODTROS : dok_.POPRN)
        .append({.opis = charge["AllowanceChargeReason"].text,
                 .iznos = broj(charge["Amount"]),
                 .sif_val = CitajAtribut(charge["Amount"], "currencyID"),
                 .kat_poreza = category["ID"].text,
                 .ime_poreza = category["Name"].text,
                 .prc_poreza = broj(category["Percent"]),
                 .sema_poreza = category["TaxScheme"]["Name"].text,
                 .tip_seme_poreza = category["TaxScheme"]["TaxTypeCode"].text});
}

void XmlDokRdr::odrediVrstu()
{
    const auto is = [this](int vp, const char* opis) { dok_.VP.vp = vp, dok_.VP.opis = opis; };
    switch (dok_.VP.InvTypeCode) {
    case XmlDokObj::racun:
        return is(21, "RACUN");
    case XmlDokObj::odobrenje:
        return is(18, "KNJIZNO ODOBRENJE");
    case XmlDokObj::zaduzenje:
        return is(19, "KNJIZNO ZADUZENJE");
    case XmlDokObj::storno:
        return is(20, "RACUN STORNO");
    case XmlDokObj::avans:
        return dok_.VP.StornoKoef > 0 ? is(29, "AVANSNI RACUN") : is(28, "AVANSNI RACUN STORNO");
    default:
        javi({PorukaUvoza::greska, "Nepoznat tip dokumenta !!!"});
    }
}

QDate XmlDokRdr::datum(const Node& node)
{
    QStringList notices;
    const QDate day = XmlToDate(node.text, notices);
    for (const QString& notice : notices)
        javi({PorukaUvoza::greska, notice});
    return day;
}

QString XmlDokRdr::CitajAtribut(const Node& node, const QString& name)
{
    const QString value = node.attribute(name);
    if (value.isNull() && !node.attributes.isEmpty())
        SnimiGresku("Ne postoji atribut: '" + name + "'");
    return value;
}

void XmlDokRdr::SnimiGresku(const QString& note)
{
    if (log_)
        *log_ += "\r\n" + note;
}

/// Each is a box to be closed, and the sender must not decide how many there are.
void XmlDokRdr::javi(const PorukaUvoza& poruka)
{
    constexpr int most = 8;
    if (dok_.poruke.size() < most && !dok_.poruke.contains(poruka))
        dok_.poruke += poruka;
}

} // namespace citanje

XmlDokObj DajObj(const ubl::Node& root, QString* log)
{
    return citanje::XmlDokRdr(log).DajObj(root);
}

XmlDokObj CitajXmlDok(const QByteArray& bytes, QString* log)
{
    return DajObj(CitajXML(xml::read(bytes), log), log);
}

XmlDokObj CitajXmlDok(const QString& text, QString* log)
{
    return DajObj(CitajXML(xml::readText(text), log), log);
}
