// Keys, duplicates and the save of an edit form.
#include "edit_form.h"
#include "libs/dialogs/provere.h"
#include "libs/look/title_bar.h"

EditDialog::EditDialog()
    : whenTaken(vecPostoji)
{
    replaceFrame(*this);
}

void EditDialog::setVisible(bool visible)
{
    if (visible && !isVisible())
        placeInMiddle(*this);
    Dialog::setVisible(visible);
}

bool EditDialog::uredi(Zahtev zahtev, const QString& caption, Row& row)
{
    setWindowTitle(caption);
    this->zahtev = zahtev;
    before_ = zahtev == unos ? nullptr : &row;
    const Field* number = writer.number ? copy().field(writer.number->name()) : nullptr;
    for (auto* control : controls()) {
        if (number && control->field() == number)
            control->isOpen = zahtev == ispravka && control->isOpenKey;
        else if (control->isKey)
            control->isOpen = zahtev == unos || control->isOpenKey;
    }
    // A key of several boxes is judged when he saves: until then he may go back and change any of them.
    if (const auto keys = openKeys(); keys.size() == 1 && !(number && zahtev == unos))
        keys[0]->keyCheck = [this] { return emptyKey() || must(!isTaken(copy(), before_), whenTaken); };
    copy().take(row);
    init_user();
    if (!exec())
        return false;
    if (!writer.write)
        row.take(copy());
    return true;
}

void EditDialog::accept()
{
    if (const auto* control = emptyKey())
        mustIn(*control->field(), false, "Ovo polje morate popuniti!");
    else if (const auto result = write(); result == Writer::duplicate)
        mustIn(*openKeys().back()->field(), false, whenTaken);
    else if (result == Writer::written)
        Dialog::accept();
}

EditDialog::Writer::Result EditDialog::write()
{
    const auto isKeyTaken = [this](const Row& row, const Row* before) {
        return !openKeys().empty() && isTaken(row, before);
    };
    if (writer.write)
        return writer.write(copy(), isKeyTaken);
    return isKeyTaken(copy(), before_) ? Writer::duplicate : Writer::written;
}

std::vector<Control*> EditDialog::openKeys() const
{
    std::vector<Control*> keys;
    std::copy_if(controls().begin(), controls().end(), std::back_inserter(keys),
                 [](auto* each) { return each->isKey && each->isOpen; });
    return keys;
}

/// The first box of the key in which nothing stands; 0 is a number like others.
Control* EditDialog::emptyKey() const
{
    for (auto* control : openKeys())
        if (control->field()->type() != 'N' && control->field()->isBlank())
            return control;
    return nullptr;
}
