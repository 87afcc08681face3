// Whether an office slows down with age: one firm of 100 workers in a folder of its own with one year of runs, and
// the same firm among 50 with ten years each.
//
//     bench_ageing [FOLDER [FIRMS [YEARS]]]       about 3 GB while it runs
//
// It times what forms ask of the tables, opening them included, in turns in both folders; the best turn counts. That
// is done by a process of its own, whose memory says nothing of making the folders.

#include "installation/installation.h"
#include "obracuni/formiranje.h"
#include "obracuni/kartica_primanja.h"
#include "obracuni/obustave.h"
#include "obracuni/rekalkulacija.h"
#include "obracuni/run.h"
#include "platform/tables/change.h"
#include "sample/sample.h"
#include "schema/maticni.h"
#include <chrono>
#include <cstdio>
#include <QDir>
#include <QProcess>

namespace
{

constexpr int lastYear = 2026, linesOnScreen = 30;
const QDate today(lastYear + 1, 1, 20);
const QString ok = Sample::ok, worker = workerCode(52);

// --- the old folder ------------------------------------------------------------------------------------

/// Copies the sample's rows for every firm and year, month after month as an office would have written them.
class Ageing
{
public:
    Ageing(const Folder& young, const Folder& old, int firms, int years)
        : young_(young)
        , old_(old)
        , firms_(firms)
    {
        makeInstallation(old, SOURCE_FOLDER "/install");
        forEachFirm([&] { registers<F130, KAD100, KAD120, KAD510, KRE220, KRE240>(); });
        for (year_ = lastYear - years + 1; year_ <= lastYear; ++year_) {
            std::fprintf(stderr, "writing %d\r", year_);
            if (year_ < lastYear)
                forEachFirm([&] { paidOffLoans(); });
            for (Open<LD200> runs(young); auto& run : runs.rows())
                forEachFirm([&] { lines<LD200, LD210, LD220, LD230, LD240, LD250>(run); });
        }
    }

private:
    void forEachFirm(const auto& write)
    {
        tables::Change change(F130::pathIn(old_));
        for (int firm = 1; firm <= firms_; ++firm) {
            firm_ = QString::number(firm).rightJustified(2, '0');
            write();
        }
        change.commit();
    }

    template <class Type> void copy(const auto& complete, const auto&... key)
    {
        Open<Type> from(young_), to(old_);
        for (auto& row : from.range(key...)) {
            to.take(row);
            to.ok = firm_;
            complete(to);
            to.append();
        }
    }

    template <class... Types> void registers()
    {
        (copy<Types>([](Types&) {}, ok), ...);
    }

    template <class... Types> void lines(const LD200& run)
    {
        (copy<Types>([&](Types& row) { moveToYear(row); }, ok, run.godina, run.mesec, run.brdok), ...);
    }

    template <class Type> void moveToYear(Type& row) const
    {
        row.godina = year_;
        if constexpr (std::is_same_v<Type, LD200>)
            row.datdok = QDate(row.datdok).addYears(year_ - lastYear);
        if constexpr (std::is_same_v<Type, LD240>)
            if (year_ < lastYear && row.vob == "KRE")
                row.partija = QString::number(year_);
    }

    /// They stay in the register, and every run has to find out anew that nothing is left of them.
    void paidOffLoans()
    {
        const auto payOff = [&](KRE240& loan) {
            loan.partija = QString::number(year_);
            loan.iznos = loan.rata;
        };
        copy<KRE240>(payOff, ok, "KRE");
    }

