// Finds the latest rate up to a day.
#include "uzmi_kurs.h"
#include "platform/text/numbers.h"
#include "schema/exchange_rates.h"

static double rateOf(const KURS110& rates, Kurs kind)
{
    switch (kind) {
    case Kurs::kupovni:
        return rates.kupovni;
    case Kurs::prodajni:
        return rates.prodajni;
    case Kurs::srednji:
        break;
    }
    return rates.kurs;
}

std::optional<double> findKurs(KURS110& rates, const QString& valuta, Kurs kind, QDate day)
{
    // The latest rate comes first, so the next key after a day without a rate is that of an earlier day.
    rates.setOrder(rates.kurs110);
    if (valuta.isEmpty() || !rates.findNear(valuta, day) || !(rates.sifvalute == valuta) || rates.vaziza <= 0)
        return std::nullopt;
    return ROUND(rateOf(rates, kind) / rates.vaziza, 6);
}

double Uzmi_kurs(KURS110& rates, const QString& valuta, Kurs kind, QDate day)
{
    return findKurs(rates, valuta, kind, day).value_or(1);
}
