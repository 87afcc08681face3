// The text and the alignment of a column's values.
#include "column.h"
#include "libs/controls/shown.h"
#include "platform/tables/rows/field.h"
#include "platform/text/numbers.h"

Column::Column(const Field& field, const QString& header)
    : header_(header)
    , value_([&field] { return field.value(); })
{
    field_ = &field;
    picture_ = pictureFor(field);
}

/// Sums bear traces of binary fractions, and whoever seeks 0.3 would not find 0.1 + 0.2.
static QVariant asStored(const QVariant& value)
{
    return value.typeId() == QMetaType::Double ? ROUND(value.toDouble(), 6) : value;
}

Column::Column(const QString& header, std::function<QVariant()> value)
    : header_(header)
    , value_([value = std::move(value)] { return asStored(value()); })
{
}

QString Column::textOf(const QVariant& value) const
{
    if (blankZero_ && value.toDouble() == 0)
        return {};
    return shown(value, picture_);
}

Qt::Alignment Column::alignOf(const QVariant& value) const
{
    if (align_)
        return align_;
    const bool isNumber = value.typeId() == QMetaType::Double || value.typeId() == QMetaType::Int;
    return isNumber ? Qt::AlignRight : Qt::AlignLeft;
}
