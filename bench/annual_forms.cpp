// What a bookkeeper waits for in January: each annual form over a year, beside one plain reading of that year's tax
// and contribution lines.
//
//     bench/annual_forms [WORKERS]     1,000 when nothing is said

#include "sample/sample.h"
#include "schema/obracuni.h"
#include "statutory_forms/m4.h"
#include "statutory_forms/m4_godisnji.h"
#include "statutory_forms/ppp.h"
#include "statutory_forms/ppp_po.h"
#include <cstdio>
#include <QDir>
#include <QElapsedTimer>
#include <QTemporaryDir>

int main(int argc, char** argv)
{
    const QTemporaryDir folder;
    QDir::setCurrent(folder.path());
    const Sample sample{folder.path(), argc > 1 ? std::atoi(argv[1]) : 1000, QDate(2027, 1, 20)};
    sample.makePayroll();
    const Folder data = sample.data();

    double reading = 0;
    const auto measure = [&](const char* name, const auto& work) {
        QElapsedTimer timer;
        timer.start();
        work();
        const double seconds = timer.nsecsElapsed() / 1e9;
        reading = reading ? reading : seconds;
        std::printf("%-20s %6.2f s %6.1f x\n", name, seconds, seconds / reading);
    };
    measure("reading the lines", [&] { Open<LD230>(data).count(); });
    measure("PPP", [&] { ObrazacPPP(data, sample.ok, 2026).files(); });
    measure("PPP-PO", [&] { PotvrdePPP().preracunaj(data, sample.ok, 2026); });
    measure("M-4K", [&] {
        Work<M4> rows;
        formM4(rows, {data, sample.ok, 2026, "R"});
    });
    measure("kept M-4 data", [&] { GodisnjiM4{data, sample.ok, 2026, "R"}.preracunaj(false); });
}
