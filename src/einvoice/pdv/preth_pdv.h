// The input-VAT deduction record on its way from the stored row to the ministry's service.
#pragma once
#include "schema/einvoice.h"
#include <optional>
#include <QHash>

/// One amount of the record.
struct PoljePrethPdv {
    QString path;       ///< in the message: "VatForImport/PaidVatRate20"
    QString field;      ///< in ERN540: "pdv_vt_31"
    bool isSent = true; ///< the others only serve to work out totals
};

/// All of them, in the order in which the service gets them.
const QList<PoljePrethPdv>& poljaPrethPdv();

struct PrethPdvPrijava {
    std::optional<qint64> Id; ///< with one, sending corrects that record
    QString VatDeductionRecordNumber, TaxId;
    int Year = 0;
    std::optional<int> VatPeriod;
    QHash<QString, double> iznosi; ///< by path; one that is missing is unset
};

/// The row as it stands, not recalculated. `vatPeriod` is the code 1 to 16 of its tax period, if the firm has that one.
PrethPdvPrijava PripremiPrethPdvPrijavu(const ERN540&, std::optional<int> vatPeriod);

/// Totals, and what may be deducted of them. The caller stores the row.
void PuniPrethPdv_Rekalkulacija(ERN540&);

/// Leaves only the firm's own lines, and their totals: the service fills in the others by itself.
void PuniPrethPdv_Ukloni_Sis_Polja(PrethPdvPrijava&);
