// A taxed allowance is paid like pay, with the reference of its return; an untaxed one names its month.
#include "vir_prevoz.h"
#include "dugovanja.h"
#include "izmenjene_prijave.h"
#include "obaveze.h"
#include "obracuni/nalozi_obracuna.h"

bool nadjiRacunPrevoza(KAD510& accounts, const LD840& line)
{
    for (const auto& account : accounts.range(line.ok, line.sifra))
        if (account.aktivan)
            return true;
    return accounts.find(line.ok, line.sifra);
}

Nalozi Vir_prevoz(const Folder& data, const LD830& run, QDate zdatplac, const Budzet* budzet)
{
    NoviNalozi orders(data, run);
    orders.common.sifra = vrste::prevoz + run.ovp;
    const Bop bop = uzmi_bop2(data, run);
    orders.common.datum = zdatplac;
    if (budzet) {
        budzet->classify(orders.common);
        orders.common.konto = "415112";
        orders.common.konto1 = "232111";
    }

    Open<LD840> lines(data);
    Open<KAD120> worker(data);
    Open<KAD250> opstina(data);
    Open<KAD510> account(data);
    double porez = 0;
    for (auto& line : lines.range(run.ok, run.ovp, run.godina, run.mesec, run.brdok)) {
        if (line.zaisplatu <= 0)
            continue;
        worker.find(line.ok, line.sifra);
        opstina.find(worker.ops);
        nadjiRacunPrevoza(account, line);
        const bool isTaxed = line.porez > 0;
        VIRMANI& order = orders.add(line.zaisplatu, line.sifra);
        order.primalac1 = imeIPrezime(worker);
        order.primalac2 = opstina.naziv;
        order.tr2 = account.tr;
        order.svrha1 = svrhaPrevoza;
        order.sifpl = isTaxed ? "240" : "241";
        order.model2 = isTaxed ? bop.model2 : QString();
        order.pbr2 = isTaxed ? bop.pbr2 : run.mesec + "/" + QString::number(run.godina.toInt());
        if (isTaxed) // the return declares no negative tax, so none may lower what is paid for it
            porez = ROUND(porez + line.porez, 2);
    }

    const auto addTax = [&](const Bop& of, double due) {
        orders.common.sifra = vrste::porezPrevoza;
        VIRMANI& order = orders.add(due, komePorez(data, of, run));
        platiPoreskojUpravi(order, of);
        order.svrha1 = svrhaPorezaPrevoza;
        order.sifpl = "254";
        if (budzet)
            order.konto1 = "232211";
    };
    const double due = bop.izmena ? bop.iznos : porez;
    if (porez > 0 && (due > 0 || bop.prima.isEmpty()))
        addTax(bop, due);
    Open<PPPPD10> header(data), amended(data);
    if (findReturnOf(header, run))
        for (const auto& [brojpu, iznos] : neplaceneIzmenjene(data, header))
            if (amended.find(header.ok, brojpu))
                addTax(bopOf(amended), iznos);
    return orders.replaceOld();
}
