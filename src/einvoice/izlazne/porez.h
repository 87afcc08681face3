// The tax of an outgoing document by categories: its own, that of each advance which it deducts, and what is left.
#pragma once
#include "ern_dok.h"

struct ErnKategorija {
    QString id; ///< "S", or the category of the exemption
    double percent = 0;
    QString exemptionReasonCode;
    bool operator==(const ErnKategorija&) const = default;
};

/// Tariffs of one category are one subtotal.
struct ErnStopa {
    double taxableAmount = 0, taxAmount = 0;
    ErnKategorija category;
};

struct ErnPorez {
    double taxAmount = 0;
    QList<ErnStopa> subtotals;
};

struct ErnPorezAvansa {
    QString broj;
    ErnPorez porez;
};

/// None, and a notice, for a tariff of no known type. Such a tariff has no subtotal either.
std::optional<ErnKategorija> PoreskaKategorijaInfo(const ErnDok&, const ErnTarifa&, QStringList& notices);
ErnPorez UkupanPorezInfo(const ErnDok&, QStringList& notices);
/// One for each number of an advance invoice.
QList<ErnPorezAvansa> porezAvansa(const ErnDok&, QStringList& notices);
ErnPorez DajUmanjeneIznoseTaxTotal(ErnPorez whole, const QList<ErnPorezAvansa>&);
