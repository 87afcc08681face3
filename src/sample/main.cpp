// Makes a program folder with sample data: for tests, pictures and measurements.
//
//     sample FOLDER WORKERS
//
// The firm "01" gets that many workers with accounts, some loans, and a calculated run of the last month with its tax
// return, all by the operations that the program itself uses. The same number gives the same people.
#include "frame/application.h"
#include "frame/users.h"
#include "installation/installation.h"
#include "maticni/firme.h"
#include "maticni/tekuci_racun.h"
#include "obracuni/formiranje.h"
#include "obracuni/obustave.h"
#include "obracuni/ppppd.h"
#include "obracuni/rekalkulacija.h"
#include "obracuni/run.h"
#include "platform/tables/change.h"
#include "platform/text/check_digits.h"
#include "schema/maticni.h"
#include "schema/obustave.h"
#include <cstdio>
#include <QCoreApplication>
#include <QDir>
#include <QFile>
#include <QRandomGenerator>

namespace
{

const char* const womensNames[] = {"Ana",     "Milica", "Jelena",  "Marija", "Ivana",
                                   "Dragana", "Vesna",  "Snežana", "Đurđa",  "Živana"};
const char* const mensNames[] = {"Marko", "Nikola", "Petar", "Jovan",  "Stefan",
                                 "Dušan", "Miloš",  "Đorđe", "Željko", "Čedomir"};
const char* const surnames[] = {"Jovanović", "Petrović",  "Nikolić",  "Marković",  "Đorđević", "Stojanović",
                                "Ilić",      "Stanković", "Pavlović", "Milošević", "Živković", "Čolić",
                                "Šarić",     "Kovačević", "Lukić",    "Popović"};
const char* const banks[] = {"105", "160", "170", "205", "265"};
const char* const municipalities[] = {"013", "016", "019", "021", "023"};

template <class T, size_t n> T anyOf(T const (&all)[n], QRandomGenerator& random)
{
    return all[random.bounded(int(n))];
}

/// Day, month, year without its thousand, 71 for Belgrade, a serial number from 500 on for women, and the check digit.
QString identityNumber(QDate born, bool woman, int serial)
{
    const QString digits = born.toString("ddMM") + QString::number(born.year() % 1000).rightJustified(3, '0') + "71" +
                           QString::number((woman ? 500 : 0) + serial % 500).rightJustified(3, '0');
    int sum = 0;
    for (int i = 0; i < 12; ++i)
        sum += digits[i].digitValue() * (7 - i % 6);
    const int check = 11 - sum % 11;
    return digits + QString::number(check > 9 ? 0 : check);
}

QString accountAt(const QString& bank, int number)
{
    const QString digits = bank + QString::number(number).rightJustified(13, '0');
    return FormatTR(digits + QString::number(KB97(digits + "00")).rightJustified(2, '0'));
}

void addFirm(const Folder& data, QDate today)
{
    F130 firm;
    firm.ok = "01";
    firm.poslgodina = today.addMonths(-1).year();
    firm.naziv1 = "Primer d.o.o.";
    firm.nadimak = "PRIMER";
    firm.ptt = "11000";
    firm.mesto = "Beograd";
    firm.ulica = "Ulica lipa 1";
    firm.ops = "016";
    firm.pib = "100000090";
    firm.matbroj = "07012345";
    firm.sifradel = "6201";
    firm.oo = "01";
    firm.no = "3";
    firm.ziroracun = accountAt("160", 1234567);
    Open<F130> firms(data);
    otvoriFirmu(data, firms, firm);
}

void fillWorker(KAD120& worker, int number, QDate today, QRandomGenerator& random)
{
    const bool woman = random.bounded(2);
    const QDate born = QDate(1965, 1, 1).addDays(random.bounded(365 * 38));
    worker.ok = "01";
    worker.sifra = QString::number(number).rightJustified(7, '0');
    worker.ime = woman ? anyOf(womensNames, random) : anyOf(mensNames, random);
    worker.prezime = anyOf(surnames, random);
    worker.imeoca = anyOf(mensNames, random);
    worker.pol = woman ? "Z" : "M";
    worker.datr = born;
    worker.vi = "1";
    worker.jmbg = identityNumber(born, woman, number);
    worker.adresa = QString("Ulica lipa %1").arg(number % 200 + 1);
    worker.ops = anyOf(municipalities, random);
    worker.ss = "4";
    worker.sector = "001";
    worker.no = "3";
    worker.iznosplate = 70000 + 1000 * random.bounded(180);
    worker.rv = 1;
    worker.vpd = "Z01";
    worker.vprim = "01";
    worker.katalog = "1";
    worker.sifplac = "101000";
    worker.ovp = "101";
    worker.ola = "00";
    worker.ben = "0";
    worker.opszdrav = 1;
    worker.datdoso = std::min(born.addYears(20 + random.bounded(15)), today.addMonths(-3));
    worker.datumprvog = worker.datdoso;
}

void addWorkers(const Folder& data, int count, QDate today)
{
    QRandomGenerator random(1);
    Open<KAD120> workers(data);
    Open<KAD510> accounts(data);
    Open<KRE240> deductions(data);
    for (int number = 1; number <= count;) {
        tables::Change change(workers.path());
        for (int i = 0; i < 500 && number <= count; ++i, ++number) {
            workers.blank();
            fillWorker(workers, number, today, random);
            workers.append();

            accounts.blank();
            accounts.ok = workers.ok;
            accounts.sifra = workers.sifra;
            accounts.sifbank = anyOf(banks, random);
            accounts.tr = accountAt(accounts.sifbank, 5000000 + number);
            accounts.prc = 100;
            accounts.aktivan = true;
            accounts.append();

            if (number % 7)
                continue;
            deductions.blank();
            deductions.ok = workers.ok;
            deductions.vob = "KRE";
            deductions.sifra = workers.sifra;
            deductions.kreditor = "160";
            deductions.partija = QString::number(number);
            deductions.tr = accountAt("160", 700);
            deductions.iznos = 240000;
            deductions.rata = 10000;
            deductions.oddatuma = today.addMonths(-2);
            deductions.append();
        }
        change.commit();
    }
}

void addCreditor(const Folder& data)
{
    Open<KRE220> creditors(data);
    creditors.ok = "01";
    creditors.vob = "KRE";
    creditors.kreditor = "160";
    creditors.naziv = "Banca Intesa a.d.";
    creditors.mesto = "Beograd";
    creditors.append();
}

void calculateLastMonth(const Folder& data, QDate today)
{
    const QDate month = today.addMonths(-1);
    Open<LD900> parameters(data);
    prepareParameters(parameters);
    Open<LD200> run(data);
    LD200 entered;
    entered.mesec = month.toString("MM");
    entered.dok = "K";
    entered.datdok = QDate(today.year(), today.month(), 5);
    entered.naziv = "Zarada za " + month.toString("MM.yyyy");
    entered.deoplate = 100;
    entered.tip_mr = 1;
    entered.mr_osn = true;
    addRun(data, entered, parameters, "01", month.year(), today);
    run.find(entered.ok, entered.godina, entered.mesec, entered.brdok);
    for (const QString& text : obracun_auto(data, run) + obustave_auto(data, run, today) + rekalkulacija(data, run))
        std::fprintf(stderr, "%s\n", qPrintable(text));
    run.reread();
    std::printf("%s\n", qPrintable(form_ppppd(data, run)));
}

} // namespace

