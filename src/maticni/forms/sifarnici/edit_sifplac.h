// The edit form of a payment code.
#pragma once
#include "libs/forms/list_form.h"

/// The edit form of a payment code, which is always made of an income type, a relief and a mark of enhanced service.
template <class Type> class EditSifPlac : public EditForm<Type>
{
public:
    EditSifPlac()
    {
        this->box("Oznaka vrste primanja - OVP", row.ovp).key();
        this->box("Olaksica - OLA", row.ola).key();
        this->box("Beneficirani staz - BEN", row.ben).key();
        this->box("Opis", row.naziv);
    }

protected:
    using EditForm<Type>::row;

    bool proveraunosa() override
    {
        row.sifplac = row.ovp.padded() + row.ola.padded() + row.ben;
        return true;
    }
};
