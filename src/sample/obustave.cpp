// The sample's standing deductions: loans, some of which end during the year, and union dues.
#include "schema/obustave.h"
#include "platform/tables/change.h"
#include "sample.h"

static void addCreditors(const Sample& sample)
{
    Open<KRE220> creditor(sample.data());
    creditor.ok = sample.ok;
    creditor.mesto = "Beograd";
    creditor.vob = "KRE";
    creditor.kreditor = "160";
    creditor.naziv = "Banca Intesa a.d.";
    creditor.append();

    creditor.vob = "SIN";
    creditor.kreditor = "1";
    creditor.naziv = "Sindikat Primer";
    creditor.tr = accountAt("205", 800);
    creditor.stopa = 1;
    creditor.oddatuma = sample.month(24);
    creditor.dodatuma = sample.today.addYears(10);
    creditor.append();
}

void addDeductions(const Sample& sample)
{
    addCreditors(sample);
    Open<KRE240> deduction(sample.data());
    const auto start = [&](int worker, const char* kind, const char* creditor) {
        deduction.blank();
        deduction.ok = sample.ok;
        deduction.vob = kind;
        deduction.sifra = workerCode(worker);
        deduction.kreditor = creditor;
    };
    tables::Change change(deduction.path());
    for (int worker = 2; worker <= sample.workers; worker += 5) {
        start(worker, "KRE", "160");
        deduction.partija = QString("2024-%1").arg(worker);
        deduction.tr = accountAt("160", 700);
        deduction.opis = "Gotovinski kredit";
        deduction.iznos = worker % 2 ? 65000 : 240000;
        deduction.rata = 10000;
        deduction.datkredita = deduction.oddatuma = sample.month(10);
        deduction.append();
    }
    for (int worker = 1; worker <= sample.workers; worker += 3) {
        start(worker, "SIN", "1");
        deduction.append();
    }
    change.commit();
}
