// What layouts compute.
#pragma once
#include "error.h"
#include <functional>
#include <QImage>
#include <QVariant>
#include <vector>

namespace report
{

class Scanner;

/// Where the expressions of a layout find their values while the report runs.
class Scope
{
public:
    virtual ~Scope() = default;
    virtual QVariant name(int index) const = 0; ///< of Symbols::names
    virtual double total(int index) const = 0;  ///< of Symbols::totals
    virtual int row() const = 0;
    virtual int page() const = 0;
    /// The same object for the same file, so that a logo is kept once, however often it is printed.
    virtual QImage picture(const QString& path) const = 0;
};

/// `UK_ZARADA - Z_POR`, ready to be computed for the row where the report stands. It can read values and compute
/// with them, and nothing else.
using Expression = std::function<QVariant(const Scope&)>;

/// A field or a value that an expression reads. Where it comes from is decided when the report runs.
struct Name {
    QString table; ///< empty when only the field is named
    QString field;
    bool mayBeMissing; ///< written with a "?": reads as empty when nobody knows it
    int lines;         ///< the set of lines in whose section it stands, -1 outside of them
    bool isKept;       ///< printed when the rows have moved on already
    Origin origin;
};

/// SUM(...) or COUNT(...)
struct Total {
    Expression what; ///< none: every row counts
    bool counts;
    int lines;     ///< the set of lines over which it runs, -1 for the rows of the report
    QString table; ///< the first table that it names
};

struct Symbols {
    std::vector<Name> names;
    std::vector<Total> totals;
    // Of the section that is being read:
    int lines = -1;
    bool isPast = false;   ///< it is printed when the rows have moved on
    bool canTotal = false; ///< the rows that belong to it have been counted when it is printed
};

Expression parseExpression(Scanner&, Symbols&);
/// The sum of an expression that was read before.
Expression sumOf(const Expression&, Symbols&, const QString& table = {});

/// A sum without the traces of binary fractions: 0.1 + 0.2 - 0.3 is 0, and an account that balances is not listed.
double asDecimal(double sum);
bool isTrue(const QVariant&);
bool isNumber(const QVariant&);

/// PAGES stands for this character until the last page is made.
constexpr QChar pagesMark = u'\uE000';

} // namespace report
