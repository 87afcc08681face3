// What each function of a layout computes.
#include "functions.h"
#include "expression.h"
#include "platform/text/amount_words.h"
#include "platform/text/numbers.h"
#include "platform/text/pictures.h"
#include "platform/text/words.h"
#include <QDate>

namespace report
{

namespace
{

using List = QVariantList;

QString text(const QVariant& value)
{
    return plainText(value);
}

QVariant joined(const List& parts)
{
    QStringList filled;
    for (const QVariant& part : parts)
        if (const QString each = text(part).trimmed(); !each.isEmpty())
            filled += each;
    return filled.join(", ");
}

QVariant nameOfMonth(const List& of)
{
    static const char* const names[] = {"",    "januar", "februar",   "mart",    "april",    "maj",     "jun",
                                        "jul", "avgust", "septembar", "oktobar", "novembar", "decembar"};
    const int month = of[0].typeId() == QMetaType::QDate ? of[0].toDate().month() : int(of[0].toDouble());
    return QString::fromLatin1(names[month >= 1 && month <= 12 ? month : 0]);
}

const Function functions[] = {
    {"IIF", 3, 3, [](const List& of) { return isTrue(of[0]) ? of[1] : of[2]; }},
    {"EMPTY", 1, 1,
     [](const List& of) -> QVariant {
         return isNumber(of[0]) || of[0].typeId() == QMetaType::Bool ? !isTrue(of[0]) : text(of[0]).trimmed().isEmpty();
     }},

    {"UPPER", 1, 1, [](const List& of) -> QVariant { return text(of[0]).toUpper(); }},
    {"PROPER", 1, 1, [](const List& of) -> QVariant { return properCase(text(of[0])); }},
    {"TRIM", 1, 1, [](const List& of) -> QVariant { return text(of[0]).trimmed(); }},
    {"LEFT", 2, 2, [](const List& of) -> QVariant { return text(of[0]).left(of[1].toInt()); }},
    {"RIGHT", 2, 2, [](const List& of) -> QVariant { return text(of[0]).right(of[1].toInt()); }},
    {"SUBSTR", 2, 3,
     [](const List& of) -> QVariant { return text(of[0]).mid(of[1].toInt() - 1, of.size() > 2 ? of[2].toInt() : -1); }},
    {"BEFORE", 2, 2,
     [](const List& of) -> QVariant { return text(of[0]).left(text(of[0]).indexOf(text(of[1]))).trimmed(); }},
    {"JOIN", 2, 2, joined},
    {"STR", 2, 3,
     [](const List& of) -> QVariant {
         return QString::fromLatin1(STR(of[0].toDouble(), of[1].toInt(), of.size() > 2 ? of[2].toInt() : 0));
     }},

    {"VAL", 1, 1, [](const List& of) -> QVariant { return parseNumber(text(of[0]).toLatin1()); }},
    {"ROUND", 2, 2, [](const List& of) -> QVariant { return ROUND(of[0].toDouble(), of[1].toInt()); }},
    {"ABS", 1, 1, [](const List& of) -> QVariant { return qAbs(of[0].toDouble()); }},
    {"MIN", 2, 2, [](const List& of) -> QVariant { return qMin(of[0].toDouble(), of[1].toDouble()); }},
    {"MAX", 2, 2, [](const List& of) -> QVariant { return qMax(of[0].toDouble(), of[1].toDouble()); }},
    {"WORDS", 1, 1, [](const List& of) -> QVariant { return NtoC(of[0].toDouble()); }},

    {"DAY", 1, 1, [](const List& of) -> QVariant { return of[0].toDate().day(); }},
    {"MONTH", 1, 1, [](const List& of) -> QVariant { return of[0].toDate().month(); }},
    {"YEAR", 1, 1, [](const List& of) -> QVariant { return of[0].toDate().year(); }},
    {"MONTHNAME", 1, 1, nameOfMonth},
};

} // namespace

const Function* findFunction(QStringView name)
{
    for (const auto& function : functions)
        if (name == QLatin1StringView(function.name))
            return &function;
    return nullptr;
}

} // namespace report
