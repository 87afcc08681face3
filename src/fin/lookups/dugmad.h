// What the small buttons do by which a form leads into finance.
#pragma once
#include "libs/controls/boxes.h"

/// The card of an account. Without `sifra` it has the lines of all partners; with blanks those that have none.
void fin_kartica(const QString& konto, const QString& sifra = {});
void fin_nalog(const QString& vd, int nalog); ///< the lines of a journal
void class_f110_call(const QString& sifra);   ///< a new entry in the log of calls to a partner
/// A payment order to a partner. True when the user has saved it.
bool form_virman(const QString& sifra = {}, double iznos = 0, const QString& racun = {});

// The first two as buttons beside the control before them, for the values that these fields hold when they are pressed.
void fin_kartica(Boxes&, const Text& konto, const Text& sifra);
void fin_nalog(Boxes&, const Text& vd, const Number& nalog);
