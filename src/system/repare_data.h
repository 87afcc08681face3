// The repair of tables that the program cannot use any more.
#pragma once
#include "held_tables.h"
#include "platform/tables/salvage.h"
#include "repair_result.h"
#include <optional>

struct Repaired : tables::Salvaged {
    QString copy; ///< the folder in which the damaged files are kept
};

/// The tags that a table should have: those that the index catalogue lists, and what the program needs besides.
std::vector<tables::TagInfo> tagsOf(const QString& table);

/// Makes the table anew from what can be read in it, with all its tags. Nothing happens when the error is none that
/// means a damaged table, or there is no such table. Nobody else may have it open.
std::optional<Repaired> Repare_DBF(const QString& table, int error);

/// What was found of one table, and what became of it.
struct TableCheckInfo {
    QString tabela;
    bool proverena = false, ostecena = false, popravljen = false;
    QString poruka = {}; ///< none of a sound one
};

struct RepairOptions {
    bool backups = true;    ///< the files of a damaged table stay beside it, with "-backup" in their names
    bool dataCheck = false; ///< a number or date that is none counts as damage
};

/// Examines one table, or all in and below a folder, and mends the damaged ones. One that is in use is not examined.
std::vector<TableCheckInfo> repairTables(const QString& path, RepairOptions, const Telling& = tellNobody);
RepairResult resultOf(const std::vector<TableCheckInfo>&);

/// Removes the empty index files of the folder itself.
void ObrisiCDX_zero(const Folder& data);
/// Moves the backups to `arhiva/autorepare`. False when one had to stay where it is.
bool Skloni_Backupfajlove(const Folder& data);
