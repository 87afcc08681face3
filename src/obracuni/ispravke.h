// Corrections of a run, worker by worker. Each is one change and ends in the worker's calculation. `run` stands on
// the run; the answers are notices for the user.
#pragma once
#include "napredak.h"
#include <QStringList>

struct Folder;
struct LD200;
struct LD210;

/// Completes and calculates a line that the user has entered, and writes all that follows from it. The line is a copy,
/// which the caller writes in the same change. A new one has only the worker's code, and gets the rest from the
/// register.
QStringList completeLine(const Folder& data, LD200& run, LD210& line, bool isNew);

/// Calculates the line on which `line` stands, after its compensations or deductions were changed.
QStringList recalculateLine(const Folder& data, LD200& run, LD210& line);

/// Seeks the hourly rate that gives the worker this net, to a para. Where no rate moves his net, nothing changes.
/// He is named when he misses it.
QStringList zadajNeto(const Folder& data, LD200& run, LD210& line, double neto);

// For all lines that `lines` shows. It stands where it stood afterwards.

/// The same net for all, exactly. Names those who have not got it, and last those who miss it by paras.
QStringList dodeliSvimaNeto(const Folder& data, LD200& run, LD210& lines, double neto, const Napredak& = {});
/// Gives those who are paid by a coefficient the hourly rate that follows from it and the run's value of a point.
QStringList preracunajCenuRada(const Folder& data, LD200& run, LD210& lines, const Napredak& = {});
