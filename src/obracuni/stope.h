// Rates of tax and contributions in %, as they are valid on a day.
#pragma once
#include "sifarnici.h"
#include <optional>

/// Of one tax or contribution, before its category reduces it; none when none is valid yet.
std::optional<double> vazecaStopa(const Sifarnici&, const Sifarnici::Dazbina&, QDate day);
/// The same, and 0 for none.
double F_PROCENAT450(const Sifarnici&, const Sifarnici::Dazbina&, QDate day);
/// After the reduction.
double stopa(const Sifarnici&, const Sifarnici::Dazbina&, QDate day);

/// Pensioners don't pay everything: `penz_zdr` 1 has his health insurance from the pay and pays nothing for
/// unemployment, 2 has it from his pension and pays nothing for health either.
bool paysPensioner(const QString& sifdop, int penz_zdr);

struct ZbirneStope {
    double porez = 0;
    double dop_zap = 0;  ///< contributions of the employee
    double dop_posl = 0; ///< contributions of the employer
};

/// The employee's rates that turn net into gross: without reductions, and only code 01 is tax.
ZbirneStope Zbirni_Por_Dop(const Sifarnici&, const QString& vpd, int penz_zdr, QDate day);

/// The reduced rates of everything that a tax category pays.
ZbirneStope F_stope_POR_I_DOP(const Sifarnici&, int penz_zdr, const QString& vpd, QDate day);
