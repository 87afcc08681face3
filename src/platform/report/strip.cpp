// Puts texts and lines into a strip.
#include "strip.h"
#include "layout.h"
#include "table.h"

namespace report
{

int heightOf(const Strip& strip)
{
    int height = 0;
    for (const auto& slice : strip)
        height += slice.height;
    return height;
}

void append(Strip& to, Strip more)
{
    std::move(more.begin(), more.end(), std::back_inserter(to));
}

namespace
{

const int gap = fromMillimetres(2);
const int padding = fromMillimetres(1); // as in the cells of tables, so that all texts begin below each other

class SectionPrinter
{
public:
    SectionPrinter(const Scope& scope, int width, int size, const Table* table)
        : scope_(scope)
        , width_(width)
        , size_(size)
        , table_(table)
    {
    }

    Strip print(const Section& section)
    {
        for (const auto& element : section.elements)
            if (!element.when || isTrue(element.when(scope_)))
                print(element);
        const int missing = std::max(section.height, exactBottom_) - heightOf(strip_);
        if (missing > 0 || (strip_.empty() && !exact_.empty()))
            strip_.push_back({{}, missing});
        if (!exact_.empty())
            std::move(exact_.begin(), exact_.end(), std::back_inserter(strip_.front().marks));
        if (section.height >= 0)
            keepWhole();
        return std::move(strip_);
    }

private:
    void print(const Element& element)
    {
        const int thickness = element.thick ? 10 : 4;
        switch (element.kind) {
        case Element::texts:
            printTexts(element.items);
            break;
        case Element::total:
            append(strip_, table_->total(textOf(element.items.front().text, scope_), scope_));
            break;
        case Element::cells:
            append(strip_, table_->cells(element.values, element.whenAny, scope_));
            break;
        case Element::space:
            strip_.push_back({{}, element.height});
            break;
        case Element::rule:
            if (element.place.isNull())
                strip_.push_back({{line({0, padding, width_, 0}, thickness)}, 2 * padding});
            else
                addExact(line(element.place, thickness));
            break;
        case Element::box:
            addExact({Mark::frame, Align::left, element.place, {}, {}, {}, thickness});
            break;
        case Element::picture:
            addExact({Mark::picture, Align::left, element.place, {}, {}, pictureOf(element.source(scope_))});
            break;
        }
    }

    static Mark line(QRect place, int thickness) { return {Mark::line, Align::left, place, {}, {}, {}, thickness}; }

    void addExact(Mark mark)
    {
        exactBottom_ = std::max(exactBottom_, mark.place.y() + mark.place.height());
        exact_.push_back(std::move(mark));
    }

    Style styleOf(const TextItem& item) const
    {
        return {item.size > 0 ? item.size : size_, item.bold, item.italic, item.gray};
    }

    /// The texts of one line. Each may take the room up to its right neighbour, and go on below it when that is
    /// too little.
    void printTexts(const std::vector<TextItem>& items)
    {
        std::vector<QString> letters;
        for (const auto& item : items)
            letters.push_back(textOf(item.text, scope_));

        std::vector<Slice> slices;
        int biggest = 0;
        bool padded = false;
        for (const auto& item : items) {
            biggest = std::max(biggest, styleOf(item).size);
            padded |= item.background || item.framed;
        }
        const int height = lineHeight(biggest) + (padded ? padding : 0);

        for (size_t i = 0; i < items.size(); ++i) {
            const TextItem& item = items[i];
            if (item.y >= 0) {
                printExact(item, letters[i]);
                continue;
            }
            const int left = std::max(item.x, 0);
            const int width = widthFor(items, letters, i) - left;
            Style style = styleOf(item);
            const auto parts = wrapped(letters[i], width - 2 * padding, style);
            const int whole = item.width >= 0 ? item.width : width_ - left; // also behind the right neighbour
            if (slices.size() < parts.size())
                slices.resize(parts.size(), {{}, height});
            for (size_t part = 0; part < parts.size(); ++part) {
                if (item.background)
                    slices[part].marks.push_back({Mark::background, Align::left, {left, 0, whole, height}});
                const int foot = baseline(biggest) + (padded ? padding / 2 : 0);
                slices[part].marks.push_back(
                    {Mark::text, item.align, {left + padding, 0, width - 2 * padding, foot}, style, parts[part]});
            }
            if (item.signature)
                slices[0].marks.push_back(line({left + padding, -padding / 2, whole - 2 * padding, 0}, 3));
            if (item.framed)
                slices[0].marks.push_back(
                    {Mark::frame, Align::left, {left, 0, whole, height * int(parts.size())}, {}, {}, {}, 4});
        }
        append(strip_, std::move(slices));
    }

    /// How far to the right the text may go.
    int widthFor(const std::vector<TextItem>& items, const std::vector<QString>& letters, size_t index) const
    {
        const TextItem& item = items[index];
        if (item.width >= 0)
            return std::max(item.x, 0) + item.width;
        int end = width_;
        if (item.align != Align::left)
            return end;
        for (size_t i = index + 1; i < items.size(); ++i) {
            if (items[i].y >= 0)
                continue;
            if (items[i].x > item.x)
                end = std::min(end, items[i].x - gap);
            else if (items[i].align == Align::right)
                end = std::min(end, width_ - widthOf(letters[i], styleOf(items[i])) - gap - padding);
        }
        return end;
    }

    /// At an exact place there is only so much room: the letters become smaller instead of going on below.
    void printExact(const TextItem& item, const QString& letters)
    {
        const int width = item.width >= 0 ? item.width : width_ - item.x;
        Style style = styleOf(item);
        const auto parts = item.wraps ? wrapped(letters, width, style) : std::vector{letters};
        int y = item.y;
        for (const auto& part : parts) {
            style = fitting(part, width, style);
            addExact({Mark::text, item.align, {item.x, y, width, baseline(style.size)}, style, part});
            y += lineHeight(style.size);
        }
    }

    QImage pictureOf(const QVariant& source) const
    {
        return source.typeId() == QMetaType::QString ? scope_.picture(source.toString().trimmed())
                                                     : source.value<QImage>();
    }

    void keepWhole()
    {
        Slice whole;
        for (auto& slice : strip_) {
            for (auto& mark : slice.marks) {
                mark.place.translate(0, whole.height);
                whole.marks.push_back(std::move(mark));
            }
            whole.height += slice.height;
        }
        strip_ = {std::move(whole)};
    }

    const Scope& scope_;
    const int width_;
    const int size_;
    const Table* table_;
    Strip strip_;
    std::vector<Mark> exact_;
    int exactBottom_ = 0;
};

} // namespace

Strip stripOf(const Section& section, const Scope& scope, int width, int size, const Table* table)
{
    return SectionPrinter(scope, width, size, table).print(section);
}

} // namespace report
