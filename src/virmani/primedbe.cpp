// Finds the orders whose money would not arrive.
#include "primedbe.h"
#include "obaveze.h"
#include "schema/maticni.h"

QStringList missingAccounts(VIRMANI& orders)
{
    QStringList notices;
    for (auto& order : orders.rows()) {
        if (order.iznos <= 0 || !order.tr2.isEmpty())
            continue;
        const QString recipient = order.primalac1.isEmpty() ? order.svrha1 + " " + order.svrha2 : order.primalac1;
        notices << (order.svrha3 == poSpecifikacijiBanke
                        ? "Virman nema racun primaoca. Tekuci racun banke se unosi u sifarniku Banke.\n"
                        : "Virman nema racun primaoca:\n") +
                       recipient.simplified();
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
