// Reads the payouts and deductions of a run, with the names of those who get them.
#include "obaveze.h"
#include "dugovanja.h"
#include "obracuni/obustave.h"
#include "obracuni/ppppd.h"
#include "schema/eporezi.h"
#include "schema/maticni.h"
#include "schema/obustave.h"
#include "schema/virmani.h"
#include <map>

PrijaveZarade::PrijaveZarade(const Folder& data, const LD200& run)
{
    PPPPD10 headers;
    Open<PPPPD20> declared(data);
    openReturnsOf(headers, data, run);
    for (auto& header : headers.rows()) {
        for (auto& line : declared.range(header.ok, header.brojpu))
            if (line.bruto != 0 || !returnOfWorker.contains(line.sifra)) // an amendment may take him out of another
                returnOfWorker[line.sifra] = bop.size();
        bop.push_back(bopOf(header));
    }
    if (bop.empty())
        bop.emplace_back();
}

namespace
{

/// What goes to a bank by one order.
struct SpisakBanke {
    double iznos = 0;
    std::optional<size_t> prijava;

    void add(const LD250& payout, size_t prijavaRadnika)
    {
        iznos += payout.iznos;
        prijava = prijava.value_or(prijavaRadnika) == prijavaRadnika ? prijavaRadnika : 0;
    }
};

} // namespace

std::vector<IsplataZarade> isplateZarade(const Folder& data, const LD200& run, const Korekcija& korekcija)
{
    const PrijaveZarade prijave(data, run);
    Open<LD250> payouts(data);
    Open<KAD120> worker(data);
    Open<KAD250> opstina(data);
    payouts.setOrder(payouts.ld251);
    std::map<QString, SpisakBanke> ofBanks;
    std::vector<IsplataZarade> special;
    for (auto& payout : payouts.range(run.ok, run.godina, run.mesec, run.brdok)) {
        const size_t prijava = prijave.returnOfWorker.value(payout.sifra);
        if (!payout.tiptr) {
            ofBanks[payout.sifbank].add(payout, prijava);
        } else if (const double iznos = korekcija.of(payout.iznos); payout.iznos > 0 && iznos > 0) {
            worker.find(payout.ok, payout.sifra);
            opstina.find(worker.ops);
            special.push_back({imeIPrezime(worker), QString(worker.adresa).trimmed(), opstina.naziv, payout.tr,
                               naRacun(payout.sifra, payout.tr), iznos, false, prijave.bop[prijava]});
        }
    }

    std::vector<IsplataZarade> all;
    Open<KAD290> bank(data);
    for (const auto& [sifbank, spisak] : ofBanks) {
        bank.find(sifbank);
        if (ROUND(spisak.iznos, 2) > 0)
            all.push_back({bank.naziv, QString(bank.adresa).trimmed(), bank.mesto, bank.ziroracun, sifbank,
                           spisak.iznos, true, prijave.bop[*spisak.prijava]});
    }
    all.insert(all.end(), special.begin(), special.end());
    return all;
}

static IsplataObustave toCreditor(const KRE220& creditor, const QString& vob, double iznos)
{
    const auto trimmed = [](const Text& text) { return QString(text).trimmed(); };
    return {IsplataObustave::kreditor,
            vob,
            trimmed(creditor.naziv),
            trimmed(creditor.adresa),
            trimmed(creditor.mesto),
            trimmed(creditor.tr),
            {},
            {},
            {},
            iznos};
}

std::vector<IsplataObustave> isplateObustava(const Folder& data, const LD200& run)
{
    Open<LD240> lines(data);
    Open<KAD120> worker(data);
    Open<KRE220> creditor(data);
    Open<KRE240> standing(data);
    std::map<std::pair<QString, QString>, double> sums;
    std::vector<IsplataObustave> all;
    followLines(standing, lines);
    for (auto& line : lines.range(run.ok, run.godina, run.mesec, run.brdok)) {
        if (line.vob == "SIN" || line.vob == "SDP")
            sums[{line.vob, line.kreditor}] += line.iznos;
        if (line.iznos <= 0 || !(line.vob == "KRE" || line.vob == "OBF" || line.vob == "OBP"))
            continue;
        worker.find(line.ok, line.sifra);
        creditor.find(line.ok, line.vob, line.kreditor);
        auto& one = all.emplace_back(toCreditor(creditor, line.vob, line.iznos));
        one.racun = line.tr;
        one.partija = line.partija;
        one.zaKoga = imeIPrezime(worker);
        one.kome = komeObustava(line);
        if (!standing.naziv.isEmpty()) {
            one.primalac = IsplataObustave::sopstveni;
            one.naziv = QString(standing.naziv).trimmed();
            one.mesto = QString(standing.mesto).trimmed();
            one.adresa.clear();
        }
    }

    for (const auto& [key, sum] : sums) {
        if (ROUND(sum, 2) <= 0)
            continue;
        creditor.find(run.ok, key.first, key.second);
        auto& one = all.emplace_back(toCreditor(creditor, key.first, sum));
        one.primalac = IsplataObustave::zbirni;
        one.kome = key.first + key.second;
        one.zaKoga = QString("Za mesec %1.%2.").arg(QString(run.mesec)).arg(run.godina.toInt());
    }
    return all;
}

QString imeIPrezime(const KAD120& worker)
{
    return QString(worker.ime).trimmed() + ' ' + QString(worker.prezime).trimmed();
}

QString svrhaZarade(const LD200& run)
{
    return QString("Isplata zarade za %1. %2  god").arg(QString(run.mesec)).arg(run.godina.toInt());
}

QString komePorez(const Folder& data, const Bop& bop, const Row& run)
{
    return bop.brojpu != 0 ? komePorez(data, run.field(u"OK")->value().toString(), bop.brojpu)
                           : '*' + run.field(u"BRDOK")->value().toString();
}

void platiPoreskojUpravi(VIRMANI& order, const Bop& bop)
{
    order.primalac1 = bop.prima;
    order.tr2 = bop.tr2;
    order.model2 = bop.model2;
    order.pbr2 = bop.pbr2;
}
