// Lays out labels and controls in rows and columns. Their keys and clicks hold on to the form, which may outlive this.
#include "boxes.h"
#include "libs/forms/form.h"
#include "libs/look/focus_ring.h"
#include "platform/tables/table.h"
#include <QGridLayout>
#include <QHBoxLayout>
#include <QPushButton>

Boxes::Boxes(Form& form, QWidget* on)
    : form_(form)
{
    if (on)
        begin(on);
}

void Boxes::begin(QWidget* on)
{
    on_ = on;
    columns_ = new QHBoxLayout(on);
    columns_->setAlignment(Qt::AlignLeft);
    columns_->setSpacing(on->fontMetrics().height() * 2);
    column();
}

Boxes& Boxes::column()
{
    const int gap = on_->fontMetrics().height() / 3;
    grid_ = new QGridLayout;
    grid_->setAlignment(Qt::AlignTop | Qt::AlignLeft);
    grid_->setVerticalSpacing(gap);
    grid_->setHorizontalSpacing(gap * 2);
    columns_->addLayout(grid_);
    line_ = nullptr;
    return *this;
}

Boxes& Boxes::beside()
{
    beside_ = true;
    return *this;
}

void Boxes::place(const QString& text, QWidget* widget, Control* control)
{
    auto* label = text.isEmpty() ? nullptr : new QLabel(text, on_);
    if (text.contains('&'))
        label->setBuddy(widget);
    if (std::exchange(beside_, false) && line_) {
        if (label) {
            line_->addSpacing(on_->fontMetrics().height() / 2);
            line_->addWidget(label);
            line_->addSpacing(on_->fontMetrics().height() / 3);
            label->setSizePolicy(QSizePolicy::Fixed, QSizePolicy::Preferred); // or a wide form parts it from its box
        }
        line_->addWidget(widget);
    } else {
        const int row = grid_->rowCount();
        if (label)
            grid_->addWidget(label, row, 0);
        line_ = new QHBoxLayout;
        line_->addWidget(widget);
        grid_->addLayout(line_, row, 1, Qt::AlignLeft);
    }
    // Left to the label, ALT and its letter would not ask the box that the user leaves.
    if (const QKeySequence letter = QKeySequence::mnemonic(text); !letter.isEmpty()) {
        form_.key(letter[0], [&form = form_, letter] {
            for (const auto* each : form.findChildren<QLabel*>()) // another page may use the same letter
                if (each->buddy() && each->isVisible() && each->window() == &form &&
                    QKeySequence::mnemonic(each->text()) == letter && form.leaveControl())
                    return each->buddy()->setFocus(Qt::ShortcutFocusReason);
        });
    }
    placed_.push_back(widget);
    FocusRing::surrounds(*widget);
    if (control) {
        control->label = label;
        form_.add(*control);
    }
}

Box& Boxes::box(const QString& label, Field& field)
{
    return put(label, new Box(field));
}

Note& Boxes::note(const QString& label, Field& field, int lines)
{
    return put(label, new Note(field, lines));
}

Tick& Boxes::tick(const QString& text, Field& field)
{
    return put({}, new Tick(text, field));
}

Choice& Boxes::choice(const QString& label, Field& field, const std::vector<Option>& options)
{
    return put(label, new Choice(field, options));
}

Options& Boxes::options(const QString& label, Field& field, const std::vector<Option>& options)
{
    return put(label, new Options(field, options));
}

Readout& Boxes::display(const Field& field, const QString& label)
{
    return put(label, new Readout(field));
}

Readout& Boxes::display(std::function<QString()> text, int length, const QString& label)
{
    return put(label, new Readout(std::move(text), length));
}

Figure& Boxes::figure(const QString& label, std::function<double()> value)
{
    return put(label, new Figure(std::move(value)));
}

Figure& Boxes::figure(const QString& label, const Number& field)
{
    return figure(label, [&field] { return double(field); });
}

QPushButton& Boxes::push(const QString& text, std::function<void()> action)
{
    auto* button = new QPushButton(text);
    button->setSizePolicy(QSizePolicy::Fixed, QSizePolicy::Fixed);
    QObject::connect(button, &QPushButton::clicked, &form_, std::move(action));
    return put("", button);
}

void Boxes::small(const QString& text, const QString& hint, std::function<void()> action)
{
    auto& button = beside().push(text, [&form = form_, action = std::move(action)] {
        if (!form.leaveControl())
            return;
        action();
        form.userrefresh();
    });
    button.setToolTip(hint);
    button.setFocusPolicy(Qt::NoFocus);
}

void Boxes::remark(const QString& text)
{
    line_->addSpacing(on_->fontMetrics().height() / 2);
    line_->addWidget(new QLabel(text, on_));
}

void Boxes::heading(const QString& text)
{
    auto* label = new QLabel(text, on_);
    QFont font = label->font();
    font.setBold(true);
    label->setFont(font);
    grid_->addWidget(label, grid_->rowCount(), 0, 1, 2);
}
