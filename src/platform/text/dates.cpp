// Dates as tables and people write them.
#include "dates.h"

namespace
{

void writeDigits(char* end, int number, int count)
{
    for (; count > 0; --count, number /= 10)
        *--end = static_cast<char>('0' + number % 10);
}

} // namespace

QByteArray DTOS(QDate date)
{
    QByteArray text(8, ' ');
    if (date.isValid()) {
        int year, month, day;
        date.getDate(&year, &month, &day);
        writeDigits(text.data() + 8, (year * 100 + month) * 100 + day, 8);
    }
    return text;
}

QDate dateFromDTOS(QByteArrayView text)
{
    int number = 0;
    for (const char c : text) {
        if (c < '0' || c > '9')
            return {};
        number = number * 10 + (c - '0');
    }
    return text.size() == 8 ? QDate(number / 10000, number / 100 % 100, number % 100) : QDate();
}

int julianDay(QDate date)
{
    return date.isValid() ? static_cast<int>(date.toJulianDay()) : 0;
}

QDate dateFromJulianDay(int day)
{
    return day > 0 ? QDate::fromJulianDay(day) : QDate();
}

QString dateText(QDate date)
{
    return date.toString(u"dd.MM.yyyy");
}

QString dateTimeText(const QDateTime& time)
{
    return time.toString(u"dd.MM.yyyy HH:mm:ss");
}

QDate BOM(QDate date)
{
    return date.isValid() ? QDate(date.year(), date.month(), 1) : QDate();
}

QDate EOM(QDate date)
{
    return date.isValid() ? QDate(date.year(), date.month(), date.daysInMonth()) : QDate();
}

QString DanUnedelji(QDate date)
{
    static const char* const names[] = {"   ",      "Ponedeljak", "Utorak", "Sreda",
                                        "Cetvrtak", "Petak",      "Subota", "Nedelja"};
    return QString::fromLatin1(names[date.dayOfWeek()]);
}
