// Packs and unpacks the entries of a page.
#include "index_page.h"
#include "index.h"
#include <algorithm>
#include <array>
#include <bit>
#include <cstring>
#include <QtEndian>

namespace tables
{

namespace
{

enum Kind { rootBit = 1, leafBit = 2 };
constexpr int innerStart = 12;
constexpr int leafStart = 24;
constexpr int pointerBytes = 8; // of an inner entry: row and child

/// Bits that hold any number of left out bytes.
int countBits(int keyLength)
{
    return std::bit_width(unsigned(keyLength));
}

/// Longer than any key, and so behind all that begin with it.
constexpr auto highestKey = [] {
    std::array<char, 256> key{};
    key.fill('\xff');
    return key;
}();

} // namespace

constinit const EntryView behindAll{highestKey.data(), int(highestKey.size()), 0};

Page::Page(const TagInfo& tag, quint32 place, bool isLeaf)
    : tag(tag)
    , place(place)
    , isLeaf(isLeaf)
    , keyLength_(tag.keyLength)
{
}

int Page::compare(int at, const EntryView& sought) const
{
    if (const int order = memcmp(key(at), sought.key, std::min(keyLength_, sought.length)))
        return order;
    if (sought.length != keyLength_)
        return keyLength_ - sought.length;
    return row(at) < sought.row ? -1 : row(at) > sought.row;
}

int Page::find(const EntryView& sought) const
{
    int from = 0;
    int to = count();
    while (from < to) {
        const int middle = (from + to) / 2;
        if (compare(middle, sought) < 0)
            from = middle + 1;
        else
            to = middle;
    }
    return from;
}

void Page::insert(int at, const EntryView& entry, quint32 child)
{
    countText();
    text_ -= textBytes(at, at - 1);
    keys_.insert(keys_.begin() + qsizetype(at) * keyLength_, entry.key, entry.key + keyLength_);
    rows_.insert(rows_.begin() + at, entry.row);
    if (!isLeaf)
        children_.insert(children_.begin() + at, child);
    text_ += textBytes(at, at - 1) + textBytes(at + 1, at);
}

void Page::remove(int at)
{
    countText();
    text_ -= textBytes(at, at - 1) + textBytes(at + 1, at);
    const auto key = keys_.begin() + qsizetype(at) * keyLength_;
    keys_.erase(key, key + keyLength_);
    rows_.erase(rows_.begin() + at);
    if (!isLeaf)
        children_.erase(children_.begin() + at);
    text_ += textBytes(at, at - 1);
}

void Page::replace(int at, const EntryView& entry)
{
    memcpy(keys_.data() + size_t(at) * keyLength_, entry.key, keyLength_);
    rows_[at] = entry.row;
}

void Page::moveTail(int from, Page& to)
{
    to.keys_.assign(keys_.begin() + qsizetype(from) * keyLength_, keys_.end());
    to.rows_.assign(rows_.begin() + from, rows_.end());
    keys_.resize(size_t(from) * keyLength_);
    rows_.resize(from);
    if (!isLeaf) {
        to.children_.assign(children_.begin() + from, children_.end());
        children_.resize(from);
    }
    text_ = to.text_ = unknown;
    shrink();
}

void Page::shrink()
{
    keys_.shrink_to_fit();
    rows_.shrink_to_fit();
    children_.shrink_to_fit();
}

bool Page::fits()
{
    countText();
    const int entryBytes = isLeaf ? leafEntryBytes() : keyLength_ + pointerBytes;
    return (isLeaf ? leafStart : innerStart) + count() * entryBytes + text_ <= size;
}

/// Enough for the highest row on the page and the two counts.
int Page::leafEntryBytes() const
{
    quint32 rowBits = 0;
    for (const quint32 row : rows_)
        rowBits |= row;
    return (std::bit_width(rowBits) + 2 * countBits(keyLength_) + 7) / 8;
}

int Page::padBytes(int at) const
{
    const char* const from = key(at);
    const char* end = from + keyLength_;
    quint64 pads;
    memset(&pads, tag.pad, sizeof pads);
    while (end - from >= qsizetype(sizeof pads) && memcmp(end - sizeof pads, &pads, sizeof pads) == 0)
        end -= sizeof pads;
    while (end > from && end[-1] == tag.pad)
        --end;
    return int(from + keyLength_ - end);
}

/// How many of the first `used` bytes of a key it has in common with the one before it.
int Page::sharedBytes(int at, int before, int used) const
{
    if (before < 0)
        return 0;
    const char *const a = key(at), *const b = key(before);
    int shared = 0;
    for (quint64 x, y; shared + int(sizeof x) <= used; shared += int(sizeof x)) {
        memcpy(&x, a + shared, sizeof x);
        memcpy(&y, b + shared, sizeof y);
        if (x != y)
            return shared + std::countr_zero(qToLittleEndian(x ^ y)) / 8;
    }
    while (shared < used && a[shared] == b[shared])
        ++shared;
    return shared;
}

/// What the key at `at` takes in the file when the one at `before` precedes it.
int Page::textBytes(int at, int before) const
{
    if (!isLeaf || at >= count())
        return 0;
    const int used = keyLength_ - padBytes(at);
    return used - sharedBytes(at, before, used);
}

/// Once for a page: then it is kept up with each entry.
void Page::countText()
{
    if (text_ != unknown)
        return;
    text_ = 0;
    for (int at = 0; at < count(); ++at)
        text_ += textBytes(at, at - 1);
}

void Page::encodeHead(uchar* to) const
{
    qToLittleEndian<quint16>((isLeaf ? leafBit : 0) | (isRoot ? rootBit : 0), to);
    qToLittleEndian<quint16>(count(), to + 2);
    qToLittleEndian(left, to + 4);
    qToLittleEndian(right, to + 8);
}

void Page::encode(uchar* to) const
{
    memset(to, 0, size);
    encodeHead(to);
    isLeaf ? encodeLeaf(to) : encodeInner(to);
}

void Page::encodeInner(uchar* to) const
{
    uchar* entry = to + innerStart;
    for (int at = 0; at < count(); ++at, entry += keyLength_ + pointerBytes) {
        memcpy(entry, key(at), keyLength_);
        qToBigEndian(row(at), entry + keyLength_);
        qToBigEndian(child(at), entry + keyLength_ + 4);
    }
}

void Page::encodeLeaf(uchar* to) const
{
    const int bits = countBits(keyLength_);
    const int entryBytes = leafEntryBytes();
    const int rowBits = std::min(32, entryBytes * 8 - 2 * bits);
    qToLittleEndian<quint32>((quint64(1) << rowBits) - 1, to + 14);
    to[18] = to[19] = (1 << bits) - 1;
    to[20] = rowBits;
    to[21] = to[22] = bits;
    to[23] = entryBytes;

    uchar* entry = to + leafStart;
    uchar* text = to + size;
    for (int at = 0; at < count(); ++at, entry += entryBytes) {
        const int pad = padBytes(at);
        const int shared = sharedBytes(at, at - 1, keyLength_ - pad);
        const quint64 number = row(at) | quint64(shared) << rowBits | quint64(pad) << (rowBits + bits);
        for (int byte = 0; byte < entryBytes; ++byte)
            entry[byte] = uchar(number >> 8 * byte);
        text -= keyLength_ - shared - pad;
        memcpy(text, key(at) + shared, keyLength_ - shared - pad);
    }
    qToLittleEndian<quint16>(text - entry, to + 12);
}

bool Page::decode(const uchar* from)
{
    const int kind = qFromLittleEndian<quint16>(from);
    if (kind > (rootBit | leafBit))
        return false;
    isRoot = kind & rootBit;
    isLeaf = kind & leafBit;
    left = qFromLittleEndian<quint32>(from + 4);
    right = qFromLittleEndian<quint32>(from + 8);
    const int count = qFromLittleEndian<quint16>(from + 2);
    return (isLeaf ? decodeLeaf(from, count) : decodeInner(from, count)) && isSorted();
}

bool Page::decodeInner(const uchar* from, int count)
{
    const int entryBytes = keyLength_ + pointerBytes;
    if (count == 0 || innerStart + count * entryBytes > size)
        return false;
    keys_.reserve(size_t(count) * keyLength_);
    for (const uchar* entry = from + innerStart; count--; entry += entryBytes) {
        keys_.insert(keys_.end(), entry, entry + keyLength_);
        rows_.push_back(qFromBigEndian<quint32>(entry + keyLength_));
        children_.push_back(qFromBigEndian<quint32>(entry + keyLength_ + 4));
    }
    return true;
}

bool Page::decodeLeaf(const uchar* from, int count)
{
    const auto rowMask = qFromLittleEndian<quint32>(from + 14);
    const int sharedMask = from[18], padMask = from[19];
    const int rowBits = from[20], sharedBits = from[21], padBits = from[22], entryBytes = from[23];
    if (rowBits > 32 || sharedBits > 8 || padBits > 8 || entryBytes > 8 ||
        rowBits + sharedBits + padBits > entryBytes * 8 || leafStart + count * entryBytes > size)
        return false;

    keys_.resize(size_t(count) * keyLength_);
    rows_.resize(count);
    const uchar* entry = from + leafStart;
    const uchar* const texts = entry + count * entryBytes;
    const uchar* text = from + size;
    char* key = keys_.data();
    for (int at = 0; at < count; ++at, key += keyLength_) {
        quint64 number = 0;
        for (int byte = 0; byte < entryBytes; ++byte)
            number |= quint64(*entry++) << 8 * byte;
        rows_[at] = number & rowMask;
        if (rows_[at] == 0 || rows_[at] == none)
            return false;
        const int shared = number >> rowBits & sharedMask;
        const int pad = number >> (rowBits + sharedBits) & padMask;
        const int own = keyLength_ - shared - pad;
        if (own < 0 || own > text - texts || (at == 0 && shared > 0))
            return false;
        text -= own;
        if (shared)
            memcpy(key, key - keyLength_, shared);
        memcpy(key + shared, text, own);
        memset(key + shared + own, tag.pad, pad);
    }
    return true;
}

/// Searches and walks rely on it: in a page that is out of order they could run in circles.
bool Page::isSorted() const
{
    for (int at = 1; at < count(); ++at)
        if (compare(at - 1, entry(at)) >= 0)
            return false;
    return true;
}

qsizetype Page::memory() const
{
    return qsizetype(sizeof *this + keys_.capacity() + (rows_.capacity() + children_.capacity()) * sizeof(quint32));
}

} // namespace tables
