// The edit form of a firm.
#pragma once
#include "libs/forms/edit_form.h"
#include "schema/maticni.h"

/// All that the payroll wants to know of a firm.
class EditFirme : public EditForm<F130>
{
public:
    EditFirme();

protected:
    void init_user() override;
    bool proveraunosa() override;

private:
    void opstiPodaci();
    void ebanking();
    void podesavanja();
    void lokalnaTaksa();
    void izaberiFolder(Text& folder, const QString& title);

    QStringList known_; ///< what was mistyped in it before
};
