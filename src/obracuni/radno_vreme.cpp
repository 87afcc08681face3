// Night and weekend as windows on one line of seconds, and what a stretch of work has in common with them.
#include "radno_vreme.h"

constexpr int secondsOfADay = 24 * 60 * 60;

static qint64 secondOf(const QDateTime& moment)
{
    return moment.date().toJulianDay() * secondsOfADay + moment.time().msecsSinceStartOfDay() / 1000;
}

static qint64 secondOf(QDate day, const QString& time)
{
    return day.toJulianDay() * secondsOfADay + time.left(2).toInt() * 3600 + time.mid(3, 2).toInt() * 60;
}

static int secondsWithin(const QDateTime& pocetak, const QDateTime& kraj, qint64 from, qint64 to)
{
    return int(std::max<qint64>(0, std::min(secondOf(kraj), to) - std::max(secondOf(pocetak), from)));
}

int nocnirad(const QDateTime& pocetak, const QDateTime& kraj, const NocIVikend& firm, QStringList& notices)
{
    if (!pocetak.isValid() || !kraj.isValid())
        return 0;
    if (secondOf(kraj) - secondOf(pocetak) > secondsOfADay) {
        notices << QStringLiteral("radno vreme duze od 24h");
        return 0;
    }
    const int morning = firm.pocetakNoci > firm.krajNoci ? 1 : 0; // or the night begins at midnight or later
    int seconds = 0;
    for (const int evening : {-1, 0, 1})
        seconds += secondsWithin(pocetak, kraj, secondOf(pocetak.date().addDays(evening), firm.pocetakNoci),
                                 secondOf(pocetak.date().addDays(evening + morning), firm.krajNoci));
    return seconds;
}

int RadVikend(const QDateTime& pocetak, const QDateTime& kraj, const NocIVikend& firm)
{
    if (!pocetak.isValid() || !kraj.isValid())
        return 0;
    const int days = (firm.weekday2 - firm.weekday1 + 8) % 7;
    const int weekday = pocetak.date().dayOfWeek() % 7 + 1;
    const int daysGone = (weekday - firm.weekday1 + 7) % 7;
    if (daysGone >= days)
        return 0;
    const QDate first = pocetak.date().addDays(-daysGone);
    return secondsWithin(pocetak, kraj, secondOf(first, firm.pocetakVikenda),
                         secondOf(first.addDays(days - 1), firm.krajVikenda));
}
