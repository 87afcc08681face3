// ISO dates, and the shift from UTC to the time of Serbia.
#include "xml_dates.h"
#include "einvoice/fmtexcerr.h"
#include "platform/text/error_for_user.h"
#include "platform/text/numbers.h"
#include <QTimeZone>

namespace
{

QDateTime changeOfClocks(int year, int month)
{
    const QDate last(year, month, 31);
    return {last.addDays(-(last.dayOfWeek() % 7)), QTime(2, 0), QTimeZone::utc()};
}

/// What the clock shows. It is kept in UTC, where no hour is missing or double.
QDateTime clockOf(const QString& text, bool isUtc)
{
    const QString written = text.trimmed().section(u'.', 0, 0).left(19);
    const QDate day = QDate::fromString(written.left(10), Qt::ISODate);
    const QTime time = written.size() == 10 ? QTime(0, 0) : QTime::fromString(written.mid(11), Qt::ISODate);
    if (!day.isValid() || !time.isValid())
        return {};
    const QDateTime moment(day, time, QTimeZone::utc());
    if (!isUtc)
        return moment;
    const bool isSummer = changeOfClocks(day.year(), 3) <= moment && moment <= changeOfClocks(day.year(), 10);
    return moment.addSecs((isSummer ? 2 : 1) * 3600);
}

} // namespace

QString XDate(QDate day)
{
    return day.toString(Qt::ISODate);
}

QDate XmlToDate(const QString& text, QStringList& notices)
{
    const QByteArray written = text.trimmed().left(10).toLatin1();
    const auto piece = [&](int from, int length) { return int(parseNumber(written.mid(from, length))); };
    const QDate day(piece(0, 4), piece(5, 2), piece(8, 2));
    if (!day.isValid() && !written.isEmpty())
        notices +=
            "Format datuma je neispravan: " + text.left(40) + '\r' + fmtexcerr(ErrorForUser("Takav dan ne postoji"), 2);
    return day;
}

QDateTime TimeFromXML(const QString& text, bool isUtc)
{
    const QDateTime clock = clockOf(text, isUtc);
    return clock.isValid() ? QDateTime(clock.date(), clock.time()) : QDateTime();
}

QDateTime TimeFromUTC(const QString& text)
{
    return TimeFromXML(text, true);
}

QDate XTTOD(const QString& utc)
{
    return clockOf(utc, true).date();
}

QString XTTOCT(const QString& utc)
{
    return clockOf(utc, true).time().toString("HH:mm:ss");
}
