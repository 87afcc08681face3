// Short code lists as the entries of a drop-down list. Above a list such a choice says which part of it is shown:
//
//     above().choice("&Vrsta", vob, izbor::combobox_vob()).passedOver().then(...);
#pragma once
#include "libs/controls/controls.h"

namespace izbor
{

std::vector<Option> combobox_vob();   ///< kinds of deduction
std::vector<Option> combobox_vpl();   ///< of the older catalogue
std::vector<Option> combobox_vprih(); ///< payment codes
std::vector<Option> combobox_banka(); ///< banks of the finance, with place and account
std::vector<Option> combobox_vprim(); ///< kinds of recipient; an edit form makes this choice `needed`

} // namespace izbor
