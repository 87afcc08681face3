// How a list of codes is described.
#pragma once
#include "libs/dialogs/uzmi_sifru.h"
#include "libs/session/values.h"
#include "lookup.h"
#include "platform/tables/table.h"
#include "platform/text/search.h"

struct InPlace;

/// Which codes a table holds, and how the picker shows them:
///
///     const Lookup<KAD430> izbor::sifdop("Izbor doprinosa", [](KAD430& t) {
///         return Codes(t.sifdop, "SIF.DOPR.").name(t.naziv).column(t.nateret, "NA TERET");
///     });
///
/// Codes are sought in the order of the table's first tag. Where that begins with the firm, they are those of the
/// current firm.
class Codes
{
public:
    Codes(const Text& code, const QString& header);
    Codes(const Number& code, const QString& header); ///< numbers have no beginnings: the picker lists all
    /// Of codes that the table holds in another form than the user types them.
    Codes(const Text& code, const QString& header, QString (*shown)(const Text&), QString (*stored)(const QString&));

    /// What the code means: shown beside the box, and searched for the letters that the user types.
    Codes& name(const Field&, const QString& header = "naziv");
    /// The same of a person, by both his names.
    Codes& person(const Text& ime, const Text& prezime);
    Codes& column(const Field& field, const QString& header) { return columns.emplace_back(field, header), *this; }
    Codes& column(const QString& header, std::function<QVariant()> value)
    {
        return columns.emplace_back(header, std::move(value)), *this;
    }
    /// Searched instead of the name.
    Codes& searchedIn(std::function<QString()> text) { return searched = std::move(text), *this; }
    /// Shown beside the box instead of the name.
    Codes& shownAs(std::function<QString()> text, int length)
    {
        return shown = std::move(text), shownLength = length, *this;
    }

    /// In the key these values stand before the code, behind the firm.
    template <class... Values> Codes& within(const Values&... given)
    {
        return setRange({KeyValue(given)...}, {KeyValue(::values().zok), KeyValue(given)...});
    }
    /// The same of a value that may be missing: the user then picks among all rows of the firm.
    Codes& withinIfAny(const QString& given) { return given.isEmpty() ? ambiguous() : within(given); }
    /// The code is no part of the key: the few rows `within` are read through, and their case does not count.
    Codes& unordered() { return isUnordered_ = true, *this; }
    /// Other rows are not there at all, typed or not.
    Codes& onlyWith(std::function<bool()> condition) { return isValid = isListed = std::move(condition), *this; }
    /// The picker lists all codes, whatever was typed.
    Codes& whole() { return isWhole = true, *this; }
    /// The picker lists only these; the others are good when they are typed in full.
    Codes& onlyIf(std::function<bool()> condition) { return isListed = std::move(condition), *this; }
    /// The code does not tell which row is meant: the user always picks one.
    Codes& ambiguous() { return isAmbiguous = true, *this; }
    /// The box is not left while there is no code at all. Others are left empty then.
    Codes& mustExist() { return isOptional = false, *this; }
    /// Where the box may stay empty, leaving the picker without a choice empties it.
    Codes& emptiedByEscape() { return isEmptiedByEscape = true, *this; }
    /// Asked of a row whose code was typed in full. It says itself what is wrong.
    Codes& checkTyped(std::function<bool()> check) { return typedCheck = std::move(check), *this; }
    /// A button of the picker that adds a row. It is not there when the box works on the form's own table.
    Codes& novaFirma(std::function<void()> create) { return way.novaFirma = std::move(create), *this; }
    /// They have no letters, so what is typed never is a name.
    Codes& digits() { return isDigits = true, *this; }
    /// Rows that the picker lists and the user may not choose, and what he reads when he does.
    Codes& refusedIf(std::function<bool()> condition, const QString& why)
    {
        return isRefused = std::move(condition), refusal = why, *this;
    }
    /// The picker shows more about the current row below its list.
    Codes& line(std::function<QString()> text) { return way.line = std::move(text), *this; }

