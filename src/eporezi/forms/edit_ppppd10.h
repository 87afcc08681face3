// The header of a return, in the order of the portal's form.
#pragma once
#include "libs/forms/edit_form.h"
#include "schema/eporezi.h"

class EditPrijava : public EditForm<PPPPD10>
{
public:
    EditPrijava();
};
