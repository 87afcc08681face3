// The firm numbers its tax periods as it likes; the ministry names a month or a quarter, by a code from 1 to 16.
#pragma once
#include "einvoice/izlazne/vrste.h"
#include "platform/tables/table.h"

struct PoreskiPeriod {
    int obr_period = 0;
    QDate period_od, period_do;
    QString status = {}; ///< "Z": closed
};
using PoreskiPeriodi = QList<PoreskiPeriod>;

constexpr int nemaPerioda = -1; ///< in place of a number of the firm
constexpr int prviKvartal = 13; ///< the codes before it are the months

/// As the service names a month and a quarter: 1 and 4.
constexpr int vrstaPoreskogPerioda(int code)
{
    return code < prviKvartal ? 1 : 4;
}

PoreskiPeriodi UcitajPoreskePeriode(const Folder& data, const QString& ok);

/// Its code; none when it is neither a month nor a quarter of the calendar.
std::optional<int> sifraMeseci(const PoreskiPeriod&);
int DajIndeksPoreskogPerioda(const PoreskiPeriod&); ///< the same, with an ErrorForUser for none
int prviMesec(int code);
QString DajOpisPoreskogPerioda(int code); ///< "January", as the first generation of the service says it
int DajIndeksPoreskogPeriodaIzSifre(int code, int godina, const PoreskiPeriodi&); ///< the firm's number of it
/// The year of the firm's period with these months that is nearest to the day; none when it has no such period.
std::optional<int> godinaPerioda(int code, QDate, const PoreskiPeriodi&);
int UzmiPeriodIzDPO(QDate, const PoreskiPeriodi&);
int UzmiPeriodIzPOPDV(const Folder& data, const ErnKljuc&);
int UzmiPeriodIzPOPDV2(const Folder& data, const QString& ok, const QString& dok, int dokbr);

/// The code of the firm's period with this number; none when it has no such period.
std::optional<int> UzmiVatPeriodIzObrPer(int obr_period, const PoreskiPeriodi&);
/// The code of the period in which a document was posted. An ErrorForUser when the VAT books do not tell.
int UzmiVatPeriodIzPOPDV(int obr_period, const PoreskiPeriodi&);

inline constexpr const char* nemaPeriodaZaDatum =
    "Obr. period ne postoji u poreskim periodima, proverite datum dokumenta i poreske periode u evidenciji PDV-a";
inline constexpr const char* nemaPeriodaZaBroj =
    "Obr. period ne postoji u poreskim periodima, proverite poreske periode u evidenciji PDV-a";
