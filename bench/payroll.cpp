// What a bookkeeper waits for: forming a run for all workers of a firm and calculating their pay.
//
//     bench/payroll [FOLDER]     10,000 workers, and 2,500 to see whether time grows in proportion
//
// The best of three months. The rules are timed by themselves; the rest of the time goes into the data files.

#include "installation/installation.h"
#include "obracuni/formiranje.h"
#include "obracuni/plate_obracuna.h"
#include "obracuni/run.h"
#include "platform/tables/change.h"
#include "seconds.h"
#include <cstdio>
#include <QDir>

namespace
{

/// Workers with different pay, and a bank account each.
void addFirm(const Folder& data, const QString& ok, int workers)
{
    Open<F130> firm(data);
    Open<KAD120> worker(data);
    Open<KAD510> account(data);
    tables::Change change(firm.path());
    firm.ok = ok;
    firm.append();
    for (int i = 0; i < workers; ++i) {
        worker.blank();
        worker.ok = ok;
        worker.sifra = QString::number(1'000'000 + i);
        worker.jmbg = "0101990710006";
        worker.datdoso = QDate(2020, 1, 1);
        worker.vprim = "01";
        worker.sifplac = "101000";
        worker.rv = 1;
        worker.satnica = 500 + i % 300;
        worker.append();
        account.blank();
        account.ok = ok;
        account.sifra = worker.sifra;
        account.sifbank = "160";
        account.prc = 100;
        account.aktivan = true;
        account.append();
    }
    change.commit();
}

void startRun(const Folder& data, const QString& ok, const char* month)
{
    Open<LD900> parameters(data);
    prepareParameters(parameters);
    LD200 run;
    run.mesec = month;
    run.dok = "K";
    run.deoplate = 100;
    addRun(data, run, parameters, ok, 2026, QDate(2026, 12, 31));
}

/// The calculation alone, without reading and writing.
double secondsOfRules(const Folder& data, LD200& run)
{
    double rules = 0;
    PlateObracuna plate(data, run);
    Open<LD210> lines(data);
    for (auto& line : lines.range(run.ok, run.godina, run.mesec, run.brdok)) {
        plate.load(line);
        rules += seconds([&] { plate.calculate(); });
    }
    return rules;
}

void measure(const Folder& data, const QString& ok, int workers)
{
    addFirm(data, ok, workers);
    double best = 1e9, rules = 1e9;
    Open<LD200> run(data);
    for (const char* month : {"10", "11", "12"}) {
        startRun(data, ok, month);
        run.find(ok, 2026, month);
        best = std::min(best, seconds([&] { obracun_auto(data, run); }));
        rules = std::min(rules, secondsOfRules(data, run));
    }
    std::printf("%6d workers: %5.2f s, %5.0f workers a second; rules %2.0f %%, data files %2.0f %%\n", workers, best,
                workers / best, 100 * rules / best, 100 - 100 * rules / best);
}

} // namespace

int main(int argc, char** argv)
{
    const QString folder = argc > 1 ? argv[1] : QDir::tempPath() + "/zevil-bench";
    QDir(folder).removeRecursively();
    const Folder data{folder + "/DATA"};
    makeInstallation(data, SOURCE_FOLDER "/install");
    measure(data, "01", 2500);
    measure(data, "02", 10'000);
    QDir(folder).removeRecursively();
}
