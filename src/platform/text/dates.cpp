// Dates as tables and people write them.
#include "dates.h"
#include <optional>
#include <vector>

namespace
{

/// Numbers with one separator between two of them; nothing when anything else is in the text.
std::optional<std::vector<int>> numbersBetween(QStringView text, QChar separator)
{
    std::vector<int> numbers;
    for (const QStringView part : text.split(separator)) {
        bool isNumber = false;
        numbers.push_back(part.trimmed().toInt(&isNumber));
        if (!isNumber)
            return {};
    }
    return numbers;
}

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

QDate parseDate(QStringView text)
{
    const auto numbers = numbersBetween(text, u'.');
    return numbers && numbers->size() == 3 ? QDate(numbers->at(2), numbers->at(1), numbers->at(0)) : QDate();
}

QDateTime parseDateTime(QStringView text)
{
    text = text.trimmed();
    const qsizetype blank = text.indexOf(u' ');
    const QDate date = parseDate(blank < 0 ? text : text.first(blank));
    if (!date.isValid())
        return {};
    if (blank < 0)
        return date.startOfDay();
    auto numbers = numbersBetween(text.sliced(blank), u':');
    if (!numbers || numbers->size() < 2 || numbers->size() > 3)
        return {};
    numbers->resize(3);
    const QTime time(numbers->at(0), numbers->at(1), numbers->at(2));
    return time.isValid() ? QDateTime(date, time) : QDateTime();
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
