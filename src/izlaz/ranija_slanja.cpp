// Reads the memory of what was sent.
#include "ranija_slanja.h"
#include "eporezi/prijave.h"
#include "maticni/radnici.h"
#include "obracuni/podnete_prijave.h"
#include "platform/text/numbers.h"
#include "platform/text/pictures.h"
#include "schema/maticni.h"
#include "schema/obracuni.h"
#include "schema/obustave.h"
#include "virmani/dugovanja.h"
#include "virmani/placanja.h"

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
        for (const Visak& visak : DugovanjaVrste(data, key.ok, key.godina.toInt(), key.mesec, vrsta[0]).visak())
            notices << "Za " + names[vrsta] +
                           " je poslato vise nego sto sada ima u obracunima ovog meseca. Razliku odbija sledeca "
                           "isplata za isti mesec.\n" +
                           nazivPrimaoca(data, key.ok, vrsta, visak.kome) + ": poslato " + amount(visak.poslato) +
                           ", sada " + amount(visak.ima);
    return notices;
}

/// Whether the tax of this return has gone. None when this cannot be known.
static std::optional<bool> isTaxSent(const Folder& data, const LD200& run, const PPPPD10& header)
{
    bool isSentByFile = false;
    Open<PLACANJA> facts(data);
    if (facts.find("") && QDateTime(run.dat_new) < QDateTime(facts.dat_new)) // the run is older than this memory
        return {};
    for (const auto& fact : facts.range(run.ok, run.godina))
        isSentByFile |= fact.nalog == vrste::porez;
    return isSentByFile ? std::optional(poslatoZaPrijavu(data, header) > 0) : std::nullopt;
}

QStringList neplacenPorez(const Folder& data, const LD200& run)
{
    if (Open<F130> firm(data); firm.find(run.ok) && firm.oo == "02") // its orders know taxes by their accounts
        return {};
    QStringList notices;
    Open<PPPPD10> amended(data);
    Open<PPPPD10> returns(data);
    returns.setOrder(returns.ppppd13);
    for (const auto& header : returns.range(run.ok, "", run.godina, run.mesec, run.brdok)) {
        if (header.izm_id.isEmpty() || header.bop_prima.isEmpty() || header.bop_iznos >= porezIDoprinosi(header))
            continue;
        for (const auto& old : amended.range(run.ok))
            if (old.oznaka_pu == header.izm_id && old.brojpu != header.brojpu && old.bop_iznos > 0 &&
                !isTaxSent(data, run, old).value_or(true))
                notices << "Porez po prijavi koja je izmenjena nije poslat u banku, a nov nalog placa samo razliku. "
                           "Ako nije placen, platite i njega!\n" +
                               nameOfReturn(old) + ": " + pictureOf(old.bop_iznos, u"999,999,999.99");
    }
    return notices;
}
