// An amount is read in both notations; mostly only one of them makes sense of it.
#include "typed.h"
#include <optional>
#include <QRegularExpression>

namespace
{

/// One way to read an amount: its digits, without the zeros that say nothing.
struct Digits {
    bool isNegative;
    QString whole, decimals;

    bool hasRoom(Places places) const { return whole.size() + isNegative <= places.whole; }
    bool operator==(const Digits&) const = default;
};

QRegularExpression notation(char point, char thousands)
{
    return QRegularExpression(
        QString(R"(^([-+]?) ?(?=.*\d)([1-9]\d{0,2}(?:(?:[%2]\d{3})+|(?: \d{3})+)|\d*)(?:[%1](\d*))?$)")
            .arg(point)
            .arg(thousands));
}

std::optional<Digits> digitsOf(const QString& text, const QRegularExpression& notation)
{
    static const QRegularExpression idleInFront("^0+|\\D"), idleBehind("0+$");
    const auto parts = notation.match(text);
    if (!parts.hasMatch())
        return {};
    return Digits{parts.captured(1) == "-", parts.captured(2).remove(idleInFront),
                  parts.captured(3).remove(idleBehind)};
}

/// Without what comes along when it is copied from another program.
QString bareAmount(const QString& text)
{
    static const QRegularExpression unit("(?<=\\d) ?(din\\.?|dinara|rsd|%)$",
                                         QRegularExpression::CaseInsensitiveOption);
    return text.simplified().replace(u'−', u'-').remove(unit);
}

TypedAmount fitted(const Digits& digits, Places places)
{
    if (!digits.hasRoom(places))
        return {0, QString("Broj je prevelik. Najvise cifara%1: %2")
                       .arg(places.decimals ? " ispred decimala" : "")
                       .arg(places.whole - digits.isNegative)};
    if (digits.decimals.size() > places.decimals)
        return {0, places.decimals ? QString("Previse decimala. Najvise: %1").arg(places.decimals)
                                   : QString("Unesite ceo broj, bez decimala")};
    const double value = QString("0%1.%2").arg(digits.whole, digits.decimals + '0').toDouble();
    return {digits.isNegative && value != 0 ? -value : value, {}};
}

/// For 1.250 and 1,250.
TypedAmount thousandsOrDecimals(const Digits& serbian, const Digits& english, bool isPoint, Places places,
                                bool hasShownPoint)
{
    if (places.decimals == 0)
        return fitted(isPoint ? serbian : english, places);
    if (places.decimals < 3) {
        if (isPoint && !hasShownPoint)
            return fitted(serbian, places);
        return {0, QString("Hiljade ili decimale? Hiljade upisite bez razdvajanja, a decimala najvise %1")
                       .arg(places.decimals)};
    }
    if (!isPoint)
        return fitted(serbian, places);
    if (hasShownPoint || !serbian.hasRoom(places))
        return fitted(english, places);
    return {0, "Hiljade ili decimale? Hiljade upisite bez tacke, a decimale iza zareza"};
}

} // namespace

TypedAmount typedAmount(const QString& text, Places places, bool hasShownPoint)
{
    static const QRegularExpression serbianNotation = notation(',', '.'), englishNotation = notation('.', ',');
    const QString amount = bareAmount(text);
    if (amount.isEmpty())
        return {};
    const auto serbian = digitsOf(amount, serbianNotation), english = digitsOf(amount, englishNotation);
    if (!serbian && !english)
        return {0, "Neispravan broj"};
    if (serbian && english && serbian != english)
        return thousandsOrDecimals(*serbian, *english, amount.contains('.'), places, hasShownPoint);
    return fitted(serbian ? *serbian : *english, places);
}

bool partsDates(QChar sign)
{
    return QStringView(u".,/-").contains(sign);
}

QDate typedDate(const QString& text)
{
    static const QRegularExpression form(R"(^(?|(\d\d?)[.,/-] ?(\d\d?)[.,/-] ?|(\d\d)(\d\d))(\d\d|[1-9]\d{3})\.?$)");
    const auto parts = form.match(text.simplified());
    int year = parts.captured(3).toInt();
    if (year < 100)
        year += (QDate::currentDate().year() + 10 - year) / 100 * 100;
    return QDate(year, parts.captured(2).toInt(), parts.captured(1).toInt());
}

QDateTime typedDateTime(const QString& text)
{
    if (const QDate day = typedDate(text); day.isValid())
        return day.startOfDay();
    static const QRegularExpression form(R"(^(?|(.+) |(\d{8}))(\d\d?)(?:[:.,]?(\d\d)(?:[:.,](\d\d))?)?$)");
    const auto parts = form.match(text.simplified());
    const QDate day = typedDate(parts.captured(1));
    const QTime time(parts.captured(2).toInt(), parts.captured(3).toInt(), parts.captured(4).toInt());
    return day.isValid() && time.isValid() ? QDateTime(day, time) : QDateTime();
}
