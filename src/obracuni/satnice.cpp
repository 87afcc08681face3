// Prepares the lines of a run once more, and takes only their rates.
#include "satnice.h"
#include "linija_radnika.h"
#include "maticni/radnici.h"
#include "obracun_plate.h"
#include "platform/tables/change.h"
#include "platform/text/pictures.h"
#include "proseci.h"
#include "sifarnici.h"

double satnicaPoKoeficijentu(const Folder& data, const LD200& run, const LD210& line)
{
    Open<KAD120> stored(data);
    stored.find(run.ok, line.sifra);
    KAD120 worker;
    worker.take(stored);
    worker.no = line.no == "4" ? "4" : "1";
    worker.koef = line.koef;
    LD210 formed;
    prepareLine(formed, worker, run, readSifarnici(data, run.ok), 0);
    return formed.satnica;
}

namespace
{

/// The line that forming gives a worker: as it is prepared, and as it is paid once the minimum has raised its rates.
struct FormedLine {
    LD210 prepared;
    PlataRadnika paid;

    void form(const KAD120& worker, LD200& run, const Sifarnici& lists, double average)
    {
        prepared.blank();
        prepareLine(prepared, worker, run, lists, average);
        paid.line.take(prepared);
        paid.radnik.take(worker);
        ObracunPlate(run, lists, paid);
    }
};

enum Rate { same, taken, byHand };

Rate follow(LD210& line, Number LD210::*rate, const FormedLine& before, const FormedLine& now)
{
    const double has = line.*rate, was = before.prepared.*rate, wasPaid = before.paid.line.*rate;
    if (wasPaid == now.paid.line.*rate)
        return same;
    if (has != was && has != wasPaid)
        return byHand;
    line.*rate = now.prepared.*rate;
    return taken;
}

} // namespace

QStringList satnicePratiZaglavlje(const Folder& data, LD200& before, LD200& run)
{
    const Sifarnici lists = readSifarnici(data, run.ok);
    Open<LD210> lines(data), earlier(data);
    Open<KAD120> stored(data);
    KAD120 worker;
    FormedLine old, now;
    QStringList notices;
    tables::Change change(run.path());
    for (auto& line : lines.range(run.ok, run.godina, run.mesec, run.brdok)) {
        if (!stored.find(line.ok, line.sifra))
            continue;
        worker.take(stored);
        worker.koef = line.koef;
        const double average = prosek(earlier, run.ok, run.godina.toInt(), run.mesec, line.sifra, run.dat_nast);
        old.form(worker, before, lists, average);
        now.form(worker, run, lists, average);
        const Rate rate = follow(line, &LD210::satnica, old, now);
        if (rate == taken)
            line.ug_zarada = now.prepared.ug_zarada;
        if (rate == byHand)
            notices
                << "Satnica je menjana rucno ili u evidenciji radnika, pa ne prati promenu obracuna. Proverite je!\n" +
                       nazivRadnika(line.sifra, worker) + ": " + pictureOf(line.satnica, u"9,999,999.99");
        const Rate rateOfLeave = follow(line, &LD210::satnica3m, old, now);
        const Rate bonus = follow(line, &LD210::dp_regres, old, now);
        if (rate == taken || rateOfLeave == taken || bonus == taken)
            line.store();
    }
    change.commit();
    return notices;
}
