// Completes the rows of workers from the catalogues.
#include "radnici.h"
#include "platform/tables/change.h"
#include "platform/tables/error.h"
#include "schema/maticni.h"
#include "sifplac.h"

bool jePenzioner(const QString& vprim)
{
    return vprim == u"09" || vprim == u"10" || vprim == u"11" || vprim == u"13";
}

bool jeSamostalan(const QString& vprim)
{
    return vprim == u"03" || vprim == u"04";
}

Number* iznosPlate(KAD120& worker)
{
    switch (QString(worker.no).toInt()) {
    case 1:
    case 4:
        return &worker.koef;
    case 2:
    case 5:
        return &worker.satnica;
    case 3:
    case 6:
        return &worker.iznosplate;
    default:
        return nullptr;
    }
}

/// Months of service that count for 12 months of work, by the last sign of the payment code, 0 to 4.
static constexpr int benefic[] = {0, 14, 15, 16, 18};

void podeliSifruPlacanja(KAD120& worker)
{
    splitSifplac(worker);
    const int mark = worker.ben.isEmpty() ? -1 : QString(worker.ben).front().digitValue();
    if (mark >= 0 && mark < int(std::size(benefic)))
        worker.benefic = benefic[mark];
}

// --- missing codes ------------------------------------------------------------------------------------------------

/// No text for categories that do not tell.
static const char* vrstaPrimaoca(const KAD120& worker)
{
    const QString vpd = worker.vpd;
    if (QString(worker.vlasnik).toUpper() == "D" || vpd == "Z05")
        return "02";
    if (vpd == "Z31")
        return "09";
    static const QStringList employees{"Z01", "Z02", "Z03", "Z04", "Z06", "Z07", "Z61",
                                       "Z62", "Z63", "Z64", "Z65", "Z66", "Z67"};
    return employees.contains(vpd) ? "01" : "";
}

static void dajSifruPlacanja(KAD120& worker, const QString& oblik, KAD410& categories)
{
    worker.ovp = oblik == "03" ? "103" : worker.vpd == "Z07" ? "102" : worker.vpd == "Z06" ? "104" : "101";
    categories.find(worker.vpd);
    worker.ola = categories.ola;
    const auto* months = std::find(std::begin(benefic), std::end(benefic), worker.benefic.toInt());
    if (months != std::end(benefic))
        worker.ben = QString::number(months - benefic);
    worker.sifplac = worker.ovp.padded() + worker.ola.padded() + worker.ben.padded();
}

static void dopuni(KAD120& worker, const F130& firm, const QString& oblik, KAD410& categories)
{
    if (worker.vi.isEmpty() && !worker.jmbg.isEmpty())
        worker.vi = "1";
    if (worker.katalog.isEmpty())
        worker.katalog = "1";
    if (worker.no.isEmpty() && !firm.no.isEmpty())
        worker.no = firm.no;
    if (worker.rv == 0)
        worker.rv = 1;
    if (const char* vprim = vrstaPrimaoca(worker); worker.vprim.isEmpty() && *vprim) {
        worker.vprim = vprim;
        if (worker.vprim == "09" && worker.penz_zdr == 0)
            worker.penz_zdr = 2;
    }
    if (worker.sifplac.isEmpty())
        dajSifruPlacanja(worker, oblik, categories);
}

static void dopuniRadnike(KAD120& workers, const F130& firm, const QString& oblik, KAD410& categories)
{
    std::optional<tables::Change> change; // mostly nothing is missing, and nobody else is kept from writing
    for (auto& worker : workers.range(firm.ok)) {
        dopuni(worker, firm, oblik, categories);
        if (!worker.isChanged())
            continue;
        if (!change)
            change.emplace(workers.path());
        if (worker.lock(0)) {
            worker.store();
            worker.unlock();
        } else {
            worker.reread();
        }
    }
    if (change)
        change->commit();
}

void dopuniRadnike(const Folder& data, const QString& ok, const QString& oblik)
{
    Open<F130> firm(data);
    if (!firm.find(ok))
        firm.ok = ok;
    Open<KAD410> categories(data);
    Open<KAD120> workers(data);
    if (!workers.mayChange())
        return;
    try {
        dopuniRadnike(workers, firm, oblik, categories);
    } catch (const TableError& error) {
        if (error.code != TableError::locked && error.code != TableError::changedMeanwhile) // another is at it
            throw;
    }
}

QString nazivRadnika(const QString& sifra, const KAD120& worker)
{
    return sifra + " " + worker.ime + " " + worker.prezime;
}
