// Rows of a list of codes that are added and corrected from its box, with F5 and F6, or from any other window.
#pragma once
#include "libs/forms/edit_form.h"
#include "libs/forms/form_name.h"
#include "libs/session/nova_sifra.h"
#include "lookup.h"

/// How that goes for one list: `Codes(...).inPlace({.form = "novi_mt", .caption = "UNOS NOVOG MESTA TROSKA"})`
struct InPlace {
    QString form;     ///< the name of its EDIT_FORM. Its box for the code holds the prefix, and is no `key()`
    QString caption;  ///< for a new row
    QString job = {}; ///< by which rights are asked; none are without one
    /// Without one the user types the whole code.
    std::optional<Numeracija> numeracija = Numeracija::prviNajveci;
    QString taken = "POKUSAJ OTVARANJA DUPLE SIFRE\nPREKINITE OPERACIJU ";
    /// Completes a new row, which has its code by now. Runs inside the change.
    std::function<void(Row&)> completes = {};
    bool isBare = false; ///< only the row is written: no stamps, and no rows that belong to it

    struct Entry {
        QString text, help;
    };
    Entry novi = {"(F5) Nova sifra", "Otvaranje nove sifre"}; ///< in the menu of the box
    Entry ispravka = {};                                      ///< none: rows are not corrected
    QString whenEmpty = {};                                   ///< the answer to F6 in an empty box
    QString titleOfMissing = "Ispravka podataka";
};

/// What stands in a box is the prefix of a new code only when it is a whole number without zeros in front.
inline QString prefixIn(const QString& typed)
{
    return QString::number(typed.toULongLong()) == typed ? typed : QString();
}

/// Lets the user enter a row whose code begins with `prefix`, and gives that code. No two workstations get the same.
std::optional<QString> addInPlace(const AnyLookup&, const QString& prefix = {});
bool correctInPlace(const AnyLookup&, const QString& code);

/// An edit form that is known by a name, so that lists of codes need not know its folder.
#define EDIT_FORM(name, Type)                                                                                          \
    static const EditFormName FORM_VARIABLE(__COUNTER__)(name, [] { return std::make_unique<Type>(); })

struct EditFormName {
    EditFormName(const char* name, std::function<std::unique_ptr<EditDialog>()> make);
};
