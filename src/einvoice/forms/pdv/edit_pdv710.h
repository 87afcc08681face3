// The form of one POPDV row.
#pragma once
#include "libs/forms/edit_form.h"
#include "pdv_dokument.h"
#include "schema/einvoice.h"

class EditPopdv : public EditForm<PDV710>
{
public:
    /// The document gives its date to its first row.
    explicit EditPopdv(const PdvDokument&);

private:
    void init_user() override;
    bool proveraunosa() override;

    const PdvDokument& document_;
    struct : Row {
        YesNo avans{this, "AVANS"};
    } kinds_; ///< which are offered
};
