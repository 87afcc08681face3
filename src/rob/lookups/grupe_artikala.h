// Controls that deal in the groups of articles.
#pragma once
#include "libs/forms/edit_form.h"

// The code of a new article may begin with two digits of its group and two of its subgroup. Where they name none, the
// user picks one, which takes the place of what he typed. False when he did not.
bool izbor_grupe(Text& sifra);
bool izbor_podgrupe(Text& sifra);

/// The key of an article's form: four digits or more become the next code that begins with them.
Box& class_art_novi(EditDialog&, const QString& label, Text& sifra);

/// Shows the chosen groups, with buttons to choose and to clear. Each code has its full width and a ";" behind it.
void class_grp_art_multi(Boxes&, const QString& label, QString& groups);
