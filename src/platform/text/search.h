// What a user typed, sought in texts that are stored.
#pragma once
#include <QStringList>

/// Every search asks here whether a stored text is meant. Neither capitals nor the marks of Serbian letters count:
/// "saric" finds Šarić, and "Niš" the Nis of the delivered lists.
class Words
{
public:
    /// Up to `most` words, in any order. With 0 the text is one piece, blanks and all.
    explicit Words(const QString& typed, int most = 0);

    bool areIn(const QString& text) const;
    bool begin(const QString& text) const; ///< of one piece
    /// Among several texts that begin so, one with the marks that were typed is meant rather than one without.
    bool beginWithMarks(const QString& text) const;

    const QStringList& used() const { return words_; }
    bool wereTooMany() const { return wereTooMany_; }

private:
    QStringList words_, plain_;
    bool wereTooMany_, haveMarks_;
};
