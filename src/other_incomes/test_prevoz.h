// For tests: a firm with two routes and four workers. January 2024 begins on a Monday and has 23 working days.
#pragma once
#include "schema/eporezi.h"
#include "schema/maticni.h"
#include "schema/obracuni.h"
#include "schema/putni_nalozi.h"
#include "schema/virmani.h"
#include "testing/empty_tables.h"

struct CommutingFirm : EmptyTables<F130, KAD120, TRA110, LD830, LD840, PLACANJA, PPPPD10, PPPPD20, VIRMANI> {
    CommutingFirm()
    {
        tables::Change change(LD830::pathIn(*this));
        addRoute("001", 3000, 1);
        addRoute("002", 333, 2);
        addWorker("0000001", "001", {2020, 1, 1});
        addWorker("0000002", "002", {2024, 1, 15});
        addWorker("0000003", "", {2020, 1, 1});
        addWorker("0000004", "001", {2020, 1, 1}, {2023, 12, 31});
        change.commit();
    }

    void addRoute(const char* sifrar, double cena, int zaperiod) const
    {
        Open<TRA110> route(*this);
        route.ok = "01";
        route.sifrar = sifrar;
        route.cena = cena;
        route.zaperiod = zaperiod;
        route.append();
    }

    void addWorker(const char* sifra, const char* sifrar, QDate came, QDate left = {}) const
    {
        Open<KAD120> worker(*this);
        worker.ok = "01";
        worker.sifra = sifra;
        worker.jmbg = "1403981715129";
        worker.vprim = "01";
        worker.sifrar = sifrar;
        worker.datdoso = came;
        worker.datotiso = left;
        worker.append();
    }
};
