// The monthly withholding-tax returns, PP-PD: a header for each return and a line for each recipient and payment
// code. Salary returns are formed from payroll runs and have no `ovp`; returns of other incomes name their income
// type there and are never touched by a run, even when they carry the same year, month and number.
#pragma once
#include "schema/eporezi.h"
#include "schema/obracuni.h"

struct F130;

/// Stands on the first return of the income type for that document; salary returns have a blank one.
bool findReturn(PPPPD10& headers, const QString& ok, const QString& ovp, int godina, const QString& mesec, int brdok);

/// Puts the firm into a new header as its payer.
void describePayer(PPPPD10& header, const F130& firm);

/// Deletes the return on which `header` stands, with its lines.
void deleteReturn(PPPPD10& header, PPPPD20& lines);
/// Deletes all salary returns of the run.
void deleteSalaryReturns(PPPPD10& headers, PPPPD20& lines, const LD200& run);

/// Sums up the lines into the header on which `header` stands.
void sumReturn(PPPPD10& header, PPPPD20& lines);

/// Replaces the salary returns of the run on which `run` stands: one for its workers, and one of their own for those
/// with a subsidised relief. Gives the text that tells the user how it went.
QString form_ppppd(const Folder& data, LD200& run);
/// The same with one return for each fund of hours. They have no payment date, only those of a final run have days
/// and hours, and the run does not keep their number.
QString form_ppppd_x(const Folder& data, LD200& run);
