// Whether an office slows down with age: one firm of 100 workers in a folder of its own with one year of runs, and
// the same firm among 50 with ten years each.
//
//     bench_ageing [FOLDER [FIRMS [YEARS]]]       about 3 GB while it runs
//
// It presses keys in the real forms, drawn without a screen, in turns in both folders; the best turn counts. That is
// done by a process of its own, whose memory says nothing of making the folders.

#include "frame/firm.h"
#include "installation/installation.h"
#include "libs/forms/form_name.h"
#include "libs/look/look.h"
#include "libs/session/values.h"
#include "obracuni/run.h"
#include "platform/tables/change.h"
#include "sample/sample.h"
#include "schema/maticni.h"
#include "schema/obustave.h"
#include "testing/test_user.h"
#include <cstdio>
#include <QApplication>
#include <QDir>
#include <QElapsedTimer>
#include <QProcess>

namespace
{

constexpr int lastYear = 2026;
const QDate today(lastYear + 1, 1, 20);
const QString ok = Sample::ok;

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

/// From the first of the `timed` keys, or without any from the menu's command, until the program waits for more.
double milliseconds(const QString& before, const QString& timed, const QString& after)
{
    TestUser user;
    QElapsedTimer clock;
    double time = 0;
    user.says(0).says(0); // yes to forming the run and its deductions
    if (!timed.isEmpty())
        user.types(before).does([&] { clock.start(); }).types(timed);
    user.does([&] { time = double(clock.nsecsElapsed()) / 1e6; }).types(after);
    clock.start();
    openForm("ld200");
    return time;
}

double openList()
{
    return milliseconds({}, {}, "<Esc>");
}

double openRun()
{
    return milliseconds("<Ctrl+End>", "<Tab>", "<Esc><Esc>");
}

double changeWorker()
{
    return milliseconds("<Ctrl+End><Tab><Down>", "<Enter><PgDown>", "<Esc><Esc>");
}

double formMonth()
{
    const Folder data = values().data;
    Open<LD900> parameters(data);
    prepareParameters(parameters);
    LD200 entered;
    entered.mesec = "01";
    entered.dok = "K";
    entered.deoplate = 100;
    addRun(data, entered, parameters, ok, lastYear + 1, today);
    const double time = milliseconds("<Ctrl+End>", "<Alt+F><Alt+O>", "<Esc>");
    Open<LD200> run(data);
    if (!run.find(ok, lastYear + 1) || !Open<LD240>(data).find(ok, lastYear + 1))
        throw std::runtime_error("the month was not formed");
    deleteRun(data, run);
    return time;
}

void compare(const char* what, const Folder (&folders)[2], double (*work)())
{
    double best[] = {1e9, 1e9};
    for (int turn = 0; turn < 30; ++turn) {
        values().data = folders[turn % 2];
        enterFirm(values(), ok);
        best[turn % 2] = std::min(best[turn % 2], work());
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
    compare("the list of runs", folders, openList);
    compare("a run", folders, openRun);
    compare("one worker", folders, changeWorker);
    compare("forming a month", folders, formMonth);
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
        qputenv("QT_QPA_PLATFORM", "offscreen");
        qputenv("QT_LOGGING_RULES", "default.warning=false"); // of what that platform cannot do
        const QApplication application(argc, argv);
        look::apply();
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
