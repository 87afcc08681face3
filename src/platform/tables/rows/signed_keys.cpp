// The way from a key to its neighbour by value, part by part.
#include "signed_keys.h"
#include <algorithm>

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
    auto others = neighbours(same, span);
    std::erase_if(others, [&](const QByteArray& other) { return start.isUpwards ? other <= same : other >= same; });
    if (others.empty())
        return {};
    return seek(start.isUpwards ? std::ranges::min(others) : std::ranges::max(others), part + 1, end(start.isUpwards));
}

/// Beginnings of keys that differ from `head` only in its last part. The next higher and the next lower are among them.
std::vector<QByteArray> SignedKeys::neighbours(const QByteArray& head, const KeyExpression::Span& span) const
{
    const QByteArray value = expression_.inFile(head), common = value.left(span.at);
    std::vector<QByteArray> borders{padded(value, 0), padded(value, '\xFF')};
    if (span.isNumberAsText) {
        borders.insert(borders.end(), {padded(common, 0), padded(common, '\xFF')});
        for (int blanks = 0; blanks < span.width - 1; ++blanks)
            for (const char letter : {'-', char('-' + 1)})
                borders.push_back(padded(QByteArray(common + QByteArray(blanks, ' ') + letter), 0));
    }
    std::vector<QByteArray> found;
    for (const QByteArray& border : borders)
        for (const Entry& entry : {tree_.before({border, 0}), tree_.after({border, behindAllRows})})
            if (const QByteArrayView key = entry.key; entry && key.startsWith(common))
                found.push_back(expression_.fromFile(key.first(head.size()).toByteArray()));
    return found;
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
