// The wording and the accounts of a budget user's orders.
#include "vir_budzeta.h"
#include "dugovanja.h"
#include "obaveze.h"
#include <map>

static void vir_banke_bu(NoviNalozi& orders, const Folder& data, const LD200& run)
{
    orders.common.sifra = vrste::plate;
    for (const auto& isplata : isplateZarade(data, run, {})) {
        VIRMANI& order = orders.add(isplata.iznos, isplata.kome);
        order.primalac1 = isplata.naziv;
        order.primalac2 = isplata.mesto;
        order.tr2 = isplata.racun;
        order.svrha1 = svrhaZarade(run);
        if (isplata.poSpecifikaciji)
            order.svrha3 = poSpecifikacijiBanke;
        order.sifpl = "240";
        order.model2 = isplata.bop.model2;
        order.pbr2 = isplata.bop.pbr2;
        prevedi_slova(order);
    }
}

static void vir_obustave_bu(NoviNalozi& orders, const Folder& data, const LD200& run)
{
    static const QHash<QString, QString> svrha{
        {"KRE", "Isplata rate kredita "}, {"SIN", "Isplata sind.clanarine"}, {"SDP", "Isplata samodoprinosa"}};
    orders.common.sifra = vrste::obustave;
    for (const auto& obustava : isplateObustava(data, run)) {
        VIRMANI& order = orders.add(obustava.iznos, obustava.kome);
        order.primalac1 = obustava.naziv;
        order.primalac2 = obustava.mesto;
        order.tr2 = obustava.racun;
        order.pbr2 = obustava.partija;
        order.svrha1 = svrha.value(obustava.vob);
        order.svrha2 = obustava.zaKoga;
        order.sifpl = "246";
        if (obustava.primalac != IsplataObustave::zbirni)
            prevedi_slova(order);
    }
}

/// What is paid under the reference of one return.
struct DazbinePrijave {
    Bop bop;
    QString kome;                  ///< the first of those that it amends: these levies are the whole run's
    std::map<QString, double> due; ///< by the code of the tax or contribution
};

static std::vector<DazbinePrijave> leviesByReturn(const Folder& data, const LD200& run)
{
    const auto& [bops, returnOfWorker] = PrijaveZarade(data, run);
    std::vector<DazbinePrijave> returns;
    for (const Bop& bop : bops) {
        const std::vector<int> amended = izmenjenePrijave(data, run.ok, bop.brojpu);
        const int first = amended.empty() ? bop.brojpu : amended.back();
        returns.push_back({bop, first != 0 ? QString::number(first) : komePorez(data, bop, run), {}});
    }

    Open<LD230> lines(data);
    for (auto& line : lines.range(run.ok, run.godina, run.mesec, run.brdok))
        returns[returnOfWorker.value(line.sifra)].due[line.sifdop] += line.zaplacanje;

    // The one for enhanced service has no line of its own. The employer pays it with his pension contribution.
    const auto addBenepio = [&](auto lines) {
        for (auto& line : lines)
            returns[returnOfWorker.value(line.sifra)].due["05"] += line.benepio;
    };
    Open<LD210> pay(data);
    Open<LD220> compensations(data);
    addBenepio(pay.range(run.ok, run.godina, run.mesec, run.brdok));
    addBenepio(compensations.range(run.ok, run.godina, run.mesec, run.brdok));
    return returns;
}

/// Gives the sum of all codes, also of those that come to less than nothing and so get no order.
static double vir_por_i_dop_bu(NoviNalozi& orders, const DazbinePrijave& prijava)
{
    struct Booking {
        QString konto, konto1, svrha;
    };
    static const QHash<QString, Booking> bookings{
        {"01", {"411111", "231211", "Porez na zarade"}},
        {"02", {"411111", "231311", "Dopr. za PIO na teret zaposlenog"}},
        {"03", {"411111", "231411", "Dopr. za zdravstvo na teret zaposlenog"}},
        {"04", {"411111", "231511", "Dopr. za nezaposl. na teret  zaposlenog"}},
        {"05", {"412111", "234111", "Dopr. za PIO na teret poslodavca"}},
        {"06", {"412211", "234211", "Dopr. za zdravstvo na teret poslodavca"}},
        {"07", {"412311", "234311", "Dopr. za nezaposl. na teret poslodavca"}},
    };
    double total = 0;
    const Bop& bop = prijava.bop;
    for (const auto& [sifdop, sum] : prijava.due) {
        const double iznos = ROUND(sum, 2);
        total += iznos;
        if (iznos <= 0)
            continue;
        const Booking booking = bookings.value(sifdop);
        VIRMANI& order = orders.add(iznos, prijava.kome);
        platiPoreskojUpravi(order, bop);
        order.konto = booking.konto;
        order.konto1 = booking.konto1;
        order.svrha1 = booking.svrha;
        order.svrha2 = bop.svrha;
        order.sifpl = bop.sifpl;
        order.valuta = bop.valuta;
        prevedi_slova({&order.duznik1, &order.duznik2, &order.primalac1, &order.svrha2});
    }
    return total;
}

/// What remains to be sent, less what the portal wants for an amended return: the rest has gone for the one before.
static double differenceOfAmended(Nalozi& orders, const Bop& bop)
{
    double left = 0;
    for (const auto& order : orders.rows())
        if (order.status && order.sifra == vrste::porez && order.pbr2 == bop.pbr2)
            left += order.iznos;
    return left == 0 ? 0 : left - bop.iznos;
}

NaloziBudzeta Vir_budzeta(const Folder& data, const LD200& run, const Budzet& budzet)
{
    NoviNalozi orders(data, run);
    const auto returns = leviesByReturn(data, run);
    budzet.classify(orders.common);
    orders.common.konto = "411111";
    orders.common.konto1 = "231111";
    vir_banke_bu(orders, data, run);
    vir_obustave_bu(orders, data, run);
    orders.common.sifra = vrste::porez;
    double razlika = 0;
    for (const DazbinePrijave& prijava : returns) {
        const double total = vir_por_i_dop_bu(orders, prijava);
        razlika += prijava.bop.izmena ? 0 : total - prijava.bop.iznos;
    }
    Nalozi made = orders.replaceOld();
    for (const DazbinePrijave& prijava : returns)
        razlika += prijava.bop.izmena ? differenceOfAmended(made, prijava.bop) : 0;
    return {made.again(), ROUND(razlika, 2)};
}
