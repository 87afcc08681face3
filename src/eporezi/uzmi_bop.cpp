// Reads the payment data of a return for those who write payment orders.
#include "uzmi_bop.h"
#include "obracuni/ppppd.h"

/// The portal gives digits only; an account that was typed with its hyphens has this one already.
static QString withBankApart(QString account)
{
    if (account.size() > 3 && account[3] != u'-')
        account.insert(3, u'-');
    return account;
}

Bop uzmi_bop(const Folder& data, const QString& ok, int godina, const QString& mesec, int brdok)
{
    Open<PPPPD10> header(data);
    return findReturn(header, ok, "", godina, mesec, brdok) ? bopOf(header) : Bop();
}

Bop uzmi_bop2(const Folder& data, const LD830& run)
{
    Open<PPPPD10> header(data);
    const bool isItsOwn = header.find(run.ok, run.brojpu) && header.ovp == run.ovp && header.godina == run.godina &&
                          header.mesec == run.mesec && header.brdok == run.brdok;
    return isItsOwn ? bopOf(header) : Bop();
}

Bop bopOf(const PPPPD10& header)
{
    return {.datpla = header.bop_datpla,
            .svrha = header.bop_svrha,
            .prima = header.bop_prima,
            .tr2 = withBankApart(header.bop_tr2),
            .model2 = header.bop_model2,
            .pbr2 = header.bop_pbr2,
            .sifpl = header.bop_sifpl,
            .valuta = header.bop_valuta,
            .iznos = header.bop_iznos};
}
