// What is deducted from pay on behalf of others: loans, dues, self-contributions and other standing deductions.
//
// Balances are never stored: they follow from the deduction lines of all runs. They are held in the currency of the
// deduction, which is the dinar when it names none.
#pragma once
#include "napredak.h"
#include "schema/obracuni.h"
#include "schema/obustave.h"
#include <QStringList>

/// What the runs have deducted so far, from lines of the deduction's own kind ("Isplaceno").
double isplate(LD240& lines, const KRE240& deduction);

/// Closed by the user: nothing is deducted any more.
inline bool isClosed(const KRE240& deduction)
{
    return deduction.status == "2";
}

/// What is left of a loan of which so much was deducted. Below 0 when it was too much.
double preostalidug(const KRE240& loan, double deducted);

/// `deduction` follows the lines of runs from now on, and stands on the one that gave a line.
void followLines(KRE240& deduction, LD240& line);

/// Replaces the deduction lines of the run by those that its workers' standing deductions give on this day, and
/// calculates the workers anew. Gives the notices for the user.
QStringList obustave_auto(const Folder& data, LD200& run, QDate today, const Napredak& = {});

/// Deletes all deduction lines of the run, and calculates the workers anew: what was withheld is paid out now.
QStringList obrisi_obustave(const Folder& data, LD200& run, const Napredak& = {});

/// The run's deductions that a user has typed or changed, and that forming would replace.
QStringList rucneObustave(const Folder& data, const LD200& run);

/// Names the workers of a run whose standing deductions were never formed, so that they are paid too much.
QStringList neformiraneObustave(const Folder& data, const LD200& run);
