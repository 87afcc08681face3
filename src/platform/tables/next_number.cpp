// The number after the highest one, for documents, their lines, and codes.
#include "change.h"
#include "platform/text/codepage.h"
#include "platform/text/numbers.h"
#include "table.h"
#include <cmath>

/// "0099" gives "0100". Nothing when the digits at its end are all nines.
static QByteArray codeAfter(QByteArray code)
{
    qsizetype at = code.size() - 1;
    for (; at >= 0 && code[at] == '9'; --at)
        code[at] = '0';
    if (at < 0 || !isdigit(uchar(code[at])))
        return {};
    ++code[at];
    return code;
}

void AnyTable::appendNumbered(const Tag& tag, Field& number, const QString& beginning)
{
    prepare();
    tables::Change change(path());
    doubts_.isRowOld = false; // it is the model of a new one
    takeNextNumber(tag, number, beginning);
    append();
    change.commit();
}

void AnyTable::takeNextNumber(const Tag& tag, Field& number, const QString& beginning)
{
    const TagInFile& keys = tagNamed(tag.name());
    const auto mustBeLeft = [&](bool isLeft, const QByteArray& highest) {
        if (!isLeft)
            throw TableError(TableError::noNumberLeft, path(), fromWindows1250(number.name() + (" " + highest)));
    };
    number.clear();
    if (number.type() != 'C') {
        const QByteArray highest = highestValue(keys, number, 0);
        const double next = std::floor(std::max(0.0, parseNumber(highest))) + 1;
        mustBeLeft(!STR(next, number.width(), number.decimals()).startsWith('*'), highest);
        return number.set(next);
    }
    const QByteArray start = toWindows1250(beginning.trimmed());
    mustBeLeft(start.size() <= number.width(), start);
    number.set(beginning.trimmed());
    const QByteArray highest = highestValue(keys, number, int(start.size()));
    if (highest.isEmpty() && start.size() == number.width())
        return;
    const QByteArray next = codeAfter(highest.isEmpty() ? start.leftJustified(number.width(), '0') : highest);
    mustBeLeft(!next.isEmpty(), highest);
    number.set(fromWindows1250(next));
    // After "1299" comes "1300", which belongs to another beginning.
    mustBeLeft(next.startsWith(start) || highestValue(keys, number, number.width()).isEmpty(), highest);
}

/// The field's bytes in the last row whose key agrees with this row's up to the field and in its first letters. Codes
/// that go on with anything but digits are outside the numbering.
QByteArray AnyTable::highestValue(const TagInFile& tag, const Field& field, int knownLetters)
{
    const auto& spans = tag.expression.spans();
    const auto span = std::ranges::find(spans, field.place(), &KeyExpression::Span::fieldPlace);
    if (&field.row() != this || !field.exists() || span == spans.end())
        throw std::logic_error(std::string("the tag does not count this field: ") + field.name());
    const QByteArray head = tag.expression.key(bytes_.constData()).left(span->at + knownLetters);
    const tables::Range range{head, head};
    const tables::Order order(tables::keysOfTree(*tag.tree, tag.expression));
    QByteArray row(bytes_.size(), Qt::Uninitialized);
    return file_->look([&] {
        for (auto entry = order.last(range); entry && range.contains(entry.key); entry = order.previous(entry)) {
            file_->readRow(entry.row, row.data());
            const QByteArray value = row.mid(field.place(), field.width());
            const bool isNumber = field.type() != 'C' || std::all_of(value.begin() + knownLetters, value.end(),
                                                                     [](uchar letter) { return isdigit(letter); });
            if (row[0] != '*' && isNumber)
                return value;
        }
        return QByteArray();
    });
}
