// A piece of a file in memory.
#pragma once
#include <algorithm>
#include <bit>
#include <cstring>
#include <QtGlobal>

namespace tables
{

/// A piece of a file in memory. It knows which of its lines a change has written to, so that a change of a few bytes
/// remains one, in the journal and on the disk.
class Block
{
public:
    static constexpr qint64 size = 16384;

    char bytes[size];

    bool isChanged() const { return isChanged_; }

    void write(qint64 at, const char* from, qint64 count)
    {
        isChanged_ = true;
        while (count > 0) {
            const qint64 part = std::min(count, lineSize - at % lineSize);
            // The usual length is known beforehand, which makes it quick.
            if (part == lineSize ? replace(bytes + at, from, lineSize) : replace(bytes + at, from, size_t(part)))
                changed_[at / lineSize / 64] |= quint64(1) << at / lineSize % 64;
            at += part;
            from += part;
            count -= part;
        }
    }

    /// Shows the changed places, from and to, where up to `gap` unchanged bytes may lie between two changed ones.
    template <class See> void forEachChange(qint64 gap, See&& see) const
    {
        for (qint64 from = nextChange(0); from < size;) {
            qint64 end = from + lineSize;
            qint64 next = nextChange(end);
            for (; next < size && next <= end + gap; next = nextChange(end))
                end = next + lineSize;
            see(from, end);
            from = next;
        }
    }

    void setUnchanged()
    {
        isChanged_ = false;
        memset(changed_, 0, sizeof changed_);
    }
    /// One line at least is in the file already.
    void setUnchanged(qint64 line) { changed_[line / lineSize / 64] &= ~(quint64(1) << line / lineSize % 64); }

    /// The file ends there now. What it grows by afterwards is zero.
    void cut(qint64 end)
    {
        memset(bytes + end, 0, size_t(size - end));
        for (qint64 line = (end + lineSize - 1) / lineSize * lineSize; line < size; line += lineSize)
            setUnchanged(line);
    }

    static constexpr qint64 lineSize = 16;

private:
    static bool replace(char* bytes, const char* by, size_t count)
    {
        if (memcmp(bytes, by, count) == 0)
            return false;
        memcpy(bytes, by, count);
        return true;
    }

    /// The first changed line from there on, or `size`.
    qint64 nextChange(qint64 at) const
    {
        while (at < size) {
            const qint64 line = at / lineSize;
            if (const quint64 rest = changed_[line / 64] >> line % 64)
                return at + std::countr_zero(rest) * lineSize;
            at = (line / 64 + 1) * 64 * lineSize;
        }
        return size;
    }

    quint64 changed_[size / lineSize / 64] = {}; ///< a bit for each line
    bool isChanged_ = false;
};

} // namespace tables
