// Deductions that began with the sample's last month: a loan in euros, a self-contribution, alimony and a garnishment.
#include "obracuni/obustave.h"
#include "platform/tables/change.h"
#include "sample.h"
#include "schema/exchange_rates.h"

static void addEuroRates(const Sample& sample)
{
    Open<KURS110> rate(sample.data());
    for (int ago = 12; ago >= 0; --ago) {
        rate.sifvalute = "EUR";
        rate.code = "978";
        rate.datum = sample.month(ago);
        rate.vaziza = 1;
        rate.kurs = 117.2 - ago * 0.0137;
        rate.kupovni = rate.kurs * 0.997;
        rate.prodajni = rate.kurs * 1.003;
        rate.append();
    }
}

static void addOtherCreditors(const Sample& sample)
{
    Open<KRE220> creditor(sample.data());
    creditor.ok = sample.ok;
    creditor.mesto = "Beograd";
    creditor.vob = "KRE";
    creditor.kreditor = "265";
    creditor.naziv = "Raiffeisen banka a.d.";
    creditor.append();

    creditor.vob = "SDP";
    creditor.kreditor = "1";
    creditor.naziv = "Mesna zajednica Lipe";
    creditor.tr = accountAt("840", 711181843);
    creditor.stopa = 2;
    creditor.oddatuma = sample.month(1);
    creditor.dodatuma = sample.month(1).addYears(5);
    creditor.append();
}

static void addOtherStandingDeductions(const Sample& sample)
{
    Open<KRE240> deduction(sample.data());
    const auto start = [&](int worker, const char* kind, const char* creditor) {
        deduction.blank();
        deduction.ok = sample.ok;
        deduction.vob = kind;
        deduction.sifra = workerCode(std::min(worker, sample.workers));
        deduction.kreditor = creditor;
        deduction.oddatuma = sample.month(1);
    };
    for (int worker = 1; worker <= sample.workers; worker += 6) {
        start(worker, "SDP", "1");
        deduction.append();
    }

    start(3, "KRE", "265");
    deduction.partija = "ST-55012";
    deduction.tr = accountAt("265", 701);
    deduction.opis = "Stambeni kredit";
    deduction.datkredita = sample.month(2);
    deduction.valuta = "EUR";
    deduction.iznos = 18000;
    deduction.rata = 120;
    deduction.append();

    start(4, "OBF", "");
    deduction.naziv = "Milica Perić";
    deduction.mesto = "Zemun";
    deduction.tr = accountAt("205", 702);
    deduction.opis = "Izdržavanje deteta";
    deduction.rata = 9000;
    deduction.append();

    start(5, "OBP", "");
    deduction.naziv = "Javni izvršitelj";
    deduction.mesto = "Beograd";
    deduction.tr = accountAt("160", 703);
    deduction.partija = "II-214";
    deduction.opis = "Po rešenju o izvršenju";
    deduction.stopa = 10;
    deduction.dodatuma = sample.month(1).addMonths(11);
    deduction.append();
}

void addOtherDeductions(const Sample& sample)
{
    Open<LD200> run(sample.data());
    tables::Change change(run.path());
    addEuroRates(sample);
    addOtherCreditors(sample);
    addOtherStandingDeductions(sample);
    change.commit();

    run.setRange(sample.ok);
    run.last();
    obustave_auto(sample.data(), run, run.datdok);
}
