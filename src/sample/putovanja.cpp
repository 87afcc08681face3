// The sample's business trips: one for each way of travel.
#include "platform/tables/change.h"
#include "putni_nalozi/troskovi_puta.h"
#include "sample.h"
#include "schema/maticni.h"

namespace
{

struct Trip {
    const char* nacin;
    const char* relacija;
    int km, nights;
    const char *cilj, *posetio;
    const char *vozilo = nullptr, *brreg = nullptr;
};

void addVehicleOf(const Sample& sample, const Trip& trip, TRA510& nalog)
{
    Open<TRA120> vehicle(sample.data());
    vehicle.ok = sample.ok;
    vehicle.naziv = trip.vozilo;
    vehicle.tip = "P";
    vehicle.brreg = trip.brreg;
    vehicle.datreg = sample.month(7).addDays(10);
    vehicle.godpro = vehicle.datnab = sample.today.year() - 4;
    vehicle.sector = nalog.sector;
    vehicle.status = trip.nacin;
    vehicle.pros_pot = 6.4;
    if (nalog.nacin == nacin::privatno)
        vehicle.vlasnik = nalog.sifra;
    vehicle.appendNumbered(vehicle.tra120, vehicle.sifvoz);
    nalog.sifvoz = vehicle.sifvoz;
    nalog.brreg = vehicle.brreg;
}

void addTrip(const Sample& sample, const Trip& trip, int number)
{
    Open<TRA100> route(sample.data());
    route.ok = sample.ok;
    route.relacija = trip.relacija;
    route.km = trip.km;
    route.appendNumbered(route.tra100, route.sifrel);

    Open<KAD120> worker(sample.data());
    worker.find(sample.ok, workerCode(std::min(number, sample.workers)));
    Open<TRA510> nalog(sample.data());
    nalog.take(route);
    nalog.brdok = number;
    nalog.sifra = worker.sifra;
    nalog.sector = worker.sector;
    nalog.nacin = trip.nacin;
    nalog.cilj = trip.cilj;
    nalog.posetio = trip.posetio;
    nalog.datdok = sample.month(1).addDays(7 * number);
    nalog.datdo = QDate(nalog.datdok).addDays(trip.nights);
    nalog.odtime = 7;
    nalog.dotime = 17.5;
    nalog.dnevnica = 3200;
    nalog.prenociste = 6500 * trip.nights;
    nalog.akontacija = 10000 * trip.nights;
    // What its way of travel does not have is dropped by the calculation.
    nalog.cenagor = 190;
    nalog.procgor = 10;
    nalog.putarina = 4 * trip.km;
    nalog.jprevoz = 9 * trip.km;
    if (trip.vozilo)
        addVehicleOf(sample, trip, nalog);
    obracunajPut(nalog);
    nalog.append();
}

} // namespace

void addTrips(const Sample& sample)
{
    const Trip trips[] = {
        {nacin::privatno, "Beograd - Niš - Beograd", 476, 1, "Ugovaranje isporuke", "Kupac d.o.o.", "Limuzina 1.6",
         "BG 1234-AB"},
        {nacin::sluzbeno, "Beograd - Novi Sad - Beograd", 190, 0, "Poseta sajmu", "Sajam", "Karavan 2.0", "BG 987-ZV"},
        {nacin::javni, "Beograd - Užice - Beograd", 400, 2, "Stručni seminar", "Savez računovođa"}};
    tables::Change change(TRA510::pathIn(sample.data()));
    int number = 0;
    for (const Trip& trip : trips)
        addTrip(sample, trip, ++number);
    change.commit();
}
