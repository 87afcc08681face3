// Dates as tables, keys and people write them. The empty date is an invalid QDate, the empty date-time an
// invalid QDateTime.
#pragma once
#include <QByteArray>
#include <QDateTime>
#include <QString>

QByteArray DTOS(QDate date);             ///< yyyymmdd; eight blanks for the empty date
QDate dateFromDTOS(QByteArrayView text); ///< the empty date when it is none

int julianDay(QDate date); ///< 0 for the empty date
QDate dateFromJulianDay(int day);

QString dateText(QDate date);                ///< dd.mm.yyyy; no text for the empty date
QString dateTimeText(const QDateTime& time); ///< dd.mm.yyyy hh:mm:ss

QDate BOM(QDate date);           ///< the first day of its month
QDate EOM(QDate date);           ///< the last day of its month
QString DanUnedelji(QDate date); ///< the weekday's name; three blanks for the empty date
