// The elements that hold money: lines, extra costs, tax, totals, and the extension with the advances.
#include "einvoice/refuse_if.h"
#include "einvoice/ubl/unit_codes.h"
#include "platform/text/numbers.h"
#include "platform/text/pictures.h"
#include "porez.h"
#include "sadrzaj.h"

namespace
{

ubl::Node dinars(const QString& name, double amount)
{
    return ubl::amount(name, amount, ErnDok::sifravalute);
}

ubl::Node categoryNode(const QString& name, const ErnKategorija& category)
{
    return ubl::node(name, {ubl::value("ID", category.id), ubl::number("Percent", category.percent),
                            ubl::optional("TaxExemptionReasonCode", category.exemptionReasonCode), vatScheme()});
}

ubl::Node taxTotalNode(const ErnPorez& total)
{
    ubl::Nodes children{dinars("TaxAmount", total.taxAmount)};
    for (const ErnStopa& each : total.subtotals)
        children +=
            ubl::node("TaxSubtotal", {dinars("TaxableAmount", each.taxableAmount), dinars("TaxAmount", each.taxAmount),
                                      categoryNode("TaxCategory", each.category)});
    return ubl::node("TaxTotal", children);
}

ubl::Node DajUmanjeneIznoseLMT(const ErnDok& dok)
{
    const ErnIznosi totals = dok.RekapIznosa();
    const double left = totals.taxInclusive - dok.AvansiIznos();
    return ubl::node("LegalMonetaryTotal", {dinars("TaxExclusiveAmount", totals.taxExclusive),
                                            dinars("TaxInclusiveAmount", left), dinars("PayableAmount", left)});
}

ubl::Node discountOf(const ErnStavka& line)
{
    if (line.rabat == 0)
        return {};
    return ubl::node("AllowanceCharge",
                     {ubl::value("ChargeIndicator", "false"), ubl::value("AllowanceChargeReason", "Rabat"),
                      ubl::value("MultiplierFactorNumeric", decimalText(line.rabat, 4)),
                      dinars("Amount", line.izn_pop)});
}

/// A line names no ground of exemption; its subtotal does.
ubl::Node categoryOfLine(const ErnDok& dok, const ErnStavka& line, QStringList& notices)
{
    const auto category = PoreskaKategorijaInfo(dok, *dok.tarifa(line.tariff), notices);
    if (!category)
        return ubl::node("ClassifiedTaxCategory", {});
    return categoryNode("ClassifiedTaxCategory", {category->id, category->percent});
}

ubl::Node itemOf(const ErnStavka& line, const ubl::Node& category)
{
    const bool isDescribed = !line.opis.trimmed().isEmpty();
    QString name = line.art_naziv.trimmed();
    if (isDescribed)
        name += ' ' + line.opis.trimmed().replace("\r\n", " ");
    refuseIf(name.size() > 2000, "Naziv stavke na fakturi ne sme biti duzi od 2000 karaktera");

    ubl::Nodes children{ubl::value("Name", name), category};
    const auto addWrapped = [&](const QString& wrapper, const ubl::Node& code) {
        if (code)
            children += ubl::node(wrapper, {code});
    };
    if (isDescribed)
        children += ubl::value("Description", line.opis);
    addWrapped("BuyersItemIdentification", ubl::optional("ID", line.sifraart));
    if (!line.art_sifra.isEmpty()) {
        addWrapped("SellersItemIdentification", ubl::value("ID", line.art_sifra));
        addWrapped("StandardItemIdentification", ubl::optional("ID", line.art_barcode, {{"schemeID", "0160"}}));
    }
    addWrapped("CommodityClassification", ubl::optional("ItemClassificationCode", line.ika, {{"listID", "GN"}}));
    return ubl::node("Item", children);
}

} // namespace

ubl::Node invoiceLineOf(const ErnDok& dok, const ErnStavka& line, QStringList& notices)
{
    const bool isCredit = dok.vrsta.kodtipdok == ErnVrsta::odobrenje;
    const ubl::Node price = ubl::number("PriceAmount", line.cena_vp, {{"currencyID", ErnDok::sifravalute}});
    return ubl::node(isCredit ? "CreditNoteLine" : "InvoiceLine",
                     {ubl::number("ID", line.rbr),
                      ubl::number(isCredit ? "CreditedQuantity" : "InvoicedQuantity", line.art_kol,
                                  {{"unitCode", ERN_DajQCode(line.art_jm)}}),
                      dinars("LineExtensionAmount", line.osn_por), discountOf(line),
                      itemOf(line, categoryOfLine(dok, line, notices)), ubl::node("Price", {price})});
}

ubl::Node DodatniTroskoviInfo(const ErnDok& dok, QStringList& notices)
{
    if (!dok.hasExtraCosts())
        return {};
    const auto category = PoreskaKategorijaInfo(dok, *dok.tarifa(dok.tariffOfExtraCosts()), notices);
    return ubl::node("AllowanceCharge",
                     {ubl::value("ChargeIndicator", "true"), ubl::value("AllowanceChargeReason", "DODATNI TROSKOVI"),
                      dinars("Amount", dok.zaglavlje.trprev),
                      category ? categoryNode("TaxCategory", *category) : ubl::Node()});
}

ubl::Node taxTotalOf(const ErnDok& dok, QStringList& notices)
{
    return taxTotalNode(UkupanPorezInfo(dok, notices));
}

ubl::Node RekapIznosaInfo(const ErnDok& dok, QStringList& notices)
{
    static const std::pair<QString, double ErnIznosi::*> totals[] = {
        {"LineExtensionAmount", &ErnIznosi::lineExtension}, {"TaxExclusiveAmount", &ErnIznosi::taxExclusive},
        {"TaxInclusiveAmount", &ErnIznosi::taxInclusive},   {"AllowanceTotalAmount", &ErnIznosi::allowanceTotal},
        {"ChargeTotalAmount", &ErnIznosi::chargeTotal},
    };
    const ErnIznosi header = dok.RekapIznosa(), lines = dok.RekapIznosaIzStavki();
    ubl::Nodes children;
    for (const auto& [name, total] : totals) {
        if (ROUND(header.*total - lines.*total, 2) != 0)
            notices += name + " iznosi se razlikuju : " + pictureOf(header.*total, u"999,999,999.99") +
                       " != " + pictureOf(lines.*total, u"999,999,999.99");
        children += dinars(name, header.*total);
    }
    children += dinars("PrepaidAmount", dok.AvansiIznos());
    children += dinars("PayableAmount", header.taxInclusive - dok.AvansiIznos());
    return ubl::node("LegalMonetaryTotal", children);
}

ubl::Node SrbDtExtInfo(const ErnDok& dok, QStringList& notices)
{
    if (dok.avansi.isEmpty() || dok.vrsta.kodtipdok == ErnVrsta::odobrenje)
        return {};
    const QList<ErnPorezAvansa> advances = porezAvansa(dok, notices);
    ubl::Nodes children;
    for (const auto& [broj, porez] : advances)
        children += ubl::node("InvoicedPrepaymentAmmount", {ubl::value("ID", broj), taxTotalNode(porez)});
    const ErnPorez reduced = DajUmanjeneIznoseTaxTotal(UkupanPorezInfo(dok, notices), advances);
    children += ubl::node("ReducedTotals", {taxTotalNode(reduced), DajUmanjeneIznoseLMT(dok)});
    const ubl::Node content = ubl::node("ExtensionContent", {ubl::node("SrbDtExt", children)});
    return ubl::node("UBLExtensions", {ubl::node("UBLExtension", {content})});
}
