// Reads the payment data of a return for those who write payment orders.
#include "uzmi_bop.h"
#include "schema/eporezi.h"
#include "schema/obracuni.h"

/// The portal gives digits only; an account that was typed with its hyphens has this one already.
static QString withBankApart(QString account)
{
    if (account.size() > 3 && account[3] != u'-')
        account.insert(3, u'-');
    return account;
}

bool findReturnOf(PPPPD10& headers, const LD830& run)
{
    return headers.find(run.ok, run.brojpu) && headers.ovp == run.ovp && headers.godina == run.godina &&
           headers.mesec == run.mesec && headers.brdok == run.brdok;
}

Bop uzmi_bop2(const Folder& data, const LD830& run)
{
    Open<PPPPD10> header(data);
    return findReturnOf(header, run) ? bopOf(header) : Bop();
}

Bop bopOf(const PPPPD10& header)
{
    return {.brojpu = header.brojpu.toInt(),
            .datpla = header.bop_datpla,
            .svrha = header.bop_svrha,
            .prima = header.bop_prima,
            .tr2 = withBankApart(header.bop_tr2),
            .model2 = header.bop_model2,
            .pbr2 = header.bop_pbr2,
            .sifpl = header.bop_sifpl,
            .valuta = header.bop_valuta,
            .iznos = header.bop_iznos,
            .izmena = !header.izm_id.isEmpty()};
}
