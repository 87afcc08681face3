// The sample's routes to work, and the allowances of the last three months. The newest is declared, and not posted.
#include "other_incomes/prevoz.h"
#include "obracuni/fond_sati.h"
#include "platform/tables/change.h"
#include "sample.h"
#include "schema/maticni.h"
#include "schema/putni_nalozi.h"

/// Every fourth worker walks.
static void addRoutesToWork(const Sample& sample)
{
    const std::tuple<const char*, const char*, double, int> routes[] = {{"001", "Gradski prevoz, obe zone", 3300, 1},
                                                                        {"002", "Pančevo - Beograd", 420, 2},
                                                                        {"003", "Obrenovac - Beograd", 7800, 1}};
    Open<TRA110> route(sample.data());
    for (const auto& [sifrar, relacija, cena, zaperiod] : routes) {
        route.ok = sample.ok;
        route.sifrar = sifrar;
        route.relacija = relacija;
        route.cena = cena;
        route.zaperiod = zaperiod;
        route.append();
    }
    Open<KAD120> workers(sample.data());
    for (auto& worker : workers.range(sample.ok)) {
        if (const int turn = QString(worker.sifra).toInt() % 4) {
            worker.sifrar = std::get<0>(routes[turn - 1]);
            worker.store();
        }
    }
}

static void payCommuting(const Sample& sample, int ago)
{
    const QDate month = sample.month(ago);
    Open<LD830> run(sample.data());
    run.ok = sample.ok;
    run.ovp = ovpPrevoza;
    run.godina = month.year();
    run.mesec = month.toString("MM");
    run.dok = "X";
    run.datdok = month.addDays(24);
    run.brdana = Mogucisati(month.month(), month.year()) / 8;
    run.neoporeziv = 5600;
    run.procporez = 10;
    run.appendNumbered(run.ld830, run.brdok);
    formirajPrevoz(sample.data(), run);
    formirajPrijavuPrevoza(sample.data(), run);
    run.status = ago > 1;
    run.store();
}

void addCommuting(const Sample& sample)
{
    tables::Change change(LD830::pathIn(sample.data()));
    addRoutesToWork(sample);
    for (int ago : {3, 2, 1})
        payCommuting(sample, ago);
    change.commit();
}
