// What a bookkeeper waits for with 20,000 partners and a million journal lines, beside one plain reading of the
// partners.
//
//     bench/partners [LINES]

#include "fin/dospece.h"
#include "fin/imenik.h"
#include "fin/promet_partnera.h"
#include "seconds.h"
#include "testing/empty_tables.h"
#include <cstdio>

constexpr int partners = 20'000;

static QString codeOf(int partner)
{
    return QString("%1").arg(partner, 7, 10, QChar('0'));
}

/// A fifth of the lines is of the buyers' account, and one in 200 of the first partner.
static void fill(const Folder& data, int lines)
{
    Open<F110> partner(data);
    Open<F500> line(data);
    tables::Change change(line.path());
    for (int number = 1; number <= partners; ++number) {
        partner.ok = "01";
        partner.sifra = codeOf(number);
        partner.naziv1 = QString("Trgovina %1 d.o.o.").arg(number);
        partner.append();
    }
    for (int number = 0; number < lines; ++number) {
        const bool isInvoice = number / 200 % 2;
        line.ok = "01";
        line.vd = "100";
        line.nalog = number / 100 + 1;
        line.konto = number % 5 ? QString::number(5000 + number % 97) : "2040";
        line.sifra = codeOf(number % 200 ? number % partners + 1 : 1);
        line.datum = line.datnal = QDate(2026, 1, 1).addDays(qint64(number) * 365 / lines);
        line.kod = isInvoice ? Knjizenje::duguje : Knjizenje::potrazuje;
        line.vp = isInvoice ? 21 : 0;
        line.iznos = 1000 + number % 777;
        line.status = "2";
        line.append();
    }
    change.commit();
}

int main(int argc, char** argv)
{
    const EmptyTables<F110, F110KO, F100, F500, ROB020, ROB030, ROB130, ROB310, ROB420> data;
    fill(data, argc > 1 ? std::atoi(argv[1]) : 1'000'000);

    double reading = 0;
    const auto measure = [&](const char* name, const auto& work) {
        const double time = seconds(work);
        reading = reading ? reading : time;
        std::printf("%-38s %7.3f s %6.1f x\n", name, time, time / reading);
    };
    measure("reading the partners", [&] { Open<F110>(data).count(); });
    Work<INFO_KURSOR> directory;
    measure("opening the directory", [&] { imenikPartnera(directory, data, "01"); });
    directory.setFilter([&, sought = Words("19999")] { return directory.mentions(sought); });
    measure("one search through all of it", [&] { directory.count(); });
    measure("due dates of the largest partner", [&] {
        Work<DOSPECE> card;
        karticaPoDospecu(card, data, {"01", codeOf(1), {}, QDate(2026, 12, 1)});
        stanjeNaDan(card, QDate(2026, 12, 1));
    });
    measure("his information window", [&] { PrometPartnera(data, "01", codeOf(1)); });
    const auto card = [&](const char* konto, const QString& sifra) {
        Work<FINKARTICA> rows;
        karticaKonta(rows, data, "01", konto, sifra);
    };
    measure("account card of an ordinary partner", [&] { card("2040", codeOf(6)); });
    measure("card of an ordinary account", [&] { card("5001", {}); });
    measure("card of all buyers", [&] { card("2040", {}); });
}
