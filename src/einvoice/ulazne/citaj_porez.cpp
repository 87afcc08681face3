// The VAT of a received document, and that of the advances which it settles.
#include "citanje.h"
#include <map>
#include <QHash>

namespace citanje
{

static bool isSpecifiedInDinars(const XmlDokObj::Porez& porez)
{
    return porez.valuta.compare("RSD", Qt::CaseInsensitive) == 0 && !porez.tarife.isEmpty();
}

XmlDokObj::Porez XmlDokRdr::Citaj_TaxTotal_1(const Node& total)
{
    XmlDokObj::Porez porez{broj(total["TaxAmount"]), CitajAtribut(total["TaxAmount"], "currencyID"), {}};
    std::map<std::tuple<double, QString, QString>, qsizetype> places;
    for (const Node& subtotal : total.all("TaxSubtotal")) {
        const Node category = subtotal["TaxCategory"];
        const XmlDokObj::Tarifa tarifa{.por_kat = category["ID"].text,
                                       .por_stopa = broj(category["Percent"]),
                                       .osnov = category["TaxExemptionReasonCode"].text,
                                       .valuta = CitajAtribut(subtotal["TaxAmount"], "currencyID")};
        const auto [place, isNew] =
            places.try_emplace({tarifa.por_stopa, tarifa.por_kat, tarifa.osnov}, porez.tarife.size());
        if (isNew)
            porez.tarife += tarifa;
        porez.tarife[place->second].por_osn += broj(subtotal["TaxableAmount"]);
        porez.tarife[place->second].por_izn += broj(subtotal["TaxAmount"]);
    }
    return porez;
}

/// An invoice in a foreign currency has one for each currency.
XmlDokObj::Porez XmlDokRdr::Citaj_TaxTotal(const ubl::Nodes& totals)
{
    XmlDokObj::Porez porez;
    for (const Node& total : totals) {
        porez = Citaj_TaxTotal_1(total);
        if (isSpecifiedInDinars(porez))
            return porez;
    }
    javi({PorukaUvoza::upozorenje, "Ne postoji specifikacija PDV-a u dinarima u dokumentu!!!", "Informacija"});
    return porez;
}

void XmlDokRdr::Citaj_Avanse(const Node& dokument)
{
    QHash<QString, Node> issueDates;
    for (const Node& billing : dokument.all("BillingReference")) {
        const Node reference = billing["InvoiceDocumentReference"];
        issueDates[reference["ID"].text] = reference["IssueDate"];
    }

    const Node extension = dokument["UBLExtensions"]["UBLExtension"]["ExtensionContent"]["SrbDtExt"];
    for (const Node& prepayment : extension.all("InvoicedPrepaymentAmmount")) {
        const QString number = prepayment["ID"].text;
        const ubl::Nodes totals = prepayment.all("TaxTotal");
        const auto tarife = totals.isEmpty() ? QList<XmlDokObj::Tarifa>() : Citaj_TaxTotal(totals).tarife;
        if (tarife.isEmpty())
            javi({PorukaUvoza::greska, "Ne postoji specifikacija poreza u vezanim avansima!", "Greska", 5});
        for (const XmlDokObj::Tarifa& tarifa : tarife)
            dok_.AVANSI.append({tarifa, number, datum(issueDates.value(number))});
    }
    std::ranges::stable_sort(dok_.AVANSI, {}, [](const XmlDokObj::Avans& avans) {
        return std::tie(avans.broj_ava, avans.por_stopa, avans.por_kat, avans.osnov);
    });
}

} // namespace citanje
