// The header of a run: its month, its payout date and its own copy of the parameters.
#pragma once
#include "libs/forms/edit_form.h"
#include "schema/obracuni.h"

class EditLd200 : public EditForm<LD200>
{
public:
    /// A new run begins as `proposed`: of the kind that the user has chosen, with the parameters that it will get.
    explicit EditLd200(const LD200& proposed);

private:
    void addPayout();
    void addParameters();
    void init_user() override;
    bool proveraunosa() override;
    void goOnWithMonth();

    bool hasPayout() const { return row.hasPayout(); }
    bool isAdvance() const { return row.isAdvance(); }

    const LD200& proposed_;
    QStringList known_;    ///< what was unusual in the run before
    LD200 first_;          ///< as it begins when its month has no final run
    bool isLater_ = false; ///< it has one
};
