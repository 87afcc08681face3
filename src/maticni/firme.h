// The firms whose books the installation keeps.
#pragma once
#include <optional>
#include <QString>

struct F130;
struct Folder;

/// The code that a new firm is offered: the one after the last. No text when two digits do not hold it.
QString sledecaOznaka(F130& firms);

/// Adds the firm, and what its first worker needs of it. When its code is taken nothing is added, and the answer is
/// the name of the firm that has it.
std::optional<QString> otvoriFirmu(const Folder& data, F130& firms, const F130& firm);

/// Payroll runs and much else belong to it.
bool hasBusinessYear(const F130& firm);
inline constexpr const char* unesitePoslovnuGodinu = "Unesite poslovnu godinu sa cetiri cifre!";

/// Every worker belongs to a sector, so a firm must have one.
void dodajPrviSektor(const Folder& data, const F130& firm);

/// Its bank accounts: those that are filled, in their order.
QStringList accountsOfFirm(const F130&);