    /// When what was typed is a name, and not the beginning of a code.
    enum NameIf { letterFirst, noDigitFirst, notAllDigits, never };
    Codes& nameIf(NameIf rule) { return nameIf_ = rule, *this; }
    /// The box grows for a name, and the first `most` words of it are sought, in any order; with 0, the text as it is.
    Codes& words(int most) { return mostWords = most, *this; }
    /// Searches that are refused as too much.
    Codes& tooMuchIf(std::function<bool(const Words&)> rule) { return isTooMuch = std::move(rule), *this; }
    /// What a search finds is listed by name.
    Codes& byName(bool sorted = true) { return isByName = sorted, *this; }
    /// A few digits mean the code that has zeros in front of them.
    Codes& leadingZeros(bool added) { return hasZeros_ = added, *this; }
    /// Where the box may stay empty, all zeros and all nines mean "none" too.
    Codes& zerosAndNines() { return hasNone_ = true, *this; }

    /// One more way to find a code: a key of the box, and an entry of its menu. `find` may move the table.
    struct Search {
        Qt::Key key;
        QString text, help;
        std::function<std::optional<QString>()> find;
    };
    Codes& search(Search one) { return searches.push_back(std::move(one)), *this; }
    Codes& inPlace(InPlace); ///< in_place.h
    /// What a code that the user has entered brings into the row to which the box belongs.
    Codes& fills(std::function<void(Row&)> fill)
    {
        return fills([fill = std::move(fill)](Row& row, Entered, bool) { fill(row); });
    }
    using Fill = std::function<void(Row&, Entered, bool isNewRow)>;
    Codes& fills(Fill fill) { return fill_ = std::move(fill), *this; }

    bool isName(const QString& typed) const;
    bool meansNone(const QString& typed) const;
    QString completed(const QString& typed) const;
    void fill(const Control& box, Entered) const;
    const Field& field() const { return code_; }
    QVariant code() const { return columns.front().value(); }
    tables::Range all() const { return all_; }
    tables::Range beginningWith(const QString& text) const;
    tables::Range exactly(const QString& code) const;
    bool find(const QString& code) const; ///< moves the table to its row, or to none

    std::vector<Column> columns; ///< the first one is the code
    std::function<QString()> searched, shown;
    int shownLength = 0;
    std::function<bool()> isListed, isValid, isRefused, typedCheck;
    QString refusal;
    std::optional<int> mostWords;
    QString wordsHint = "Najvise %1 reci za izbor";
    std::function<bool(const Words&)> isTooMuch;
    std::vector<Search> searches;
    std::shared_ptr<const InPlace> editing;
    PickerWay way;
    bool isWhole = false, isAmbiguous = false, isOptional = true, isDigits = false, isByName = false;
    bool isEmptiedByEscape = false;

private:
    Codes& setRange(std::initializer_list<KeyValue> shared, std::initializer_list<KeyValue> ofFirm);

    const Field& code_;
    NameIf nameIf_ = letterFirst;
    bool hasZeros_ = false, hasNone_ = false, isUnordered_ = false;
    Fill fill_;
    QString (*stored_)(const QString&) = nullptr;
    tables::Range all_;
};

/// The picker over the rows of the range that meet the condition, by the column `sortedBy` or else as they come. The
/// table keeps its own order and range; true when it stands on the chosen row, or on none after an empty list.
bool pickRow(const QString& title, AnyTable&, const std::vector<Column>&, const tables::Range&,
             std::function<bool()> condition = {}, const PickerWay& = {}, const Column* sortedBy = nullptr);

template <class Type>
template <class Describe>
Lookup<Type>::Lookup(const QString& title, Describe codes)
    : AnyLookup{title, [] { return std::make_unique<Open<Type>>(::values().data); },
                [codes](AnyTable& table) { return codes(static_cast<Type&>(table)); }}
{
}
