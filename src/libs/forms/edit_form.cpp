#include "edit_form.h"
#include "libs/look/title_bar.h"

static const char* const dupli = "VEC POSTOJI. PROBAJTE PONOVO!";

EditDialog::EditDialog()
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
    for (auto* control : controls())
        if (control->isKey)
            control->isOpen = zahtev == unos || control->isOpenKey;
    // A key of several boxes is judged when he saves: until then he may go back and change any of them.
    if (const auto keys = openKeys(); keys.size() == 1)
        keys[0]->keyCheck = [this] { return emptyKey() || must(!isTaken(before_), dupli); };
    copy().take(row);
    init_user();
    if (!exec())
        return false;
    row.take(copy());
    return true;
}

void EditDialog::accept()
{
    const auto keys = openKeys();
    if (const auto* control = emptyKey())
        mustIn(*control->field(), false, "Ovo polje morate popuniti!");
    else if (keys.empty() || mustIn(*keys.back()->field(), !isTaken(before_), dupli))
        Dialog::accept();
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