    const Folder young_, old_;
    const int firms_;
    QString firm_;
    int year_ = 0;
};

// --- what is timed -------------------------------------------------------------------------------------

void standOnNewest(LD200& runs)
{
    runs.setRange(ok);
    runs.last();
}

/// A grid reads a screenful, and asks where it stands for its scroll bar. One year of runs fills half a screen.
void openList(const Folder& data)
{
    Open<LD200> runs(data);
    standOnNewest(runs);
    runs.fraction();
    for (int line = 1; line < linesOnScreen && runs.previous(); ++line) {
    }
}

void openRun(const Folder& data)
{
    Open<LD200> run(data);
    Open<LD210> lines(data);
    Open<KAD120> workers(data);
    standOnNewest(run);
    lines.setRange(run.ok, run.godina, run.mesec, run.brdok);
    lines.first();
    lines.fraction();
    for (int line = 0; line < linesOnScreen && lines.isOn(); ++line, lines.next())
        workers.find(lines.ok, lines.sifra);
}

void changeWorker(const Folder& data)
{
    Open<LD200> run(data);
    Open<LD210> line(data);
    standOnNewest(run);
    if (!line.find(run.ok, run.godina, run.mesec, run.brdok, worker) || !line.lock())
        throw std::runtime_error("the worker is not in the run");
    line.bonus += 100;
    line.store();
    ObracunPlate(data, run, line);
    sumiraj(data, run);
}

void formMonth(const Folder& data)
{
    Open<LD900> parameters(data);
    prepareParameters(parameters);
    LD200 entered;
    entered.mesec = "01";
    entered.dok = "K";
    entered.deoplate = 100;
    addRun(data, entered, parameters, ok, lastYear + 1, today);
    Open<LD200> run(data);
    standOnNewest(run);
    obracun_auto(data, run);
    obustave_auto(data, run, today);
}

void takeMonthBack(const Folder& data)
{
    Open<LD200> run(data);
    standOnNewest(run);
    deleteRun(data, run);
}

void openIncomeCard(const Folder& data)
{
    Work<KARTICA_PR> card;
    fillKarticaPrimanja(card, data, ok, worker, lastYear);
    if (!card.first())
        throw std::runtime_error("the card is empty");
}

using Step = void (*)(const Folder&);

void compare(const char* what, const Folder (&folders)[2], int turns, Step work, Step undo = nullptr)
{
    double best[] = {1e9, 1e9};
    for (int turn = 0; turn < 2 * turns; ++turn) {
        const auto start = std::chrono::steady_clock::now();
        work(folders[turn % 2]);
        const std::chrono::duration<double, std::milli> time = std::chrono::steady_clock::now() - start;
        best[turn % 2] = std::min(best[turn % 2], time.count());
        if (undo)
            undo(folders[turn % 2]);
    }
    std::printf("%-20s %8.2f ms young %8.2f ms old   %.2f times\n", what, best[0], best[1], best[1] / best[0]);
}

void printMemory()
{
    QFile status("/proc/self/status");
    if (status.open(QFile::ReadOnly))
        for (const QByteArray& line : status.readAll().split('\n'))
            if (line.startsWith("VmHWM:"))
                std::printf("memory, at most      %8d MB\n", line.simplified().split(' ').value(1).toInt() / 1024);
}

void measure(const Folder (&folders)[2])
{
    const Open<F130> inUse[] = {Open<F130>(folders[0]), Open<F130>(folders[1])}; // as in a program that runs
    std::printf("%u and %u worker lines\n", Open<LD210>(folders[0]).rowCount(), Open<LD210>(folders[1]).rowCount());
    compare("the list of runs", folders, 200, openList);
    compare("a run", folders, 200, openRun);
    compare("one worker", folders, 30, changeWorker);
    compare("forming a month", folders, 10, formMonth, takeMonthBack);
    compare("the income card", folders, 200, openIncomeCard);
    printMemory();
}

} // namespace

int main(int argc, char** argv)
{
    const QString parent = argc > 1 ? argv[1] : QDir::tempPath();
    const QString folder = parent + "/zevil-ageing";
    const Sample young{folder + "/young", 100, today};
    const Folder old{folder + "/old/DATA"};
    if (argc > 2 && argv[2] == QLatin1String("measure")) {
        measure({young.data(), old});
        return 0;
    }
    QDir(folder).removeRecursively();
    young.makePayroll();
    Ageing(young.data(), old, argc > 2 ? std::atoi(argv[2]) : 50, argc > 3 ? std::atoi(argv[3]) : 10);
    const int result = QProcess::execute(argv[0], {parent, "measure"});
    QDir(folder).removeRecursively();
    return result;
}
