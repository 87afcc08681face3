// Where the files of an annual form go after it was printed: nowhere, onto a CD, or into a folder.
#pragma once
#include "platform/tables/rows/row.h"
#include "statutory_forms/datoteka.h"

class Boxes;

/// That of the current firm in the one that he chooses: authorities want the same names from all. No text when he chose
/// none, which he is told.
QString folderForFiles(const QString& title);
/// Each whole or not at all. The folder is made when it is missing.
void saveInto(const QString& folder, const std::vector<Datoteka>&);
/// Those that match and were not just made go to the recycle bin: they would be handed in with the new ones.
void discardOlderFiles(const QString& folder, const QString& pattern, const std::vector<Datoteka>& made);

class Snimanje : Row
{
public:
    Snimanje() { zsnimaj_ = neSnimaj; }
    void optionsIn(Boxes&);
    bool isWanted() const { return zsnimaj_.toInt() != neSnimaj; }

    /// Older files in the chosen folder that match `replaced` go once the new ones are there.
    void save(const std::vector<Datoteka>&, const QString& pickerTitle, const QString& replaced = {}) const;

private:
    enum { neSnimaj = 1, naCD, uFolder };
    Number zsnimaj_{this, "ZSNIMAJ", 1};
};
