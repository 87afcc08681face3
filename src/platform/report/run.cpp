// Goes through the rows: groups, totals, sections.
#include "run.h"
#include "error.h"
#include "flow.h"
#include "layout.h"
#include "platform/os/files.h"
#include "platform/text/pictures.h"
#include "table.h"

namespace report
{

/// One run of a layout over rows.
///
/// A group ends when the next row belongs to another one, and then the tables stand on that row already. So what the
/// ends of groups read is kept from the row before.
class Run : public Scope
{
public:
    Run(const Layout& layout, Data& data, const Values& values)
        : layout_(layout)
        , data_(data)
        , groups_(int(layout.groups.size()))
        , flow_(layout, [this] { return headAndFoot(); })
    {
        for (const auto& name : layout.symbols.names)
            readers_.push_back({readerOf(name, values), {}, name.isKept});
        sums_.resize(layout.symbols.totals.size(), std::vector<long double>(size_t(linesLevel() + 1)));
        fitTables();
    }

    Document run()
    {
        RowSource& rows = *data_.tables_.front().rows;
        bool isOn = rows.first();
        keep();
        print(layout_.title, 0, Flow::alone);
        if (layout_.captionsInGroup == 0)
            printCaptions();
        for (int firstToOpen = 0; isOn;) {
            ++row_;
            openGroups(firstToOpen);
            count(-1);
            printRow();
            keep();
            isOn = rows.next();
            isPast_ = true;
            ++row_; // a group may go by the number of the row; its end is still that of the row before
            firstToOpen = isOn ? firstChangedGroup() : 0;
            --row_;
            closeGroups(firstToOpen);
            if (isOn) {
                flow_.flush();
                isPast_ = false;
            }
        }
        isPast_ = true;
        print(layout_.summary, 0, Flow::withPrevious);
        Document document = flow_.finish();
        rows.goBack();
        return document;
    }

    // --- what expressions read --------------------------------------------------------------------------
    QVariant name(int index) const override
    {
        const Reader& reader = readers_[size_t(index)];
        return isPast_ && reader.isKept ? reader.kept : reader.read();
    }
    double total(int index) const override
    {
        const bool isOfRows = layout_.symbols.totals[size_t(index)].lines < 0;
        return asDecimal(double(sums_[size_t(index)][size_t(isOfRows ? std::min(level_, groups_) : level_)]));
    }
    int row() const override { return row_; }
    int page() const override { return flow_.page(); }
    QImage picture(const QString& path) const override
    {
        if (!pictures_.contains(path))
            pictures_.insert(path, path.isEmpty() ? QImage() : QImage(files::find(path)));
        return pictures_[path];
    }

private:
    struct Reader {
        std::function<QVariant()> read;
        QVariant kept;
        bool isKept;
    };

    // Totals are kept for everything, for each group, for the row, and for the lines under it.
    int rowLevel() const { return groups_ + 1; }
    int linesLevel() const { return groups_ + 2; }

    std::function<QVariant()> readerOf(const Name& name, const Values& values) const
    {
        if (!name.table.isEmpty()) {
            if (const auto* table = data_.find(name.table))
                if (auto reader = table->rows->field(name.field))
                    return reader;
        } else {
            if (name.lines >= 0 && !layout_.sets[size_t(name.lines)].table.isEmpty())
                if (auto reader = linesOf(name.lines).rows->field(name.field))
                    return reader;
            if (auto reader = data_.tables_.front().rows->field(name.field))
                return reader;
            QVariant value = data_.values_.value(name.field);
            if (!value.isValid() && values)
                value = values(name.field);
            if (value.isValid())
                return [value] { return value; };
        }
        if (name.mayBeMissing)
            return [] { return QVariant(); };
        throw Error(
            QStringLiteral("nema podatka %1").arg(name.table.isEmpty() ? name.field : name.table + u'.' + name.field),
            name.origin);
    }

    const Data::Table& linesOf(int set) const
    {
        const LineSet& lines = layout_.sets[size_t(set)];
        const auto* table = data_.find(lines.table);
        if (!table)
            throw Error(QStringLiteral("nema tabele %1").arg(lines.table), lines.origin);
        return *table;
    }

    void fitTables()
    {
        const int full = fromMillimetres(layout_.paper.width()) - layout_.left - layout_.right;
        int width = full;
        for (const auto& step : layout_.steps) {
            if (step.kind == Step::left || step.kind == Step::right)
                width = step.width;
            else if (step.kind == Step::full)
                width = full;
            else if (step.kind == Step::columns)
                columns_ = std::make_unique<Table>(layout_.columns, width, layout_.size);
            else if (step.kind == Step::lines)
                lines_.emplace_back(layout_.sets[size_t(step.set)].columns, width, layout_.size);
        }
        width_ = full;
    }

    // --- totals -----------------------------------------------------------------------------------------
    void count(int set)
    {
        for (size_t i = 0; i < sums_.size(); ++i) {
            const Total& total = layout_.symbols.totals[i];
            if (total.lines != set)
                continue;
            const QVariant value = total.what ? total.what(*this) : QVariant(1);
            const double more = total.counts ? isTrue(value) : value.toDouble();
            for (auto& sum : sums_[i])
                sum += more;
        }
    }

    void beginTotals(int level, int set = -1)
    {
        for (size_t i = 0; i < sums_.size(); ++i)
            if (set < 0 || layout_.symbols.totals[i].lines == set)
                sums_[i][size_t(level)] = 0;
    }

