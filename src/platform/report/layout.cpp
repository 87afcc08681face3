// Reads the text of a layout.
#include "layout.h"
#include "error.h"
#include "platform/os/files.h"
#include "platform/text/codepage.h"
#include "platform/text/pictures.h"
#include "scanner.h"
#include <QFile>

namespace report
{

QString formatted(const QVariant& value, const QString& picture, bool blankZero)
{
    if (!isNumber(value))
        return plainText(value);
    if (picture.isEmpty())
        return blankZero && value.toDouble() == 0 ? QString() : plainText(value);
    // A total may have more digits than the picture foresees. It is never hidden behind asterisks.
    const QString places =
        picture.contains(u',') ? QStringLiteral("9,999,999,999,999") : QStringLiteral("9999999999999");
    const qsizetype point = picture.indexOf(u'.');
    const QString wide = point < 0 ? places : places + picture.sliced(point);
    return blankZero ? pictureOrBlank(value.toDouble(), wide) : pictureOf(value.toDouble(), wide);
}

QString textOf(const Template& text, const Scope& scope)
{
    QString result;
    for (const auto& piece : text.pieces)
        result += piece.value ? formatted(piece.value(scope), piece.picture, piece.blankZero) : piece.text;
    return result;
}

namespace
{

/// Layouts are UTF-8. A simple editor may have left the old code page.
QString loaded(const QString& name, const QString& folder)
{
    QFile file(files::find(folder + u'/' + name + QStringLiteral(".txt")));
    if (!file.open(QIODevice::ReadOnly))
        throw Error(Error::noLayout, QStringLiteral("Nema izvestaja %1").arg(name));
    return fromUtf8Or1250(file.readAll());
}

/// The lines that are neither empty nor remarks. They point into `text`.
std::vector<Scanner> linesOf(const QString& text, const QString& name)
{
    std::vector<Scanner> lines;
    for (int number = 0; const QStringView written : QStringView(text).split(u'\n'))
        if (const Scanner line(written.trimmed(), {name, ++number}); !line.atEnd() && line.peek() != u'#')
            lines.push_back(line);
    return lines;
}

/// The name in a line "part head"; none for any other line.
std::optional<QString> partBegunBy(Scanner line)
{
    if (!line.takeWord(u"part") || line.rest().contains(u'|'))
        return std::nullopt;
    return line.rest().toString();
}

class LayoutParser
{
public:
    LayoutParser(const QString& text, const QString& name, const QString& folder)
        : folder_(folder)
    {
        layout_.name = name;
        read(text);
    }
    Layout take() { return std::move(layout_); }

private:
    void read(const QString& text)
    {
        for (Scanner& line : linesOf(text, layout_.name)) {
            if (!line.rest().contains(u'|') && line.takeWord(u"take"))
                readTaken(line);
            else if (!partBegunBy(line))
                readLine(line);
        }
        if (needsColumns_ && layout_.columns.columns.empty())
            throw Error(QStringLiteral("ovo trazi kolone"), *needsColumns_);
        for (const auto& set : layout_.sets)
            if (set.columns.columns.empty())
                throw Error(QStringLiteral("lines trazi kolone"), set.origin);
        // SUM(LD240.IZNOS) outside of the lines of LD240 runs over them all the same.
        for (auto& total : layout_.symbols.totals)
            for (int set = 0; total.lines < 0 && set < int(layout_.sets.size()); ++set)
                if (!total.table.isEmpty() && layout_.sets[size_t(set)].table == total.table)
                    total.lines = set;
    }

