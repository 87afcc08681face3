#include "run.h"
#include "platform/tables/change.h"
#include "ppppd.h"

void prepareParameters(LD900& parameters)
{
    tables::Change change(parameters.path()); // two workstations may come here at once
    if (!parameters.first())
        parameters.append();
    if (parameters.katalog.isEmpty())
        parameters.katalog = "1";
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
    if (run.dok == "A")
        run.nmz = 0;
    if (run.bezisplate == "D") {
        run.nmz = 0;
        run.top_dan = 0;
        run.reg = 0;
    }
}

void addRun(const Folder& data, LD200& run, const LD900& parameters, const QString& zok, int zposlgodina, QDate today)
{
    run.ok = zok;
    run.godina = zposlgodina;
    run.dat_nast = today;
    takeParameters(run, parameters);

    Open<LD200> runs(data);
    runs.take(run);
    runs.appendNumbered(runs.ld200, runs.brdok);
    run.brdok = runs.brdok;
}

template <class Line> static void deleteLines(const Folder& data, const LD200& run)
{
    Open<Line> lines(data);
    for (auto& line : lines.range(run.ok, run.godina, run.mesec, run.brdok))
        line.erase();
}

void deleteRun(const Folder& data, LD200& run)
{
    Open<PPPPD10> returns(data);
    Open<PPPPD20> linesOfReturns(data);
    tables::Change change(run.path());
    deleteLines<LD210>(data, run);
    deleteLines<LD220>(data, run);
    deleteLines<LD230>(data, run);
    deleteLines<LD240>(data, run);
    deleteLines<LD250>(data, run);
    deleteSalaryReturns(returns, linesOfReturns, run);
    run.erase();
    change.commit();
}
