// From a calculated run to the tax portal and the bank: together it may take twice as long as forming the run. The
// check of what leaves may take as long as calculating the run again.
//
//     bench/orders [WORKERS]     10,000; each has a special account, and so an order of his own
//
// The best of three.

#include "eporezi/ppppd_xml.h"
#include "installation/installation.h"
#include "izlaz/izlaz.h"
#include "obracuni/formiranje.h"
#include "obracuni/obustave.h"
#include "obracuni/ppppd.h"
#include "obracuni/rekalkulacija.h"
#include "obracuni/run.h"
#include "platform/os/files.h"
#include "platform/tables/change.h"
#include "sample/sample.h"
#include "seconds.h"
#include "virmani/ebank.h"
#include "virmani/vir_zarade.h"
#include <cstdio>
#include <QTemporaryDir>

namespace
{

void makeFirm(const Sample& sample)
{
    makeInstallation(sample.data(), SOURCE_FOLDER "/install");
    addFirm(sample);
    addWorkers(sample);
    addDeductions(sample);
    Open<KAD510> accounts(sample.data());
    tables::Change change(accounts.path());
    for (auto& account : accounts.rows()) {
        account.tiptr = true;
        account.store();
    }
    change.commit();
}

void startRun(const Sample& sample, QDate month, LD200& run)
{
    Open<LD900> parameters(sample.data());
    prepareParameters(parameters);
    LD200 entered;
    entered.mesec = month.toString("MM");
    entered.dok = "K";
    entered.datdok = sample.today;
    entered.deoplate = 100;
    addRun(sample.data(), entered, parameters, sample.ok, month.year(), sample.today);
    run.findSame(entered);
}

void declare(const Sample& sample, LD200& run)
{
    const Folder data = sample.data();
    form_ppppd(data, run);
    Open<PPPPD10> header(data);
    Open<PPPPD20> lines(data);
    header.find(run.ok, run.brojpu);
    header.email = "uprava@primer.example";
    header.telefon = "011 555 0100";
    saveReturn(sample.folder + "/prijava.xml", returnAsXml(header, lines), ePoreziPPPPD_XSDShema(data));
}

void pay(const Sample& sample, const LD200& run)
{
    const auto send = [&](Nalozi&& orders) { files::save(sample.folder + "/nalozi", eBank("1")->write(orders, {})); };
    send(Vir_por_i_dop(sample.data(), run));
    send(Vir_banke_1(sample.data(), run));
    send(Vir_obustave(sample.data(), run));
}

double secondsOfCheck(const Sample& sample, const LD200& run, Nalozi&& orders)
{
    QStringList found;
    const double ofRun = seconds(
        [&] { found = primedbe(sample.data(), run, {.prijava = true, .isplate = true, .obustave = true}).tekst; });
    const double ofOrders = seconds([&] { found << primedbe(sample.data(), orders).tekst; });
    if (!found.isEmpty())
        throw std::runtime_error(found.first().toStdString());
    return std::max(ofRun, ofOrders);
}

} // namespace

int main(int argc, char** argv)
{
    const QTemporaryDir folder;
    const Sample sample{folder.path(), argc > 1 ? std::atoi(argv[1]) : 10'000, QDate(2027, 1, 20)};
    const Folder data = sample.data();
    makeFirm(sample);
    double forming = 1e9, declaring = 1e9, paying = 1e9, calculating = 1e9, checking = 1e9;
    Open<LD200> run(data);
    for (int ago = 3; ago >= 1; --ago) {
        startRun(sample, sample.month(ago), run);
        forming = std::min(forming, seconds([&] { obracun_auto(data, run); }));
        obustave_auto(data, run, sample.today);
        calculating = std::min(calculating, seconds([&] { rekalkulacija(data, run); }));
        declaring = std::min(declaring, seconds([&] { declare(sample, run); }));
        paying = std::min(paying, seconds([&] { pay(sample, run); }));
        checking = std::min(checking, secondsOfCheck(sample, run, Vir_banke_1(data, run)));
    }
    std::printf("%d workers, in times of forming their run (%.2f s): return and XML %.2f, orders and bank files %.2f, "
                "together %.2f\n"
                "the check of what leaves, in times of calculating the run: %.2f\n",
                sample.workers, forming, declaring / forming, paying / forming, (declaring + paying) / forming,
                checking / calculating);
}
