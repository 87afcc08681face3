// How the PPP form is added up from the runs and the other incomes of a year.
#include "ppp.h"
#include "platform/text/numbers.h"
#include "schema/maticni.h"
#include "schema/other_incomes.h"
#include "udeo_isplate.h"
#include <deque>
#include <QSet>

namespace
{

/// The workers' lines of the runs that were paid in a year, a row for each.
class PayrollOfPpp
{
public:
    PayrollOfPpp(const Folder& data, const QString& ok, int godina, ObrazacPPP::Edition edition)
        : taxes_(data)
    {
        Open<LD200> runs(data);
        Open<LD210> lines(data);
        for (auto& run : runs.range(ok)) {
            if (QDate(run.datdok).year() != godina)
                continue;
            const bool isPaid = !(run.bezisplate == "D");
            for (auto& line : lines.range(ok, run.godina, run.mesec, run.brdok))
                if (edition == ObrazacPPP::novi)
                    addShare(line, isPaid);
                else if (QStringList{"A", "K", "B", "P", "I"}.contains(QString(run.dok)))
                    addWhole(line, isPaid);
        }
    }

    std::deque<PPP1> rows;

private:
    static bool isOfMonth(const LD210& line) { return line.dok == "A" || line.dok == "K"; }

    PPP1& newRow(const LD210& line)
    {
        PPP1& row = rows.emplace_back();
        row.ok = line.ok;
        row.godina = line.godina;
        row.mesec = line.mesec;
        row.sifra = line.sifra;
        row.xyz = isOfMonth(line) ? "K" : "";
        return row;
    }

    Rows<LD230> taxesOf(const LD210& line)
    {
        return taxes_.range(line.ok, line.godina, line.mesec, line.brdok, line.sifra);
    }

    static void addContribution(PPP1& row, const Text& sifdop, double amount)
    {
        if (sifdop == "02")
            row.dop_pio += amount;
        else if (sifdop == "03")
            row.dop_zdr += amount;
        else if (sifdop == "04")
            row.dop_nez += amount;
    }

    void addShare(const LD210& line, bool isPaid)
    {
        PPP1& row = newRow(line);
        row.vprihoda = "P";
        for (auto& tax : taxesOf(line)) {
            addContribution(row, tax.sifdop, iznosIsplate(tax));
            if (isPaid && tax.sifdop == "01") {
                row.porez += iznosIsplate(tax);
                row.prihod += osnovicaIsplate(tax);
            }
        }
    }

    PPP1& rowOfMonth(const LD210& line)
    {
        PPP1*& row = months_[QString::number(line.godina) + line.mesec + line.sifra];
        return *(row = row ? row : &newRow(line));
    }

    void addWhole(const LD210& line, bool isPaid)
    {
        PPP1& row = isOfMonth(line) ? rowOfMonth(line) : newRow(line);
        row.dop_pio = row.dop_zdr = row.dop_nez = 0;
        if (isPaid) {
            row.porez = 0;
            row.prihod = line.osn_por != 0 ? line.osn_por : line.uk_zarada;
        }
        for (auto& tax : taxesOf(line)) {
            addContribution(row, tax.sifdop, tax.iznos);
            if (isPaid && tax.sifdop == "01")
                row.porez += tax.iznos;
        }
    }

    Open<LD230> taxes_;
    QHash<QString, PPP1*> months_;
};

} // namespace

ObrazacPPP::ObrazacPPP(const Folder& data, const QString& ok, int godina, Edition edition)
    : data_(data)
    , ok_(ok)
    , godina_(godina)
{
    addPart2(edition);
    addPart3();
    QSet<QString> persons;
    for (auto& row : rows.rows())
        if (!row.jmbg.isEmpty())
            persons << row.jmbg;
    imagi = int(persons.size());
}

void ObrazacPPP::add(const PPP1& income)
{
    rows.addUp(income, rows.prihod, rows.porez, rows.dop_pio, rows.dop_zdr, rows.dop_nez);
}

template <class Person> static void nameInPpp(PPP1& row, const Person& person)
{
    row.ime = person.ime;
    row.prezime = person.prezime;
    row.jmbg = person.jmbg;
    row.adresa = person.adresa;
}

void ObrazacPPP::addPart2(Edition edition)
{
    Open<KAD120> worker(data_);
    Open<KAD250> opstina(data_);
    opstina.follow(worker, opstina.kad250, worker.ops);
    const auto addOfWorker = [&](PPP1& row) {
        worker.find(ok_, row.sifra);
        nameInPpp(row, worker);
        row.mesto = opstina.naziv;
        row.obrazac = PPP1::deo2;
        add(row);
    };
    Open<LD920> incomes(data_);
    PPP1 row;
    for (auto& income : incomes.range(ok_))
        if (QDate(income.datum).year() == godina_) {
            row.take(income);
            addOfWorker(row);
        }
    PayrollOfPpp payroll(data_, ok_, godina_, edition);
    for (PPP1& paid : payroll.rows)
        addOfWorker(paid);
}

void ObrazacPPP::addPart3()
{
    Open<KAD920> person(data_);
    Open<LD930> incomes(data_);
    PPP1 row;
    row.obrazac = PPP1::deo3;
    for (auto& income : incomes.range(ok_))
        if (QDate(income.datum).year() == godina_) {
            row.take(income);
            person.find(ok_, income.sifra);
            nameInPpp(row, person);
            row.mesto = person.mesto;
            add(row);
        }
    if (rows.find(int(PPP1::deo3)))
        return;
    row.ok = ok_;
    row.dodatak = "*";
    for (int i = 0; i < 6; ++i) // the part is printed all the same
        rows.newRow(row);
}

void ObrazacPPP::roundToDinars()
{
    for (auto& row : rows.rows()) {
        for (Number* amount : {&row.prihod, &row.porez, &row.dop_pio, &row.dop_zdr, &row.dop_nez})
            *amount = ROUND(*amount, 0);
        row.store();
    }
}
