// Pay cases in a text file.
#pragma once
#include "obracuni/obracun_plate.h"
#include "obracuni/sifarnici.h"

/// Computes the pay cases of a text file and gives a line for each value that differs from what the file expects:
/// row, column, expected, found. Throws std::runtime_error when the file cannot be understood.
///
/// cases.tsv tells what the columns mean. A table without the column RATES gives the gross instead of the hourly
/// rate, and tells in CASE when it is about a pensioner: so do examples from the law.
QStringList differencesIn(const QString& file);

/// The delivered code lists and rates, and the codes that only the cases use.
Sifarnici readLists();
/// The same into empty tables.
void loadLists(const Folder& data);

/// What an earlier payout of the month has computed counts as paid before.
void setEarlier(PlataRadnika& plata, const LD200& earlierRun, const PlataRadnika& earlier);