    /// take head from listic. What is taken cannot take in turn, so no layout goes round in circles.
    void readTaken(Scanner& take)
    {
        const QString part = take.word();
        if (!take.takeWord(u"from"))
            take.fail(QStringLiteral("deo se uzima kao take head from listic"));
        const QString name = take.rest().toString();
        const QString text = loaded(name, folder_);
        std::vector<Scanner> lines = linesOf(text, name);
        auto line = std::ranges::find_if(lines, [&](const Scanner& one) {
            const auto begun = partBegunBy(one);
            return begun && begun->compare(part, Qt::CaseInsensitive) == 0;
        });
        if (line == lines.end())
            take.fail(QStringLiteral("%1 nema deo %2").arg(name, part));
        while (++line != lines.end() && !partBegunBy(*line))
            readLine(*line);
    }

    void readLine(Scanner& line)
    {
        if (columns_ && line.rest().contains(u'|') && line.peek() != u'"' && !line.rest().startsWith(u"cells "))
            readColumn(line);
        else if (!readSetting(line) && !readHeading(line))
            readElement(line);
        line.expectEnd();
    }

    // --- paper, margins, font -------------------------------------------------------------------------
    bool readSetting(Scanner& line)
    {
        if (line.takeWord(u"paper")) {
            layout_.paper = readSize(line);
            if (line.takeWord(u"landscape"))
                layout_.paper.transpose();
            if (line.takeWord(u"on"))
                layout_.sheet = readSize(line);
        } else if (line.takeWord(u"margins")) {
            layout_.left = layout_.top = layout_.right = layout_.bottom = readLength(line);
            if (!line.atEnd()) {
                layout_.top = readLength(line);
                layout_.right = readLength(line);
                layout_.bottom = readLength(line);
            }
        } else if (line.takeWord(u"font")) {
            layout_.size = readFontSize(line);
        } else {
            return false;
        }
        return true;
    }

    QSizeF readSize(Scanner& line)
    {
        static const std::pair<const char16_t*, QSizeF> known[] = {
            {u"A3", {297, 420}}, {u"A4", {210, 297}}, {u"A5", {148.5, 210}}, {u"A6", {105, 148.5}}};
        for (const auto& [name, size] : known)
            if (line.takeWord(name))
                return size;
        const double width = line.expectNumber();
        if (!line.take(u"x"))
            line.fail(QStringLiteral("velicina se pise kao 210x99"));
        return {width, line.expectNumber()};
    }

    int readLength(Scanner& line) { return fromMillimetres(line.expectNumber()); }
    int readFontSize(Scanner& line) { return qRound(line.expectNumber() * 10); }

    // --- sections -------------------------------------------------------------------------------------
    bool readHeading(Scanner& line)
    {
        if (line.takeWord(u"title")) {
            enterFixed(layout_.title);
        } else if (line.takeWord(u"summary")) {
            enter(layout_.summary, true);
        } else if (line.takeWord(u"page")) {
            if (line.takeWord(u"head"))
                enterFixed(layout_.pageHead);
            else if (line.takeWord(u"foot"))
                enterFixed(layout_.pageFoot);
            else
                line.fail(QStringLiteral("ocekuje se page head ili page foot"));
        } else if (line.takeWord(u"group")) {
            enter(layout_.groups.emplace_back().head);
            layout_.groups.back().by = parseExpression(line, layout_.symbols);
            ++openGroups_;
        } else if (line.takeWord(u"end")) {
            if (!line.takeWord(u"group") || openGroups_ == 0)
                line.fail(QStringLiteral("nema grupe koja bi se ovde zavrsila"));
            enter(layout_.groups[size_t(--openGroups_)].foot, true);
        } else if (line.takeWord(u"row")) {
            enter(addStep(Step::section).texts);
        } else if (line.takeWord(u"left")) {
            readBlock(line, Step::left);
        } else if (line.takeWord(u"right")) {
            if (!hasLeft_)
                line.fail(QStringLiteral("pre right mora da stoji left"));
            readBlock(line, Step::right);
        } else if (line.takeWord(u"full")) {
            addStep(Step::full);
            enter(addStep(Step::section).texts);
        } else if (line.takeWord(u"lines")) {
            readLines(line);
        } else if (line.takeWord(u"columns")) {
            readColumns(line);
        } else {
            return false;
        }
        readSectionWords(line);
        return true;
    }

