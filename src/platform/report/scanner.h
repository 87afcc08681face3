// The words of a layout's line.
#pragma once
#include "error.h"
#include <optional>
#include <QString>

namespace report
{

/// Reads one line of a layout, piece by piece. Blanks between the pieces do not count.
class Scanner
{
public:
    Scanner(QStringView text, const Origin& origin)
        : text_(text)
        , origin_(origin)
    {
        skipBlanks();
    }

    bool atEnd() const { return at_ >= text_.size(); }
    QChar peek() const { return atEnd() ? QChar() : text_[at_]; }
    QStringView rest() const { return text_.sliced(at_); }

    bool take(QStringView symbol);   ///< "(" or "<="
    bool takeWord(QStringView word); ///< "bold", in any case of letters, but not the beginning of "boldly"
    QString word();                  ///< letters, digits and "_"; empty when something else comes
    std::optional<double> number();  ///< 12 or 12.5, without a sign
    double expectNumber();
    QString picture(); ///< of a number: 999,999.99; empty when there is none
    QString quoted();  ///< what stands between two equal quotes; what stands in { } may hold quotes too

    const Origin& origin() const { return origin_; }
    [[noreturn]] void fail(const QString& what) const;
    void expectEnd() const; ///< fails when something is left over

private:
    void skipBlanks();
    qsizetype wordEnd() const;

    QStringView text_;
    Origin origin_;
    qsizetype at_ = 0;
};

} // namespace report
