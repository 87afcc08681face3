// The sample's workers and their accounts. Of every twelve, one comes and one leaves during the year.
#include "platform/tables/change.h"
#include "sample.h"
#include "schema/maticni.h"
#include <QRandomGenerator>

namespace
{

const char* const jobs[] = {"Knjigovođa", "Programer", "Vozač", "Magacioner", "Komercijalista", "Bravar"};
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

void fillWorker(KAD120& worker, int number, const Sample& sample, QRandomGenerator& random)
{
    const bool woman = random.bounded(2);
    const QDate born = QDate(1965, 1, 1).addDays(random.bounded(365 * 38));
    worker.ok = sample.ok;
    worker.sifra = workerCode(number);
    worker.ime = woman ? anyOf(womensNames, random) : anyOf(mensNames, random);
    worker.prezime = anyOf(surnames, random);
    worker.imeoca = anyOf(mensNames, random);
    worker.pol = woman ? "Z" : "M";
    worker.datr = born;
    worker.vi = "1";
    worker.jmbg = identityNumber(born, woman, number);
    worker.adresa = QString("Ulica lipa %1").arg(number % 200 + 1);
    worker.ops = anyOf(municipalities, random);
    worker.ss = anyOf({"3", "4", "4", "6", "7"}, random);
    worker.zanimanje = worker.radnomesto = anyOf(jobs, random);
    if (number % 4)
        worker.email = QString("radnik%1@primer.example").arg(number);
    worker.sector = number % 3 ? "001" : "002";
    worker.no = "3";
    worker.iznosplate = std::max(93000, 70000 + 1000 * random.bounded(180)); // no month raises it to the minimum
    worker.rv = 1;
    worker.vpd = "Z01";
    worker.vprim = "01";
    worker.katalog = "1";
    worker.sifplac = "101000";
    worker.ovp = "101";
    worker.ola = "00";
    worker.ben = "0";
    worker.opszdrav = 1;
    worker.datdoso = std::min(born.addYears(20 + random.bounded(15)), sample.month(24));
    worker.datumprvog = worker.datdoso;
    if (number % 12 == 9)
        worker.datdoso = sample.month(5).addDays(14);
    if (number % 12 == 10)
        worker.datotiso = sample.month(4).addDays(19);
}

} // namespace

void addAccount(KAD510& account, const QString& ok, int number, const QString& bank, double share)
{
    account.blank();
    account.ok = ok;
    account.sifra = workerCode(number);
    account.sifbank = bank;
    account.tr = accountAt(bank, 5000000 + number);
    account.prc = share;
    account.aktivan = true;
    account.tiptr = number % 11 == 0;
    account.append();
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

void addWorkers(const Sample& sample)
{
    QRandomGenerator random(1);
    Open<KAD120> worker(sample.data());
    Open<KAD510> account(sample.data());
    for (int number = 1; number <= sample.workers;) {
        tables::Change change(worker.path());
        for (int i = 0; i < 500 && number <= sample.workers; ++i, ++number) {
            worker.blank();
            fillWorker(worker, number, sample, random);
            worker.append();
            const bool hasTwo = number % 8 == 0;
            addAccount(account, sample.ok, number, anyOf(banks, random), hasTwo ? 70 : 100);
            if (hasTwo)
                addAccount(account, sample.ok, number, "200", 30);
        }
        change.commit();
    }
}
