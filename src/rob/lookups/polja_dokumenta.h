// Boxes for the edit forms of documents and their items.
#pragma once
#include "libs/forms/edit_form.h"
#include "libs/lookups/lookup.h"

/// Whether a form gives numbers by itself. One that says either way does not let a stored number be changed.
using AutoUnos = std::optional<bool>;

// Numbers that no other row may have. They are tested again in the change that saves the row.
Box& class_nalog(EditDialog&, const QString& label, Number&, AutoUnos = {});
Box& class_brdok(EditDialog&, const QString& label, Number&, AutoUnos = {}); ///< by hand, it must be above 0
Box& class_rbr(EditDialog&, const QString& label, Number&); ///< a new item gets the next one from a `numbered` list

/// Numbers the items 1, 2, 3 ..., unless the `status` of their document says that it is posted. `items` has the range
/// of the document, and is not the table of the list, which the user may have filtered.
///
///     button("Renumeracija rbr", "stavke", [&] { class_renum(items, items.rbr, header.status); });
void class_renum(AnyTable& items, Number& rbr, const QString& status = {});

// With as many decimals as the firm wants.
Box& class_kolicina(Boxes&, const QString& label, Number&);
Box& class_cena(Boxes&, const QString& label, Number&);

/// A `check` that tells when the unit has less of the article, and refuses nothing.
std::function<bool()> kontrolastanja(const Number& kol, const Given& org, const Given& sifra);
