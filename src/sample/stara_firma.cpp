// A second, small firm with runs from the years of reliefs and subsidies that have since expired. The forms for those
// have nothing to show in the runs of today.
#include "maticni/firme.h"
#include "maticni/radnici.h"
#include "obracuni/formiranje.h"
#include "obracuni/rekalkulacija.h"
#include "obracuni/run.h"
#include "platform/tables/change.h"
#include "sample.h"
#include "schema/maticni.h"

namespace
{

/// Before the sample's own firm, so that the last run of the table stays that one's newest.
const QString oldFirm = "00";

struct RelievedWorker {
    const char *prezime, *ime, *ola, *vpd;
    int born, came;
};
const RelievedWorker relievedWorkers[] = {
    {"Simić", "Katarina", "01", "Z61", 1984, 2006},
    {"Tomić", "Jovana", "02", "Z62", 1982, 2006},
    {"Ristić", "Gordana", "03", "Z63", 1970, 2006},
    {"Vasić", "Ljiljana", "04", "Z64", 1959, 2006},
    {"Milosavljević Đorđevićeva", "Aleksandra Mila", "04", "Z64", 1960, 2006},
    {"Perić", "Radmila", "05", "Z65", 1954, 2006},
    {"Lazić", "Tijana", "06", "Z66", 1987, 2011},
    {"Savić", "Biljana", "07", "Z67", 1975, 2011},
};

void addRatesOf2007(const Folder& data)
{
    Open<KAD450> rate(data);
    int code = 0;
    for (const double percent : {12., 11., 6.15, .75, 11., 6.15, .75}) {
        rate.sifdop = QString("0%1").arg(++code);
        rate.oddatuma = QDate(2007, 1, 1);
        rate.procenat = percent;
        rate.append();
    }
}

/// Its payment code and the levies of its category, unless the lists still have them.
void addExpiredRelief(const Folder& data, const KAD120& worker)
{
    Open<KAD610> code(data);
    if (code.find(worker.katalog, worker.sifplac))
        return;
    code.take(worker);
    code.naziv = "Zarada sa olaksicom " + worker.ola + " (istekla)";
    code.nivo = "1";
    code.nn_osn = code.nv_osn = code.ima_porosl = 1;
    code.append();

    const bool isSubsidised = worker.vpd == "Z66" || worker.vpd == "Z67";
    Open<KAD420> levy(data);
    for (int sifdop = 1; sifdop <= 7; ++sifdop) {
        levy.vpd = worker.vpd;
        levy.sifdop = QString("0%1").arg(sifdop);
        levy.status = !isSubsidised && sifdop >= 5 ? "N" : "";
        levy.prc_subv = !isSubsidised ? 0 : sifdop == 1 ? 30 : sifdop == 2 || sifdop == 5 ? 100 : 0;
        levy.append();
    }
}

void addRelievedWorker(const Folder& data, const RelievedWorker& person, int number)
{
    Open<KAD120> worker(data);
    worker.ok = oldFirm;
    worker.sifra = workerCode(number);
    worker.prezime = person.prezime;
    worker.ime = person.ime;
    worker.pol = "Z";
    worker.datr = QDate(person.born, number, 10);
    worker.vi = "1";
    worker.jmbg = identityNumber(worker.datr, true, number);
    worker.datdoso = QDate(person.came, 9, 1);
    worker.br_onsz = QString("0700-%1/%2").arg(person.ola).arg(person.came);
    worker.ops = "016";
    worker.sector = "001";
    worker.no = "3";
    worker.iznosplate = 30000 + 1500 * number;
    worker.rv = worker.opszdrav = 1;
    worker.vpd = person.vpd;
    worker.vprim = "01";
    worker.katalog = "1";
    worker.sifplac = QString("101%1").arg(person.ola) + '0';
    podeliSifruPlacanja(worker);
    worker.append();
    Open<KAD510> account(data);
    addAccount(account, oldFirm, number, "325", 100);
    addExpiredRelief(data, worker);
}

/// Leaves `run` on it. The rates are those of the day on which it is paid.
void payOldRun(const Folder& data, LD200& run, QDate month, QDate paid)
{
    LD900 parameters;
    parameters.katalog = "1";
    parameters.dop_donji = 12000;
    parameters.dop_gornji = 170000;
    parameters.por_oslob = 5000;
    LD200 entered;
    entered.mesec = month.toString("MM");
    entered.dok = "K";
    entered.datdok = paid;
    entered.naziv = "Zarada za " + month.toString("MM.yyyy");
    entered.deoplate = 100;
    addRun(data, entered, parameters, oldFirm, month.year(), paid);
    run.find(entered.ok, entered.godina, entered.mesec, entered.brdok);
    if (const QStringList notices = obracun_auto(data, run) + rekalkulacija(data, run); !notices.isEmpty())
        throw std::runtime_error(notices.join('\n').toStdString());
    run.reread();
    run.status = true;
    run.store();
}

/// A firm may have sick leave in runs of a kind of its own, which no form makes.
void markAsSickLeave(const Folder& data, LD200& run)
{
    Open<LD210> lines(data);
    tables::Change change(run.path());
    for (auto& line : lines.range(run.ok, run.godina, run.mesec, run.brdok)) {
        line.dok = "B";
        line.store();
    }
    run.dok = "B";
    run.naziv = "Bolovanje";
    run.store();
    change.commit();
}

} // namespace

void addOldFirm(const Sample& sample)
{
    const Folder data = sample.data();
    F130 firm;
    firm.ok = oldFirm;
    firm.poslgodina = 2011;
    firm.naziv1 = "Stara radionica d.o.o.";
    firm.nadimak = "STARA RADIONICA";
    firm.ptt = "11000";
    firm.mesto = "Beograd";
    firm.ulica = "Ulica breza 7";
    firm.ops = "016";
    firm.pib = "100000104";
    firm.matbroj = "07054321";
    firm.oo = "01";
    firm.no = "3";
    Open<F130> firms(data);
    otvoriFirmu(data, firms, firm);

    tables::Change change(firms.path());
    addRatesOf2007(data);
    int number = 0;
    for (const RelievedWorker& person : relievedWorkers)
        addRelievedWorker(data, person, ++number);
    change.commit();

    Open<LD200> run(data);
    payOldRun(data, run, QDate(2006, 11, 1), QDate(2007, 1, 10));
    payOldRun(data, run, QDate(2011, 3, 1), QDate(2011, 4, 5));
    markAsSickLeave(data, run);
    payOldRun(data, run, QDate(2011, 9, 1), QDate(2011, 10, 5));
}
