// Whether the annual recapitulation of one firm gets slower with the other firms in the folder.
//
//     bench_annual_report     a firm of 100 workers alone, and between 20 others of its size
//
// The best of five times. The ratio should stay near 1; reading all rows would make it 21.

#include "izvestaji/rekapitulacija.h"
#include "platform/tables/change.h"
#include "sample/sample.h"
#include "schema/obracuni.h"
#include <cstdio>
#include <QElapsedTimer>
#include <QTemporaryDir>

namespace
{

template <class Type> void copyToFirm(const Folder& data, const QString& ok)
{
    Open<Type> rows(data), copies(data);
    tables::Change change(rows.path());
    for (auto& row : rows.range(Sample::ok)) {
        copies.take(row);
        copies.ok = ok;
        copies.append();
    }
    change.commit();
}

double secondsOfYear(const Sample& sample)
{
    qint64 best = std::numeric_limits<qint64>::max();
    for (int time = 0; time < 5; ++time) {
        Work<REKAPIT> rows;
        QElapsedTimer timer;
        timer.start();
        rekapitulacija3(sample.data(), sample.ok, sample.month(1).year(), Varijanta::godisnjiTroskovi, rows);
        best = std::min(best, timer.nsecsElapsed());
    }
    return double(best) / 1e9;
}

} // namespace

int main()
{
    const QTemporaryDir folder;
    const Sample sample{folder.path(), 100, QDate(2027, 1, 20)};
    sample.makePayroll();
    const double alone = secondsOfYear(sample);
    for (int firm = 0; firm <= 20; ++firm)
        if (const QString ok = QString::number(firm).rightJustified(2, '0'); ok != sample.ok) {
            copyToFirm<LD210>(sample.data(), ok);
            copyToFirm<LD230>(sample.data(), ok);
        }
    const double amongOthers = secondsOfYear(sample);
    std::printf("alone %.3f s, among 20 other firms %.3f s: ratio %.2f\n", alone, amongOthers, amongOthers / alone);
}
