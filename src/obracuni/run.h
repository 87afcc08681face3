// Payroll runs come and go: a run takes its number and its parameters when it is made, and leaves nothing behind
// when it is deleted.
#pragma once
#include "schema/obracuni.h"
#include <QStringList>

/// Stands on the one row of parameters. Makes it when there is none, and gives it a catalogue.
void findParameters(LD900& parameters);
/// The same, and fills in the increases that the law grants.
void prepareParameters(LD900& parameters);

/// Adds the next run of its month to the firm's business year. `run` holds what the user entered, with `dok`, `fond`
/// and `bezisplate` of the chosen kind, and gets the rest: its key, the day it was made and the parameters.
void addRun(const Folder& data, LD200& run, const LD900& parameters, const QString& zok, int zposlgodina, QDate today);
/// The same without the number and the row, for whoever adds these himself.
void completeRun(const Folder& data, LD200& run, const LD900& parameters, const QString& zok, int zposlgodina,
                 QDate today);
/// The minimum and the increases belong to the month of the work: a later final run has them from the last one.
void takeIncreases(LD200& run, const LD200& last);

/// Deletes the run on which `run` stands, whole or not at all: with its lines, and with the tax returns, payment orders
/// and payslips made from it. Gives what has left the house for it and stays there, with what to do about it.
QStringList deleteRun(const Folder& data, LD200& run);
/// Deletes what belongs to a worker's line, but not that line.
void deletePartsOf(const Folder& data, const LD210& line);

/// Whether so many tax lines are deleted that packing their table pays. It takes as long in ten years as in one.
bool hasManyDeletedTaxes(const Folder& data);
