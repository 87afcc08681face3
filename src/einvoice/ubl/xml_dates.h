// Dates and times as UBL documents and the answers of the e-invoice services write them.
#pragma once
#include <QDateTime>
#include <QStringList>

QString XDate(QDate); ///< "2022-03-05"; no text for the empty date
/// The day with which the text begins. When it is none: the empty date, and a notice unless the text is blank.
QDate XmlToDate(const QString& text, QStringList& notices);

/// Of "2022-03-05T10:20:30"; a fraction and a zone behind it are passed over. Empty when it cannot be read.
/// A time in UTC becomes that of Serbia, whatever zone the computer is set to.
QDateTime TimeFromXML(const QString& text, bool isUtc = false);
QDateTime TimeFromUTC(const QString& text);
QDate XTTOD(const QString& utc);    ///< the day in Serbia
QString XTTOCT(const QString& utc); ///< the time in Serbia, "01:30:00"; no text when it cannot be read
