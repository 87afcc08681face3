// Payment orders go to the bank.
#pragma once
#include "schema/virmani.h"

/// Writes the selected ones into a file for the current firm's e-banking program, in its folder for these. `datoteka`
/// has no extension. The user is asked first, and told how it went. The table is left on no row in particular.
bool IzveziNaloge(VIRMANI& orders, const QString& datoteka);

/// The whole path of a file in the current firm's folder for payment orders.
QString pathForOrders(const QString& name);