    void enter(Section& section, bool isPast = false)
    {
        section_ = &section;
        columns_ = nullptr;
        layout_.symbols.lines = -1;
        layout_.symbols.isPast = isPast;
        layout_.symbols.canTotal = true;
    }

    /// A section that is printed before the rows that stand on its page.
    void enterFixed(Section& section)
    {
        enter(section, true);
        layout_.symbols.canTotal = false;
    }

    void readBlock(Scanner& line, Step::Kind side)
    {
        addStep(side).width = readLength(line);
        enter(addStep(Step::section).texts);
        hasLeft_ |= side == Step::left;
    }

    Step& addStep(Step::Kind kind)
    {
        layout_.steps.push_back({kind});
        return layout_.steps.back();
    }

    void readSectionWords(Scanner& line)
    {
        while (!line.atEnd()) {
            if (line.takeWord(u"new") && line.takeWord(u"page"))
                section_->newPage = true;
            else if (line.takeWord(u"height"))
                section_->height = readLength(line);
            else if (line.takeWord(u"when"))
                section_->when = parseExpression(line, layout_.symbols);
            else
                return;
        }
    }

    void readLines(Scanner& line)
    {
        LineSet& set = layout_.sets.emplace_back();
        set.table = line.word().toUpper();
        set.origin = line.origin();
        const int number = int(layout_.sets.size()) - 1;
        addStep(Step::lines).set = number;
        enter(set.head);
        layout_.symbols.lines = number;
        if (line.takeWord(u"when"))
            set.when = parseExpression(line, layout_.symbols);
    }

    // --- columns --------------------------------------------------------------------------------------
    void readColumns(Scanner& line)
    {
        const int set = layout_.symbols.lines;
        if (set >= 0) {
            columns_ = &layout_.sets[size_t(set)].columns;
            section_ = &layout_.sets[size_t(set)].first;
        } else {
            addStep(Step::columns);
            layout_.captionsInGroup = int(layout_.groups.size());
            columns_ = &layout_.columns;
            section_ = &layout_.summary;
        }
        layout_.symbols.isPast = false;
        layout_.symbols.canTotal = true;
        if (!columns_->columns.empty())
            line.fail(QStringLiteral("kolone su vec navedene"));
        while (!line.atEnd()) {
            if (line.takeWord(u"grid"))
                columns_->grid = true;
            else if (line.takeWord(u"no") && line.takeWord(u"captions"))
                columns_->captions = false;
            else
                columns_->size = readFontSize(line);
        }
    }

    /// Caption | expression | look | total
    void readColumn(Scanner& line)
    {
        const std::vector<QStringView> cells = cellsOf(line);
        Column& column = columns_->columns.emplace_back();
        column.caption = cells[0].trimmed().toString();

        const size_t names = layout_.symbols.names.size();
        if (Scanner value(cells[1], line.origin()); !value.atEnd()) {
            column.value = parseExpression(value, layout_.symbols);
            value.expectEnd();
        }

        if (cells.size() > 2) {
            Scanner look(cells[2], line.origin());
            while (!look.atEnd())
                readColumnLook(look, column);
        }
        if (cells.size() > 3) {
            Scanner total(cells[3], line.origin());
            layout_.symbols.isPast = layout_.symbols.lines < 0;
            if (!cells[3].contains('(') && total.takeWord(u"sum")) // SUM(...) is an expression
                column.total =
                    sumOf(column.value, layout_.symbols,
                          names < layout_.symbols.names.size() ? layout_.symbols.names[names].table : QString());
            else if (!total.atEnd())
                column.total = parseExpression(total, layout_.symbols);
            total.expectEnd();
            layout_.symbols.isPast = false;
        }
        line.take(line.rest());
    }

