// The lists of codes of the VAT books, for boxes as libs/lookups/README.md describes them.
#pragma once
#include "libs/lookups/lookup.h"
#include "schema/einvoice.h"
#include "schema/rob.h"

/// The form of a document keeps this list itself: a work table, or a stored one with these fields.
struct TIPOVI_RACUNA : Table<TIPOVI_RACUNA> {
    Text ok{this, "OK", 2};
    Text tiprac{this, "TIPRAC", 1};
    Text opis{this, "OPIS", 40};
    Tag tipovi{this, "TIPOVI", ok, tiprac};
};

namespace izbor
{

/// Kinds of turnover: `box("Promet", row.pdv_id, izbor::vpdv{"081"})`.
struct vpdv {
    QString tabela;              ///< the picker lists only its kinds; those of other tables may be typed
    std::function<bool()> avans; ///< the kinds for advances, and no others
    LookupBox<PDV120>* box(Field&) const;
};

extern const Lookup<CRF110> crf; ///< users of public funds
Lookup<TIPOVI_RACUNA> tippdv();  ///< its box says `from` the form's table

std::vector<Option> combobox_pdv_period(); ///< of the current firm
std::vector<Option> combobox_pdv_tabela();

} // namespace izbor

/// A kind of turnover of the tables whose codes stand in `tabele`. It is `current` when the user chooses none.
QString uzmi_pdv_id(const QString& current, const QString& tabele, bool avans, bool robdok = false);

/// The article of the law that exempts a turnover. `osnovi` is the form's own table with PDV_OSNOV, PDV_KAT and PDV_ID;
/// the chosen ones go into those of these fields that `row` has.
bool uzmi_pdv_osnov(AnyTable& osnovi, Row& row);
