// Finds the orders whose money would not arrive.
#include "primedbe.h"
#include "obaveze.h"
#include "obracuni/obustave.h"
#include "platform/text/numbers.h"
#include "platform/text/pictures.h"
#include "schema/maticni.h"

bool cekaPodatkeZaPlacanje(const VIRMANI& order)
{
    return order.godina != 0 && order.tr2.isEmpty() && order.primalac1.isEmpty() &&
           (order.sifpl.isEmpty() || order.sifpl == "254");
}

static QString runOf(const VIRMANI& order)
{
    return QString("Isplata %1 za %2.%3.").arg(order.brdok.toInt()).arg(QString(order.mesec)).arg(order.godina.toInt());
}

static QString missingAccount(const VIRMANI& order)
{
    if (cekaPodatkeZaPlacanje(order))
        return "Prijava poreza nema podatke za placanje. Prvo ih unesite (PPP-PD prijave), pa ponovite!\n" +
               runOf(order);
    if (order.iznos <= 0 || !order.tr2.isEmpty())
        return {};
    const QString recipient = order.primalac1.isEmpty() ? order.svrha1 + " " + order.svrha2 : order.primalac1;
    return (order.svrha3 == poSpecifikacijiBanke
                ? "Virman nema racun primaoca. Tekuci racun banke se unosi u sifarniku Banke.\n"
                : "Virman nema racun primaoca:\n") +
           recipient.simplified();
}

QStringList primedbe(const Folder& data, VIRMANI& orders)
{
    QStringList notices;
    QString lastRun;
    for (auto& order : orders.rows()) {
        if (const QString notice = missingAccount(order); !notice.isEmpty())
            notices << notice;
        if (!(order.svrha3 == poSpecifikacijiBanke) || std::exchange(lastRun, runOf(order)) == runOf(order))
            continue;
        Open<LD200> run(data);
        if (run.find(order.ok, order.godina, order.mesec, order.brdok))
            notices << negativneIsplate(data, run) << isplateBezRacuna(data, run) << neformiraneObustave(data, run);
    }
    return notices;
}

QStringList negativneIsplate(const Folder& data, const LD200& run)
{
    Open<LD250> payouts(data);
    Open<KAD120> worker(data);
    QStringList notices;
    for (auto& payout : payouts.range(run.ok, run.godina, run.mesec, run.brdok))
        if (!payout.tiptr && payout.iznos < 0) {
            worker.find(payout.ok, payout.sifra);
            notices << "Negativna isplata radnika umanjuje nalog banci za ostale. Proverite iznos za isplatu!\n" +
                           imeIPrezime(worker) + ": " + pictureOf(payout.iznos, u"999,999,999.99");
        }
    return notices;
}

QStringList isplateBezRacuna(const Folder& data, const LD200& run)
{
    Open<LD210> lines(data);
    Open<KAD120> worker(data);
    QStringList notices;
    for (auto& line : lines.range(run.ok, run.godina, run.mesec, run.brdok)) {
        const double due = line.neto - line.akontacija - line.obustave;
        if (line.isplata_tr == 0 && ROUND(due, 2) > 0) {
            worker.find(line.ok, line.sifra);
            notices
                << "Radnik nema aktivan tekuci racun, pa njegove plate nema u nalozima. Ako ne prima gotovinu, unesite "
                   "racun i preracunajte obracun!\n" +
                       imeIPrezime(worker) + ": " + pictureOf(due, u"999,999,999.99");
        }
    }
    return notices;
}

QStringList inactiveAccounts(const Folder& data, const LD830& run)
{
    Open<LD840> lines(data);
    Open<KAD120> worker(data);
    Open<KAD510> account(data);
    QStringList notices;
    for (auto& line : lines.range(run.ok, run.ovp, run.godina, run.mesec, run.brdok))
        if (line.zaisplatu > 0 && account.find(line.ok, line.sifra) && !account.aktivan) {
            worker.find(line.ok, line.sifra);
            notices << QString("Prevoz se placa na neaktivan racun:\n%1: %2").arg(imeIPrezime(worker), account.tr);
        }
    return notices;
}
