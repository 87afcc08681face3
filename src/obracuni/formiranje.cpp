// Makes the lines of a run, and calculates them.
#include "formiranje.h"
#include "linija_radnika.h"
#include "maticni/radnici.h"
#include "plate_obracuna.h"
#include "platform/tables/change.h"
#include "proseci.h"
#include "rekalkulacija.h"
#include "schema/maticni.h"
#include "schema/obracuni.h"

QString nemaDatumDolaska(const KAD120& worker)
{
    return "Radnik nema datum dolaska u firmu. ISPRAVITE TO PA POKUSAJTE PONOVO!!!\n" +
           nazivRadnika(worker.sifra, worker);
}

/// Faults only warn: the worker gets his line all the same.
static QStringList faultsOf(const KAD120& worker)
{
    const QString name = "\n" + nazivRadnika(worker.sifra, worker);
    const auto lacks = [code = worker.sifplac.padded()](int from, int length) {
        return code.mid(from, length).trimmed().isEmpty();
    };
    QStringList faults;
    if (worker.datdoso.isBlank())
        faults << nemaDatumDolaska(worker);
    if (QString(worker.jmbg).trimmed().size() < 13)
        faults << "Radnik nema JMBG. Ispravite!" + name;
    if (worker.vprim.isEmpty())
        faults << "Radnik nema Vrstu primaoca. Ispravite!" + name;
    if (lacks(0, 3) || lacks(3, 2) || lacks(5, 1))
        faults << "Radnik ima neispravnu sifru primanja. Ispravite!" + name;
    return faults;
}

/// Corrects the register. A row that another workstation is changing has to wait for the next run.
static void correctRegister(KAD120& workers, std::vector<tables::RowNumber> rows)
{
    std::erase_if(rows, [&](auto row) { return !workers.go(row) || !workers.lock(); });
    tables::Change change(workers.path());
    for (const auto row : rows) {
        workers.go(row);
        correct(workers);
        workers.store();
    }
    change.commit();
    workers.unlock();
}

/// Adds the worker as the month's earlier final runs have paid him. False when they have not.
static bool addAsPaid(PlateObracuna& plate, const LD210& added, LD210& lines, QStringList& notices)
{
    plate.load(added);
    if (!plate.nastavi(notices))
        return false;
    if (lines.findSame(added)) // another workstation may be forming the same run
        return true;
    plate.uporediSatnicu(notices);
    lines.take(plate.plata.line);
    lines.append();
    plate.storeNaknade();
    return true;
}

/// All lines are added and calculated in one change, because a run that has some cannot be formed again.
QStringList obracun_auto(const Folder& data, LD200& run, const Napredak& napredak)
{
    PlateObracuna plate(data, run);
    const bool isLaterFinal = !plate.plata.konacneIsplate.empty();
    Open<KAD120> workers(data);
    Open<LD210> lines(data);
    Open<LD210> earlier(data);
    LD210 added;
    takeRun(added, run);
    KAD120 corrected;
    std::vector<tables::RowNumber> incorrect;
    QStringList notices;

    tables::Change change(run.path());
    for (auto& worker : workers.range(run.ok)) {
        corrected.take(worker);
        if (correct(corrected))
            incorrect.push_back(worker.rowNumber());
        added.sifra = worker.sifra;
        if (isLaterFinal && addAsPaid(plate, added, lines, notices))
            continue;
        notices << faultsOf(worker);
        if (periodRada(worker, run).isEmpty())
            continue;
        if (isLaterFinal)
            notices << "Radnika nema u ranijoj konacnoj isplati ovog meseca, pa mu se placa ceo mesec po evidenciji. "
                       "Ako ne treba, obrisite ga iz obracuna!\n" +
                           nazivRadnika(worker.sifra, worker);
        const double average = prosek(earlier, run.ok, run.godina.toInt(), run.mesec, worker.sifra, run.dat_nast);
        const bool isThere = lines.findSame(added);
        prepareLine(lines, corrected, run, plate.sifarnici, average);
        dropPensionTakenBefore(lines, earlier);
        if (isThere) // another workstation may be forming the same run
            lines.store();
        else
            lines.append();
    }
    notices << rekalkulacija(data, run, napredak);
    change.commit();
    correctRegister(workers, std::move(incorrect));
    return notices;
}
