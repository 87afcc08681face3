// The steps from hours to the payout, in their order.
#include "obracun_plate.h"
#include "maticni/radnici.h"
#include "obracun_radnika.h"

void ObracunPlate(LD200& run, const Sifarnici& sifarnici, PlataRadnika& plata)
{
    ObracunRadnika radnik(run, sifarnici, plata);

    radnik.sumHoursOfCompensations();
    radnik.dropAllowancesWithoutPayout();
    radnik.sumHoursByPayer();
    radnik.markLine();
    radnik.shareOutHours();
    radnik.payAllowances();

    // Compensations are paid at the rates as they were entered, all other hours at no less than the minimum.
    radnik.payCompensations();
    radnik.sumAllHours();
    radnik.grantRelief();
    radnik.correctGross();
    radnik.raiseRatesToMinimum();
    radnik.payHours();
    radnik.sumEarnings();
    radnik.takeEarlierPayouts();
    radnik.countDays();
    radnik.warnOfHours();

    radnik.useRelief();
    radnik.setTaxBase();
    radnik.setBasesOfLine();
    radnik.setBasesOfCompensations();
    radnik.setContributionBase();

    radnik.writeTaxes();
    radnik.settleTaxes();
    radnik.markPayout();

    radnik.sumUp();
    radnik.dropNetWithoutPayout();
    radnik.dropNoticesOfEarlierFinal();
    radnik.F_Obracun_obustava();
    radnik.F_virmani_Isplata();
}

const LD210* PlataRadnika::ranijaKonacna() const
{
    const LD210* last = nullptr;
    for (const auto& earlier : ranije)
        if (konacneIsplate.contains(earlier.brdok.toInt()))
            last = &earlier;
    return last;
}

bool PlataRadnika::nemaNovo() const
{
    const auto isSettled = [](const auto& part) {
        return part.pu_bruto == 0 && part.pu_porez == 0 && part.pio == 0 && part.zdravstvo == 0 && part.nezap == 0;
    };
    bool isPaid = ranijaKonacna() && line.neto == line.akontacija && isSettled(line);
    for (const auto& naknada : naknade)
        isPaid &= isSettled(naknada);
    return isPaid;
}

ObracunRadnika::ObracunRadnika(LD200& run, const Sifarnici& sifarnici, PlataRadnika& plata)
    : run(run)
    , sifarnici(sifarnici)
    , plata(plata)
    , line(plata.line)
{
    plata.poruke.clear();
}

void ObracunRadnika::tell(const QString& cause, const QString& detail)
{
    const QString worker = nazivRadnika(line.sifra, plata.radnik);
    plata.poruke << cause + "\n" + worker + (detail.isEmpty() ? "" : ": " + detail);
}

Sifarnici::SifraPlacanja ObracunRadnika::sifraPlacanja(const QString& katalog, const QString& sifplac) const
{
    return sifarnici.sifplac.value(katalog + sifplac);
}

/// An income type is known only through its payment code.
Sifarnici::VrstaPrihoda ObracunRadnika::vrstaPrihoda(const LD220& naknada) const
{
    if (!sifarnici.sifplac.contains(naknada.katalog + naknada.sifplac))
        return {};
    return sifarnici.ovp.value(naknada.katalog + naknada.ovp);
}
