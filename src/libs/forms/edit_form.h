// The form in which one row is entered or changed.
#pragma once
#include "dialog.h"
#include "libs/dialogs/door.h"
#include "libs/session/values.h"
#include "platform/tables/table.h"

/// What all edit forms have in common, whatever their table.
class EditDialog : public Dialog
{
public:
    EditDialog();

    /// Lets the user change the row, which is new or a copy of one. True when he saved it; otherwise the row is as it
    /// was. Who opened the form writes it into the table.
    enum Zahtev { unos = 1, ispravka };
    bool uredi(Zahtev, const QString& caption, Row& row);
    bool isNew() const { return zahtev == unos; }
    QString workTable; ///< its path, when the row belongs to one and not to the stored table of its type
    QString whenTaken; ///< what the user reads when another row has the key
    void accept() override;
    void setVisible(bool) override;

    /// Of a list, which writes the row while the form is still open: when that fails he has lost nothing.
    struct Writer {
        enum Result { written, duplicate, failed };
        using KeyTest = std::function<bool(const Row& row, const Row* before)>;
        std::function<Result(const Row& typed, const KeyTest& isTaken)> write;
        const Field* number = nullptr; ///< it gives this field its value, so the user cannot
    } writer;
    /// The row has been written in place (lookups/in_place.h): rows that belong to it follow in the same change.
    virtual void stored(const Row&) {}

protected:
    Zahtev zahtev = unos;
    virtual void init_user() {} ///< just before the user sees the form: defaults of a new row
    virtual Row& copy() = 0;
    /// Whether the table has another row with the key of this one, which stands there as `before` or is new.
    virtual bool isTaken(const Row& row, const Row* before) = 0;

    bool load() override { return true; } ///< the list that opened it has asked for the right
    void closeRequested() override {}     ///< it has no close box: only "Prekid" throws away what was typed

private:
    std::vector<Control*> openKeys() const;
    Control* emptyKey() const;
    Writer::Result write();

    const Row* before_ = nullptr;
};

/// The form in which a row of a table is entered or changed. It works on a copy of the row, `row`:
///
///     class EditSektor : public EditForm<KAD100>
///     {
///     public:
///         EditSektor()
///         {
///             box("Sifra", row.sector).key();
///             box("Naziv", row.naziv);
///         }
///         bool proveraunosa() override { return mustIn(row.naziv, !row.naziv.isEmpty(), "Unesite naziv!"); }
///     };
template <class Type> class EditForm : public EditDialog
{
protected:
    Type row;
    Row& copy() override { return row; }
    bool isTaken(const Row& one, const Row* before) override
    {
        Type table;
        table.open(workTable.isEmpty() ? Type::pathIn(values().data) : workTable);
        if (!table.order().expression())
            return false;
        const auto own = before && table.findSame(*before) ? table.rowNumber() : 0;
        return table.findSame(one) && table.rowNumber() != own;
    }
};
