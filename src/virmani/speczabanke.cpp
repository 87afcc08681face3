// Selects the payouts, and writes them as worksheets or as text.
#include "speczabanke.h"
#include "dugovanja.h"
#include "maticni/tekuci_racun.h"
#include "obaveze.h"
#include "placanja.h"
#include "platform/os/files.h"
#include "platform/os/part_of_path.h"
#include "platform/sheets/sheet.h"
#include "platform/tables/change.h"
#include "platform/text/pictures.h"
#include "platform/text/slogovi.h"

Speczabanke::Speczabanke(const Folder& data, const LD200& run, Racuni racuni, const Korekcija& korekcija)
    : data_(data)
    , racuni_(racuni)
    , korekcija_(korekcija)
    , payouts_(data)
    , worker_(data)
    , bank_(data)
    , firm_(data)
{
    run_.take(run);
    firm_.find(run.ok);
    payouts_.setOrder(payouts_.ld251);
    payouts_.setRange(run.ok, run.godina, run.mesec, run.brdok);
    payouts_.setFilter([this] {
        if (payouts_.iznos == 0) // a corrected amount is no reason to pay him
            return false;
        return racuni_ == banke325 ? QString(payouts_.tr).trimmed().startsWith("325")
                                   : payouts_.tiptr == (racuni_ == posebni);
    });
    worker_.follow(payouts_, worker_.kad120, payouts_.ok, payouts_.sifra);
    bank_.follow(payouts_, bank_.kad290, payouts_.sifbank);
}

report::Data Speczabanke::report()
{
    report::Data data(payouts_);
    data.with(worker_).with(bank_).with(firm_).with("LD200", run_);
    data.value("KorigujVirman", int(korekcija_.nacin)).value("KorigujVirmanIznos", korekcija_.iznos);
    return data;
}

QStringList Speczabanke::razlikaOdNaloga()
{
    if (racuni_ == posebni)
        return {};
    const auto rest = poslednjiNalozi(data_, run_);
    const QString picture = "999,999,999.99";
    QStringList notices;
    double listed = 0, ordered = 0;
    for (auto& payout : payouts_.rows())
        if (!payout.tiptr) {
            listed += korekcija_.of(payout.iznos);
            ordered += payout.iznos;
            if (const double iznos = rest.value(naRacun(payout.sifra, payout.tr)); iznos != 0)
                notices << "Nalog banci ne placa sve sa njenog spiska. Ostavite na njemu samo ove radnike, sa ovim "
                           "iznosima!\n" +
                               imeIPrezime(worker_) + ", " + payout.tr + ": " + pictureOf(iznos, picture);
        }
    if (ROUND(listed, 2) == ROUND(ordered, 2))
        return notices;
    return notices << QString(
                          "Spisak za banke nema isti zbir kao nalozi, jer se koriguju samo nalozi na posebne racune. "
                          "Za banke izaberite nekorigovan iznos!\nNa spisku %1, na nalozima %2")
                          .arg(pictureOf(listed, picture), pictureOf(ordered, picture));
}

std::vector<Speczabanke::List> Speczabanke::lists()
{
    const tables::Change reading(data_.path + '/'); // all that another workstation does to the run, or nothing of it
    const QString month = QString("PLATA_%1_%2").arg(run_.godina.toInt()).arg(QString(run_.mesec));
    std::vector<List> all;
    if (racuni_ == posebni)
        all.push_back({month, {}});
    QString sifbank;
    for (auto& payout : payouts_.rows()) {
        if (racuni_ != posebni && (all.empty() || payout.sifbank != sifbank)) {
            sifbank = payout.sifbank;
            const QString bank = QString(bank_.naziv).trimmed() + QString(bank_.mesto).trimmed();
            QString name = partOfPath(month + '_' + bank).replace(' ', '_');
            const auto hasName = [&](const List& other) { return other.name.toUpper() == name.toUpper(); };
            if (std::ranges::any_of(all, hasName)) // or the second list would replace the first
                name += '_' + partOfPath(sifbank);
            all.push_back({name, {}});
        }
        all.back().lines.push_back({worker_.ime, worker_.prezime, worker_.jmbg, payout.tr, payout.iznos});
    }
    return all;
}

/// `write` is false for a list that needs no file.
Speczabanke::Written Speczabanke::writeEach(const QString& folder,
                                            const std::function<bool(const List&, const QString& path)>& write)
{
    if (!files::makeFolder(folder))
        return {0, {"Folder ne moze da se napravi: " + folder}};
    Written written;
    for (const List& list : lists())
        try {
            written.files += write(list, folder + '/' + list.name);
        } catch (const std::runtime_error& error) {
            written.failures << QString::fromUtf8(error.what());
        }
    return written;
}

Speczabanke::Written Speczabanke::writeSheets(const QString& folder)
{
    return writeEach(folder, [this](const List& list, const QString& path) {
        const auto sheet =
            Sheet::create("xls", path + ".xls", {{"IME"}, {"PREZIME"}, {"JMBG"}, {"tr"}, {"iznos", 'N'}});
        for (const Line& line : list.lines)
            if (korekcija_.of(line.iznos) != 0)
                sheet->add({line.ime, line.prezime, line.jmbg, line.tr, line.iznos});
        sheet->finish();
        return true;
    });
}

Speczabanke::Written Speczabanke::writeTextLists(const QString& folder)
{
    return writeEach(folder, [this](const List& list, const QString& path) {
        Slogovi file;
        for (const Line& line : list.lines) {
            const QString name = line.ime.trimmed() + ' ' + line.prezime.trimmed();
            if (const double iznos = korekcija_.of(line.iznos); iznos > 0) {
                file.code(FormatTR_bezcrta(line.tr), 18).text(name, 35).fixed("000000000").para(iznos, 9);
                file.endRecord(name);
            }
        }
        const QByteArray records = file.bytes("Datoteka " + list.name +
                                              ".txt nije napravljena. Ispravite prevelik iznos ili predugacak racun");
        if (!records.isEmpty())
            files::save(path + ".txt", records);
        return !records.isEmpty();
    });
}