    void keep()
    {
        for (auto& reader : readers_)
            if (reader.isKept)
                reader.kept = reader.read();
    }

    // --- groups -----------------------------------------------------------------------------------------
    int firstChangedGroup() const
    {
        int group = 0;
        while (group < groups_ && plainText(layout_.groups[size_t(group)].by(*this)) == keys_[size_t(group)])
            ++group;
        return group;
    }

    void openGroups(int from)
    {
        keys_.resize(size_t(groups_));
        for (int group = from; group < groups_; ++group) {
            beginTotals(group + 1);
            keys_[size_t(group)] = plainText(layout_.groups[size_t(group)].by(*this));
            print(layout_.groups[size_t(group)].head, group + 1, Flow::withNext);
            if (group + 1 == layout_.captionsInGroup)
                printCaptions();
        }
    }

    void closeGroups(int to)
    {
        for (int group = groups_ - 1; group >= to; --group) {
            print(layout_.groups[size_t(group)].foot, group + 1, Flow::withPrevious);
            if (group + 1 == layout_.captionsInGroup) {
                flow_.flush();
                flow_.repeatCaptions({});
            }
        }
    }

    // --- printing ---------------------------------------------------------------------------------------
    std::pair<Strip, Strip> headAndFoot()
    {
        const int level = std::exchange(level_, 0);
        auto both = std::pair(stripOf(layout_.pageHead, *this, width_, layout_.size, nullptr),
                              stripOf(layout_.pageFoot, *this, width_, layout_.size, nullptr));
        level_ = level;
        return both;
    }

    void print(const Section& section, int level, Flow::Tie tie) { print(section, level, tie, columns_.get(), width_); }

    void print(const Section& section, int level, Flow::Tie tie, const Table* table, int width)
    {
        level_ = level;
        if (section.when && !isTrue(section.when(*this)))
            return;
        if (section.newPage && row_ > 1)
            flow_.newPage();
        flow_.add(stripOf(section, *this, width, layout_.size, table), tie);
    }

    void printCaptions()
    {
        if (columns_)
            flow_.addCaptions(columns_->captions());
    }

    void printRow()
    {
        beginTotals(rowLevel());
        int width = width_;
        for (size_t i = 0; i < layout_.steps.size(); ++i) {
            const auto& step = layout_.steps[i];
            level_ = rowLevel();
            switch (step.kind) {
            case Step::section:
                print(step.texts, rowLevel(), isHeading(i) ? Flow::withNext : Flow::alone, columns_.get(), width);
                break;
            case Step::columns:
                flow_.add(columns_->row(*this));
                break;
            case Step::lines:
                printLines(step.set, width);
                break;
            case Step::left:
                flow_.left();
                width = step.width;
                break;
            case Step::right:
                flow_.right(step.width);
                width = step.width;
                break;
            case Step::full:
                flow_.full();
                width = width_;
                break;
            }
        }
        if (width != width_)
            flow_.full();
    }

    /// Whether this text stands above lines, and must not stay alone at the end of a page.
    bool isHeading(size_t step) const
    {
        const auto next = step + 1 < layout_.steps.size() ? layout_.steps[step + 1].kind : Step::full;
        return next == Step::lines || next == Step::left;
    }

    /// Nothing at all, no heading either, when the row has no such lines.
    void printLines(int set, int width)
    {
        const LineSet& lines = layout_.sets[size_t(set)];
        const Table& table = lines_[size_t(set)];
        const Strip outerCaptions = flow_.repeatedCaptions();
        beginTotals(linesLevel(), set);
        level_ = linesLevel();
        bool isBegun = false;
        const auto begin = [&] {
            if (!std::exchange(isBegun, true)) {
                print(lines.head, linesLevel(), Flow::withNext, &table, width);
                flow_.addCaptions(table.captions());
            }
        };

        for (auto& slice : stripOf(lines.first, *this, width, layout_.size, &table)) {
            begin();
            flow_.add({std::move(slice)});
        }
        if (!lines.table.isEmpty()) {
            const Data::Table& source = linesOf(set);
            if (source.begin)
                source.begin();
            for (bool isOn = source.rows->first(); isOn; isOn = source.rows->next()) {
                if (lines.when && !isTrue(lines.when(*this)))
                    continue;
                begin();
                count(set);
                flow_.add(table.row(*this));
            }
        }
        if (isBegun)
            print(lines.foot, linesLevel(), Flow::withPrevious, &table, width);
        flow_.flush();
        flow_.repeatCaptions(outerCaptions);
    }

    const Layout& layout_;
    Data& data_;
    const int groups_;
    std::vector<Reader> readers_;
    std::vector<std::vector<long double>> sums_; ///< of each total, at each level
    int level_ = 0;                              ///< of the section that is printed
    bool isPast_ = false; ///< the rows have moved on, what is printed still belongs to the one before
    int row_ = 0;
    mutable QHash<QString, QImage> pictures_;
    std::vector<QString> keys_; ///< of the groups that are open

    int width_ = 0;
    std::unique_ptr<Table> columns_;
    std::vector<Table> lines_;
    Flow flow_;
};

Document run(const Layout& layout, Data& data, const Values& values)
{
    return Run(layout, data, values).run();
}

Document run(const QString& layout, Data& data, const Values& values)
{
    return run(Layout::named(layout), data, values);
}

} // namespace report
