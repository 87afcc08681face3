// What the user of a test reads in the form in front of him.
#pragma once
#include "libs/controls/controls.h"
#include "libs/forms/form.h"
#include "libs/grid/grid.h"
#include <gtest/gtest.h>
#include <QLabel>

/// The text of the box behind this label.
inline QString boxOnScreen(const QString& label)
{
    for (const auto* control : Form::front()->controls())
        if (control->label && control->label->text() == label)
            return control->widget()->property("text").toString();
    throw std::logic_error("no such box: " + label.toStdString());
}

/// The text of the current row under this header.
inline QString cellOnScreen(const QString& header)
{
    for (auto* widget : Form::front()->findChildren<QWidget*>())
        if (auto* grid = dynamic_cast<Grid*>(widget))
            for (const auto& column : grid->columns())
                if (column.header() == header)
                    return column.textOf(column.value());
    throw std::logic_error("no such column: " + header.toStdString());
}

/// For `user.does(sees("Ime", "Ana"))`.
inline auto sees(const QString& header, const QString& text)
{
    return [=] { EXPECT_EQ(cellOnScreen(header), text) << qPrintable(header); };
}
