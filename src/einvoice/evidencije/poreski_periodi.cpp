// From dates, documents and numbers of the firm to the periods of the ministry, and back.
#include "poreski_periodi.h"
#include "otvori_tabelu.h"
#include "schema/einvoice.h"
#include "sifre_evidencija.h"

static constexpr const char* periodsAreUnread = "Greska pri ucitavanju poreskih perioda";

PoreskiPeriodi UcitajPoreskePeriode(const Folder& data, const QString& ok)
{
    PDV110 table;
    otvoriTabelu(table, data, periodsAreUnread);
    PoreskiPeriodi periods;
    for (const auto& row : table.range(ok))
        periods.append({row.obr_period.toInt(), row.period_od, row.period_do,
                        row.status == "2" ? QString("Z") : QString(row.status)});
    return periods;
}

std::optional<int> sifraMeseci(const PoreskiPeriod& period)
{
    const int first = period.period_od.month(), last = period.period_do.month();
    if (first && first == last)
        return first;
    if (first % 3 == 1 && last == first + 2)
        return prviKvartal + first / 3;
    return {};
}

int prviMesec(int code)
{
    return code < prviKvartal ? code : 3 * (code - prviKvartal) + 1;
}

int DajIndeksPoreskogPerioda(const PoreskiPeriod& period)
{
    if (const auto code = sifraMeseci(period))
        return *code;
    throw ErrorForUser("Nije definisan poreski period!");
}

QString DajOpisPoreskogPerioda(int code)
{
    if (const SifraEvidencije* period = sifre::period.find(code))
        return period->name;
    throw ErrorForUser("Ne postoji period");
}

template <class Condition> static int numberOfFirst(const PoreskiPeriodi& periods, Condition holds)
{
    const auto found = std::ranges::find_if(periods, holds);
    return found == periods.end() ? nemaPerioda : found->obr_period;
}

int DajIndeksPoreskogPeriodaIzSifre(int code, int godina, const PoreskiPeriodi& periods)
{
    return numberOfFirst(
        periods, [=](auto& period) { return sifraMeseci(period) == code && period.period_od.year() == godina; });
}

std::optional<int> godinaPerioda(int code, QDate day, const PoreskiPeriodi& periods)
{
    std::map<qint64, int> years; // by their days from that one
    for (const PoreskiPeriod& period : periods)
        if (sifraMeseci(period) == code)
            years[std::max({qint64(0), day.daysTo(period.period_od), period.period_do.daysTo(day)})] =
                period.period_od.year();
    return years.empty() ? std::nullopt : std::optional(years.begin()->second);
}

int UzmiPeriodIzDPO(QDate day, const PoreskiPeriodi& periods)
{
    return numberOfFirst(periods, [=](auto& period) { return period.period_od <= day && day <= period.period_do; });
}

template <class... Key> static int periodOfFirstRow(const Folder& data, Tag PDV710::*order, const Key&... key)
{
    PDV710 popdv;
    otvoriTabelu(popdv, data, periodsAreUnread);
    popdv.setOrder(popdv.*order);
    return popdv.find(key...) ? popdv.obr_period.toInt() : nemaPerioda;
}

int UzmiPeriodIzPOPDV(const Folder& data, const ErnKljuc& key)
{
    return periodOfFirstRow(data, &PDV710::pdv712, key.ok, key.org, key.vp, key.brdok);
}

int UzmiPeriodIzPOPDV2(const Folder& data, const QString& ok, const QString& dok, int dokbr)
{
    return periodOfFirstRow(data, &PDV710::pdv715, ok, dok, dokbr);
}

std::optional<int> UzmiVatPeriodIzObrPer(int obr_period, const PoreskiPeriodi& periods)
{
    const auto found = std::ranges::find(periods, obr_period, &PoreskiPeriod::obr_period);
    return found == periods.end() ? std::nullopt : std::optional(DajIndeksPoreskogPerioda(*found));
}

int UzmiVatPeriodIzPOPDV(int obr_period, const PoreskiPeriodi& periods)
{
    if (obr_period <= 0)
        throw ErrorForUser("Dokument je finansijski proknjizen, ali ga nema u ev.PDV-a");
    if (const auto code = UzmiVatPeriodIzObrPer(obr_period, periods))
        return *code;
    throw ErrorForUser(nemaPeriodaZaDatum);
}
