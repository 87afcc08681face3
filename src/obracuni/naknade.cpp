// What the compensation lines pay.
#include "maticni/radnici.h"
#include "neto_bruto.h"
#include "obracun_radnika.h"
#include "stope.h"

void ObracunRadnika::payCompensations()
{
    for (auto& naknada : plata.naknade) {
        naknada.penz_zdr = line.penz_zdr;
        const auto vrsta = vrstaPrihoda(naknada);
        if (naknada.prc == 0)
            naknada.prc = vrsta.prc;
        const double amount = amountOf(naknada, vrsta.tip);
        naknada.iznos = amount;
        naknada.vp_bruto = naknada.iznos;
        if (vrsta.klasa == u"N")
            compensationsOfEmployer += amount;
        else if (vrsta.klasa == u"X")
            compensationsOfOthers += amount;
        else if (amount != 0) // its taxes would come out of the rest of his pay unnoticed
            tell("Naknada se oporezuje, a ne ulazi u bruto ni u isplatu. Klasa njene vrste prihoda nije N ni X.",
                 naknada.sifplac);
    }
}

double ObracunRadnika::amountOf(const LD220& naknada, const QString& tip) const
{
    const int penz_zdr = naknada.penz_zdr.toInt();
    const auto atRate = [&](double rate) {
        const double gross = std::max(rate * naknada.prc / 100, F_zBmz(naknada.vpd, penz_zdr));
        return std::max(gross - reliefOfHour(naknada.vpd, penz_zdr), 0.0) * naknada.sati;
    };
    if (tip == u"1")
        return atRate(line.satnica);
    if (tip == u"2")
        return atRate(line.satnica3m);
    if (tip == u"3")
        return naknada.iznos;
    return 99999999; // nobody can overlook it
}

/// The lowest gross per hour: the one that yields the run's minimum net.
double ObracunRadnika::F_zBmz(const QString& vpd, int penz_zdr) const
{
    if (jeSamostalan(line.vprim))
        return 0;
    const double reliefPerHour = line.mog_sati == 0 ? 0 : run.por_oslob / line.mog_sati;
    const auto rates = Zbirni_Por_Dop(sifarnici, vpd, penz_zdr, run.dat_nast);
    return brutoPoSatu(run.nmz, reliefPerHour, rates.porez, rates.dop_zap) + reliefOfHour(vpd, penz_zdr);
}
