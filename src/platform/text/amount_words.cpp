// Spells an amount in Serbian.
#include "amount_words.h"
#include "numbers.h"
#include <cmath>

namespace
{

const char* const small[] = {"",          "jedan",    "dva",      "tri",        "cetiri",    "pet",       "sest",
                             "sedam",     "osam",     "devet",    "deset",      "jedanaest", "dvanaest",  "trinaest",
                             "cetrnaest", "petnaest", "sesnaest", "sedamnaest", "osamnaest", "devetnaest"};
const char* const tens[] = {"",        "",         "dvadeset",   "trideset",  "cetrdeset",
                            "pedeset", "sezdeset", "sedamdeset", "osamdeset", "devedeset"};
const char* const hundreds[] = {"",           "sto",       "dvestotine",   "tristotine",  "cetiristotina",
                                "petstotina", "sestotina", "sedamstotina", "osamstotina", "devetstotina"};

/// What is counted in groups of three digits. Its word follows the last digit of the count.
struct Group {
    qint64 size;
    char gender;
    const char* single;   // exactly one of them; the count itself is not spoken
    const char* afterOne; // 21, 31, 101 ...
    const char* afterFew; // 2 to 4, 22 to 24 ...
    const char* afterMany;
};
constexpr Group groups[] = {
    {1'000'000'000, 'Z', "milijardu", "milijarda", "milijarde", "milijardi"},
    {1'000'000, 'M', "milion", "milion", "miliona", "miliona"},
    {1'000, 'Z', "hiljadu", "hiljada", "hiljade", "hiljada"},
};

const char* wordAfter(int count, const Group& group)
{
    const int unit = count / 10 % 10 == 1 ? 0 : count % 10;
    return unit == 1 ? group.afterOne : unit >= 2 && unit <= 4 ? group.afterFew : group.afterMany;
}

} // namespace

QString N999toC(int number, char gender)
{
    QString words = QLatin1String(hundreds[number / 100]);
    int rest = number % 100;
    if (rest >= 20) {
        words += QLatin1String(tens[rest / 10]);
        rest %= 10;
    }
    const bool feminine = gender == 'Z';
    return words + QLatin1String(feminine && rest == 1 ? "jedna" : feminine && rest == 2 ? "dve" : small[rest]);
}

QString N2C(qint64 number)
{
    if (number <= 0 || number >= 1'000'000'000'000)
        return {};
    QString words;
    for (const Group& group : groups) {
        const int count = static_cast<int>(number / group.size % 1000);
        if (count == 1)
            words += QLatin1String(group.single);
        else if (count > 1)
            words += N999toC(count, group.gender) + QLatin1String(wordAfter(count, group));
    }
    return words + N999toC(static_cast<int>(number % 1000), 'M');
}

QString NtoC(double amount)
{
    if (!(amount > 0 && amount < 1e12))
        return {};
    const auto hundredths = static_cast<qint64>(std::round(ROUND(amount, 2) * 100));
    const QString words = N2C(hundredths / 100);
    const int fraction = static_cast<int>(hundredths % 100);
    return fraction ? words + QLatin1String(" i ") + QString::number(fraction).rightJustified(2) + "/100" : words;
}
