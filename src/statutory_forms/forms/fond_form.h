// What the lists of the forms for sick leave and maternity have in common: boxes above the list say which rows it
// shows, "Preracunaj" forms these rows from the payroll runs, and "Stampaj" prints them.
#pragma once
#include "libs/forms/list_form.h"
#include "libs/forms/under_lock.h"
#include "libs/grid/grid.h"
#include "libs/lookups/period.h"
#include "libs/report/prikazreporta.h"
#include "libs/session/current_firm.h"
#include "schema/maticni.h"
#include "statutory_forms/oz_zarade.h"
#include "upisano.h"
#include <QPushButton>

/// A year and a month as the user enters them.
struct AskedMonth : Row {
    Number godina{this, "GODINA", 4};
    Text mesec{this, "MESEC", 2};

    AskedMonth() { godina = QDate::currentDate().year(); }
    void set(const MonthOfYear& month) { godina = month.godina, mesec = month.mesec; }
    operator MonthOfYear() const { return {godina.toInt(), mesec}; }
};

/// `List` is a ListForm, or one made from it.
template <class List> class FondForm : public List
{
protected:
    using List::above;

    explicit FondForm(const QString& caption)
        : List(caption)
    {
        ownButton("Preracunaj", "baza", [this] { recalculate(); });
        ownButton("Stampaj", "print", [this] { stampaj(); });
        this->akcija("1.Prikaz/Stampa", [this] { stampaj(); });
        this->key(Qt::Key_Tab, [this] { toFirstBox(); });
        this->key(Qt::Key_Space, [this] { this->SpaceTipka ? this->run(this->SpaceTipka) : toFirstBox(); });
    }

    virtual void onlyAsked() = 0;  ///< limits the list to the rows that the boxes ask for
    virtual bool isComplete() = 0; ///< whether the boxes say enough to form them; tells what is missing
    virtual void preracunaj() = 0;
    virtual int countKept() { return 0; } ///< rows that keep what was typed into them
    virtual void stampaj() = 0;

    // --- the boxes ------------------------------------------------------------------------------------------
    void showAsked()
    {
        onlyAsked();
        this->datoteka().first();
        this->grid().reload();
    }

    void askMonth(Boxes& boxes, const QString& label, AskedMonth& month, const std::function<void()>& then = {},
                  const QString& labelOfMonth = {})
    {
        boxes.box(label, month.godina).digits().then(then);
        auto& picker = boxes.beside().choice(labelOfMonth, month.mesec, izbor::mesec()).then(then);
        picker.setSizePolicy(QSizePolicy::Fixed, QSizePolicy::Fixed);
    }

    void askDate() { above().beside().put("Datum", new DatumBox(printed_.datizv)); }
    QDate datizv() const { return printed_.datizv; }

    /// `must`, and the user stands in the box of this field when it does not hold.
    bool mustIn(const Field& field, bool holds, const QString& otherwise)
    {
        if (must(holds, otherwise))
            return true;
        standIn_ = (*std::ranges::find(this->controls(), &field, &Control::field))->widget();
        return false;
    }

    bool mustBePeriod(const AskedMonth& from, const AskedMonth& to)
    {
        return mustIn(from.godina, from.godina <= to.godina, "Godina 2 < godina 1") &&
               mustIn(from.mesec, !from.mesec.isEmpty(), "Unesite mesec 1") &&
               mustIn(to.mesec, !to.mesec.isEmpty(), "Unesite mesec 2") &&
               mustIn(from.godina, !(MonthOfYear(to) < MonthOfYear(from)), "Neispravni parametri. Pokusajte ponovo");
    }

    // --- the list -------------------------------------------------------------------------------------------
    void amount(const Number& field, const QString& header)
    {
        this->column(field, header).picture(amountPicture).blankZero();
    }

    /// The layout reads the firm too.
    void print(const QString& layout, report::Data data)
    {
        CurrentFirm firm;
        prikazreporta(layout, data.with(firm));
    }

    /// He is told when another workstation holds one of the rows.
    void unlessHeld(const std::function<void()>& write)
    {
        try {
            write();
        } catch (const TableError& error) {
            if (error.code != TableError::locked)
                throw;
            inform(rowIsHeld);
        }
    }

    /// With nothing to show yet he begins in the boxes.
    bool load() override
    {
        showAsked();
        if (!this->datoteka().isOn())
            toFirstBox();
        return List::load();
    }

private:
    void toFirstBox() { this->controls().front()->widget()->setFocus(Qt::TabFocusReason); }

    /// It may be pressed while he stands in a box, and waits for what he has typed there.
    void ownButton(const QString& text, const QString& icon, std::function<void()> action)
    {
        auto* button = this->button(text, icon, [this, action = std::move(action)] {
            if (this->leaveControl())
                action();
            else
                standIn_ = this->focusWidget();
        });
        QObject::connect(button, &QPushButton::clicked, this, [this] {
            if (auto* box = std::exchange(standIn_, nullptr))
                box->setFocus(Qt::TabFocusReason);
        });
    }

    void recalculate()
    {
        if (!this->kontrola_pristupa(akcijaIspravi) || !isComplete())
            return;
        showAsked(); // without his filter
        if (!mayFormAnew(this->datoteka(), countKept()))
            return;
        unlessHeld([this] {
            const Waiting waiting;
            preracunaj();
        });
        showAsked();
    }

    struct : Row {
        Date datizv{this, "DATIZV"};
    } printed_;
    QWidget* standIn_ = nullptr; ///< instead of in the list, when the button has done its work
};
