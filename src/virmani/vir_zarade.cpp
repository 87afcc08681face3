// The wording of a payroll run's orders.
#include "vir_zarade.h"
#include "dugovanja.h"
#include "izmenjene_prijave.h"
#include "obaveze.h"
#include "obracuni/ppppd.h"

static QString orStar(const QString& line)
{
    return line.isEmpty() ? QStringLiteral("*") : line;
}

static void addTaxOrder(NoviNalozi& orders, const Folder& data, const Bop& bop)
{
    VIRMANI& order = orders.add(bop.iznos, komePorez(data, bop, orders.common));
    platiPoreskojUpravi(order, bop);
    order.primalac2 = "*";
    order.primalac3 = "Beograd";
    order.svrha2 = bop.svrha;
    order.sifpl = bop.sifpl;
    order.valuta = bop.valuta;
    order.datum = bop.datpla;
}

/// Unless the portal wants nothing for it. One without payment data must not be forgotten, nor what nobody has paid for
/// the returns that it amends.
static void addTaxOrders(NoviNalozi& orders, const Folder& data, const PPPPD10& header)
{
    if (header.bop_iznos > 0 || header.bop_prima.isEmpty())
        addTaxOrder(orders, data, bopOf(header));
    Open<PPPPD10> amended(data);
    for (const auto& [brojpu, iznos] : neplaceneIzmenjene(data, header))
        if (amended.find(header.ok, brojpu)) {
            Bop bop = bopOf(amended);
            bop.iznos = iznos;
            bop.datpla = header.bop_datpla;
            addTaxOrder(orders, data, bop);
        }
}

Nalozi Vir_por_i_dop(const Folder& data, const LD200& run)
{
    NoviNalozi orders(data, run);
    orders.common.sifra = vrste::porez;
    prevedi_slova(orders.common);
    PPPPD10 header;
    openReturnsOf(header, data, run);
    const bool hasReturn = header.first();
    addTaxOrders(orders, data, header);
    while (hasReturn && header.next())
        addTaxOrders(orders, data, header);
    return orders.replaceOld();
}

/// Those by which the month's other incomes are paid; those that this one amends are paid with it.
static QSet<QString> referencesOfOthers(const Folder& data, const PPPPD10& header)
{
    QSet<QString> references;
    const auto amended = izmenjenePrijave(data, header.ok, header.brojpu.toInt());
    Open<PPPPD10> others(data);
    others.setOrder(others.ppppd12);
    for (auto& other : others.range(header.ok, header.godina, header.mesec, header.brdok))
        if (std::ranges::find(amended, other.brojpu.toInt()) == amended.end())
            references += QString(other.bop_pbr2);
    references -= {QString(header.bop_pbr2), QString()};
    return references;
}

Nalozi Vir_prihoda(const Folder& data, const PPPPD10& chosen)
{
    Open<PPPPD10> last(data);
    const PPPPD10& header = findPoslednjaIzmena(last, data, chosen) ? last : chosen;
    NoviNalozi orders(data, header);
    orders.common.sifra = vrste::porezPrihoda;
    prevedi_slova(orders.common);
    addTaxOrders(orders, data, header);
    return orders.replaceOld([references = referencesOfOthers(data, header)](const VIRMANI& old) {
        return references.contains(QString(old.pbr2));
    });
}

Nalozi Vir_banke_1(const Folder& data, const LD200& run, const Korekcija& korekcija)
{
    NoviNalozi orders(data, run);
    orders.common.sifra = vrste::plate;
    orders.common.svrha2 = svrhaZarade(run);
    orders.common.sifpl = "240";
    for (const auto& isplata : isplateZarade(data, run, korekcija)) {
        VIRMANI& order = orders.add(isplata.iznos, isplata.kome);
        order.primalac1 = isplata.naziv;
        order.primalac2 = orStar(isplata.adresa);
        order.primalac3 = orStar(isplata.mesto);
        order.tr2 = isplata.racun;
        order.datum = isplata.bop.datpla;
        order.model2 = isplata.bop.model2;
        order.pbr2 = isplata.bop.pbr2;
        if (isplata.poSpecifikaciji)
            order.svrha3 = poSpecifikacijiBanke;
        else if (korekcija.nacin != Korekcija::nekorigovan)
            order.dat_edit = QDateTime::currentDateTime(); // the amount is the user's
        prevedi_slova(order);
    }
    return orders.replaceOld();
}

Nalozi Vir_obustave(const Folder& data, const LD200& run)
{
    static const QHash<QString, QString> svrha{
        {"KRE", "Isplata rate kredita za"}, {"SIN", "Isplata sindikalne clanarine"}, {"SDP", "Isplata samodoprinosa"}};
    NoviNalozi orders(data, run);
    orders.common.sifra = vrste::obustave;
    for (const auto& obustava : isplateObustava(data, run)) {
        VIRMANI& order = orders.add(obustava.iznos, obustava.kome);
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
