// Reads and computes the expressions of a layout.
#include "expression.h"
#include "functions.h"
#include "platform/text/dates.h"
#include "platform/text/numbers.h"
#include "platform/text/pictures.h"
#include "scanner.h"

namespace report
{

bool isNumber(const QVariant& value)
{
    switch (value.typeId()) {
    case QMetaType::Double:
    case QMetaType::Float:
    case QMetaType::Int:
    case QMetaType::UInt:
    case QMetaType::LongLong:
    case QMetaType::ULongLong:
        return true;
    default:
        return false;
    }
}

bool isTrue(const QVariant& value)
{
    return isNumber(value) ? value.toDouble() != 0 : value.typeId() == QMetaType::Bool && value.toBool();
}

double asDecimal(double sum)
{
    return ROUND(sum, 6);
}

namespace
{

/// Less than, equal to or greater than 0. A number and a text compare as numbers: MESEC = 3 holds for "03".
int compare(const QVariant& a, const QVariant& b)
{
    const auto order = [](auto x, auto y) { return x < y ? -1 : x > y ? 1 : 0; };
    if (isNumber(a) || isNumber(b))
        return order(a.toDouble(), b.toDouble());
    if (a.typeId() == QMetaType::Bool || b.typeId() == QMetaType::Bool)
        return order(isTrue(a), isTrue(b));
    if (a.typeId() == QMetaType::QDate && b.typeId() == QMetaType::QDate)
        return order(julianDay(a.toDate()), julianDay(b.toDate()));
    return QString::compare(plainText(a).trimmed(), plainText(b).trimmed());
}

QVariant plus(const QVariant& a, const QVariant& b)
{
    if (a.typeId() == QMetaType::QString || b.typeId() == QMetaType::QString)
        return plainText(a) + plainText(b);
    if (a.typeId() == QMetaType::QDate)
        return a.toDate().addDays(b.toLongLong());
    return asDecimal(a.toDouble() + b.toDouble());
}

QVariant minus(const QVariant& a, const QVariant& b)
{
    if (a.typeId() == QMetaType::QDate)
        return b.typeId() == QMetaType::QDate ? QVariant(julianDay(a.toDate()) - julianDay(b.toDate()))
                                              : QVariant(a.toDate().addDays(-b.toLongLong()));
    return asDecimal(a.toDouble() - b.toDouble());
}

/// From the weakest to the strongest: or, and, not, comparison, + -, * /, sign, and what stands alone.
class Parser
{
public:
    Parser(Scanner& scanner, Symbols& symbols)
        : scanner_(scanner)
        , symbols_(symbols)
    {
    }

    Expression either()
    {
        Expression left = both();
        while (scanner_.takeWord(u"or"))
            left = [left, right = both()](const Scope& scope) { return isTrue(left(scope)) || isTrue(right(scope)); };
        return left;
    }

private:
    Expression both()
    {
        Expression left = denial();
        while (scanner_.takeWord(u"and"))
            left = [left, right = denial()](const Scope& scope) { return isTrue(left(scope)) && isTrue(right(scope)); };
        return left;
    }

    Expression denial()
    {
        if (scanner_.takeWord(u"not"))
            return [what = denial()](const Scope& scope) { return !isTrue(what(scope)); };
        return comparison();
    }

    Expression comparison()
    {
        const Expression left = sum();
        static const std::pair<const char16_t*, bool (*)(int)> signs[] = {
            {u"<>", [](int order) { return order != 0; }}, {u"<=", [](int order) { return order <= 0; }},
            {u">=", [](int order) { return order >= 0; }}, {u"=", [](int order) { return order == 0; }},
            {u"<", [](int order) { return order < 0; }},   {u">", [](int order) { return order > 0; }},
        };
        for (const auto& [sign, holds] : signs)
            if (scanner_.take(sign))
                return [left, right = sum(), holds = holds](const Scope& scope) {
                    return holds(compare(left(scope), right(scope)));
                };
        return left;
    }

    Expression sum()
    {
        Expression left = product();
        for (;;) {
            if (scanner_.take(u"+"))
                left = [left, right = product()](const Scope& scope) { return plus(left(scope), right(scope)); };
            else if (scanner_.take(u"-"))
                left = [left, right = product()](const Scope& scope) { return minus(left(scope), right(scope)); };
            else
                return left;
        }
    }

