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

double satnicaPoEvidenciji(const KAD120& worker, const LD200& run, const Sifarnici& lists)
{
    LD200 header;
    header.take(run);
    PlataRadnika formed;
    prepareLine(formed.line, worker, header, lists, 0);
    formed.radnik.take(worker);
    ObracunPlate(header, lists, formed);
    return formed.line.satnica;
}

PromenaZaglavlja::PromenaZaglavlja(const Folder& data, const Sifarnici& lists, const LD200& before, const LD200& now)
    : lists_(lists)
    , earlier_(data)
{
    before_.take(before);
    now_.take(now);
}

void PromenaZaglavlja::FormedLine::form(const KAD120& worker, LD200& run, const Sifarnici& lists, double average)
{
    prepared.blank();
    prepareLine(prepared, worker, run, lists, average);
    paid.line.take(prepared);
    paid.radnik.take(worker);
    ObracunPlate(run, lists, paid);
}

PromenaZaglavlja::Rate PromenaZaglavlja::follow(LD210& line, Number LD210::*rate) const
{
    const double has = line.*rate, was = old_.prepared.*rate, wasPaid = old_.paid.line.*rate;
    if (wasPaid == new_.paid.line.*rate)
        return same;
    if (has != was && has != wasPaid)
        return byHand;
    line.*rate = new_.prepared.*rate;
    return taken;
}

bool PromenaZaglavlja::prati(LD210& line, const KAD120& worker, QStringList& notices)
{
    worker_.take(worker);
    worker_.koef = line.koef;
    const double average = prosek(earlier_, now_.ok, now_.godina.toInt(), now_.mesec, line.sifra, now_.dat_nast);
    old_.form(worker_, before_, lists_, average);
    new_.form(worker_, now_, lists_, average);
    const Rate rate = follow(line, &LD210::satnica);
    if (rate == taken)
        line.ug_zarada = new_.prepared.ug_zarada;
    if (rate == byHand)
        notices << "Satnica je menjana rucno ili u evidenciji radnika, pa ne prati promenu obracuna. Proverite je!\n" +
                       nazivRadnika(line.sifra, worker) + ": " + pictureOf(line.satnica, u"9,999,999.99");
    const Rate rateOfLeave = follow(line, &LD210::satnica3m);
    const Rate bonus = follow(line, &LD210::dp_regres);
    return rate == taken || rateOfLeave == taken || bonus == taken;
}

QStringList satnicePratiZaglavlje(const Folder& data, const LD200& before, const LD200& run)
{
    const Sifarnici lists = readSifarnici(data, run.ok);
    PromenaZaglavlja change(data, lists, before, run);
    Open<LD210> lines(data);
    Open<KAD120> worker(data);
    QStringList notices;
    tables::Change whole(run.path());
    for (auto& line : lines.range(run.ok, run.godina, run.mesec, run.brdok))
        if (worker.find(line.ok, line.sifra) && change.prati(line, worker, notices))
            line.store();
    whole.commit();
    return notices;
}
