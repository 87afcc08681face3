// The register of PDF payslips, LD290: one row for each worker of a run who gets his payslip by mail.
#pragma once
#include "schema/obracuni.h"

struct PrimalacListica {
    QString sifra, email;
};

/// The workers of the run who have an e-mail address, by their codes. Whom a final run before it has paid all that it
/// holds has had his payslip.
std::vector<PrimalacListica> primaociListica(const Folder& data, const LD200& run);

/// Notes the worker's file and address. What is known of earlier sendings stays, unless another payslip than this one
/// was sent.
void upisiListic(LD290& registar, const LD200& run, const PrimalacListica&, const QString& path,
                 bool isAnother = false);

enum class IzborListica { neposlati, svi, nijedan };
/// Chooses the run's rows for the next sending. `neposlati` leaves the sent ones as they are.
void izaberiListice(const Folder& data, const LD200& run, IzborListica);