    std::vector<QStringView> cellsOf(Scanner& line)
    {
        std::vector<QStringView> cells;
        const QStringView text = line.rest();
        QChar quote;
        qsizetype begin = 0;
        for (qsizetype i = 0; i <= text.size(); ++i) {
            if (i == text.size() || (text[i] == u'|' && quote.isNull())) {
                cells.push_back(text.sliced(begin, i - begin));
                begin = i + 1;
            } else if (cells.empty()) {
                continue; // a caption may hold an apostrophe
            } else if (text[i] == quote) {
                quote = {};
            } else if (quote.isNull() && (text[i] == u'"' || text[i] == u'\'')) {
                quote = text[i];
            }
        }
        if (cells.size() > 4)
            line.fail(QStringLiteral("kolona ima najvise cetiri dela"));
        return cells;
    }

    void readColumnLook(Scanner& look, Column& column)
    {
        if (const QString picture = look.picture(); !picture.isEmpty())
            column.picture = picture;
        else if (look.takeWord(u"blank"))
            column.blankZero = true;
        else if (look.peek().isDigit())
            column.width = readLength(look);
        else if (const auto align = readAlign(look))
            column.align = align;
        else if (!readLetters(look, column))
            look.fail(QStringLiteral("nejasno: %1").arg(look.rest()));
    }

    std::optional<Align> readAlign(Scanner& line)
    {
        if (line.takeWord(u"left"))
            return Align::left;
        if (line.takeWord(u"center"))
            return Align::center;
        if (line.takeWord(u"right"))
            return Align::right;
        return std::nullopt;
    }

    template <class Item> bool readLetters(Scanner& line, Item& item)
    {
        if (line.takeWord(u"bold"))
            return item.bold = true;
        if (line.takeWord(u"italic"))
            return item.italic = true;
        if (line.takeWord(u"gray"))
            return item.gray = true;
        return false;
    }

    // --- what stands in a section -----------------------------------------------------------------------
    void readElement(Scanner& line)
    {
        Element element{};
        if (line.takeWord(u"cells")) {
            readCells(line, element);
            section_->elements.push_back(std::move(element));
            return;
        }
        if (std::exchange(columns_, nullptr))
            leaveColumns();
        if (line.peek() == u'"') {
            element.kind = Element::texts;
            while (line.peek() == u'"')
                element.items.push_back(readText(line));
        } else if (line.takeWord(u"total")) {
            element.kind = Element::total;
            needColumns(line);
            element.items.push_back(line.peek() == u'"' ? readText(line) : TextItem{});
        } else if (line.takeWord(u"space")) {
            element.kind = Element::space;
            element.height = readLength(line);
        } else if (line.takeWord(u"line")) {
            element.kind = Element::rule;
            if (line.peek().isDigit()) {
                const QPoint from = readPoint(line);
                if (!line.takeWord(u"to"))
                    line.fail(QStringLiteral("linija se pise kao 10,20 to 60,20"));
                const QPoint to = readPoint(line);
                element.place = QRect(from, QSize(to.x() - from.x(), to.y() - from.y()));
            }
        } else if (line.takeWord(u"box")) {
            element.kind = Element::box;
            element.place = readPlace(line);
        } else if (line.takeWord(u"picture")) {
            element.kind = Element::picture;
            element.source = parseExpression(line, layout_.symbols);
            if (!line.takeWord(u"at"))
                line.fail(QStringLiteral("slika trazi mesto: at 10,20 30x15"));
            element.place = readPlace(line);
        } else {
            line.fail(QStringLiteral("nejasno: %1").arg(line.rest()));
        }
        element.thick = line.takeWord(u"thick");
        readCondition(line, element);
        section_->elements.push_back(std::move(element));
    }

    /// Texts and totals that follow the columns stand below their rows.
    void leaveColumns()
    {
        if (layout_.symbols.lines < 0)
            layout_.symbols.isPast = true;
        else
            section_ = &layout_.sets.back().foot;
    }