int main(int argc, char** argv)
{
    QCoreApplication application(argc, argv);
    const QStringList arguments = application.arguments();
    const int workers = arguments.value(2).toInt();
    if (arguments.size() != 3 || workers < 1 || workers > 9999999) {
        std::fprintf(stderr, "sample FOLDER WORKERS\n");
        return 2;
    }
    const Folder data{arguments[1] + "/DATA"};
    if (QFile::exists(data.path)) {
        std::fprintf(stderr, "%s is there already.\n", qPrintable(data.path));
        return 1;
    }
    try {
        const QDate today = QDate::currentDate();
        makeInstallation(data, SOURCE_FOLDER "/install");
        prepareApplication(data, SOURCE_FOLDER "/install");
        const QString password = QString::number(QRandomGenerator::system()->generate64() >> 8, 36).toUpper();
        addAdministrator(data, "ADMIN", password);
        addFirm(data, today);
        addWorkers(data, workers, today);
        addCreditor(data);
        calculateLastMonth(data, today);
        std::printf("%s: %d workers, user ADMIN, password %s\n", qPrintable(arguments[1]), workers,
                    qPrintable(password));
        return 0;
    } catch (const std::exception& error) {
        std::fprintf(stderr, "%s\n", error.what());
        QDir(data.path).removeRecursively(); // half of it is of no use, and in the way of another try
        return 1;
    }
}
