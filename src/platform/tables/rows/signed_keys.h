// Seeks by value in a tag whose keys hold negative numbers as text.
#pragma once
#include "key.h"

namespace tables
{

/// The file sorts such numbers by their length first, and the negative ones of each length the wrong way round:
///
///     "   0" "   3"  |  "  -1" "  -5"  |  "  20"  |  " -10" " -19"  |  " 100"
///
/// So the neighbour of a value lies beside it in the file, or at an end of one of these runs, which takes a few dozen
/// seeks. It is found part by part of the key: only tags that have ever held a negative number go this way.
/// A place as a fraction stays that in the file, so a scroll bar is only roughly right among negative numbers.
/// Keys are given and answered in the form that sorts (see KeyExpression).
class SignedKeys
{
public:
    SignedKeys(const Tree& tree, const KeyExpression& expression)
        : tree_(tree)
        , expression_(expression)
    {
    }
    Entry notBefore(QByteArrayView key, RowNumber row) const { return seek({}, 0, {padded(key, 0), row, true}); }
    Entry before(QByteArrayView key, RowNumber row) const { return seek({}, 0, {padded(key, 0), row, false}); }
    Entry last() const { return seek({}, 0, end(false)); }

private:
    struct Start {
        QByteArray key;
        RowNumber row;
        bool isUpwards;
    };
    Entry seek(const QByteArray& head, size_t part, const Start&) const;
    QByteArray neighbour(const QByteArray& head, const KeyExpression::Span&, bool isUpwards) const;
    Start end(bool isUpwards) const;
    QByteArray padded(QByteArrayView key, char pad) const;

    const Tree& tree_;
    const KeyExpression& expression_;
};

} // namespace tables
