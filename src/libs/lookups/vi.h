// The kinds of numbers by which the tax administration knows a person.
#pragma once
#include "libs/controls/controls.h"

namespace izbor
{

/// For `choice("Vrsta identifikacije", row.vi, izbor::vi())`.
inline std::vector<Option> vi()
{
    return {{"1", "1.JMBG"},
            {"2", "2.Izbeglicka legitimacija"},
            {"3", "3.Pasos"},
            {"4", "4.Posebna oznaka"},
            {"9", "9.Ostalo"}};
}

} // namespace izbor
