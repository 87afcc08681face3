#pragma once
#include <algorithm>
#include <bitset>
#include <cstring>
#include <QtGlobal>

namespace tables {

/// A piece of a file in memory. It knows which of its lines a change has written to, so that a change of a few bytes
/// remains one, in the journal and on the disk.
class Block {
public:
    static constexpr qint64 size = 16384;

    char bytes[size];

    bool isChanged() const { return isChanged_; }

    void write(qint64 at, const char* from, qint64 count)
    {
        isChanged_ = true;
        while (count > 0) {
            const qint64 part = std::min(count, lineSize - at % lineSize);
            if (memcmp(bytes + at, from, size_t(part)) != 0) {
                memcpy(bytes + at, from, size_t(part));
                lines_.set(size_t(at / lineSize));
            }
            at += part;
            from += part;
            count -= part;
        }
    }

    /// Shows the changed places, from and to, where up to `gap` unchanged bytes may lie between two changed ones.
    template <class See>
    void forEachChange(qint64 gap, See&& see) const
    {
        const size_t reach = size_t(gap / lineSize) + 1;
        for (size_t line = 0; line < lines_.size(); ++line) {
            if (!lines_[line])
                continue;
            const size_t from = line;
            for (size_t next = line + 1; next < lines_.size() && next <= line + reach; ++next)
                if (lines_[next])
                    line = next;
            see(qint64(from) * lineSize, qint64(line + 1) * lineSize);
        }
    }

    void setUnchanged()
    {
        isChanged_ = false;
        lines_.reset();
    }

    /// The file ends there now. What it grows by afterwards is zero.
    void cut(qint64 end)
    {
        memset(bytes + end, 0, size_t(size - end));
        for (qint64 line = (end + lineSize - 1) / lineSize; line < qint64(lines_.size()); ++line)
            lines_.reset(size_t(line));
    }

private:
    static constexpr qint64 lineSize = 64;

    std::bitset<size_t(size / lineSize)> lines_;
    bool isChanged_ = false;
};

}  // namespace tables
