// Deleting data for good. The rows go in one change; then the tables are packed and get their tags anew.
#pragma once
#include "held_tables.h"

/// All payroll runs of the firm, and its other incomes.
void bris_obracun(const Folder& data, const QString& ok, const Telling& = tellNobody);
/// Its sectors, workers, owners, creditors and deductions. The firm itself stays.
void bris_maticni(const Folder& data, const QString& ok, const Telling& = tellNobody);
/// The rows of these firms in these groups of the index catalogue. The firms themselves stay.
void deleteFromGroups(const Folder& data, const QStringList& firms, const QStringList& groups,
                      const Telling& = tellNobody);
/// The firms themselves, with all that is theirs in whatever table and folder: nothing waits for the next firm of that
/// code. With `shared` this program may have tables open, which are then not packed.
void deleteFirms(const Folder& data, const QStringList& firms, const Telling& = tellNobody,
                 AnyTable::Mode = AnyTable::exclusive);
/// Everything but users, menus and settings. What comes with the program is as in a new installation, for which
/// `material` is the folder `install`. One firm is left: XX, DEMO.
void deleteEverything(const Folder& data, const QString& material, const Telling& = tellNobody);
