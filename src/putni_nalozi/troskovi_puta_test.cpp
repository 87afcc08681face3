// The steps of the per diems, and what each way of travel pays.
#include "troskovi_puta.h"
#include <gtest/gtest.h>

TEST(TroskoviPuta, PerDiemsGoByHalves)
{
    const struct {
        double polazak;
        int daysLater;
        double dolazak, dnevnica;
    } trips[] = {{8, 0, 15.99, 0}, {0.2, 0, 8.2, 0.5}, {8, 0, 17, 0.5}, {7, 0, 18.99, 0.5}, {7, 0, 19, 1},
                 {7, 1, 7, 1},     {7, 1, 15, 1.5},    {7, 1, 19, 2},   {22, 1, 6, 0.5},    {24, 0, 0, 0}};
    for (const auto& trip : trips) {
        TRA510 nalog;
        nalog.datdok = QDate(2024, 3, 30);
        nalog.datdo = QDate(2024, 3, 30).addDays(trip.daysLater);
        nalog.odtime = trip.polazak;
        nalog.dotime = trip.dolazak;
        nalog.dnevnica = 3000;
        obracunajDnevnice(nalog);
        EXPECT_EQ(nalog.izn_dnevn, trip.dnevnica * 3000) << trip.polazak << " - " << trip.dolazak;
    }
}

TEST(TroskoviPuta, EachWayOfTravelPaysOnlyItsOwnCosts)
{
    const std::tuple<const char*, double, double> ways[] = {{"P", 9000, 9523}, {"S", 0, 523}, {"J", 0, 1723}};
    for (const auto& [way, ownVehicle, svega] : ways) {
        TRA510 nalog;
        nalog.nacin = way;
        nalog.km = 200;
        nalog.cenagor = 150;
        nalog.procgor = 30;
        nalog.jprevoz = 1700;
        nalog.putarina = 500;
        nalog.prenociste = 20;
        nalog.ostalo = 3;
        nalog.akontacija = 2000;
        obracunajPut(nalog);
        EXPECT_EQ(nalog.iznosgor, ownVehicle) << way;
        EXPECT_EQ(nalog.svega, svega) << way;
        EXPECT_EQ(nalog.zaisplatu, svega - 2000) << way;
    }
}
