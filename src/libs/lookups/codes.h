#pragma once
#include "libs/dialogs/uzmi_sifru.h"
#include "libs/session/values.h"
#include "lookup.h"
#include "platform/tables/table.h"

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
    /// Of codes that the table holds in another form than the user types them.
    Codes(const Text& code, const QString& header, QString (*shown)(const Text&), QString (*stored)(const QString&));

    /// What the code means: shown beside the box, and searched for the letters that the user types.
    Codes& name(const Field&, const QString& header = "naziv");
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
    /// The picker lists all codes, whatever was typed.
    Codes& whole() { return isWhole = true, *this; }
    /// The picker lists only these; the others are good when they are typed in full.
    Codes& onlyIf(std::function<bool()> condition) { return isListed = std::move(condition), *this; }
    /// The code does not tell which row is meant: the user always picks one.
    Codes& ambiguous() { return isAmbiguous = true, *this; }
    /// An empty list has nothing to choose. Other boxes are left empty then.
    Codes& mustExist() { return isOptional = false, *this; }
    /// A button of the picker that adds a row. It is not there when the box works on the form's own table.
    Codes& novaFirma(std::function<void()> create) { return way.novaFirma = std::move(create), *this; }
    /// They have no letters, so what is typed never is a name.
    Codes& digits() { return isDigits = true, *this; }

    QVariant code() const { return columns.front().value(); }
    tables::Range all() const { return all_; }
    tables::Range beginningWith(const QString& text) const;
    tables::Range exactly(const QString& code) const;

    std::vector<Column> columns; ///< the first one is the code
    std::function<QString()> searched, shown;
    int shownLength = 0;
    std::function<bool()> isListed;
    PickerWay way;
    bool isWhole = false, isAmbiguous = false, isOptional = true, isDigits = false;

private:
    Codes& setRange(std::initializer_list<KeyValue> shared, std::initializer_list<KeyValue> ofFirm);

    const Text& code_;
    QString (*stored_)(const QString&) = nullptr;
    tables::Range all_;
};

template <class Type>
template <class Describe>
Lookup<Type>::Lookup(const QString& title, Describe codes)
    : AnyLookup{title, [] { return std::make_unique<Open<Type>>(::values().data); },
                [codes](AnyTable& table) { return codes(static_cast<Type&>(table)); }}
{
}
