// Payment orders go to the bank.
#pragma once
#include "virmani/nalozi.h"

/// Of the tax of an amended return that no file has paid only the user knows whether it was paid. If it was, that is
/// remembered, and its order is no longer selected.
void pitajZaIzmenjene(const QString& caption, Nalozi& orders);

/// The user says whether what has gone to the bank before goes once more. Afterwards the orders shown are those that
/// go: none, when nothing is left.
bool hasOrders(const QString& caption, Nalozi& orders);

/// False when one of the selected orders can go into no file. `nepotpuniNalozi` tells the user what it lacks: nothing
/// can be corrected in the order itself.
bool imaPodatkeZaPlacanje(Nalozi& orders);

/// Writes the selected ones into a file for the current firm's e-banking program, in its folder for these; they are
/// then no longer selected among the stored ones. `datoteka` has no extension. The user is asked first, and told how it
/// went.
bool IzveziNaloge(Nalozi& orders, const QString& datoteka);

/// How many orders a question is about, and what they come to: its last lines.
QString zbirZaPitanje(const ZbirNaloga&);

/// The whole path of a file in the current firm's folder for payment orders.
QString pathForOrders(const QString& name);
