// Compares small letters without marks.
#include "search.h"
#include "codepage.h"
#include <array>
#include <QVarLengthArray>

using Letters = QVarLengthArray<char16_t, 256>;

/// Of all letters that the data files can hold but đ, which is two.
static const auto plainLetters = [] {
    std::array<char16_t, 0x180> letters{};
    for (char16_t letter = 0; letter < letters.size(); ++letter)
        letters[letter] = QChar(letter).toLower().unicode();
    const QStringView marked = u"ŠšČčĆćŽž", plain = u"sscccczz";
    for (qsizetype i = 0; i < marked.size(); ++i)
        letters[marked[i].unicode()] = plain[i].unicode();
    return letters;
}();

/// In one pass and without a text of its own, since searches do it for each of many rows.
static QStringView plain(const QString& text, Letters& room)
{
    room.resize(text.size() * 2);
    char16_t* to = room.data();
    for (const QChar letter : text) {
        const char16_t sign = letter.unicode();
        if (sign == u'đ' || sign == u'Đ') {
            *to++ = u'd';
            *to++ = u'j';
        } else {
            *to++ = sign < plainLetters.size() ? plainLetters[sign] : sign;
        }
    }
    return {room.data(), to};
}

static QString plain(const QString& text)
{
    Letters room;
    return plain(text, room).toString();
}

Words::Words(const QString& typed, int most)
    : words_(most ? latinica(typed).split(' ', Qt::SkipEmptyParts) : QStringList{latinica(typed)})
    , wereTooMany_(most && words_.size() > most)
{
    if (wereTooMany_)
        words_.resize(most);
    for (const QString& word : words_)
        plain_ << plain(word);
    haveMarks_ = plain_.join(' ') != words_.join(' ').toLower();
}

bool Words::areIn(const QString& text) const
{
    Letters room;
    const QStringView stored = plain(text, room);
    return std::ranges::all_of(plain_, [&](const QString& word) { return stored.contains(word); });
}

bool Words::begin(const QString& text) const
{
    Letters room;
    return plain(text, room).startsWith(plain_[0]);
}

bool Words::beginWithMarks(const QString& text) const
{
    return haveMarks_ ? text.startsWith(words_[0], Qt::CaseInsensitive) : begin(text);
}
