// What a description of codes answers, and the picker over them.
#include "codes.h"
#include "in_place.h"
#include "libs/controls/shown.h"
#include "libs/grid/shown_rows.h"
#include "platform/text/codepage.h"
#include "platform/text/numbers.h"

Codes::Codes(const Text& code, const QString& header)
    : code_(code)
{
    column(code, header);
    within();
}

Codes::Codes(const Number& code, const QString& header)
    : code_(code)
{
    column(code, header).within().whole();
}

Codes::Codes(const Text& code, const QString& header, QString (*shown)(const Text&), QString (*stored)(const QString&))
    : code_(code)
    , stored_(stored)
{
    column(header, [&code, shown] { return shown(code); });
    within();
}

Codes& Codes::name(const Field& field, const QString& header)
{
    const auto text = [&field] { return field.value().toString(); };
    columns.emplace_back(field, header).named();
    return searchedIn(text).shownAs(text, lengthShown(field));
}

Codes& Codes::person(const Text& ime, const Text& prezime)
{
    const auto both = [&ime, &prezime] { return ime + " " + prezime; };
    const auto inEitherOrder = [&ime, both] { return both() + " " + ime; };
    name(ime, "IME").columns.emplace_back(prezime, "PREZIME").named();
    return searchedIn(inEitherOrder).shownAs(both, 40).words(0);
}

Codes& Codes::setRange(std::initializer_list<KeyValue> shared, std::initializer_list<KeyValue> ofFirm)
{
    const auto& table = dynamic_cast<AnyTable&>(code_.row());
    const bool isPerFirm = table.firstTag()->expression().startsWith("OK+");
    all_ = table.rangeOf(isPerFirm ? ofFirm : shared);
    return *this;
}

tables::Range Codes::beginningWith(const QString& text) const
{
    const QByteArray key = all_.from + toWindows1250(text);
    return {key, key, all_.nothing || text.size() > code_.width()};
}

tables::Range Codes::exactly(const QString& code) const
{
    if (code_.type() == 'N')
        return beginningWith(QString::fromLatin1(STR(code.toDouble(), code_.width())));
    return beginningWith((stored_ ? stored_(code) : code).leftJustified(code_.width()));
}

bool Codes::find(const QString& text) const
{
    auto& table = dynamic_cast<AnyTable&>(code_.row());
    if (!isUnordered_)
        return table.find(exactly(text));
    for (bool on = !text.isEmpty() && table.find(all_); on && all_.contains(table.key()); on = table.next())
        if (code().toString().trimmed().compare(text, Qt::CaseInsensitive) == 0)
            return true;
    table.leave();
    return false;
}

Codes& Codes::inPlace(InPlace way)
{
    editing = std::make_shared<InPlace>(std::move(way));
    return *this;
}

void Codes::fill(const Control& box, Entered how) const
{
    const auto* form = dynamic_cast<EditDialog*>(box.widget()->window());
    if (fill_)
        fill_(box.field()->row(), how, !form || form->isNew());
}

static bool isAllDigits(const QString& text)
{
    return std::ranges::all_of(text, [](QChar sign) { return sign.isDigit(); });
}

bool Codes::isName(const QString& typed) const
{
    if ((isWhole && !mostWords) || typed.isEmpty() || nameIf_ == never)
        return false;
    return nameIf_ == letterFirst ? typed[0].isLetter() : !isAllDigits(nameIf_ == noDigitFirst ? typed.left(1) : typed);
}

bool Codes::meansNone(const QString& typed) const
{
    return typed.isEmpty() || (code_.type() == 'N' && typed == "0") ||
           (hasNone_ && (typed == QString(code_.width(), '0') || typed == QString(code_.width(), '9')));
}

QString Codes::completed(const QString& typed) const
{
    return hasZeros_ && !typed.isEmpty() && isAllDigits(typed) ? typed.rightJustified(code_.width(), '0') : typed;
}

bool pickRow(const QString& title, AnyTable& table, const std::vector<Column>& columns, const tables::Range& range,
             std::function<bool()> condition, const PickerWay& way, const Column* sortedBy)
{
    const auto before = table.range();
    ShownRows list(table);
    list.setRange(range.within(before));
    if (condition)
        list.keep(std::move(condition));
    if (sortedBy)
        list.sortBy(*sortedBy, false);

    const bool isChosen = UzmiSifru(title, table, columns, way);

    const auto row = table.rowNumber();
    list.backToOwn();
    table.setRange(before);
    table.go(row);
    return isChosen;
}
