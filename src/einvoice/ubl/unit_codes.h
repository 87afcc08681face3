// Units of measure: the program's own texts and the codes of UN/ECE Recommendation 20.
#pragma once
#include <QString>

QString ERN_DajQCode(const QString& jm); ///< "H87", a piece, for a unit that has no code
QString ERN_DajJM(const QString& code);  ///< the code itself when it has no text
/// How a received quantity may be imported: 1 for a plain measure, 2 for a package, 0 for any other unit.
int ERN_TipUvozJM(const QString& jm);
