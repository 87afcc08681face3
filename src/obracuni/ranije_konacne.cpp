// Finds the final runs of a month.
#include "ranije_konacne.h"
#include "platform/text/numbers.h"

RanijeKonacne::RanijeKonacne(const Folder& data, const LD200& run)
    : lines_(data)
{
    if (!run.isFinal())
        return;
    Open<LD200> runs(data);
    for (auto& other : runs.range(run.ok, run.godina, run.mesec))
        if (other.isFinal() && (run.brdok == 0 || other.brdok < run.brdok))
            runs_.add().take(other);
}

const LD200* RanijeKonacne::radnika(const QString& sifra)
{
    const LD200* last = nullptr;
    for (const auto& run : runs_)
        if (lines_.find(run.ok, run.godina, run.mesec, run.brdok, sifra))
            last = &run;
    return last;
}

bool RanijeKonacne::nemaNovo(const LD210& line)
{
    return ROUND(line.neto - line.akontacija, 2) == 0 && radnika(line.sifra);
}
