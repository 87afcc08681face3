// The exchange rate of a currency on a day.
#pragma once
#include <optional>
#include <QDate>
#include <QString>

struct KURS110;

/// The kinds of an exchange rate, as they are named everywhere.
enum class Kurs : char { kupovni = 'K', srednji = 'S', prodajni = 'P' };

/// What one unit of a currency is worth in dinars on a day: its latest rate that is not from a later day.
/// Nothing when there is none.
std::optional<double> findKurs(KURS110& rates, const QString& valuta, Kurs kind, QDate day);

/// The same, and 1 when there is none. A blank currency is the dinar.
double Uzmi_kurs(KURS110& rates, const QString& valuta = QStringLiteral("EUR"), Kurs kind = Kurs::srednji,
                 QDate day = QDate::currentDate());
