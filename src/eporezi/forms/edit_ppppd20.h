// One line of a return: a recipient, his payment code and the amounts declared for him.
#pragma once
#include "eporezi/prijave.h"
#include "libs/forms/edit_form.h"

class EditStavkaPrijave : public EditForm<PPPPD20>
{
public:
    EditStavkaPrijave(const PPPPD10& header, Odnos);

private:
    void addRecipient();
    void addPaymentCode(const PPPPD10& header);
    void addAmounts();
    void addMfp();
    void init_user() override;
    bool proveraunosa() override;

    const Odnos odnos_;
    struct : Row {
        Text sifplac{this, "SIFPLAC", 6};
    } code_;
    bool isOfWorker_ = true; ///< false: its code is one of the register of persons outside employment
};
