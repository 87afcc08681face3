// Ties the lines of a payslip to its worker, and the registers to the lines.
#include "obrazac_listic.h"
#include "obracuni/obustave.h"

QString layoutListica(int izgledlistica)
{
    return izgledlistica == 0 || izgledlistica == 1 ? "LISTIC" : izgledlistica == 2 ? "LISTIC3" : "";
}

Listici::Listici(const Folder& data, const LD200& run, const IzborRadnika& izbor)
    : PlatniSpisak(data, run, izbor)
    , ld220(data)
    , ld230(data)
    , ld230p(data)
    , ld240(data)
    , ld250(data)
    , kad610(data)
    , kad620(data)
    , kad430(data)
    , kad430p(data)
    , kre220(data)
    , kre240(data)
    , kad240(data)
    , kad290(data)
{
    ld220.setOrder(ld220.ld223);
    ld230.setFilter([this] { return ld230.nateret == "Z"; });
    ld230p.setFilter([this] { return ld230p.nateret == "P"; });
    kad610.follow(ld220, kad610.kad610, ld220.katalog, ld220.sifplac);
    kad620.follow(ld220, kad620.kad620, ld220.katalog, ld220.ovp);
    kad430.follow(ld230, kad430.kad430, ld230.sifdop);
    kad430p.follow(ld230p, kad430p.kad430, ld230p.sifdop);
    kre220.follow(ld240, kre220.kre220, ld240.ok, ld240.vob, ld240.kreditor);
    followLines(kre240, ld240);
    kad240.follow(ld240, kad240.kad240, ld240.vob);
    kad290.follow(ld250, kad290.kad290, ld250.sifbank);
}

namespace
{

const QStringList fieldsOfLevySums{"SIFDOP", "NAZIV", "PRC", "OSNOVICA", "IZNOS", "ZAPLACANJE"};

/// `name` follows the levies.
QList<QVariantList> sumsOfLevies(Rows<LD230> levies, const KAD430& name)
{
    struct Sum {
        QString naziv;
        double osnovica = 0, iznos = 0, zaplacanje = 0;
    };
    std::map<std::pair<QString, double>, Sum> sums;
    for (auto& levy : levies) {
        Sum& sum = sums[{levy.sifdop, levy.prc}];
        sum.naziv = name.naziv;
        sum.osnovica += levy.osnovica;
        sum.iznos += levy.iznos;
        sum.zaplacanje += levy.zaplacanje;
    }
    QList<QVariantList> rows;
    for (const auto& [levy, sum] : sums)
        rows.append({levy.first, sum.naziv, levy.second, sum.osnovica, sum.iznos, sum.zaplacanje});
    return rows;
}

} // namespace

QVariantList Listici::enhancedService()
{
    double zaplacanje = ld210.benepio;
    for (const auto& naknada : ld220.range(ld210.ok, ld210.godina, ld210.mesec, ld210.brdok, ld210.sifra))
        zaplacanje += naknada.benepio;
    return {"", "", 0, 0, ld210.p_dop_bene.value(), zaplacanje};
}

void Listici::addSums(report::Data& data, const QString& as, LD230& levies, const KAD430& name)
{
    const auto sums = std::make_shared<report::RowsInMemory>(fieldsOfLevySums, QList<QVariantList>());
    data.lines(as, sums, [this, sums, &levies, &name] {
        const auto own = levies.range(ld210.ok, ld210.godina, ld210.mesec, ld210.brdok, ld210.sifra);
        QList<QVariantList> rows = sumsOfLevies(own, name);
        if (&levies == &ld230p)
            rows.append(enhancedService());
        *sums = {fieldsOfLevySums, rows};
    });
}

report::Data Listici::data()
{
    report::Data data = PlatniSpisak::data();
    const auto ofWorker = [&](const QString& name, AnyTable& lines) -> report::Data& {
        return data.lines(name, lines, ld210.ok, ld210.godina, ld210.mesec, ld210.brdok, ld210.sifra);
    };
    ofWorker("LD220", ld220).with(kad610).with(kad620);
    ofWorker("LD230", ld230).with(kad430);
    ofWorker("LD230P", ld230p).with("KAD430P", kad430p);
    ofWorker("LD240", ld240).with(kre220).with(kre240).with(kad240);
    ofWorker("LD250", ld250).with(kad290);
    addSums(data, "DAZBINE", ld230, kad430);
    addSums(data, "DAZBINEP", ld230p, kad430p);
    return data;
}
