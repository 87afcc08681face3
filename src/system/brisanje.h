// Deleting data for good. The rows go in one change; then the tables are packed and get their tags anew.
#pragma once
#include "held_tables.h"

/// All payroll runs of the firm, and its other incomes.
void bris_obracun(const Folder& data, const QString& ok, const Telling& = tellNobody);
/// The firm itself, with its sectors, workers, owners, creditors and deductions.
void bris_maticni(const Folder& data, const QString& ok, const Telling& = tellNobody);
/// The rows of these firms in these groups of the index catalogue.
void deleteFirms(const Folder& data, const QStringList& firms, const QStringList& groups, const Telling& = tellNobody);
/// Everything but the code lists that come with the program and the system tables. One firm is left: XX, DEMO.
void deleteEverything(const Folder& data, const Telling& = tellNobody);
