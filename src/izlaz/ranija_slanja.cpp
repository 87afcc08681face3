// Reads the memory of what was sent.
#include "ranija_slanja.h"
#include "maticni/radnici.h"
#include "platform/text/numbers.h"
#include "platform/text/pictures.h"
#include "schema/maticni.h"
#include "schema/obracuni.h"
#include "schema/obustave.h"
#include "virmani/dugovanja.h"

bool areWagesSent(const Folder& data, const LD200& run)
{
    double sent = 0;
    Open<PLACANJA> facts(data);
    for (const auto& fact : facts.range(run.ok, run.godina, run.mesec, run.brdok, vrste::plate))
        sent += fact.iznos;
    return ROUND(sent, 2) > 0;
}

static QString nazivPrimaoca(const Folder& data, const QString& ok, const QString& vrsta, const QString& kome)
{
    const QString sifra = vrsta == vrste::obustave ? radnikObustave(kome) : kome;
    if (sifra.isEmpty()) { // a union or local community
        Open<KRE220> creditor(data);
        creditor.find(ok, kome.left(3), kome.mid(3));
        return creditor.naziv;
    }
    Open<KAD120> worker(data);
    worker.find(ok, sifra);
    return nazivRadnika(sifra, worker);
}

/// No advice to ask the money back: of that the memory would never learn.
QStringList previsePoslato(const Folder& data, const Row& run, const QString& vrsta)
{
    static const QHash<QString, QString> names{
        {vrste::plate, "plate"}, {vrste::obustave, "obustave"}, {vrste::prevoz, "prevoz"}};
    const auto amount = [](double iznos) { return pictureOf(iznos, u"999,999,999.99"); };
    QStringList notices;
    VIRMANI key;
    key.take(run);
    if (names.contains(vrsta))
        for (const Visak& visak :
             DugovanjaVrste(data, key.ok, key.godina.toInt(), key.mesec, vrsta[0]).visak(key.brdok.toInt()))
            notices << "Za " + names[vrsta] +
                           " je poslato vise nego sto sada ima u obracunima ovog meseca. Razliku odbija sledeca "
                           "isplata za isti mesec.\n" +
                           nazivPrimaoca(data, key.ok, vrsta, visak.kome) + ": poslato " + amount(visak.poslato) +
                           ", sada " + amount(visak.ima);
    return notices;
}
