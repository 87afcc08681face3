// The workers whom a firm employs on a day, counted by qualification and service, and by age and sex. Shares are in
// per cent of all who were counted.
#pragma once
#include "platform/tables/work_table.h"

struct KVALIFIKACIJE : Table<KVALIFIKACIJE> {
    Text ss{this, "SS", 1};
    Text naziv{this, "NAZIV", 60};
    Number do10{this, "DO10", 6}; ///< under 10 years of service
    Number do20{this, "DO20", 6};
    Number do30{this, "DO30", 6};
    Number preko30{this, "PREKO30", 6};
    Number svega{this, "SVEGA", 6};
    Number procenat{this, "PROCENAT", 6, 2};
    Tag key{this, "KEY", ss};
};

struct STAROST : Table<STAROST> {
    Number poz{this, "POZ", 1};
    Text naziv{this, "NAZIV", 60};
    Number polm{this, "POLM", 6};
    Number polz{this, "POLZ", 6};
    Number pol0{this, "POL0", 6}; ///< neither "M" nor "Z"
    Number polu{this, "POLU", 6};
    Number procm{this, "PROCM", 6, 2};
    Number procz{this, "PROCZ", 6, 2};
    Number proc0{this, "PROC0", 6, 2};
    Number procu{this, "PROCU", 6, 2};
    Tag key{this, "KEY", poz};
};

/// Who has none of the eight levels is not counted.
struct KvalifikacionaStruktura : Work<KVALIFIKACIJE> {
    KvalifikacionaStruktura(const Folder& data, const QString& ok, QDate day);
};

struct StarosnaStruktura : Work<STAROST> {
    enum Scale { byDecades, ofStatistics };
    StarosnaStruktura(const Folder& data, const QString& ok, QDate day, Scale);

    QStringList unborn; ///< codes of those whose date of birth lies after the day; they are not counted
};
