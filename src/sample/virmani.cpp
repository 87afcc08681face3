// The sample's payment orders, and all those of its last run as a file for each e-banking program.
#include "platform/os/files.h"
#include "platform/tables/change.h"
#include "sample.h"
#include "virmani/ebank.h"
#include "virmani/vir_resenja.h"
#include "virmani/vir_zarade.h"

void addBankAccounts(const Sample& sample)
{
    Open<KAD290> banks(sample.data());
    tables::Change change(banks.path());
    for (auto& bank : banks.rows()) {
        bank.ziroracun = accountAt(bank.sifbank, 1);
        bank.store();
    }
    change.commit();
}

static void addLocalTax(F130& firm)
{
    firm.brtakse = "434-1/15";
    firm.taksa = 18500;
    firm.trtaksa = accountAt("840", 716111843);
    firm.kb = "97";
    firm.os_pl = "253";
}

void addOrders(const Sample& sample)
{
    const Folder data = sample.data();
    addBankAccounts(sample);
    Open<F130> firm(data);
    firm.find(sample.ok);
    firm.ebank = "6";
    addLocalTax(firm);
    firm.store();

    Open<LD200> run(data);
    run.setRange(sample.ok);
    run.setFilter([&] { return run.dok == "K" && !run.fond; });
    run.last();
    Nalozi all;
    const auto add = [&](Nalozi&& orders) {
        orders.setFilter([&] { return orders.iznos > 0; }); // not the empty one of a return without payment data
        all.fill(orders.rows());
    };
    add(Vir_por_i_dop(data, run));
    add(Vir_po_resenju(data, run));
    add(Vir_obustave(data, run));
    add(Vir_banke_1(data, run));

    files::makeFolder(sample.primeri());
    for (const EBank& program : eBanks())
        files::save(QString("%1/nalozi-%2.%3").arg(sample.primeri(), program.code, program.extension),
                    program.write(all, {firm.naziv1, firm.mesto, firm.ziroracun, firm.matbroj, sample.today}));
}
