// The lines of a received document. Suppliers state prices and discounts in many ways; a line comes out with a price
// and a percent that give its value.
#include "citanje.h"
#include "einvoice/ubl/unit_codes.h"
#include "platform/text/numbers.h"

namespace citanje
{

static bool isAllowance(const Node& allowanceOrCharge)
{
    return allowanceOrCharge["ChargeIndicator"].text == "false";
}

/// Without the dust of binary fractions, which would decide at the limits.
static double razlika(double a, double b)
{
    return ROUND(std::abs(a - b), 8);
}

static void uskladiSaVrednoscu(XmlDokObj::Stavka& stavka)
{
    if (stavka.kol <= 0 || stavka.cena_fc <= 0)
        return;
    const double gross = stavka.kol * stavka.cena_fc;
    const double expected = gross - (stavka.rabat != 0 ? gross * stavka.rabat / 100 : stavka.rabat_izn);
    if (razlika(expected, stavka.vrs) >= 1) {
        stavka.cena_fc = stavka.vrs / stavka.kol;
        stavka.rabat = stavka.rabat1 = stavka.rabat2 = 0;
        return;
    }
    const double percent = std::max(0.0, ROUND(100 * (1 - stavka.vrs / gross), 5));
    if ((stavka.rabat1 == 0 && stavka.rabat2 == 0) || razlika(percent, stavka.rabat) > 0.01) {
        stavka.rabat = stavka.rabat1 = percent;
        stavka.rabat2 = 0;
    }
}

void XmlDokRdr::Citaj_Stavku(const Node& line, bool isInvoice)
{
    const Node quantity = line[isInvoice ? "InvoicedQuantity" : "CreditedQuantity"], price = line["Price"];
    auto& stavka = dok_.STAVKE.emplace_back();
    stavka.rbr = int(dok_.STAVKE.size());
    stavka.ID = line["ID"].text;
    stavka.kol = broj(quantity);
    stavka.jm = ERN_DajJM(CitajAtribut(quantity, "unitCode"));
    stavka.vrs = broj(line["LineExtensionAmount"]);
    stavka.cena = broj(price["PriceAmount"]);
    stavka.cena_zakol = broj(price["BaseQuantity"]);
    stavka.napomena = redovi(line.all("Note"));
    if (isInvoice)
        stavka.tip_uvoz_kolcen = ERN_TipUvozJM(stavka.jm);
    else if (stavka.cena_zakol > 1 && stavka.cena_zakol != stavka.kol)
        SnimiGresku(QString("Stavka broj %1 ima BaseQuantity > 1").arg(stavka.rbr));

    Citaj_Artikl(line["Item"], stavka);
    Citaj_Artikl_RabatCena(price.all("AllowanceCharge"), isInvoice ? 0.01 : 0, stavka);
    Citaj_Artikl_RabatStavka(line.all("AllowanceCharge"), stavka);
    uskladiSaVrednoscu(stavka);
}

void XmlDokRdr::Citaj_Artikl(const Node& item, XmlDokObj::Stavka& stavka)
{
    stavka.naziv = item["Name"].text;
    stavka.opis = item["Description"].text;
    stavka.ext_sifra = item["SellersItemIdentification"]["ID"].text;
    stavka.int_sifra = item["BuyersItemIdentification"]["ID"].text;
    for (const Node& identification : item.all("AdditionalItemIdentification"))
        if (CitajAtribut(identification["ID"], "schemeID") == "GTIN")
            stavka.barcode = identification["ID"].text;
    for (const Node& identification : item.all("ManufacturersItemIdentification"))
        if (CitajAtribut(identification["ID"], "schemeID").isEmpty())
            stavka.katbroj = identification["ID"].text;
    for (const Node& identification : item.all("StandardItemIdentification"))
        stavka.barcode = identification["ID"].text;

    const Node category = item["ClassifiedTaxCategory"];
    stavka.kat_poreza = category["ID"].text;
    stavka.ime_poreza = category["Name"].text;
    stavka.prc_poreza = broj(category["Percent"]);
    stavka.por_oslob = category["TaxExemptionReason"].text;
    stavka.sema_poreza = category["TaxScheme"]["ID"].text;
    stavka.tip_seme_poreza = category["TaxScheme"]["TaxTypeCode"].text;
}

void XmlDokRdr::Citaj_Artikl_RabatCena(const ubl::Nodes& discounts, double tolerance, XmlDokObj::Stavka& stavka)
{
    stavka.cena_fc = stavka.cena;
    if (discounts.size() > 1)
        SnimiGresku(QString("Stavka broj %1 ima %2 rabata na cenu!").arg(stavka.rbr).arg(discounts.size()));
    if (discounts.size() != 1 || !isAllowance(discounts[0]))
        return;
    stavka.rab_na_cenu_prc = broj(discounts[0]["MultiplierFactorNumeric"]);
    stavka.rab_na_cenu_izn = broj(discounts[0]["Amount"]);
    const double base = broj(discounts[0]["BaseAmount"]);
    if (stavka.rab_na_cenu_izn != 0 && base != 0 && razlika(base, stavka.cena + stavka.rab_na_cenu_izn) <= tolerance)
        stavka.cena_fc = base;
}

void XmlDokRdr::Citaj_Artikl_RabatStavka(const ubl::Nodes& discounts, XmlDokObj::Stavka& stavka)
{
    if (discounts.size() > 2) {
        SnimiGresku(QString("Stavka broj %1 ima %2 rabata na stavci!").arg(stavka.rbr).arg(discounts.size()));
        for (const Node& discount : discounts)
            stavka.rabat_izn += broj(discount["Amount"]);
        return;
    }
    const auto take = [](const Node& discount, int decimals, double& percent, double& amount, double& base) {
        if (!isAllowance(discount))
            return;
        amount = broj(discount["Amount"]);
        base = broj(discount["BaseAmount"]);
        percent =
            amount > 0 && base > 0 ? ROUND(100 * amount / base, decimals) : broj(discount["MultiplierFactorNumeric"]);
    };
    take(discounts.value(0), 5, stavka.rabat1, stavka.rabat1_izn, stavka.rabat1_osn);
    take(discounts.value(1), 2, stavka.rabat2, stavka.rabat2_izn, stavka.rabat2_osn);
    stavka.rabat = stavka.rabat1 + stavka.rabat2 - stavka.rabat1 * stavka.rabat2 / 100;
    stavka.rabat_izn = stavka.rabat1_izn + stavka.rabat2_izn;
}

} // namespace citanje