    Expression product()
    {
        Expression left = sign();
        for (;;) {
            if (scanner_.take(u"*")) {
                left = [left, right = sign()](const Scope& scope) {
                    return left(scope).toDouble() * right(scope).toDouble();
                };
            } else if (scanner_.take(u"/")) {
                left = [left, right = sign()](const Scope& scope) {
                    const double by = right(scope).toDouble();
                    return by == 0 ? 0 : left(scope).toDouble() / by;
                };
            } else {
                return left;
            }
        }
    }

    Expression sign()
    {
        if (scanner_.take(u"-"))
            return [what = sign()](const Scope& scope) { return -what(scope).toDouble(); };
        return single();
    }

    Expression single()
    {
        if (scanner_.take(u"(")) {
            const Expression inside = either();
            close();
            return inside;
        }
        if (scanner_.peek() == u'"' || scanner_.peek() == u'\'')
            return [text = QVariant(scanner_.quoted())](const Scope&) { return text; };
        if (const auto number = scanner_.number())
            return [number = QVariant(*number)](const Scope&) { return number; };
        const QString word = scanner_.word();
        if (word.isEmpty())
            scanner_.fail(scanner_.atEnd() ? QStringLiteral("izraz nije zavrsen")
                                           : QStringLiteral("nejasno: %1").arg(scanner_.rest()));
        return scanner_.take(u"(") ? call(word.toUpper()) : name(word.toUpper());
    }

    Expression name(const QString& word)
    {
        if (word == u"ROW")
            return [](const Scope& scope) { return scope.row(); };
        if (word == u"PAGE")
            return [](const Scope& scope) { return scope.page(); };
        if (word == u"PAGES")
            return [](const Scope&) { return QString(pagesMark); };
        if (word == u"TODAY")
            return [](const Scope&) { return QDate::currentDate(); };

        Name name{{}, word, false, symbols_.lines, symbols_.isPast, scanner_.origin()};
        if (scanner_.take(u".")) {
            name.table = word;
            name.field = scanner_.word().toUpper();
        }
        name.mayBeMissing = scanner_.take(u"?");
        symbols_.names.push_back(name);
        return [index = int(symbols_.names.size()) - 1](const Scope& scope) { return scope.name(index); };
    }

    Expression call(const QString& function)
    {
        const size_t namesBefore = symbols_.names.size();
        std::vector<Expression> arguments;
        while (scanner_.peek() != u')') {
            arguments.push_back(either());
            if (!scanner_.take(u","))
                break;
        }
        close();

        const bool counts = function == u"COUNT";
        if (counts || function == u"SUM") {
            if (!symbols_.canTotal)
                scanner_.fail(QStringLiteral("zbir ovde jos nije poznat"));
            if (arguments.size() > 1 || (!counts && arguments.empty()))
                scanner_.fail(QStringLiteral("%1 trazi jedan podatak").arg(function));
            const QString table = namesBefore < symbols_.names.size() ? symbols_.names[namesBefore].table : QString();
            for (size_t i = namesBefore; i < symbols_.names.size(); ++i)
                symbols_.names[i].isKept = false; // it is read when the rows are counted
            return total(arguments.empty() ? Expression() : arguments.front(), counts, table, symbols_);
        }

        const Function* known = findFunction(function);
        if (!known)
            scanner_.fail(QStringLiteral("nepoznata funkcija %1").arg(function));
        if (int(arguments.size()) < known->fewest || int(arguments.size()) > known->most)
            scanner_.fail(QStringLiteral("%1: pogresan broj podataka").arg(function));
        return [known, arguments](const Scope& scope) {
            QVariantList values;
            for (const auto& argument : arguments)
                values.append(argument(scope));
            return known->of(values);
        };
    }

    void close()
    {
        if (!scanner_.take(u")"))
            scanner_.fail(QStringLiteral("nedostaje zagrada"));
    }

public:
    static Expression total(const Expression& what, bool counts, const QString& table, Symbols& symbols)
    {
        symbols.totals.push_back({what, counts, symbols.lines, table});
        return [index = int(symbols.totals.size()) - 1](const Scope& scope) { return scope.total(index); };
    }

private:
    Scanner& scanner_;
    Symbols& symbols_;
};

} // namespace

Expression parseExpression(Scanner& scanner, Symbols& symbols)
{
    return Parser(scanner, symbols).either();
}

Expression sumOf(const Expression& what, Symbols& symbols, const QString& table)
{
    return Parser::total(what, false, table, symbols);
}

} // namespace report
