// The check digits of people and firms.
#include "kontrolni_brojevi.h"
#include "platform/text/check_digits.h"

/// What is no digit, and what is missing, counts as 0.
static int digit(QStringView text, int place)
{
    const int value = place < text.size() ? text[place].digitValue() : 0;
    return qMax(0, value);
}

/// Weights 7 to 2, twice, by modulus 11.
bool KontrolaJMBG(QStringView jmbg)
{
    int sum = 0;
    for (int i = 0; i < 6; ++i)
        sum += (7 - i) * (digit(jmbg, i) + digit(jmbg, i + 6));
    if (sum == 0)
        return digit(jmbg, 12) == 1;
    const int check = 11 - sum % 11;
    return digit(jmbg, 12) == (check < 10 ? check : 0);
}

bool KontrolaPIB(QStringView pib)
{
    return digit(pib, 8) == checkDigitOfPib(pib);
}
