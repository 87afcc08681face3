// The compensations that a fund pays back to the employer, a row for each line of a run, with what is due on it.
#pragma once
#include "oz_zarade.h"
#include "schema/maticni.h"
#include "schema/obracuni.h"
#include <QSet>

inline const QString ovpPorodilje = QStringLiteral("206");

/// Which income types a fund pays back, by the catalogue from which they are calculated.
class VrsteFonda
{
public:
    explicit VrsteFonda(const Folder& data);
    bool operator()(const QString& ovp) const { return ovp_.contains(ovp); }

private:
    QSet<QString> ovp_;
};

/// Sick leave and maternity of the month, as OZ-10 has them.
void formRegister(Work<KAD810>& rows, const Folder& data, const QString& ok, MonthOfYear);
/// Maternity alone, for NZ-1.
void formRegister(Work<KAD720>& rows, const Folder& data, const QString& ok, MonthOfYear);
/// The same in place of the rows that KAD810 or KAD720 had for the month; whole or not at all.
void formOz10(const Folder& data, const QString& ok, MonthOfYear);
void formNz1(const Folder& data, const QString& ok, MonthOfYear);

/// The names of those whose maternity pay is chosen in both registers of the month: a fund would pay it back twice.
QStringList izabraneDvaput(const Folder& data, const QString& ok, MonthOfYear);

/// What a payout adds to one compensation line.
struct DueOnCompensation {
    double gross = 0, tax = 0, taxRate = 0, ofEmployee = 0, ofEmployer = 0;
    double net() const { return gross - tax - ofEmployee; }
};

class DuesOnCompensations
{
public:
    explicit DuesOnCompensations(const Folder& data);
    DueOnCompensation of(const LD220& line); ///< a handle that stands on it

private:
    struct OfCode : DueOnCompensation {
        bool holdsEarlier = false; ///< payouts of the month
    };
    OfCode ofCode(const LD220& line);
    OfCode claimedBefore(const LD220& line);
    void takeOwnShare(DueOnCompensation&, const LD220& line, double claimed);

    Open<LD220> lines_;
    Open<LD220> earlier_;
    Open<LD230> levies_;
};

/// In whole dinars.
void fillNz1(KAD720& row, const DueOnCompensation&);
