// Seller, buyer and the place of delivery.
#include "einvoice/refuse_if.h"
#include "sadrzaj.h"

namespace
{

const QString glnScheme = "0088";

ubl::Node trimmedValue(const QString& name, const QString& text)
{
    return ubl::value(name, text.trimmed());
}

ubl::Node locationId(const QString& id, const QString& scheme = glnScheme)
{
    return ubl::optional("ID", id, {{"schemeID", scheme}, {"schemeAgencyName", "9"}});
}

QString postCodeOf(const Number& code)
{
    return code.isBlank() ? QString() : QString::number(code.toInt());
}

ubl::Node countrySerbia()
{
    return ubl::node("Country", {ubl::value("IdentificationCode", "RS")});
}

/// The register of countries has no ISO codes, so a foreign buyer goes without.
ubl::Node KupacZemlja(const ErnDok& dok)
{
    return dok.partner.drzava.isEmpty() ? countrySerbia() : ubl::Node();
}

struct StreetAddress {
    QString street, city, postCode;

    ubl::Node as(const QString& name, const ubl::Node& country, const ubl::Node& id = {}) const
    {
        return ubl::node(name, {id, trimmedValue("StreetName", street), trimmedValue("CityName", city),
                                ubl::optional("PostalZone", postCode), country});
    }
};

StreetAddress KupacAdresa(const ErnDok& dok)
{
    return {dok.partner.ulica, dok.partner.mesto, postCodeOf(dok.partner.ptt)};
}

ubl::Node partyName(const QString& name)
{
    return ubl::node("PartyName", {trimmedValue("Name", name)});
}

struct InvoiceParty {
    QString name, pib, matbroj, jbkjs;
    QString otherId; ///< for one who is no user of public funds
    ubl::Node address;
    ubl::Nodes contact;

    ubl::Node as(const QString& role) const
    {
        const QString id = jbkjs.isEmpty() ? otherId : "JBKJS:" + jbkjs.trimmed();
        const ubl::Node who = ubl::node("Contact", contact);
        const ubl::Nodes party{
            ubl::value("EndpointID", pib.trimmed(), {{"schemeID", "9948"}}),
            id.isEmpty() ? ubl::Node() : ubl::node("PartyIdentification", {trimmedValue("ID", id)}),
            partyName(name),
            address,
            ubl::node("PartyTaxScheme", {ubl::value("CompanyID", "RS" + pib.trimmed()), vatScheme()}),
            ubl::node("PartyLegalEntity", {ubl::value("RegistrationName", name), trimmedValue("CompanyID", matbroj)}),
            who.children.isEmpty() ? ubl::Node() : who,
        };
        return ubl::node(role, {ubl::node("Party", party)});
    }
};

struct DeliveryPlace {
    ubl::Node id;
    QString name;
    StreetAddress address;
};

DeliveryPlace placeOfShop(const PROD& shop)
{
    const QString scheme = shop.idlok_sema.isEmpty() ? glnScheme : QString(shop.idlok_sema).trimmed();
    return {shop.idlokacije.isEmpty() ? ubl::optional("ID", shop.ekst_sifra) : locationId(shop.idlokacije, scheme),
            shop.nazprod,
            {shop.uliprod + " " + QString(shop.broprod).trimmed(), shop.mesprod, postCodeOf(shop.posprod)}};
}

std::optional<DeliveryPlace> LokacijaIsporuke(const ErnDok& dok)
{
    const ErnZaglavlje& head = dok.zaglavlje;
    switch (head.lokacija.toInt()) {
    case 0:
    case 1:
        return DeliveryPlace{locationId(dok.partner.idlokacije), dok.kupacnaziv(), KupacAdresa(dok)};
    case 2:
        refuseIf(!dok.partnerprod, "Niste izabrali lokaciju isporuke (prodavnicu)");
        return placeOfShop(*dok.partnerprod);
    case 4:
        if (!head.nazivotp.isBlank() || !head.adresaotp.isBlank() || !head.mestootp.isBlank())
            return DeliveryPlace{{}, head.nazivotp, {head.adresaotp, head.mestootp}};
        return {};
    default:
        return {};
    }
}

} // namespace

ubl::Node ProdavacInfo(const ErnDok& dok)
{
    const F130& firm = dok.firma;
    const ubl::Node id = locationId(firm.idlokacije.isEmpty() ? dok.partner.int_idlok : firm.idlokacije);
    const InvoiceParty seller{
        .name = dok.prodavacnaziv(),
        .pib = firm.pib,
        .matbroj = firm.matbroj,
        .jbkjs = firm.jbkjs,
        .otherId = dok.partner.sif_exter,
        .address = StreetAddress{firm.ulica, firm.mesto, firm.ptt}.as("PostalAddress", countrySerbia(), id),
        .contact = {ubl::optional("Name", firm.odlice), ubl::optional("ElectronicMail", firm.email)}};
    return seller.as("AccountingSupplierParty");
}

ubl::Node KupacInfo(const ErnDok& dok, QStringList& notices)
{
    const F110& partner = dok.partner;
    const ubl::Node country = KupacZemlja(dok);
    if (!country)
        notices += nemaDrzaveKupca;
    const InvoiceParty buyer{.name = dok.kupacnaziv(),
                             .pib = partner.pib,
                             .matbroj = dok.kupacmatbroj(),
                             .jbkjs = partner.jbkjs,
                             .address = KupacAdresa(dok).as("PostalAddress", country, locationId(partner.idlokacije)),
                             .contact = {ubl::optional("ElectronicMail", partner.email)}};
    return buyer.as("AccountingCustomerParty");
}

ubl::Node IsporukaInfo(const ErnDok& dok)
{
    const ubl::Node day = ubl::date("ActualDeliveryDate", dok.zaglavlje.datdok);
    if (dok.vrsta.kodtipdok == ErnVrsta::odobrenje ||
        (dok.vrsta.kodtipdok == ErnVrsta::zaduzenje && dok.zaglavlje.pdvobaveza == 2))
        return ubl::node("Delivery", {day});
    if (dok.vrsta.kodtipdok != ErnVrsta::racun)
        return {};
    const auto place = LokacijaIsporuke(dok);
    if (!place)
        return ubl::node("Delivery", {day});
    return ubl::node("Delivery",
                     {day, ubl::node("DeliveryLocation", {place->id, place->address.as("Address", KupacZemlja(dok))}),
                      ubl::node("DeliveryParty", {partyName(place->name)})});
}

ubl::Node NapraviPrilogSifraObjekta(const ErnDok& dok)
{
    const auto place = LokacijaIsporuke(dok);
    if (!place)
        return {};
    QStringList words{place->id.text, place->name.trimmed(), place->address.city.trimmed(),
                      place->address.street.trimmed()};
    words.removeAll(QString());
    return ubl::node("AdditionalDocumentReference",
                     {ubl::value("ID", words.join(u' ')), ubl::value("DocumentTypeCode", "130")});
}
