// A worker's line of a run, as the workers register gives it. The calculation completes it.
#pragma once
#include <QDate>

struct KAD120;
struct LD200;
struct LD210;
struct Sifarnici;

/// The run to which the line belongs.
void takeRun(LD210& line, const LD200& run);

/// The worker's time in the run's month, its first and last day included. Without a joining date he was always there.
struct PeriodRada {
    QDate first;
    QDate last;
    bool isEmpty() const { return last < first; } ///< not employed in the month
};
PeriodRada periodRada(const KAD120& worker, const LD200& run);
/// His hours in that time, those of holidays too.
double satiPerioda(const KAD120& worker, const LD200& run);

/// Puts right what the register may leave open: a pensioner who has not chosen is insured from his pension, and
/// shortened hours that are switched off leave nothing behind. False when there was nothing to do.
bool correct(KAD120& worker);

/// Days and hours in the month, payment code, hourly rate by pay method, and the codes and options that the
/// calculation needs. `prosek` is the worker's average gross per hour of earlier months.
void prepareLine(LD210& line, const KAD120& worker, const LD200& run, const Sifarnici&, double prosek);

/// The same for a worker who is added by hand. Outside his time in the firm his line has no hours. False, and the line
/// has only his codes, when his hours are shortened to no percentage.
bool init_radnik(LD210& line, const KAD120& worker, const LD200& run, const Sifarnici&, double prosek);

/// Additional pension insurance is withheld once a month: a new line has none after a payout that had. `earlier` is the
/// same table.
void dropPensionTakenBefore(LD210& line, LD210& earlier);
