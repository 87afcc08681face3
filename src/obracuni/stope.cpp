// Finds the rate that holds on a day.
#include "stope.h"
#include <algorithm>

std::optional<double> vazecaStopa(const Sifarnici& sifarnici, const Sifarnici::Dazbina& dazbina, QDate day)
{
    const auto rates = sifarnici.stope.constFind(dazbina.sifdop);
    if (rates == sifarnici.stope.cend())
        return {};
    const auto valid = std::ranges::find_if(*rates, [day](const auto& rate) { return rate.oddatuma <= day; });
    if (valid == rates->end())
        return {};
    return dazbina.kolona == 2 ? valid->procenat_2 : valid->procenat;
}

double F_PROCENAT450(const Sifarnici& sifarnici, const Sifarnici::Dazbina& dazbina, QDate day)
{
    return vazecaStopa(sifarnici, dazbina, day).value_or(0);
}

double stopa(const Sifarnici& sifarnici, const Sifarnici::Dazbina& dazbina, QDate day)
{
    return F_PROCENAT450(sifarnici, dazbina, day) * (100 - dazbina.prc_umanji) / 100;
}

bool paysPensioner(const QString& sifdop, int penz_zdr)
{
    const bool isUnemployment = sifdop == u"04" || sifdop == u"07";
    const bool isHealth = sifdop == u"03" || sifdop == u"06";
    return !(penz_zdr == 1 && isUnemployment) && !(penz_zdr == 2 && (isUnemployment || isHealth));
}

ZbirneStope Zbirni_Por_Dop(const Sifarnici& sifarnici, const QString& vpd, int penz_zdr, QDate day)
{
    ZbirneStope sum;
    for (const auto& dazbina : sifarnici.dazbine.value(vpd)) {
        if (dazbina.nateret != u"Z")
            continue;
        const double rate = F_PROCENAT450(sifarnici, dazbina, day);
        if (dazbina.sifdop == u"01")
            sum.porez += rate;
        else if (penz_zdr >= 0 && penz_zdr <= 2 && paysPensioner(dazbina.sifdop, penz_zdr))
            sum.dop_zap += rate;
    }
    return sum;
}

ZbirneStope F_stope_POR_I_DOP(const Sifarnici& sifarnici, int penz_zdr, const QString& vpd, QDate day)
{
    ZbirneStope sum;
    for (const auto& dazbina : sifarnici.dazbine.value(vpd)) {
        if (!paysPensioner(dazbina.sifdop, penz_zdr))
            continue;
        const double rate = stopa(sifarnici, dazbina, day);
        if (dazbina.tip == u"P")
            sum.porez += rate;
        else if (dazbina.tip == u"D" && dazbina.nateret == u"Z")
            sum.dop_zap += rate;
        else if (dazbina.tip == u"D" && dazbina.nateret == u"P")
            sum.dop_posl += rate;
    }
    return sum;
}
