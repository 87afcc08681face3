// The key expression of a tag.
#include "tag.h"
#include "row.h"

void Tag::add(const Field& field, bool upper)
{
    parts_.append({&field, upper});
}

void Tag::enlist(Row* row)
{
    (row->lastTag_ ? row->lastTag_->next_ : row->firstTag_) = this;
    row->lastTag_ = this;
}

QByteArray Tag::expression() const
{
    QByteArray text;
    bool insideUpper = false;
    for (int i = 0; i < parts_.size(); ++i) {
        const auto& [field, upper] = parts_[i];
        if (insideUpper && !upper)
            text += ')';
        if (i)
            text += '+';
        if (upper && !insideUpper)
            text += "UPPER(";
        insideUpper = upper;

        const QByteArray name = field->name();
        switch (field->type()) {
        case 'N':
            text += "STR(" + name + ',' + QByteArray::number(field->width()) +
                    (field->decimals() ? ',' + QByteArray::number(field->decimals()) : QByteArray()) + ')';
            break;
        case 'D':
        case 'T':
            text += "DTOS(" + name + ')';
            break;
        default:
            text += name;
        }
    }
    return insideUpper ? text + ')' : text;
}
