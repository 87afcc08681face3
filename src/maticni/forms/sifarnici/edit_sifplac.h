// The edit form of a payment code.
#pragma once
#include "libs/forms/list_form.h"
#include <QRegularExpression>

/// The edit form of a payment code, which is always made of an income type, a relief and a mark of enhanced service.
template <class Type> class EditSifPlac : public EditForm<Type>
{
public:
    EditSifPlac()
    {
        ovp = &this->box("Oznaka vrste primanja - OVP", row.ovp).key();
        ola = &this->box("Olaksica - OLA", row.ola).key();
        this->box("Beneficirani staz - BEN", row.ben).key();
        this->box("Opis", row.naziv);
    }

protected:
    using EditForm<Type>::row;

    /// The kinds of recipients to whom the code is offered, parted by commas.
    void primaoci()
    {
        static const QRegularExpression codes(R"(^\d\d(,\d\d)*$)");
        this->box("Vrste primaoca", row.primalac)
            .length(40)
            .hint("Sifre sa zarezima izmedju njih; prva se predlaze")
            .check([this] { return codes.match(row.primalac).hasMatch(); }, "Dvocifrene sifre, na primer: 01,09");
    }

    bool proveraunosa() override
    {
        row.sifplac = row.ovp.padded() + row.ola.padded() + row.ben;
        return true;
    }

    Box *ovp, *ola;
};
