// A workstation that dies while it works on a run leaves it as it was, or as it was meant to become.
#include "formiranje.h"
#include "obustave.h"
#include "rekalkulacija.h"
#include "run.h"
#include "test_payroll.h"
#include "testing/rows.h"
#include "testing/test_process.h"

namespace
{

constexpr int manyWorkers = 600;

void addManyWorkers(const Folder& data)
{
    add<KAD420>(data, {"vpd=Z01 sifdop=01"});
    add<KAD610>(data, {"katalog=1 sifplac=101000 vpd=Z01"});
    add<LD200>(data, {"ok=01 godina=2024 mesec=03 brdok=1 dok=K katalog=1 deoplate=100"});
    Open<KAD120> worker(data);
    Open<KRE240> deduction(data);
    tables::Change change(worker.path());
    for (int i = 0; i < manyWorkers; ++i) {
        fill(worker, QString("ok=01 sifra=%1 sifplac=101000 rv=1 no=2 satnica=100").arg(i));
        worker.append();
        fill(deduction, QString("ok=01 sifra=%1 vob=OBF rata=10").arg(i));
        deduction.append();
    }
    change.commit();
}

/// Rows, what the lines pay, and what the run says they pay.
QString stateOfRun(const Folder& data)
{
    Open<LD200> run(data);
    Open<LD210> lines(data);
    double neto = 0, obustave = 0;
    for (auto& line : lines.rows()) {
        neto += line.neto;
        obustave += line.obustave;
    }
    run.first();
    return QString::asprintf("%d %d %d %d, %.0f %.0f, %.0f", run.count(), lines.count(), Open<LD230>(data).count(),
                             Open<LD240>(data).count(), neto, obustave, double(run.neto));
}

using WorkOnRun = std::function<void(LD200&, const Napredak&)>;

/// Kills it before the last worker, then at ever later moments until it has come through.
void expectWholeOrUntouched(const Folder& data, const WorkOnRun& work, const QString& whole)
{
    const QString untouched = stateOfRun(data);
    ASSERT_NE(untouched, whole);
    for (int microseconds = 0; stateOfRun(data) == untouched; microseconds += microseconds / 2 + 500) {
        ASSERT_LT(microseconds, 20'000'000);
        TestProcess workstation([&](TestProcess& test) {
            Open<LD200> run(data);
            run.first();
            work(run, [&](int done, int all) {
                if (done == all - 1)
                    test.tell(1);
                if (done == all - 1 && microseconds == 0)
                    test.hear();
            });
            test.hear();
        });
        ASSERT_EQ(workstation.hear(), 1);
        usleep(microseconds);
        workstation.kill();
    }
    EXPECT_EQ(stateOfRun(data), whole);
}

} // namespace

TEST(WholeRun, IsWholeOrUntouchedAfterAKill)
{
    const PayrollTables data;
    addManyWorkers(data);
    expectWholeOrUntouched(
        data, [&](LD200& run, const Napredak& napredak) { obracun_auto(data, run, napredak); },
        "1 600 600 0, 10080000 0, 10080000");
    expectWholeOrUntouched(
        data, [&](LD200& run, const Napredak& napredak) { obustave_auto(data, run, QDate(2024, 4, 1), napredak); },
        "1 600 600 600, 10080000 6000, 10080000");
    {
        Open<LD200> run(data);
        run.first();
        run.reg = 200;
        run.store();
    }
    expectWholeOrUntouched(
        data, [&](LD200& run, const Napredak& napredak) { rekalkulacija(data, run, napredak); },
        "1 600 600 600, 10200000 6000, 10200000");
    expectWholeOrUntouched(
        data,
        [&](LD200& run, const Napredak& napredak) {
            napredak(0, 1);
            deleteRun(data, run);
        },
        "0 0 0 0, 0 0, 0");
}
