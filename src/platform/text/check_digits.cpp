// Computes control numbers.
#include "check_digits.h"

int KB97(QStringView digits)
{
    int remainder = 0;
    for (const QChar digit : digits)
        remainder = (remainder * 10 + qMax(0, digit.digitValue())) % 97;
    return 98 - remainder;
}

int MOD1(QStringView digits)
{
    int sum = 0;
    int weight = 1;
    for (auto digit = digits.rbegin(); digit != digits.rend(); ++digit)
        sum += ++weight * qMax(0, digit->digitValue());
    const int check = 11 - sum % 11;
    return check < 10 ? check : 0;
}

int checkDigitOfPib(QStringView pib)
{
    int product = 10;
    for (int i = 0; i < 8; ++i) {
        const int sum = (product + (i < pib.size() ? qMax(0, pib[i].digitValue()) : 0)) % 10;
        product = (sum ? sum : 10) * 2 % 11;
    }
    return (11 - product) % 10;
}

bool ProveriPIB(QStringView number)
{
    number = number.trimmed();
    return number.size() == 9 && number[8] == QChar(u'0' + checkDigitOfPib(number));
}
