// Per diems, the private vehicle and the total of a travel order.
#include "troskovi_puta.h"
#include "platform/text/numbers.h"

bool mozeVozilo(const TRA510& nalog, const TRA120& vozilo)
{
    return ideVozilom(nalog) && vozilo.status == nalog.nacin &&
           (nalog.nacin == nacin::sluzbeno || vozilo.vlasnik == nalog.sifra);
}

void ocistiPoNacinu(TRA510& nalog)
{
    if (ideVozilom(nalog)) {
        nalog.jprevoz = 0;
    } else {
        nalog.sifvoz.clear();
        nalog.km = nalog.putarina = 0;
    }
    if (nalog.nacin != nacin::privatno)
        nalog.cenagor = nalog.procgor = 0;
}

void obracunajDnevnice(TRA510& nalog)
{
    // Rounded, or the hours from 0.20 to 8.20 would fall just short of eight.
    const double hours =
        std::max(ROUND(QDate(nalog.datdok).daysTo(nalog.datdo) * 24 + nalog.dotime - nalog.odtime, 2), 0.0);
    const int days = int(hours / 24);
    const double rest = hours - 24 * days;
    nalog.brcas = hours;
    nalog.brdnevn = days + (rest >= 12 ? 1 : rest >= 8 ? 0.5 : 0);
    nalog.izn_dnevn = nalog.brdnevn * nalog.dnevnica;
}

void obracunajPut(TRA510& nalog)
{
    ocistiPoNacinu(nalog);
    obracunajDnevnice(nalog);
    nalog.iznosgor = nalog.km * nalog.cenagor * nalog.procgor / 100;
    nalog.svega = nalog.izn_dnevn + nalog.iznosgor + nalog.prenociste + nalog.jprevoz + nalog.ostalo + nalog.putarina;
    nalog.zaisplatu = nalog.svega - nalog.akontacija;
}
