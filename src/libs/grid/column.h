// What a grid shows in one column.
#pragma once
#include "libs/controls/shown.h"
#include <functional>
#include <QColor>
#include <QVariant>

class Field;

/// A column of a grid: a field of its table or of one that follows it, or a value computed for each row.
///
///     column(table.prc, "(%)").picture("999.99").blankZero();
///     column("Ukupno", [this] { return table.z_dop + table.p_dop; }).picture("999,999.99").about("Ukupno doprinosi");
class Column
{
public:
    Column(const Field& field, const QString& header);
    Column(const QString& header, std::function<QVariant()> value);

    Column& picture(const QString& picture) { return picture_ = picture, *this; }
    Column& blankZero() { return blankZero_ = true, *this; }
    Column& left() { return align_ = Qt::AlignLeft, *this; }
    Column& right() { return align_ = Qt::AlignRight, *this; }
    Column& centre() { return align_ = Qt::AlignHCenter, *this; }
    Column& bold() { return bold_ = true, *this; }
    Column& width(int characters) { return width_ = characters, *this; } ///< instead of that of its content
    Column& about(const QString& text) { return about_ = text, *this; }  ///< its name in find and filter
    /// Letters that begin no code in the first column of a picker are sought here too.
    Column& named() { return isNamed_ = true, *this; }
    Column& hidden(bool hidden = true) { return hidden_ = hidden, *this; }
    Column& colour(std::function<QColor()> colour) { return colour_ = std::move(colour), *this; }
    /// A tick that the user may change: by a click, or by the space bar on its row.
    Column& ticked(std::function<void()> toggle) { return toggle_ = std::move(toggle), *this; }

    const Field* field() const { return field_; } ///< null for a computed value
    const QString& header() const { return header_; }
    void setHeader(const QString& header) { header_ = header; }
    const QString& name() const { return about_.isEmpty() ? header_ : about_; }
    QVariant value() const { return value_(); } ///< on the row where the table stands
    QString textOf(const QVariant& value) const;
    Qt::Alignment alignOf(const QVariant& value) const;
    bool isHidden() const { return hidden_; }
    bool isNamed() const { return isNamed_; }

private:
    friend class Grid;

    const Field* field_ = nullptr;
    QString header_, about_, picture_;
    std::function<QVariant()> value_;
    std::function<QColor()> colour_;
    std::function<void()> toggle_;
    Qt::Alignment align_;
    int width_ = 0;
    bool blankZero_ = false, bold_ = false, hidden_ = false, isNamed_ = false;
    bool isDragged_ = false; ///< the user has given it its width
};
