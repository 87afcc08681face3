// Fills in the payer of an order, finds its recipient among the partners, and stores it.
#include "nalog_partneru.h"
#include "schema/fin.h"
#include "schema/maticni.h"

void upisiPlatioca(VIRMANI& order, const F130& firm)
{
    if (order.duznik1.isEmpty()) {
        order.duznik1 = firm.naziv1;
        order.duznik2 = order.mesto = firm.mesto;
        order.duznik3 = firm.ulica;
    }
    if (order.tr1.isEmpty())
        order.tr1 = QString(firm.ziroracun).trimmed();
    if (order.datum.isBlank())
        order.datum = QDate::currentDate();
    if (order.valuta.isEmpty())
        order.valuta = "941";
}

static QString bankOfAccount(const QString& account)
{
    return account.trimmed().left(3);
}

static QString accountToPayTo(const Folder& data, const VIRMANI& order, const QString& racunPlatioca)
{
    std::map<tables::RowNumber, QString> asEntered;
    Open<F110TR> accounts(data);
    for (auto& account : accounts.range(order.ok, order.sifra))
        if (account.aktivan && !account.tr.isEmpty())
            asEntered[account.rowNumber()] = account.tr;
    QString chosen;
    for (const auto& [row, account] : asEntered)
        if (chosen.isEmpty() || bankOfAccount(account) == bankOfAccount(racunPlatioca))
            chosen = account;
    return chosen;
}

void upisiPrimaoca(const Folder& data, VIRMANI& order, const QString& racunPlatioca)
{
    Open<F110> partner(data);
    partner.find(order.ok, order.sifra);
    order.primalac1 = partner.naziv1;
    order.primalac2 = partner.mesto;
    order.primalac3 = partner.ulica;
    order.tr2 = accountToPayTo(data, order, racunPlatioca);
}

void sacuvajNalogPartneru(const Folder& data, const VIRMANI& order)
{
    Open<VIRMANI> stored(data);
    stored.take(order);
    if (bankOfAccount(order.tr2) == "840") // public revenues
        stored.sifpl = "253";
    stored.append();
}
