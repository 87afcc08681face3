// Pay cases in a text file.
#pragma once
#include <QStringList>

/// Computes the pay cases of a text file and gives a line for each value that differs from what the file expects:
/// row, column, expected, found. Throws std::runtime_error when the file cannot be understood.
///
/// cases.tsv tells what the columns mean. A table without the column RATES gives the gross instead of the hourly
/// rate, and tells in CASE when it is about a pensioner: so do examples from the law.
QStringList differencesIn(const QString& file);
