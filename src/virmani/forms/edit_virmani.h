// One payment order, laid out as on paper.
#pragma once
#include "libs/forms/edit_form.h"
#include "schema/virmani.h"

class EditVirmani : public EditForm<VIRMANI>
{
public:
    EditVirmani();
};
