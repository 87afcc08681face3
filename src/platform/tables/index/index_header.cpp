// Reads and writes the head of an index tree.
#include "index_header.h"
#include <algorithm>
#include <cstring>
#include <QtEndian>

namespace tables
{

namespace
{

enum Flag { unique = 1, conditional = 8, tagTree = 0x60, nameTree = 0xE0 };
constexpr int poolStart = 512;
constexpr int poolSize = 512;
constexpr int longestKey = 240;

/// Writes a text and its closing zero into the pool, and where it lies there into the header.
void putText(uchar* header, int field, int& used, const QByteArray& text)
{
    qToLittleEndian<quint16>(used, header + field);
    qToLittleEndian<quint16>(text.size() + 1, header + field + 2);
    memcpy(header + poolStart + used, text.constData(), text.size() + 1);
    used += text.size() + 1;
}

QByteArray textAt(const uchar* header, int field)
{
    const int place = std::min<int>(qFromLittleEndian<quint16>(header + field), poolSize);
    const int length = std::min<int>(qFromLittleEndian<quint16>(header + field + 2), poolSize - place);
    const auto* text = reinterpret_cast<const char*>(header + poolStart + place);
    return {text, qsizetype(qstrnlen(text, length))};
}

} // namespace

bool TreeHeader::isSound() const
{
    return tag.keyLength > 0 && tag.keyLength <= longestKey &&
           tag.expression.size() + tag.condition.size() + 2 <= poolSize;
}

void TreeHeader::encodeHead(uchar* to) const
{
    qToLittleEndian(root, to);
    qToLittleEndian(firstFree, to + 4);
    qToLittleEndian(changes, to + 8);
}

void TreeHeader::encode(uchar* to) const
{
    memset(to, 0, size);
    encodeHead(to);
    qToLittleEndian<quint16>(tag.keyLength, to + 12);
    to[14] = (tag.name.isEmpty() ? nameTree : tagTree) | (tag.unique ? unique : 0) |
             (tag.condition.isEmpty() ? 0 : conditional);
    to[15] = 1;
    to[24] = tag.hasNegatives;
    to[502] = tag.descending;
    int used = 0;
    putText(to, 508, used, tag.expression);
    putText(to, 504, used, tag.condition);
}

bool TreeHeader::decode(const uchar* from)
{
    root = qFromLittleEndian<quint32>(from);
    firstFree = qFromLittleEndian<quint32>(from + 4);
    changes = qFromLittleEndian<quint32>(from + 8);
    tag.keyLength = qFromLittleEndian<quint16>(from + 12);
    tag.unique = from[14] & unique;
    tag.hasNegatives = from[24] == 1;
    tag.descending = from[502];
    tag.expression = textAt(from, 508);
    tag.condition = from[14] & conditional ? textAt(from, 504) : QByteArray();
    return isSound();
}

} // namespace tables
