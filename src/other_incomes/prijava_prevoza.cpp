// The tax return of a commuting run: a line for each worker who is taxed, and no contributions.
#include "eporezi/prijava_prihoda.h"
#include "platform/tables/change.h"
#include "prevoz.h"
#include "schema/maticni.h"

static PrijavaPrihoda::Isplata isplataPrevoza(const LD830& run)
{
    return {.ok = run.ok,
            .godina = run.godina.toInt(),
            .mesec = run.mesec,
            .brdok = run.brdok.toInt(),
            .dok = run.dok,
            .ovp = run.ovp,
            .opis = "Isplata putnih troskova",
            .datum = run.datdok,
            .brojpu = run.brojpu.toInt()};
}

void takeAmounts(PPPPD20& declared, const LD840& paid)
{
    declared.bruto = declared.osnpor = paid.osnovica + paid.porez;
    declared.porez = paid.porez;
}

QString formirajPrijavuPrevoza(const Folder& data, LD830& run)
{
    Open<LD840> lines(data);
    Open<KAD120> worker(data);
    tables::Change change(run.path());
    PrijavaPrihoda prijava(data, isplataPrevoza(run));
    prijava.formAnew();
    for (auto& paid : stavkePrevoza(lines, run)) {
        if (paid.porez <= 0)
            continue;
        worker.find(paid.ok, paid.sifra);
        PPPPD20& line = prijava.lineFor(worker);
        line.sifra = paid.sifra; // also of one who is no longer in the register
        line.vprim = worker.vprim;
        line.katalog = worker.katalog;
        takeAmounts(line, paid);
        line.append();
    }
    run.brojpu = prijava.finish();
    run.store();
    change.commit();
    return prijava.outcome();
}

void brisiPrijavuPrevoza(const Folder& data, LD830& run)
{
    tables::Change change(run.path());
    run.brojpu = PrijavaPrihoda(data, isplataPrevoza(run)).remove();
    run.store();
    change.commit();
}

QStringList napustiPrijavuPrevoza(const Folder& data, LD830& run)
{
    tables::Change change(run.path());
    if (run.brojpu != 0)
        brisiPrijavuPrevoza(data, run);
    const QStringList notices = abandon(data, run.ok, run.brojpu.toInt());
    change.commit();
    return notices;
}

void preuzmiPodnetuPrijavu(const Folder& data, LD830& run)
{
    Open<PPPPD10> headers(data);
    headers.setOrder(headers.ppppd13);
    const QSet<QString> amended = amendedBy(headers.range(run.ok));
    for (auto& header : headers.range(run.ok, run.ovp, run.godina, run.mesec, run.brdok))
        if (isFiled(header) && !amended.contains(header.oznaka_pu)) {
            header.dat_del.clear();
            header.store();
            run.brojpu = header.brojpu;
            run.store();
            return;
        }
}
