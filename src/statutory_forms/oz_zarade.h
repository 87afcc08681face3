// What the health fund wants to know of earnings: a worker's months (OZ-7), and the firm's averages by which a
// compensation is adjusted (OZ-8, OZ-9). Each function replaces the stored rows whole or not at all.
#pragma once
#include "platform/tables/work_table.h"
#include "schema/maticni.h"

struct MonthOfYear {
    int godina;
    QString mesec; ///< 01 to 12

    friend bool operator==(const MonthOfYear&, const MonthOfYear&) = default;
    friend bool operator<(const MonthOfYear& a, const MonthOfYear& b)
    {
        return a.godina != b.godina ? a.godina < b.godina : a.mesec < b.mesec;
    }
    MonthOfYear previous() const;
};

/// One row for each month in which the worker was paid.
void formOz7(Work<KAD870>& rows, const Folder& data, const QString& ok, const QString& sifra, MonthOfYear from,
             MonthOfYear to);
/// He gets them in KAD870, in place of all that he had there.
void formOz7(const Folder& data, const QString& ok, const QString& sifra, MonthOfYear from, MonthOfYear to);

/// A month on the paper.
struct OZ7 : KAD870 {
    Number neto{this, "NETO", 16, 2};
    Date datdok{this, "DATDOK"}; ///< of the month's last payout
};
/// The worker's stored months. Whose gross was typed has neither net nor day: the runs know only their own.
void printOz7(Work<OZ7>& rows, const Folder& data, const QString& ok, const QString& sifra);

/// The row of KAD880 for the month `adjusted`, with the period as its base.
void formOz8(const Folder& data, const QString& ok, MonthOfYear from, MonthOfYear to, MonthOfYear adjusted);

/// The same in KAD890, with the month before as its base.
void formOz9(const Folder& data, const QString& ok, MonthOfYear adjusted);
