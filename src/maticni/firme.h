// The firms whose books the installation keeps.
#pragma once
#include <optional>
#include <QString>

struct F130;
struct Folder;

/// The code that a new firm is offered: the next one after the last under which nothing is left. No text when two
/// digits do not hold it.
QString sledecaOznaka(const Folder& data, F130& firms);

/// Why no new firm may have this code: what a firm that is gone has left under it would be the new one's. No text when
/// it may.
QString zauzetaOznaka(const Folder& data, const QString& ok);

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

/// What is mistyped of the numbers that returns and orders need: a text for its tax number, and for each account.
QStringList neispravniBrojevi(const F130&);
