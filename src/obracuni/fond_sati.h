// Working hours by schedule `rv`: 1 is eight hours from Monday to Friday, 2 is seven hours and five on Saturday,
// 3 is six hours and forty minutes from Monday to Saturday.
#pragma once
#include <QDate>
#include <QSet>

int BrDanUMEs(int month, int year);

/// A month's hours; those of holidays count too.
double Mogucisati(int month, int year, int rv = 1);

struct SatiPerioda {
    double rad = 0;
    double praznik = 0; ///< of holidays that fall on working days
};
/// The hours of a period, its first and last day included; none when one of them is no date.
SatiPerioda RadniSati(QDate first, QDate last, const QSet<QDate>& holidays, int rv = 1);
