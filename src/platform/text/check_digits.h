// Control numbers of accounts, references and tax numbers.
#pragma once
#include <QStringView>

/// The control number that ends a bank account or a reference: 98 less the remainder of all digits, read as one
/// number, by 97. Lies between 2 and 98.
int KB97(QStringView digits);

/// The modulus-11 check digit, 0 to 9: weights 2, 3, 4 ... from the right; 10 and 11 become 0.
int MOD1(QStringView digits);

/// Of the first eight digits, by ISO 7064 MOD 11,10. What is missing or no digit counts as 0.
int checkDigitOfPib(QStringView pib);

/// Whether this is a tax number: nine digits, the last of which is the check digit of the others.
bool ProveriPIB(QStringView number);