    void readCondition(Scanner& line, Element& element)
    {
        if (!line.takeWord(u"when"))
            return;
        if (element.kind == Element::cells && line.takeWord(u"any"))
            element.whenAny = true;
        else
            element.when = parseExpression(line, layout_.symbols);
    }

    void readCells(Scanner& line, Element& element)
    {
        element.kind = Element::cells;
        needColumns(line);
        for (;;) {
            const bool isFree = line.atEnd() || line.peek() == u'|';
            element.values.push_back(isFree ? Expression() : parseExpression(line, layout_.symbols));
            if (!line.take(u"|"))
                break;
        }
        readCondition(line, element);
    }

    void needColumns(Scanner& line)
    {
        if (!layout_.symbols.canTotal)
            line.fail(QStringLiteral("ovo stoji posle kolona"));
        if (layout_.symbols.lines < 0)
            needsColumns_ = line.origin();
        else if (layout_.sets.back().columns.columns.empty())
            line.fail(QStringLiteral("ovo stoji posle kolona"));
    }

    QPoint readPoint(Scanner& line)
    {
        const int x = readLength(line);
        if (!line.take(u","))
            line.fail(QStringLiteral("mesto se pise kao 10,20"));
        return {x, readLength(line)};
    }

    QRect readPlace(Scanner& line)
    {
        const QPoint corner = readPoint(line);
        const QSizeF size = readSize(line);
        return {corner, QSize(fromMillimetres(size.width()), fromMillimetres(size.height()))};
    }

    TextItem readText(Scanner& line)
    {
        TextItem item;
        item.text = readTemplate(line);
        while (!line.atEnd()) {
            if (line.peek().isDigit()) {
                item.size = readFontSize(line);
            } else if (const auto align = readAlign(line)) {
                item.align = *align;
            } else if (line.takeWord(u"at")) {
                item.x = readLength(line);
                if (line.take(u","))
                    item.y = readLength(line);
            } else if (line.takeWord(u"width")) {
                item.width = readLength(line);
            } else if (line.takeWord(u"shaded")) {
                item.background = true;
            } else if (line.takeWord(u"framed")) {
                item.framed = true;
            } else if (line.takeWord(u"signature")) {
                item.signature = true;
            } else if (line.takeWord(u"wrap")) {
                item.wraps = true;
            } else if (!readLetters(line, item)) {
                break;
            }
        }
        return item;
    }

    Template readTemplate(Scanner& line)
    {
        Template result;
        const QString text = line.quoted();
        qsizetype at = 0;
        while (at < text.size()) {
            const qsizetype open = text.indexOf(u'{', at);
            if (open != at)
                result.pieces.push_back({text.mid(at, open < 0 ? -1 : open - at), {}, {}});
            if (open < 0)
                break;
            const qsizetype close = text.indexOf(u'}', open);
            if (close < 0)
                line.fail(QStringLiteral("nedostaje }"));
            Scanner inside(QStringView(text).sliced(open + 1, close - open - 1), line.origin());
            Template::Piece piece{{}, parseExpression(inside, layout_.symbols), inside.picture()};
            piece.blankZero = inside.takeWord(u"blank");
            inside.expectEnd();
            result.pieces.push_back(std::move(piece));
            at = close + 1;
        }
        return result;
    }

    const QString folder_;
    Layout layout_;
    Section* section_ = &layout_.title;
    Columns* columns_ = nullptr; ///< while their lines are read
    int openGroups_ = 0;
    bool hasLeft_ = false;
    std::optional<Origin> needsColumns_; ///< the line that is wrong when no columns come
};

} // namespace

Layout Layout::parse(const QString& text, const QString& name, const QString& folder)
{
    return LayoutParser(text, name, folder).take();
}

Layout Layout::named(const QString& name, const QString& folder)
{
    return parse(loaded(name, folder), name, folder);
}

} // namespace report
