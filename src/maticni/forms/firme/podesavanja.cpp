// Settings of the installation: service passwords, addresses, telephone numbers. Administrators change them.
#include "libs/forms/form_name.h"
#include "libs/forms/list_form.h"
#include "libs/session/pristup.h"
#include "libs/session/settings.h"
#include <QPushButton>

/// Passwords and other secrets are never shown. They stay as they are when the box is left empty.
class EditPodesavanja : public EditForm<PODESAVANJA>
{
public:
    EditPodesavanja()
    {
        display(row.opis);
        vrednost_ = &box("", typed_.vrednost);
    }

protected:
    void init_user() override
    {
        if (row.vrsta.isEmpty())
            typed_.vrednost = row.vrednost;
        else
            vrednost_->stars();
    }

    bool proveraunosa() override
    {
        if (row.vrsta.isEmpty() || !typed_.vrednost.isEmpty())
            putSetting(row, typed_.vrednost);
        return true;
    }

private:
    struct : Row {
        Text vrednost{this, "VREDNOST", 254};
    } typed_;
    Box* vrednost_;
};

class Podesavanja : public ListForm<PODESAVANJA>
{
public:
    Podesavanja()
        : ListForm("PODESAVANJA")
    {
        column(table.opis, "Podesavanje");
        column("Vrednost", [this] {
            const bool isSecret = !table.vrsta.isEmpty() && !table.vrednost.isEmpty();
            return isSecret ? QString("******") : QString(table.vrednost);
        });
        editedBy<EditPodesavanja>();
        for (auto* button : {cmdNovi, cmdBrisi})
            button->hide();
    }

    // The program asks for its settings by name, so there are neither more nor fewer.
    bool mayChange() override { return sta_radim == ISPRAVKA; }

protected:
    bool load() override { return mustHaveRight(!objPristup || objPristup->eadmin()) && ListForm::load(); }
};

FORM("podesavanja", Podesavanja);
