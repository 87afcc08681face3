// How the workstations and the updater of one program folder know of each other. That a program file can be removed
// does not prove that nobody runs it, so they hold locks in the file zevil.use, which end with their processes.
#pragma once
#include <memory>
#include <QString>

namespace tables
{
class OsFile;
}

/// Holds what it was given for as long as it lives. Where the file cannot be had, it gets whatever it asks for: one who
/// may not write the folder cannot update it either.
class ProgramUse
{
public:
    explicit ProgramUse(const QString& programFolder);
    ~ProgramUse();

    bool work();                         ///< as a workstation; false while workstations are kept out
    bool keepWorkstationsOut();          ///< false while one is in
    bool beTheUpdater(int milliseconds); ///< waits so long for another one to end

private:
    std::unique_ptr<tables::OsFile> file_;
};

/// For work on all data: a workstation that stands at its menu holds no table, but knows its firm by a code that may
/// be gone or another's afterwards. Keeps all workstations out for as long as it lives, but this process's own.
class OthersOut
{
public:
    explicit OthersOut(const QString& programFolder);
    ~OthersOut();

    explicit operator bool() const { return areOut_; } ///< false when one is in

private:
    std::unique_ptr<tables::OsFile> file_;
    tables::OsFile* ownPlace_ = nullptr;
    bool areOut_ = true;
};

/// This file is in the program folder from the first change of an update to its last one, or until all is put back.
/// While it is there, program and data may not belong together.
inline constexpr char unfinishedUpdate[] = "update_u_toku.json";
