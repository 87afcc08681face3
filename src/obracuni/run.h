#pragma once
#include "schema/obracuni.h"

// Payroll runs come and go: a run takes its number and its parameters when it is made, and leaves nothing behind
// when it is deleted.

/// Stands on the one row of parameters. Makes it when there is none, and fills in what a run cannot do without.
void prepareParameters(LD900& parameters);

/// Adds the next run of its month to the firm's business year. `run` holds what the user entered, with `dok`, `fond`
/// and `bezisplate` of the chosen kind, and gets the rest: its key, the day it was made and the parameters.
void addRun(const Folder& data, LD200& run, const LD900& parameters, const QString& zok, int zposlgodina, QDate today);

/// Deletes the run on which `run` stands, with its lines and the tax returns formed from it, whole or not at all.
void deleteRun(const Folder& data, LD200& run);
