// Reads the memory of what was sent.
#include "ranija_slanja.h"
#include "eporezi/prijave.h"
#include "eporezi/uzmi_bop.h"
#include "maticni/radnici.h"
#include "obracuni/podnete_prijave.h"
#include "platform/text/pictures.h"
#include "schema/maticni.h"
#include "schema/obracuni.h"
#include "schema/virmani.h"
#include <map>

static bool isSent(const PLACANJA& payment, const char16_t* kind)
{
    return payment.nalog.startsWith(kind) && !payment.fajl.isEmpty();
}

bool areWagesSent(const Folder& data, const LD200& run)
{
    Open<PLACANJA> payments(data);
    for (const auto& payment : payments.range(run.ok, run.godina, run.mesec, run.brdok))
        if (isSent(payment, u"P"))
            return true;
    return false;
}

/// What has gone to each worker from the payouts before this one, by their numbers.
static std::map<std::pair<int, QString>, double> sentBefore(const Folder& data, const LD200& run)
{
    std::map<std::pair<int, QString>, double> sums;
    Open<PLACANJA> payments(data);
    for (const auto& payment : payments.range(run.ok, run.godina, run.mesec))
        if (payment.brdok < run.brdok && isSent(payment, u"P"))
            sums[{payment.brdok.toInt(), payment.kome}] += payment.iznos;
    return sums;
}

QStringList previsePoslato(const Folder& data, const LD200& run)
{
    QStringList notices;
    Open<LD200> runs(data);
    Open<LD210> lines(data);
    Open<KAD120> worker(data);
    const auto amount = [](double iznos) { return pictureOf(iznos, u"999,999,999.99"); };
    for (const auto& [payout, sent] : sentBefore(data, run)) {
        const auto& [brdok, sifra] = payout;
        if (!lines.find(run.ok, run.godina, run.mesec, run.brdok, sifra))
            continue;
        worker.find(run.ok, sifra);
        const QString name = nazivRadnika(sifra, worker) + ": ";
        if (!runs.find(run.ok, run.godina, run.mesec, brdok)) {
            notices << QString("Isplata br. %1 ovog meseca je obrisana, a plate su vec poslate u banku. Obrisite i "
                               "isplate posle nje, pa ih sve unesite ponovo istim redom!\n")
                               .arg(brdok) +
                           name + amount(sent);
            continue;
        }
        const double now = lines.find(run.ok, run.godina, run.mesec, brdok, sifra) ? double(lines.isplata_tr) : 0;
        if (!runs.fond && sent - now >= 1) // the user may have rounded an order
            notices << QString(
                           "Isplata br. %1 ovog meseca je smanjena posto je poslata u banku, pa ova oduzima premalo. "
                           "Proverite je, pa preracunajte ovu!\n")
                               .arg(brdok) +
                           name + "poslato " + amount(sent) + ", sada " + amount(now);
    }
    return notices;
}

/// Whether a file has paid the tax of this reference. None when this cannot be known.
static std::optional<bool> isTaxSent(const Folder& data, const LD200& run, const QString& reference)
{
    std::optional<bool> isSentByFile;
    Open<PLACANJA> payments(data);
    if (payments.find("") && QDateTime(run.dat_new) < QDateTime(payments.dat_new)) // the run is older than this memory
        return {};
    for (const auto& payment : payments.range(run.ok, run.godina))
        if (isSent(payment, u"D"))
            isSentByFile = isSentByFile.value_or(false) || payment.kome == reference;
    return isSentByFile;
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
                !isTaxSent(data, run, bopOf(old).pbr2).value_or(true))
                notices << "Porez po prijavi koja je izmenjena nije poslat u banku, a nov nalog placa samo razliku. "
                           "Ako nije placen, platite i njega!\n" +
                               nameOfReturn(old) + ": " + pictureOf(old.bop_iznos, u"999,999,999.99");
    }
    return notices;
}
