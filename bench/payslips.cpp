// What a bookkeeper waits for before payslips can be mailed: one PDF file for each worker.
//
//     bench/payslips     250 files, and 1,000 to see whether time grows in proportion and memory not at all

#include "izvestaji/forms/formiraj_listice.h"
#include "schema/obracuni.h"
#include "whole/office.h"
#include <cstdio>
#include <QApplication>
#include <QElapsedTimer>
#include <QFile>

namespace
{

/// 0 on a system that does not tell.
double megabytesInUse()
{
    QFile status("/proc/self/status");
    return status.open(QFile::ReadOnly)
               ? QString(status.readAll()).section("RssAnon:", 1).section("kB", 0, 0).toDouble() / 1024
               : 0;
}

/// Gives the seconds for one file.
double measure(int files)
{
    const Office office(Office::payroll, files * 3 / 2); // two thirds of the sample's workers get a mail
    Open<LD200> run(office.data());
    run.last();
    const double before = megabytesInUse();
    QElapsedTimer timer;
    timer.start();
    const int made = formiraj_listice(run);
    const double seconds = double(timer.elapsed()) / 1000;
    std::printf("%5d files: %5.2f s, memory %+.1f MB\n", made, seconds, megabytesInUse() - before);
    return seconds / made;
}

} // namespace

int main(int argc, char** argv)
{
    qputenv("QT_QPA_PLATFORM", "offscreen");
    const QApplication application(argc, argv);
    const double few = measure(250);
    std::printf("a file among 1,000 takes %.2f times as long as among 250\n", measure(1000) / few);
}
