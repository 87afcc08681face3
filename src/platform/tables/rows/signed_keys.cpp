// The way from a key to its neighbour by value, part by part.
#include "signed_keys.h"

namespace tables
{

/// The nearest entry from `start` on among those that begin with `head`, which holds the parts before `part`.
Entry SignedKeys::seek(const QByteArray& head, size_t part, const Start& start) const
{
    if (part == expression_.spans().size()) {
        const QByteArray key = expression_.inFile(head);
        const Entry entry = start.isUpwards ? tree_.notBefore(key, start.row) : tree_.before({key, start.row});
        return entry && entry.key == Key(key) ? Entry{head, entry.row} : Entry();
    }
    const auto& span = expression_.spans()[part];
    const QByteArray same = head + start.key.mid(span.at, span.width);
    if (const Entry entry = seek(same, part + 1, start))
        return entry;
    const QByteArray other = neighbour(same, span, start.isUpwards);
    return other.isNull() ? Entry() : seek(other, part + 1, end(start.isUpwards));
}

/// The nearest beginning of a key that differs from `head` only in its last part; null when there is none.
QByteArray SignedKeys::neighbour(const QByteArray& head, const KeyExpression::Span& span, bool isUpwards) const
{
    const QByteArray value = expression_.inFile(head), common = value.left(span.at);
    const auto beside = [&](const QByteArray& border, bool isBehind) {
        const Entry entry =
            isBehind ? tree_.after({padded(border, '\xFF'), behindAllRows}) : tree_.before({padded(border, 0), 0});
        const QByteArrayView key = entry.key;
        return entry && key.startsWith(common) ? expression_.fromFile(key.first(head.size()).toByteArray())
                                               : QByteArray();
    };
    if (!span.isNumberAsText)
        return beside(value, isUpwards);

    const auto isNegative = [&](const QByteArray& key) { return uchar(key[span.at]) < ' '; };
    const QByteArray next = beside(value, isUpwards != isNegative(head));
    const bool isWhole = head.back() != 0; // not the beginning of a number, filled up
    if (isWhole && !next.isNull() && isNegative(next) == isNegative(head))
        return next;

    QByteArray nearest;
    const auto consider = [&](const QByteArray& other) {
        const auto isAhead = [isUpwards](const QByteArray& a, const QByteArray& b) {
            return isUpwards ? a > b : a < b;
        };
        if (!other.isNull() && isAhead(other, head) && (nearest.isNull() || isAhead(nearest, other)))
            nearest = other;
    };
    std::vector<QByteArray> borders{value, padded(common, 0), padded(common, '\xFF')};
    for (int blanks = 0; blanks < span.width - 1; ++blanks)
        for (const char letter : {'-', char('-' + 1)})
            borders.push_back(padded(QByteArray(common + QByteArray(blanks, ' ') + letter), 0));
    for (const QByteArray& border : borders)
        for (const bool isBehind : {false, true})
            consider(beside(border, isBehind));
    return nearest;
}

/// From where all keys lie ahead.
SignedKeys::Start SignedKeys::end(bool isUpwards) const
{
    return isUpwards ? Start{padded({}, 0), 0, true} : Start{padded({}, '\xFF'), behindAllRows, false};
}

QByteArray SignedKeys::padded(QByteArrayView key, char pad) const
{
    return key.toByteArray().leftJustified(expression_.length(), pad, true);
}

} // namespace tables
