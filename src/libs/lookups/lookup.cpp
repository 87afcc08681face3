#include "lookup.h"
#include "codes.h"
#include "libs/grid/shown_rows.h"

AnyLookupBox::AnyLookupBox(Field& field, const AnyLookup& lookup)
    : PickBox(field)
    , own_(lookup.open())
    , table_(own_.get())
    , lookup_(lookup)
{
    capitals();
    if (lookup.codes(*own_).isDigits)
        digits();
}

AnyLookupBox::~AnyLookupBox() = default;

QString AnyLookupBox::name() const
{
    return table_->isOn() ? lookup_.codes(*table_).shown() : QString();
}

int AnyLookupBox::nameLength() const
{
    return std::min(lookup_.codes(*own_).shownLength, 40);
}

void AnyLookupBox::load()
{
    Box::load();
    if (!table_->isOpen())
        return;
    const Codes codes = lookup_.codes(*table_);
    const bool isThere = table_->isOn() && codes.all().contains(table_->key()) && codes.code() == field()->value();
    if (!isThere)
        table_->find(codes.exactly(field()->value().toString()));
}

bool AnyLookupBox::accepts()
{
    const QString typed = field()->value().toString().trimmed().toUpper();
    if (table_->isOpen() && !(moze_bezsifre_ && typed.isEmpty())) {
        const Codes codes = lookup_.codes(*table_);
        const bool isKnown = !codes.isAmbiguous && table_->find(codes.exactly(typed));
        const auto code = isKnown ? codes.code().toString() : choose(typed);
        if (!code)
            return false;
        field()->set(*code);
    }
    return PickBox::accepts();
}

std::optional<QString> AnyLookupBox::choose(const QString& typed)
{
    if (!table_->isOpen())
        return {};
    const Codes codes = lookup_.codes(*table_);
    const bool isName = !codes.isWhole && !typed.isEmpty() && typed[0].isLetter();
    const auto before = table_->range();
    ShownRows list(*table_);
    list.setRange((codes.isWhole || isName ? codes.all() : codes.beginningWith(typed)).within(before));
    if (isName || codes.isListed)
        list.keep([&] {
            return (!codes.isListed || codes.isListed()) && (!isName || codes.searched().toUpper().contains(typed));
        });

    const bool isChosen =
        UzmiSifru(lookup_.title, *table_, codes.columns, table_ == own_.get() ? codes.way : PickerWay());

    const auto row = table_->rowNumber();
    list.keep({});
    table_->setRange(before);
    table_->go(row);
    if (isChosen && (row || codes.isOptional))
        return codes.code().toString();
    return {};
}
