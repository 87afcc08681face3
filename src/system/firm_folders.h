// The files of firms go where their rows go. Tables and folders cannot change at one moment, so a folder first gets a
// name that no firm has, and that says whose it was, whose it is to be, and by which change:
//
//     Listici/01   ──▶   Listici/01~02~5d0c...   ──▶   Listici/02
//
// That change writes the last part into SELIDBE. So after a kill it is known which of the two names holds, and until
// the folder has it nobody finds it.
#pragma once
#include "held_tables.h"

/// The folders that these firms of a register F130 have or may have: "Listici/01", "EFAKTURE/100000008".
QStringList foldersOf(AnyTable& firms, const std::function<bool(const QString& ok)>& isMeant);
/// All that are there.
QStringList foldersIn(const QString& data);
/// Files are kept in the data folder or beside it, and all of them in an exported one.
QString pathOfFolder(const QString& data, const QString& folder);
/// All that is in a folder. A power cut may cost the newest copies, but no table.
void copyFiles(const QString& from, const QString& to, const Telling&);

struct F130;

/// Lives as long as the change of the tables, and a little longer. Others are out, but for `follow`.
class FirmFolders
{
public:
    explicit FirmFolders(const Folder& data);
    ~FirmFolders(); ///< each folder gets the name that holds now

    void rename(const QString& folder, const QString& to); ///< one that has that name must leave it too
    void remove(const QString& folder);
    /// A copy from elsewhere, in the place of one that is there.
    void bring(const QString& path, const QString& to, const Telling&);
    /// What is kept by the tax number goes to a corrected one, unless another firm has the old one. Inside the change.
    /// Gives the folders that stay where they are, because the new number has files already or is a stranger's. A firm
    /// that gets no invoices so can fetch its own again.
    QStringList follow(const F130& before, const F130& now);

    void agree() const; ///< inside the change

private:
    QString aside(const QString& from, const QString& to) const;

    const Folder data_;
    const QString mark_;
    bool hasAny_ = false;
};

/// Ends what a workstation did not live to end. Nothing else works with these folders meanwhile.
void settleFolders(const Folder& data);
