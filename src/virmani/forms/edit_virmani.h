// One payment order, laid out as on paper.
#pragma once
#include "libs/forms/edit_form.h"
#include "schema/virmani.h"

class EditVirmani : public EditForm<VIRMANI>
{
public:
    EditVirmani();

private:
    void init_user() override; ///< an order that was entered gets its payer
};
