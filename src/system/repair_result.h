// What the repair program `repare` tells the program that has started it.
//
// Its result is a number of 32 bits. An exit code has only 8 on most systems, so it is also the last line of what it
// prints:
//
//     ? LD210  (12/230)                       at which table it is
//     ! LD210.DBF: Sacuvano slogova ...       what the user should know of one
//     = 299894275                             outcome (5 bits), examined, corrupted, repaired (9 bits each)
#pragma once
#include <functional>
#include <QStringList>

struct RepairResult {
    enum { notRun, failure, success };
    int outcome = notRun;
    int examined = 0, corrupted = 0, repaired = 0;
    QStringList remarks = {};

    bool hasRun() const { return outcome == failure || outcome == success; }
};

/// A count above 511 is told as 511.
quint32 KodirajRezultat(const RepairResult&);
RepairResult DekodirajRezultat(quint32 code);

/// In the program folder, or beside the running program. No text when there is none.
QString repareProgram();
/// Starts it for the data of this program folder, and waits for its end. `atTable` hears how far it is.
RepairResult runRepare(const QString& programFolder, const std::function<void(const QString&)>& atTable);
