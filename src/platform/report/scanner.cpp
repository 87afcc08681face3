// Parts a line of a layout into its pieces.
#include "scanner.h"
#include "error.h"
#include <algorithm>

namespace report
{

void Scanner::skipBlanks()
{
    while (!atEnd() && text_[at_].isSpace())
        ++at_;
}

qsizetype Scanner::wordEnd() const
{
    qsizetype end = at_;
    while (end < text_.size() && (text_[end].isLetterOrNumber() || text_[end] == u'_'))
        ++end;
    return end;
}

bool Scanner::take(QStringView symbol)
{
    if (!rest().startsWith(symbol))
        return false;
    at_ += symbol.size();
    skipBlanks();
    return true;
}

bool Scanner::takeWord(QStringView word)
{
    if (text_.sliced(at_, wordEnd() - at_).compare(word, Qt::CaseInsensitive) != 0)
        return false;
    return take(rest().first(word.size()));
}

QString Scanner::word()
{
    if (peek().isDigit())
        return {};
    const QString found = text_.sliced(at_, wordEnd() - at_).toString();
    take(found);
    return found;
}

std::optional<double> Scanner::number()
{
    qsizetype end = at_;
    while (end < text_.size() && (text_[end].isDigit() || text_[end] == u'.'))
        ++end;
    bool isNumber = false;
    const double number = text_.sliced(at_, end - at_).toDouble(&isNumber);
    if (!isNumber)
        return std::nullopt;
    take(text_.sliced(at_, end - at_));
    return number;
}

double Scanner::expectNumber()
{
    const auto found = number();
    if (!found)
        fail(QStringLiteral("ocekuje se broj"));
    return *found;
}

QString Scanner::picture()
{
    qsizetype end = at_;
    while (end < text_.size() && (text_[end] == u'9' || text_[end] == u',' || text_[end] == u'.'))
        ++end;
    const QString found = text_.sliced(at_, end - at_).toString();
    // 9 and 99 are widths, and 99.5 or 9.25 are numbers.
    if (found.size() < 3 || (end < text_.size() && text_[end].isLetterOrNumber()))
        return {};
    take(found);
    return found;
}

QString Scanner::quoted()
{
    const QChar quote = peek();
    int braces = 0;
    for (qsizetype end = at_ + 1; end < text_.size(); ++end) {
        if (text_[end] == u'{')
            ++braces;
        else if (text_[end] == u'}')
            --braces;
        else if (text_[end] == quote && braces <= 0) {
            const QString found = text_.sliced(at_ + 1, end - at_ - 1).toString();
            at_ = end + 1;
            skipBlanks();
            return found;
        }
    }
    fail(QStringLiteral("navodnici nisu zatvoreni"));
}

void Scanner::fail(const QString& what) const
{
    throw Error(what, origin_);
}

void Scanner::expectEnd() const
{
    if (!atEnd())
        fail(QStringLiteral("nejasno: %1").arg(rest()));
}

} // namespace report
