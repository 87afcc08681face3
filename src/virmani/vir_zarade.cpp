// The wording of a payroll run's orders.
#include "vir_zarade.h"
#include "obaveze.h"
#include "obracuni/ppppd.h"

static QString orStar(const QString& line)
{
    return line.isEmpty() ? QStringLiteral("*") : line;
}

static void addTaxOrder(NoviNalozi& orders, const Bop& bop)
{
    VIRMANI& order = orders.add(bop.iznos);
    platiPoreskojUpravi(order, bop);
    order.primalac2 = "*";
    order.primalac3 = "Beograd";
    order.svrha2 = bop.svrha;
    order.sifpl = bop.sifpl;
    order.valuta = bop.valuta;
    order.datum = bop.datpla;
}

Nalozi Vir_por_i_dop(const Folder& data, const LD200& run)
{
    NoviNalozi orders(data, run);
    prevedi_slova(orders.common);
    PPPPD10 header;
    openReturnsOf(header, data, run);
    const bool hasReturn = header.first();
    addTaxOrder(orders, bopOf(header));
    while (hasReturn && header.next())
        if (header.bop_iznos > 0 || header.bop_prima.isEmpty()) // without payment data it must not be forgotten
            addTaxOrder(orders, bopOf(header));
    return orders.replaceOld();
}

Nalozi Vir_prihoda(const Folder& data, const PPPPD10& header)
{
    NoviNalozi orders(data, header);
    prevedi_slova(orders.common);
    addTaxOrder(orders, bopOf(header));
    return orders.replaceOld();
}

Nalozi Vir_banke_1(const Folder& data, const LD200& run, const Korekcija& korekcija)
{
    const Bop bop = uzmi_bop(data, run.ok, run.godina.toInt(), run.mesec, run.brdok.toInt());
    NoviNalozi orders(data, run);
    orders.common.svrha2 = svrhaZarade(run);
    orders.common.sifpl = "240";
    orders.common.datum = bop.datpla;
    orders.common.model2 = bop.model2;
    orders.common.pbr2 = bop.pbr2;
    for (const auto& isplata : isplateZarade(data, run, korekcija)) {
        VIRMANI& order = orders.add(isplata.iznos);
        order.primalac1 = isplata.naziv;
        order.primalac2 = orStar(isplata.adresa);
        order.primalac3 = orStar(isplata.mesto);
        order.tr2 = isplata.racun;
        if (isplata.poSpecifikaciji)
            order.svrha3 = poSpecifikacijiBanke;
        prevedi_slova(order);
    }
    return orders.replaceOld();
}

Nalozi Vir_obustave(const Folder& data, const LD200& run)
{
    static const QHash<QString, QString> svrha{
        {"KRE", "Isplata rate kredita za"}, {"SIN", "Isplata sindikalne clanarine"}, {"SDP", "Isplata samodoprinosa"}};
    NoviNalozi orders(data, run);
    for (const auto& obustava : isplateObustava(data, run)) {
        VIRMANI& order = orders.add(obustava.iznos);
        order.primalac1 = obustava.naziv;
        order.primalac2 = obustava.primalac == IsplataObustave::kreditor ? orStar(obustava.mesto) : obustava.mesto;
        order.primalac3 = orStar(obustava.adresa);
        order.svrha1 = svrha.value(obustava.vob);
        order.svrha2 = obustava.zaKoga;
        order.sifpl = obustava.vob == "KRE" ? "246" : "241";
        order.tr2 = obustava.racun;
        order.pbr2 = obustava.partija;
        if (obustava.primalac == IsplataObustave::zbirni)
            prevedi_slova(order);
    }
    return orders.replaceOld();
}
