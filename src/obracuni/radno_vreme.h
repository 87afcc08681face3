// How much of one stretch of work falls into the night and into the weekend. Clocks count as the wall shows them,
// so the nights in which they are moved are as long as all others.
#pragma once
#include <QDateTime>
#include <QStringList>

/// When night and weekend are in a firm. Times of day are "hh:mm".
struct NocIVikend {
    QString pocetakNoci, krajNoci;
    QString pocetakVikenda, krajVikenda; ///< on its first and on its last day
    int weekday1 = 7, weekday2 = 1;      ///< these days: 1 is Sunday, 7 Saturday
};

/// The seconds by night. Work of more than 24 hours has none, and a notice.
int nocnirad(const QDateTime& pocetak, const QDateTime& kraj, const NocIVikend&, QStringList& notices);

/// The seconds inside the weekend to which the day of `pocetak` belongs; none when it is another day.
int RadVikend(const QDateTime& pocetak, const QDateTime& kraj, const NocIVikend&);
