// What the dialogs of recapitulations, certificates and staff lists have in common.
#pragma once
#include "libs/forms/form_name.h"
#include "libs/report/form_report.h"
#include "libs/session/values.h"
#include "schema/maticni.h"

/// A report dialog about the current firm, whose layouts can read that firm and all that the user has entered.
class IzvestajFirme : public FormReport
{
protected:
    using FormReport::FormReport;

    /// `drukaj`, with the firm as F130, and each field of `entered` under its name.
    void stampaj(const QString& kind, const QString& layout, report::Data, const Row& entered = Row());
};
