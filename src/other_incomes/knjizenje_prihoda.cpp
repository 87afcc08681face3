// What an income's return declares, and what goes with it when it is taken back.
#include "knjizenje_prihoda.h"
#include "eporezi/prijava_prihoda.h"
#include "platform/os/files.h"
#include "platform/tables/change.h"
#include "schema/fin.h"

QString obstacleToPosting(const LD920& income, Odnos odnos)
{
    if (odnos == Odnos::radni)
        return {};
    const bool hasAmounts = income.prihod2 != 0 || income.prihod != 0 || income.porez != 0 || income.dop_pio != 0 ||
                            income.dop_zdr != 0 || income.dop_pos != 0;
    if (income.neto == 0 && hasAmounts)
        return "Stare podatke ne mozete slati u PU";
    const bool hasReturn = income.brojpu != 0; // which was filed, so that it has to be amended
    return income.porez == 0 && !hasReturn ? "Nema poreza. Ne mozete slati u PU" : QString();
}

bool hasLostItsNumber(const LD920& income)
{
    LD920 others;
    others.open(income.path());
    for (const auto& other : others.range(income.ok))
        if (other.brojpu == income.brojpu && QDateTime(income.dat_knj) < other.dat_knj)
            return true;
    return false;
}

static PrijavaPrihoda::Isplata isplataOf(const LD920& income)
{
    return {.ok = income.ok,
            .godina = income.godina.toInt(),
            .mesec = income.mesec,
            .ovp = income.ovp,
            .opis = income.opis,
            .datum = income.datum,
            .brojpu = hasLostItsNumber(income) ? 0 : income.brojpu.toInt()};
}

template <class Register>
static PPPPD20& lineOfRecipient(PrijavaPrihoda& prijava, const Folder& data, const LD920& income)
{
    Open<Register> person(data);
    person.find(income.ok, income.sifra);
    return prijava.lineFor(person);
}

void takeAmounts(PPPPD20& line, const LD920& income, Odnos odnos)
{
    const bool isWorker = odnos == Odnos::radni;
    line.bruto = income.prihod2;
    line.osnpor = declaredTaxBase(income, odnos);
    line.porez = income.porzapl;
    if (isWorker || income.dop_pio != 0 || income.dop_zdr != 0)
        line.osndop = line.osnpor;
    line.pio = income.dop_pio;
    line.zdravstvo = income.dop_zdr;
    if (isWorker)
        line.nezap = income.dop_nez;
}

static void declareIncome(PrijavaPrihoda& prijava, const Folder& data, const LD920& income, Odnos odnos)
{
    const bool isWorker = odnos == Odnos::radni;
    PPPPD20& line =
        isWorker ? lineOfRecipient<KAD120>(prijava, data, income) : lineOfRecipient<KAD920>(prijava, data, income);
    line.sifra = income.sifra; // also of one who is no longer in the register
    line.vprim = income.vprim;
    line.katalog = income.katalog;
    takeAmounts(line, income, odnos);
    line.append();
}

std::optional<QString> postIncome(const Folder& data, LD920& income, Odnos odnos)
{
    tables::Change change(income.path());
    if (income.status)
        return {};
    PrijavaPrihoda prijava(data, isplataOf(income));
    prijava.formAnew();
    if (income.porez > 0)
        declareIncome(prijava, data, income, odnos);
    income.brojpu = prijava.finish();
    income.status = true;
    income.store();
    change.commit();
    return prijava.outcome();
}

static void deleteJournalLines(const F130& firm, const LD920& income)
try {
    Open<F500> lines(Folder{files::find(QString(firm.dir_knjige).trimmed() + "/DATA")});
    tables::Change there(lines.path(), tables::Change::apart);
    for (auto& line : lines.range(firm.ok_knjige, income.vd, income.nalog))
        line.erase();
    there.commit();
} catch (const TableError& error) {
    throw ErrorForUser("Knjizenje nije ukinuto: nalog u programu za knjigovodstvo nije dostupan.\n" + error.message());
}

void unpostIncome(const Folder& data, LD920& income)
{
    Open<F130> firm(data);
    tables::Change change(income.path());
    firm.find(income.ok);
    const int filed = PrijavaPrihoda(data, isplataOf(income)).remove();
    if (!firm.dir_knjige.isEmpty() && (!income.vd.isEmpty() || income.nalog != 0))
        deleteJournalLines(firm, income);
    income.brojpu = filed;
    income.status = false;
    income.vd = "";
    income.nalog = 0;
    income.store();
    change.commit();
}

QStringList abandonIncome(const Folder& data, LD920& income)
{
    tables::Change change(income.path());
    if (income.status || income.brojpu != 0)
        unpostIncome(data, income);
    const QStringList notices = abandon(data, income.ok, income.brojpu.toInt());
    change.commit();
    return notices;
}
