// The period about which a list asks its service.
#pragma once
#include "libs/forms/dialog.h"
#include "libs/lookups/period.h"
#include "libs/session/values.h"

struct PeriodServisa : Row {
    /// Up to today, and as far back as the firm's option says.
    PeriodServisa()
    {
        const QDate today = QDate::currentDate();
        const int option = values().intsys.ernperiod.toInt();
        od = option == 3 ? today.addDays(-7) : today.addMonths(option == 2 ? -1 : -3);
        doo = today;
    }

    /// With a text, he is offered a tick for `vise` too.
    bool ask(const QString& caption, const QString& tick = {})
    {
        Dialog dialog(caption);
        dialog.setObjectName("ern_period");
        izbor::oddodatum(dialog, od, doo, true);
        if (!tick.isEmpty())
            dialog.tick(tick, vise);
        return dialog.exec();
    }

    Date od{this, "OD"}, doo{this, "DO"};
    YesNo vise{this, "VISE"};
};
