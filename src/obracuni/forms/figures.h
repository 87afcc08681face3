// Amounts and hours that a form only shows. They stand at the right, so that those below each other add up by eye.
#pragma once
#include "libs/controls/boxes.h"
#include "libs/controls/shown.h"

/// As wide as its picture, and wider for a figure beyond it.
inline Readout& figure(Boxes& on, const QString& label, std::function<double()> value,
                       const QString& picture = "9,999,999.99")
{
    const QString any = "999,999,999,999" + (picture.contains('.') ? "." + picture.section('.', 1) : QString());
    auto& readout = on.display([=] { return shown(value(), any); }, int(picture.size()), label);
    readout.setAlignment(Qt::AlignRight);
    return readout;
}

inline Readout& figure(Boxes& on, const QString& label, const Number& field, const QString& picture = "9,999,999.99")
{
    return figure(
        on, label, [&field] { return double(field); }, picture);
}

/// For the result among the figures.
inline void stress(Readout& readout)
{
    readout.setStyleSheet("font-weight: bold");
    readout.label->setStyleSheet("font-weight: bold");
}
