// Boxes and columns for the fields of a VAT record, as its description places them.
#pragma once
#include "einvoice/evidencije/evidencija.h"
#include "libs/forms/dialog.h"
#include "libs/grid/column.h"

std::vector<Option> ponudaSifara(const SifarnikEvidencije&, int generacija);

/// The controls of one page. `fieldOf` gives null for what the form asks in a box of its own, or not at all; `changed`
/// works out the totals.
void dodajKutije(Dialog&, const OpisEvidencije&, const QString& page,
                 const std::function<Field*(const PoljeEvidencije&)>& fieldOf, const std::function<void()>& changed);
QStringList straneEvidencije(const OpisEvidencije&);

/// For a list: an amount as a number, all else in words.
QVariant celijaEvidencije(const Evidencija&, const PoljeEvidencije&);
void oblikujKolonu(Column&, const PoljeEvidencije&);
/// Of a row that stands for a record.
QString stanjeEvidencije(const Number& ern_kanal, const Number& ern_dok_id, const Text& status_pr);

/// A form that serves all kinds of records, as one that is opened by a name of its own.
template <class Base, const OpisEvidencije& (*opisOf)(int), int generacija> struct ZaEvidenciju : Base {
    ZaEvidenciju()
        : Base(opisOf(generacija))
    {
    }
};
