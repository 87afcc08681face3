// A new installation: its tables, starting rows and layouts.
#pragma once
#include "platform/tables/table.h"
#include "platform/text/tsv.h"

/// What a new installation starts with.
///
/// `material` is the folder `install` that comes with the program: code lists and rates in `starter`, one text
/// file a table. Columns whose name begins with _ are remarks on where a row comes from.

/// That folder: it lies in the program folder, or above the program file where that was built.
QString materialOfProgram();

/// Makes the data folder with all tables, the index catalogue and the starting rows. What is there already stays:
/// an installation that was interrupted is completed, and a table that a newer program brings is added.
void makeInstallation(const Folder& data, const QString& material);

/// After an update has given the tables their new fields and tags: the same, and the installation gets the settings and
/// the kinds of goods documents that it lacks. What its index catalogue says of tags that are others now is said anew.
void renewInstallation(const Folder& data, const QString& material);

/// Each column into the field of its name.
void fillRow(Row& row, const Tsv::Line& line);
/// Adds a row for each line.
void loadRows(AnyTable& table, const Tsv& rows);

/// Gives an empty table the rows that a new installation has in it.
void addDeliveredRows(AnyTable& table, const QString& material);
/// Adds those of them that the table lacks. `isThere` is called on each other one, with what was delivered.
void addMissingRows(AnyTable& table, const QString& material, const std::function<void(const Row&)>& isThere = {});

/// Whether the program's tables lie there, not just anybody's folder of that name.
bool isInstallation(const Folder& data);

/// What this program needs and its tables lack, as "LD210.NETO" or "PLACANJA": somebody has copied a new program over
/// an older one. Reads only the heads of their files, and may do so beside all other work.
QStringList missingIn(const Folder& data);

/// Otherwise somebody must still make the first administrator.
bool hasUsers(const Folder& data);
