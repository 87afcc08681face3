// Pieces of received documents, for tests.
#pragma once
#include "xml_dok_rdr.h"

/// at("A/B", "x") is <A><B>x</B></A>.
inline QString at(const QString& path, QString content)
{
    const QStringList names = path.split(u'/');
    for (auto name = names.rbegin(); name != names.rend(); ++name)
        content = '<' + *name + '>' + content + "</" + name->section(u' ', 0, 0) + '>';
    return content;
}

inline QString at(const QString& path, double number)
{
    return at(path, QString::number(number, 'g', 15));
}

inline QString subtotalXml(const QString& category, double rate, double base, double tax, const QString& exemption = {})
{
    return at("TaxSubtotal", at("TaxableAmount", base) + at("TaxAmount", tax) +
                                 at("TaxCategory", at("ID", category) + at("Percent", rate) +
                                                       at("TaxExemptionReasonCode", exemption)));
}

inline QString taxTotalXml(const QString& subtotals, double tax = 1, const QString& currency = "RSD")
{
    return at("TaxTotal", at("TaxAmount currencyID='" + currency + "'", tax) + subtotals);
}

inline QString advancesXml(const QString& prepayments)
{
    return at("UBLExtensions/UBLExtension/ExtensionContent/SrbDtExt", prepayments);
}

/// With some tax, unless the content has its own.
inline QString invoiceXml(const QString& content, int type = 380)
{
    const QString tax = content.section("</UBLExtensions>", -1).contains("<TaxTotal>")
                            ? QString()
                            : taxTotalXml(subtotalXml("S", 20, 5, 1));
    return at("Invoice", at("InvoiceTypeCode", type) + content + tax);
}
