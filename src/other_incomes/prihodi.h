// Incomes that are paid outside the payroll, a row for each payment: to workers in LD920, to persons outside employment
// in LD930. The second lacks only the unemployment rate, so handles of the type LD920 are opened on either.
//
// A row with a document number was calculated here from the amount paid out; one without was entered as it had been
// calculated elsewhere.
#pragma once
#include "eporezi/prijave.h"
#include "schema/maticni.h"
#include "schema/obracuni.h"

QString incomesIn(const Folder& data, Odnos);

/// The rates of a payment code, and the first kind of recipient that it allows.
void takeRates(LD920& income, const KAD710& code, Odnos);
/// False when tax and contributions would take the whole gross income.
bool canBeGrossedUp(const LD920& income, Odnos);
/// Gross income, tax and contributions from the amount paid out, by the rates that the row holds.
void calculateIncome(LD920& income, Odnos);
/// The tax base in its return. A worker's PRIHOD is still a net amount: he is taxed on the gross.
inline const Number& declaredTaxBase(const LD920& income, Odnos odnos)
{
    return odnos == Odnos::radni ? income.prihod2 : income.prihod;
}
/// What follows from the amounts of an entered row.
void completeEnteredIncome(LD920& income, Odnos);
/// Whether an entered row may have this payment code.
bool isCodeOfEnteredIncome(const QString& sifplac, Odnos);

/// The one after the firm's highest. It is nobody else's while the change lasts in which it was taken.
int nextIncomeNumber(const Folder& data, const QString& ok, Odnos);

/// Adds the payments of a year on the forms OPJ-3, OPJ-4 and OPJ-6 to the firm's incomes outside employment.
void uzmi_opj(const Folder& data, const QString& ok, int godina);
