// The form NZ-1 straight from a payroll run, with the same amounts as the register of the month would get.
#pragma once
#include "schema/maticni.h"
#include "spisak_naknada.h"

struct LD200;

///     ObrazacNZ1 nz1(values().data, run);
///     drukaj(kind, "NZ1", nz1.data());
class ObrazacNZ1 : public SpisakNaknada<KAD720>
{
public:
    ObrazacNZ1(const Folder& data, const LD200& run);
};
