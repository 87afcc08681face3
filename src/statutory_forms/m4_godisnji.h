// The M-4 data that are kept from year to year, in KAD090: a row for each person and registration number, from all
// payouts and the supplement that was entered by hand. The length of insurance is counted by calendar days.
#pragma once
#include "schema/statutory_forms.h"

struct GodisnjiM4 {
    Folder data;
    QString ok;
    int godina;
    QString obrazac; ///< R workers, P owners and others who insure themselves

    /// Replaces the rows, all or none. Gives what the user should read.
    QStringList preracunaj(bool onlyStillEmployed) const;
    /// Older rows and those from the supplement have a contribution for enhanced service and no length of it: they get
    /// that of the insurance. Rows of no form kind go.
    void tidy() const;
};
