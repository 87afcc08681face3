// The program's own calculator. From a box with a number it is opened with ALT+F2, and F2 hands the result back.
#include "frame/calculator.h"
#include "libs/controls/controls.h"
#include "libs/forms/form.h"
#include "libs/forms/form_name.h"
#include "libs/look/look.h"
#include "platform/os/programs.h"
#include <QApplication>
#include <QGridLayout>
#include <QPushButton>

namespace
{

class Kalkulator : public Form
{
public:
    Kalkulator()
        : Form("Kalkulator")
        , display_(readout())
        , memory_(readout())
        , tape_(new QPlainTextEdit)
    {
        namesFirm = false;
        QFont large = font();
        large.setPointSizeF(large.pointSizeF() * 1.8);
        display_->setFont(large);
        tape_->setReadOnly(true);
        tape_->setStyleSheet("background: white");
        tape_->setFocusPolicy(Qt::NoFocus);
        tape_->setFixedWidth(look::widthOf(28, tape_));

        auto* layout = new QGridLayout(this);
        layout->addWidget(display_, 0, 0, 1, 5);
        layout->addWidget(memory_, 1, 0, 1, 5);
        layout->addWidget(tape_, 0, 5, 8, 1);
        addButtons(*layout);
        layout->addWidget(LabelName, 7, 0, 1, 3);
        key(Qt::Key_F2, [this] { accept(); });
        key(Qt::ALT | Qt::Key_F2, [] {}); // one is enough
        show();
    }

    double result() const { return calculator_.result(); }

protected:
    void keyPressEvent(QKeyEvent* event) override
    {
        QString sign = event->text().toLower().replace(',', '.');
        if (event->key() == Qt::Key_Return || event->key() == Qt::Key_Enter)
            sign = "=";
        else if (event->key() == Qt::Key_Backspace)
            sign = "<";
        const auto action = keys_.find(sign);
        if (action != keys_.end())
            press(action->second);
        else if (event->key() == Qt::Key_Escape)
            reject();
    }

private:
    QLineEdit* readout()
    {
        auto* line = new QLineEdit(this);
        line->setReadOnly(true);
        line->setFocusPolicy(Qt::NoFocus);
        line->setAlignment(Qt::AlignRight);
        return line;
    }

    void show()
    {
        display_->setText(calculator_.display());
        memory_->setText(calculator_.memory());
        tape_->setPlainText(calculator_.tape());
        tape_->moveCursor(QTextCursor::End);
    }

    void press(const std::function<void()>& what)
    {
        what();
        show();
    }

    /// `key` is what typing it gives; some buttons have none.
    void button(QGridLayout& layout, int row, int column, const QString& text, const QString& key,
                std::function<void()> action, const QString& hint = {})
    {
        auto* button = new QPushButton(text);
        button->setFocusPolicy(Qt::NoFocus);
        button->setToolTip(hint);
        connect(button, &QPushButton::clicked, this, [this, action] { press(action); });
        layout.addWidget(button, row, column);
        if (!key.isEmpty())
            keys_[key] = std::move(action);
    }

    void addButtons(QGridLayout& layout)
    {
        Calculator& c = calculator_;
        for (int digit = 0; digit < 10; ++digit) {
            const int row = digit ? 5 - (digit - 1) / 3 : 6, column = digit ? (digit - 1) % 3 : 0;
            const QChar sign('0' + digit);
            button(layout, row, column, sign, sign, [&c, sign] { c.digit(sign); });
        }
        for (int i = 0; i < 4; ++i) {
            const QChar sign("/*-+"[i]);
            button(layout, 3 + i, 3, sign, sign, [&c, sign] { c.operation(sign); });
        }
        button(layout, 6, 1, ".", ".", [&c] { c.point(); });
        button(
            layout, 6, 2, "+/-", "n", [&c] { c.changeSign(); }, "Promeni znak");
        button(
            layout, 3, 4, "C", "", [&c] { c.clear(); }, "Ponisti sve");
        button(
            layout, 4, 4, "X^Y", "", [&c] { c.operation('^'); }, "Stepenovanje (x na y)");
        button(layout, 5, 4, "1/X", "", [&c] { c.reciprocal(); });
        button(
            layout, 6, 4, "Sqrt", "", [&c] { c.squareRoot(); }, "Kvadratni koren");
        button(
            layout, 2, 0, "MC", "", [&c] { c.clearMemory(); }, "Ponisti memoriju");
        button(
            layout, 2, 1, "M+", "", [&c] { c.addToMemory(); }, "Dodaj u memoriju");
        button(
            layout, 2, 2, "MR", "", [&c] { c.takeMemory(); }, "Uzmi iz memorije");
        button(layout, 2, 3, "M<->D", "", [&c] { c.swapMemory(); });
        button(
            layout, 2, 4, "Backspace", "<", [&c] { c.backspace(); }, "Ponisti poslednju cifru");
        button(layout, 7, 4, "ENTER", "=", [&c] { c.equals(); });

        auto* back = new QPushButton(look::icon("ok"), "F2");
        back->setToolTip("Vrati u program");
        back->setFocusPolicy(Qt::NoFocus);
        connect(back, &QPushButton::clicked, this, &Form::accept);
        layout.addWidget(back, 7, 3);
    }

    Calculator calculator_;
    std::map<QString, std::function<void()>> keys_;
    QLineEdit *display_, *memory_;
    QPlainTextEdit* tape_;
};

/// Opens the calculator, and puts its result into the box that had the focus if that one holds a number.
bool digi(const Argument&)
{
    auto* box = dynamic_cast<Box*>(QApplication::focusWidget());
    Kalkulator calculator;
    calculator.setObjectName("kalkulator");
    if (!calculator.exec())
        return false;
    if (box && box->isEnabled() && box->isNumber())
        box->enter(calculator.result());
    return true;
}

/// The one that came with the computer; our own where there is none.
bool calc(const Argument& argument)
{
    for (const char* program : {"calc.exe", "gnome-calculator", "kcalc", "mate-calc", "galculator", "xcalc"})
        if (startProgram(program))
            return true;
    return digi(argument);
}

PROCEDURE("digi", digi);
PROCEDURE("calc", calc);

} // namespace
