// What a business trip costs. Times of day are decimal hours: 7.50 is half past seven.
#pragma once
#include "schema/putni_nalozi.h"

/// The ways of travel, as an order holds them. The last two are also the status of the vehicles that serve for them.
namespace nacin
{
inline constexpr const char *javni = "J", *sluzbeno = "S", *privatno = "P";
}

inline bool ideVozilom(const TRA510& nalog)
{
    return nalog.nacin == nacin::sluzbeno || nalog.nacin == nacin::privatno;
}

/// Any company vehicle, or the traveller's own.
bool mozeVozilo(const TRA510& nalog, const TRA120& vozilo);

/// Empties the entries that its way of travel does not have.
void ocistiPoNacinu(TRA510& nalog);

/// Hours, per diems and their amount. Each 24 hours give one; of the rest, 8 hours give a half and 12 a whole one.
void obracunajDnevnice(TRA510& nalog);

/// The same, the use of a private vehicle, the total, and what is left to pay after the advance.
void obracunajPut(TRA510& nalog);
