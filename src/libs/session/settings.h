// Settings of the installation, such as the support's telephone number or the address of a service. They are rows of
// the table PODESAVANJA; what the program starts with stands in install/starter/PODESAVANJA.tsv.
#pragma once
#include <QString>

struct PODESAVANJA;

/// No text when it is not set.
QString setting(const QString& name);

/// Whether this is the password that guards service functions. One that is not set never matches.
bool isServicePassword(const QString& typed, const QString& name = "SERVISNA_LOZINKA");

/// Puts a value into a row as its kind demands: secrets encrypted, passwords hashed.
void putSetting(PODESAVANJA& row, const QString& value);
