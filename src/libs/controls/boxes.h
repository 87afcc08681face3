// Where the controls of a form stand.
#pragma once
#include "controls.h"
#include "shown.h"

class Form;
class Number;
class QGridLayout;
class QHBoxLayout;
class QPushButton;

/// Lays out the controls of a form, one row below the other, labels and boxes in line:
///
///     box("Ime", row.ime);
///     box("Br. LK", row.lk), beside().box("Mesto izdavanja", row.mizd);
///     box("Opstina", row.ops).length(3), beside().display(opstine.naziv);
class Boxes
{
public:
    explicit Boxes(Form& form, QWidget* on = nullptr);
    Boxes(const Boxes&) = delete;
    void begin(QWidget* on); ///< the next controls lie on this one

    Box& box(const QString& label, Field&);
    /// A box for a code of a known list, and beside it what the code means (lookups/README.md).
    template <class Lookup> auto& box(const QString& label, Field& field, const Lookup& lookup)
    {
        auto& box = put(label, lookup.box(field));
        // Words that are still sought have no name yet, and take its room.
        beside().display([&box] { return box.name(); }, box.nameLength()).shownIf([&box] {
            return !box.isHidden() && !box.property("pretraga").toBool();
        });
        return box;
    }
    Note& note(const QString& label, Field&, int lines = 4);
    Tick& tick(const QString& text, Field&);
    Choice& choice(const QString& label, Field&, const std::vector<Option>&);
    Options& options(const QString& label, Field&, const std::vector<Option>&);
    Readout& display(const Field&, const QString& label = {});
    Readout& display(std::function<QString()> text, int length, const QString& label = {});
    Figure& figure(const QString& label, std::function<double()> value);
    Figure& figure(const QString& label, const Number&);
    void heading(const QString& text);
    void remark(const QString& text); ///< beside the control before it, such as what may stand there
    /// A small button beside the control before it, reached with the mouse only.
    void small(const QString& text, const QString& hint, std::function<void()> action);
    /// A button among the boxes that asks none of them first.
    QPushButton& push(const QString& text, std::function<void()> action);
    /// Any other control or widget.
    template <class Type> Type& put(const QString& label, Type* control)
    {
        place(label, control, dynamic_cast<Control*>(control));
        return *control;
    }

    Boxes& beside(); ///< the next control stands in the same row
    Boxes& column(); ///< the next ones begin a new column at the top

protected:
    const std::vector<QWidget*>& placed() const
    {
        return placed_;
    } ///< in the order in which the user goes through them

private:
    void place(const QString& label, QWidget*, Control*);

    Form& form_;
    QWidget* on_ = nullptr;
    QHBoxLayout* columns_ = nullptr;
    QGridLayout* grid_ = nullptr; ///< the present column: labels, and controls beside them
    QHBoxLayout* line_ = nullptr;
    bool beside_ = false;
    std::vector<QWidget*> placed_;
};
