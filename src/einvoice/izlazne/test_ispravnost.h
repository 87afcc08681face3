// For tests: what is wrong with an outgoing document. Its totals are always held against its lines; against the
// official schemas it is held when UBL_SCHEMAS names their folder, the one with "maindoc" in it.
#pragma once
#include "platform/text/numbers.h"
#include "platform/xml/schema.h"

inline QStringList emptyElementsIn(const xml::Element& element)
{
    QStringList empty;
    if (element.children.isEmpty() && element.text.trimmed().isEmpty())
        empty += "empty: " + element.name;
    for (const xml::Element& child : element.children)
        empty += emptyElementsIn(child);
    return empty;
}

inline QStringList faultsOfInvoice(const QByteArray& bytes)
{
    const xml::Element root = xml::read(bytes);
    QStringList faults = emptyElementsIn(root);
    if (const QString folder = qEnvironmentVariable("UBL_SCHEMAS"); !folder.isEmpty())
        for (const auto& complaint : xml::Schema(folder + "/maindoc/UBL-" + root.name + "-2.1.xsd").check(bytes))
            faults += complaint.reason;

    const auto compare = [&](const xml::Element& stated, double sum) {
        if (!stated || ROUND(stated.number() - sum, 2) != 0)
            faults += QStringLiteral("%1 is %2, not %3").arg(stated.name, stated.text, decimalText(sum, 2));
    };
    double lines = 0, base = 0, tax = 0, prepaid = 0;
    for (const auto& line : root.all(root.name + "Line")) {
        const double quantity = line["InvoicedQuantity"].number() + line["CreditedQuantity"].number();
        compare(line["LineExtensionAmount"],
                quantity * line["Price"]["PriceAmount"].number() - line["AllowanceCharge"]["Amount"].number());
        lines += line["LineExtensionAmount"].number();
    }
    for (const auto& subtotal : root["TaxTotal"].all("TaxSubtotal")) {
        compare(subtotal["TaxAmount"],
                subtotal["TaxableAmount"].number() * subtotal["TaxCategory"]["Percent"].number() / 100);
        base += subtotal["TaxableAmount"].number();
        tax += subtotal["TaxAmount"].number();
    }
    for (const auto& advance : root.find("SrbDtExt").all("InvoicedPrepaymentAmmount"))
        for (const auto& subtotal : advance["TaxTotal"].all("TaxSubtotal"))
            prepaid += subtotal["TaxableAmount"].number() + subtotal["TaxAmount"].number();

    const xml::Element totals = root["LegalMonetaryTotal"];
    const double charges = root["AllowanceCharge"]["Amount"].number();
    compare(root["TaxTotal"]["TaxAmount"], tax);
    compare(totals["LineExtensionAmount"], lines);
    compare(totals["ChargeTotalAmount"], charges);
    compare(totals["TaxExclusiveAmount"], lines + charges);
    compare(totals["TaxExclusiveAmount"], base);
    compare(totals["TaxInclusiveAmount"], base + tax);
    compare(totals["PrepaidAmount"], prepaid);
    compare(totals["PayableAmount"], base + tax - prepaid);
    return faults;
}
