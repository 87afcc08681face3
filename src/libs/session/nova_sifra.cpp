// Numbers codes from a prefix.
#include "nova_sifra.h"
#include "platform/text/codepage.h"

static bool isNumber(const QString& code)
{
    return std::ranges::all_of(code.trimmed(), [](QChar sign) { return sign.isDigit(); });
}

static QString codeAfter(const QString& code, int width)
{
    return QString::number(code.trimmed().toLongLong() + 1).rightJustified(width, '0');
}

QString novaSifra(AnyTable& table, const tables::Range& before, const Text& code, const QString& prefix,
                  Numeracija numeracija)
{
    const int width = code.width();
    const auto beginningWith = [&](const QString& text) {
        const QByteArray key = before.from + toWindows1250(text);
        return tables::Range{key, key};
    };
    const auto isTaken = [&](const QString& text) { return table.find(beginningWith(text.leftJustified(width))); };

    QString next = prefix + QString("1").rightJustified(width, '0').mid(prefix.size());
    if (numeracija == Numeracija::prviSlobodan) {
        while (isTaken(next))
            next = codeAfter(next, width);
    } else {
        const auto shown = table.range();
        table.setRange(beginningWith(prefix));
        bool on = table.last();
        while (on && !isNumber(code))
            on = table.previous();
        if (on)
            next = codeAfter(code, width);
        table.setRange(shown);
    }
    return next.size() > width || isTaken(next) ? QString() : next;
}
