// Adds and deletes runs.
#include "run.h"
#include "nalozi_obracuna.h"
#include "platform/tables/change.h"
#include "ppppd.h"
#include "ranije_konacne.h"

// Forms come here whenever they open. So nothing is written when nothing is missing: the folder may be one that is only
// read, and the user one who may only look.

void findParameters(LD900& parameters)
{
    if ((parameters.first() && !parameters.katalog.isEmpty()) || !parameters.mayChange())
        return;
    tables::Change change(parameters.path()); // two workstations may come here at once
    if (!parameters.first())
        parameters.append();
    if (parameters.katalog.isEmpty())
        parameters.katalog = "1";
    parameters.store();
    change.commit();
}

void prepareParameters(LD900& parameters)
{
    findParameters(parameters);
    const bool isComplete = parameters.prc_nocni != 0 && parameters.prc_praz != 0 && parameters.prc_preko != 0;
    if (isComplete || !parameters.mayChange())
        return;
    tables::Change change(parameters.path());
    parameters.reread();
    if (parameters.prc_nocni == 0)
        parameters.prc_nocni = 26;
    if (parameters.prc_praz == 0)
        parameters.prc_praz = 110;
    if (parameters.prc_preko == 0)
        parameters.prc_preko = 26;
    parameters.store();
    change.commit();
}

static void takeParameters(LD200& run, const LD900& parameters)
{
    run.dop_donji = parameters.dop_donji;
    run.dop_gornji = parameters.dop_gornji;
    run.proc_mr = parameters.proc_mr;
    run.dod_pio_gr = parameters.dod_pio_gr;
    run.por_oslob = parameters.por_oslob;
    run.katalog = parameters.katalog;
    run.prc_nocni = parameters.prc_nocni;
    run.prc_praz = parameters.prc_praz;
    run.prc_preko = parameters.prc_preko;
    run.nmz = parameters.nmz;
    if (run.isAdvance())
        run.nmz = 0;
    if (!run.hasPayout()) {
        run.nmz = 0;
        run.top_dan = 0;
        run.reg = 0;
    }
}

void takeIncreases(LD200& run, const LD200& last)
{
    for (const auto part : {&LD200::nmz, &LD200::proc_mr, &LD200::prc_nocni, &LD200::prc_praz, &LD200::prc_preko})
        run.*part = last.*part;
}

void completeRun(const Folder& data, LD200& run, const LD900& parameters, const QString& zok, int zposlgodina,
                 QDate today)
{
    run.ok = zok;
    run.godina = zposlgodina;
    run.dat_nast = today;
    takeParameters(run, parameters);
    if (const RanijeKonacne finals(data, run); finals.poslednja())
        takeIncreases(run, *finals.poslednja());
}

void addRun(const Folder& data, LD200& run, const LD900& parameters, const QString& zok, int zposlgodina, QDate today)
{
    completeRun(data, run, parameters, zok, zposlgodina, today);
    Open<LD200> runs(data);
    runs.take(run);
    runs.appendNumbered(runs.ld200, runs.brdok);
    run.brdok = runs.brdok;
}

template <class Line> static void deleteLines(const Folder& data, const auto&... key)
{
    Open<Line> lines(data);
    for (auto& line : lines.range(key...))
        line.erase();
}

/// Of the worker lines whose key begins like this.
static void deleteParts(const Folder& data, const auto&... key)
{
    deleteLines<LD220>(data, key...);
    deleteLines<LD230>(data, key...);
    deleteLines<LD240>(data, key...);
    deleteLines<LD250>(data, key...);
}

QStringList deleteRun(const Folder& data, LD200& run)
{
    tables::Change change(run.path());
    deleteLines<LD210>(data, run.ok, run.godina, run.mesec, run.brdok);
    deleteParts(data, run.ok, run.godina, run.mesec, run.brdok);
    deleteLines<LD290>(data, run.ok, run.godina, run.mesec, run.brdok);
    const QStringList notices = deleteOrders(data, run) + abandonReturnsOf(data, run);
    run.erase();
    change.commit();
    return notices;
}

void deletePartsOf(const Folder& data, const LD210& line)
{
    tables::Change change(line.path());
    deleteParts(data, line.ok, line.godina, line.mesec, line.brdok, line.sifra);
    change.commit();
}

/// A quarter of them, judged by rows taken at even distances.
bool hasManyDeletedTaxes(const Folder& data)
{
    Open<LD230> taxes(data);
    const qint64 rows = taxes.rowCount(), probes = std::min<qint64>(rows, 100);
    int deleted = 0;
    for (qint64 i = 0; i < probes; ++i)
        deleted += !taxes.go(tables::RowNumber(1 + i * rows / probes));
    return deleted * 4 > probes;
}
