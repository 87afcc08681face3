// The orders of a commuting run: one for each worker, and one for the tax of them all.
#pragma once
#include "budzet.h"
#include "nalozi.h"
#include "schema/obracuni.h"

/// They replace the orders with the run's year, month and number, also those of a payroll run.
Nalozi Vir_prevoz(const Folder& data, const LD830& run, QDate zdatplac, const Budzet* = nullptr);
