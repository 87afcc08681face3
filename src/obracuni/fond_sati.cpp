// Counts the working hours of a period.
#include "fond_sati.h"
#include "platform/text/numbers.h"

int BrDanUMEs(int month, int year)
{
    if (month < 1 || month > 12)
        return 0;
    if (month == 2)
        return year % 4 == 0 ? 29 : 28;
    return month == 4 || month == 6 || month == 9 || month == 11 ? 30 : 31;
}

static double hoursOfDay(QDate day, int rv)
{
    const int weekday = day.dayOfWeek();
    switch (rv) {
    case 1:
        return weekday <= Qt::Friday ? 8 : 0;
    case 2:
        return weekday <= Qt::Friday ? 7 : weekday == Qt::Saturday ? 5 : 0;
    case 3:
        return weekday <= Qt::Saturday ? 6.666 : 0;
    default:
        return 0;
    }
}

double Mogucisati(int month, int year, int rv)
{
    const int days = BrDanUMEs(month, year);
    if (!days)
        return 0;
    const QDate first(year, month, 1);
    const SatiPerioda hours = RadniSati(first, first.addDays(days - 1), {}, rv);
    return ROUND(hours.rad, 2);
}

SatiPerioda RadniSati(QDate first, QDate last, const QSet<QDate>& holidays, int rv)
{
    SatiPerioda hours;
    if (!first.isValid())
        return hours; // the days after none are none, so they would have no end
    for (QDate day = first; day <= last; day = day.addDays(1))
        (holidays.contains(day) ? hours.praznik : hours.rad) += hoursOfDay(day, rv);
    return hours;
}
