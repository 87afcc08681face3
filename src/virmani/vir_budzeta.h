// The orders of a budget user's payroll run, each with the accounts on which the treasury books it.
#pragma once
#include "budzet.h"
#include "nalozi.h"
#include "schema/obracuni.h"

struct NaloziBudzeta {
    Nalozi orders;  ///< net pay, deductions, and one for each tax and contribution of each return
    double razlika; ///< the taxes and contributions, less what the portal wants for the returns that amend none
};
/// They replace all orders of the run.
NaloziBudzeta Vir_budzeta(const Folder& data, const LD200& run, const Budzet&);
