// A layout, as read from its text file.
#pragma once
#include "document.h"
#include "expression.h"
#include <deque>

namespace report
{

/// A text with values in it: "Sektor {SECTOR}, ukupno {SUM(NETO) 999,999.99}".
struct Template {
    struct Piece {
        QString text; ///< as it stands, or else:
        Expression value;
        QString picture; ///< of a number
        bool blankZero = false;
    };
    std::vector<Piece> pieces;
};

QString formatted(const QVariant& value, const QString& picture, bool blankZero);
QString textOf(const Template&, const Scope&);

/// A text and where it stands. Lengths are units of letters.h, and negative when they are left out.
struct TextItem {
    Template text;
    int size = -1;
    bool bold = false, italic = false, gray = false;
    bool background = false, framed = false;
    bool signature = false; ///< below a line on which somebody signs
    bool wraps = false;     ///< also at an exact place
    Align align = Align::left;
    int x = -1, y = -1; ///< with both it stands exactly there, measured from the top left of its section
    int width = -1;
};

/// One line of a section as the layout has it.
struct Element {
    enum Kind { texts, rule, box, picture, space, total, cells };
    Kind kind;
    std::vector<TextItem> items; ///< `total`: the text before the totals
    QRect place;                 ///< of a box, a picture, or a line at an exact place
    int height = 0;              ///< `space`
    bool thick = false;
    Expression source;              ///< of a picture: the path of its file, or the picture itself
    std::vector<Expression> values; ///< `cells`: one for each column; one that is empty leaves its place free
    bool whenAny = false;           ///< only when one of the cells is a number and not 0
    Expression when;
};

struct Section {
    std::vector<Element> elements;
    Expression when;
    int height = -1;
    bool newPage = false;
};

struct Column {
    QString caption;
    Expression value;
    QString picture;
    bool blankZero = false;
    Expression total; ///< what total lines show here
    int width = -1;
    bool bold = false, italic = false, gray = false;
    std::optional<Align> align;
};

struct Columns {
    std::vector<Column> columns;
    int size = -1;
    bool grid = false; ///< lines around every cell
    bool captions = true;
};

/// Rows of another table that belong to one row of the report.
struct LineSet {
    QString table; ///< empty: only the lines that the layout itself has
    Origin origin;
    Expression when;           ///< lines that do not meet it are passed over and not summed
    Section head, first, foot; ///< `first` stands below the captions, above the rows
    Columns columns;
};

/// What is printed for every row, one step after the other.
struct Step {
    enum Kind { section, columns, lines, left, right, full };
    Kind kind;
    Section texts;
    int set = -1; ///< of Layout::sets
    int width = 0;
};

struct Group {
    Expression by;
    Section head, foot;
};

/// A report as a text file describes it. install/layouts/README.md tells how such a text is written.
struct Layout {
    QString name;

    QSizeF paper{210, 297}; ///< in millimetres
    QSizeF sheet;           ///< the paper that goes into the printer, when several pages share it
    int left = 0, top = 0, right = 0, bottom = 0;
    int size = 90;

    Section title, pageHead, pageFoot, summary;
    std::deque<Group> groups;
    std::deque<Step> steps;
    std::deque<LineSet> sets;
    Columns columns;
    int captionsInGroup = 0; ///< how many groups stand before the columns
    Symbols symbols;

    /// Throws Error, with the line that is to blame. `folder` has the layouts from which it takes parts.
    static Layout parse(const QString& text, const QString& name, const QString& folder = QStringLiteral("layouts"));
    /// NAME.txt of the program's folder `layouts`, whatever the case of letters.
    static Layout named(const QString& name, const QString& folder = QStringLiteral("layouts"));
};

} // namespace report
