// A search by words: each must occur somewhere in a text. They are only ever compared, whatever signs they hold.
#pragma once
#include <QStringList>

class Words
{
public:
    /// With `most` 0 the text is one piece, blanks and all.
    explicit Words(const QString& typed, int most = 0)
        : words_(most ? typed.split(' ', Qt::SkipEmptyParts) : QStringList{typed})
        , wereTooMany_(most && words_.size() > most)
    {
        if (wereTooMany_)
            words_.resize(most);
    }

    bool areIn(const QString& text) const
    {
        return std::ranges::all_of(words_, [&](auto& word) { return text.contains(word, Qt::CaseInsensitive); });
    }
    const QStringList& used() const { return words_; }
    bool wereTooMany() const { return wereTooMany_; }

private:
    QStringList words_;
    bool wereTooMany_;
};
