// A search by words: each must occur somewhere in a text. They are only ever compared, whatever signs they hold.
#pragma once
#include "platform/text/words.h"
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
        if (prevedi_slova(typed) != typed)
            for (const QString& word : words_)
                plain_ << prevedi_slova(word);
    }

    bool areIn(const QString& text) const
    {
        const auto isIn = [&](const QString& word) { return text.contains(word, Qt::CaseInsensitive); };
        return std::ranges::all_of(words_, isIn) || (!plain_.isEmpty() && std::ranges::all_of(plain_, isIn));
    }
    const QStringList& used() const { return words_; }
    bool wereTooMany() const { return wereTooMany_; }

private:
    QStringList words_;
    QStringList plain_; ///< without their marks, when they have some: the delivered lists have Nis for Niš
    bool wereTooMany_;
};
