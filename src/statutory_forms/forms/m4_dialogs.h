// What the dialogs and lists of the M-4 forms ask, say and print alike.
#pragma once
#include "libs/session/current_firm.h"
#include "libs/session/values.h"
#include "platform/report/rows.h"
#include "schema/maticni.h"
#include "statutory_forms/m4_strane.h"

struct FirmaM4 : CurrentFirm {
    void warnOfWrongPib() const;
    /// What the four layouts read.
    report::Data printing(Work<M4>& rows, int godina);
};

/// Asks for the place on the film, of one registration number or of all. When he closes the window, the numbers that he
/// has confirmed hold.
Mikrofilm askMikrofilm(const std::optional<QString>& regbr, Mikrofilm proposed, const QString& firstHint);

struct PoljaDorade {
    bool enhanced, film;
};
void doradiM4(const Work<M4>& rows, PoljaDorade);
