// Calculating the workers of a payroll run with everything that is stored about their pay. `run` stands on the run.
// Each function is one change, whole or not at all. The answers are notices for the user.
#pragma once
#include "napredak.h"
#include <QStringList>

struct Folder;
struct LD200;
struct LD210;

/// The worker on whose line `line` stands. Both rows may be locked by their user.
QStringList ObracunPlate(const Folder& data, LD200& run, LD210& line);
/// All workers of the run, whatever its kind.
QStringList ObracunPlate(const Folder& data, LD200& run, const Napredak& = {});

/// All workers of the run, and its totals. Only final runs and advances are calculated; others are summed up.
QStringList rekalkulacija(const Folder& data, LD200& run, const Napredak& = {});

/// Counts the workers' years of service anew, after the run's `tip_mr` has changed, and calculates them.
QStringList preracun_gmr(const Folder& data, LD200& run, const Napredak& = {});

/// Sums up the worker lines into the run.
void sumiraj(const Folder& data, LD200& run);
