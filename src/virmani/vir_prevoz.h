// The orders of a commuting run: one for each worker, and one for the tax of them all.
#pragma once
#include "budzet.h"
#include "nalozi.h"
#include "schema/obracuni.h"

/// Stands on the account to which a worker's commuting is paid: his first active one, or the first when none is.
bool nadjiRacunPrevoza(KAD510& accounts, const LD840& line);

/// They replace the orders with the run's year, month and number, also those of a payroll run.
Nalozi Vir_prevoz(const Folder& data, const LD830& run, QDate zdatplac, const Budzet* = nullptr);
