// The monthly withholding-tax returns, PP-PD: a header for each return and a line for each recipient and payment
// code. Salary returns are formed from payroll runs and have no `ovp`; returns of other incomes name their income
// type there and are never touched by a run, even when they carry the same year, month and number.
#pragma once
#include "schema/eporezi.h"
#include "schema/obracuni.h"
#include <QStringList>

struct F130;

/// Stands on the first return of the income type for that document; salary returns have a blank one.
bool findReturn(PPPPD10& headers, const QString& ok, const QString& ovp, int godina, const QString& mesec, int brdok);

/// Puts the firm into a new header as its payer.
void describePayer(PPPPD10& header, const F130& firm);

/// Opens them, and shows only the salary returns of the run that count: one, or more when its workers are declared
/// apart. One that was amended counts no more.
void openReturnsOf(PPPPD10& headers, const Folder& data, const LD200& run);
/// Whether the portal has had a return of the run.
bool isFiledRun(const Folder& data, const LD200& run);
/// For a run that is being deleted. They are too, but for those that were filed: gives what the user has to do about
/// these.
QStringList abandonReturnsOf(const Folder& data, const LD200& run);

/// Sums up the lines into the header on which `header` stands.
void sumReturn(PPPPD10& header, PPPPD20& lines);

/// Whether this line of pay, an LD210 or LD220, has a line in the run's return.
template <class Source> bool isDeclared(const Source& source, const LD200& run)
{
    return source.pu_bruto > 0 || !run.hasPayout();
}

/// The amounts that it has there.
template <class Source> void takeAmounts(PPPPD20& line, const Source& source)
{
    line.bruto = source.pu_bruto;
    line.osnpor = source.pu_osnpor;
    line.porez = source.pu_porez;
    line.osndop = source.pu_osndop;
    line.pio = source.pio;
    line.zdravstvo = source.zdravstvo;
    line.nezap = source.nezap;
    line.benepio = source.benepio;
}

/// Replaces the salary returns of the run on which `run` stands: one for its workers, and one of their own for those
/// with a subsidised relief. Gives the text that tells the user how it went.
QString form_ppppd(const Folder& data, LD200& run);
/// The same with one return for each fund of hours. They have no payment date, only those of a final run have days
/// and hours, and the run does not keep their number.
QString form_ppppd_x(const Folder& data, LD200& run);
