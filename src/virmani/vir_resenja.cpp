// Orders to the tax administration, whose reference is made of a municipality and the firm's tax number.
#include "vir_resenja.h"
#include "dugovanja.h"
#include "obracuni/kb97_2.h"
#include "schema/other_incomes.h"

/// What the orders of one decision share: an owner's, or the firm's own on its local tax.
template <class Resenje> static void followDecision(VIRMANI& order, const Resenje& resenje, const F130& firm)
{
    order.primalac1 = " PORESKA UPRAVA";
    order.sifpl = resenje.os_pl;
    order.model2 = resenje.kb;
    order.pbr2 = QString("%1-%2-%3")
                     .arg(KB97_2(resenje.ops, firm.pib), 2, 10, QChar('0'))
                     .arg(QString(resenje.ops), QString(firm.pib));
}

static void addIfDue(NoviNalozi& orders, const QString& kome, const QString& svrha, double iznos, const Text& racun)
{
    if (iznos <= 0)
        return;
    VIRMANI& order = orders.add(iznos, kome + ' ' + svrha.section(' ', -1));
    order.svrha1 = svrha;
    order.tr2 = racun;
}

static void addOwners(NoviNalozi& orders, VLA120& owners, const F130& firm)
{
    VIRMANI& common = orders.common;
    orders.payer(firm);
    common.sifra = vrste::poResenju;
    common.svrha2 = QString("po resenju za %1. %2  godine").arg(QString(common.mesec)).arg(common.godina.toInt());
    for (auto& owner : owners.range(firm.ok)) {
        followDecision(common, owner, firm);
        addIfDue(orders, owner.sifra, "Doprinosi preduzetnika za PIO", owner.iznos1, owner.tr1);
        addIfDue(orders, owner.sifra, "Doprinosi preduzetnika za zdravstvo", owner.iznoszdrav, owner.trzdrav);
        addIfDue(orders, owner.sifra, "Doprinosi preduzetnika za nezaposlene", owner.iznosnezap, owner.trnezap);
        addIfDue(orders, owner.sifra, "Porez na dohodak samostalnih preduzetnika", owner.iznos2, owner.tr2);
    }
}

Nalozi Vir_po_resenju(const Folder& data, const LD200& run)
{
    NoviNalozi orders(data, run);
    orders.common.datum = run.datdok;
    Open<VLA120> owners(data);
    if (Open<F130> firm(data); firm.find(run.ok))
        addOwners(orders, owners, firm);
    return orders.replaceOld();
}

bool predlaziPoResenju(const Folder& data, const LD200& run)
{
    Open<LD200> runs(data);
    for (const auto& first : runs.range(run.ok, run.godina, run.mesec))
        if ((first.dok == "K" || first.dok.isEmpty()) && first.hasPayout())
            return first.brdok == run.brdok;
    return false;
}

Nalozi Vir_po_resenju_svi(const Folder& data, int godina, const QString& mesec)
{
    NoviNalozi orders(data, godina, mesec);
    Open<VLA120> owners(data);
    Open<F130> firms(data);
    for (auto& firm : firms.rows())
        addOwners(orders, owners, firm);
    return orders.replaceOld();
}

Nalozi Vir_lok_taksa(const Folder& data, int godina, const QString& kvartal, const QString& samoFirma)
{
    NoviNalozi orders(data, godina, kvartal);
    orders.common.svrha2 = QString("po resenju za %1. kvartal %2  godine").arg(kvartal, QString::number(godina));
    Open<F130> firms(data);
    if (!samoFirma.isEmpty())
        firms.setRange(samoFirma);
    for (auto& firm : firms.rows()) {
        orders.payer(firm);
        followDecision(orders.common, firm, firm);
        addIfDue(orders, {}, svrhaTakse, firm.taksa, firm.trtaksa);
    }
    return orders.replaceOld();
}
