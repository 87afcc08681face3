#include "column.h"
#include "platform/tables/field.h"
#include "platform/text/pictures.h"
#include "shown.h"

Column::Column(const Field& field, const QString& header)
    : Column(header, [&field] { return field.value(); })
{
    field_ = &field;
    picture_ = pictureFor(field);
}

Column::Column(const QString& header, std::function<QVariant()> value)
    : header_(header)
    , value_(std::move(value))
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
