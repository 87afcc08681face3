// Compares a run with its returns and with the payouts before it.
#include "zastarelo.h"
#include "maticni/radnici.h"
#include "plate_obracuna.h"
#include "platform/text/dates.h"
#include "platform/text/numbers.h"
#include "ppppd.h"

void RazlikePrijave::add(const PPPPD20& line, int sign)
{
    auto& sums = sums_[line.sifra];
    const std::array<double, 8> amounts{line.bruto, line.osnpor,    line.porez, line.osndop,
                                        line.pio,   line.zdravstvo, line.nezap, line.benepio};
    for (size_t i = 0; i < sums.size(); ++i)
        sums[i] += sign * amounts[i];
}

QStringList RazlikePrijave::recipients() const
{
    QStringList all;
    for (const auto& [sifra, sums] : sums_.asKeyValueRange())
        if (std::ranges::any_of(sums, [](double sum) { return ROUND(sum, 2) != 0; }))
            all << sifra;
    all.sort();
    return all;
}

static QString nameOf(const Folder& data, const QString& ok, const QString& sifra)
{
    Open<KAD120> worker(data);
    worker.find(ok, sifra);
    return nazivRadnika(sifra, worker);
}

QStringList zastarelaAkontacija(const Folder& data, const LD200& run)
{
    const bool isCalculated = run.zabrana.isEmpty() && QStringList{"", "K", "A"}.contains(run.dok);
    if (!isCalculated || runsBefore(data, run).empty())
        return {};
    LD200 again;
    again.take(run);
    PlateObracuna plate(data, again);
    QStringList notices;
    Open<LD210> lines(data);
    for (const auto& line : lines.range(run.ok, run.godina, run.mesec, run.brdok)) {
        plate.load(line);
        plate.calculate();
        const LD210& now = plate.plata.line;
        if (now.akontacija != line.akontacija || now.mfp4 != line.mfp4)
            notices
                << "Ranija isplata ovog meseca je menjana posle obracuna. Preracunajte ga: otvorite ga (F12) ako je "
                   "zatvoren, pa \"Ispravi\"!\n" +
                       nameOf(data, run.ok, line.sifra);
    }
    return notices;
}

/// What the run has for its returns.
template <class Source> static void addPay(RazlikePrijave& difference, const Folder& data, const LD200& run)
{
    Open<Source> source(data);
    PPPPD20 line;
    for (const auto& pay : source.range(run.ok, run.godina, run.mesec, run.brdok)) {
        if (!isDeclared(pay, run))
            continue;
        line.sifra = pay.sifra;
        takeAmounts(line, pay);
        difference.shouldDeclare(line);
    }
}

QStringList zastarelePrijave(const Folder& data, const LD200& run)
{
    QStringList notices = zastarelaAkontacija(data, run);
    PPPPD10 headers;
    openReturnsOf(headers, data, run);
    if (!headers.first())
        return notices; // it was not declared yet
    RazlikePrijave difference;
    addPay<LD210>(difference, data, run);
    addPay<LD220>(difference, data, run);
    Open<PPPPD20> lines(data);
    for (const auto& header : headers.rows()) {
        for (const auto& line : lines.range(header.ok, header.brojpu))
            difference.declares(line);
        if (!header.dat_pla.isBlank() && header.dat_pla != run.datdok)
            notices << QString("Datum isplate nije isti u obracunu i u prijavi. Ispravite pogresan!\n"
                               "Prijava br. %1: %2, obracun: %3")
                           .arg(header.brojpu.toInt())
                           .arg(dateText(header.dat_pla), dateText(run.datdok));
    }
    for (const QString& sifra : difference.recipients())
        notices << "Obracun je menjan posle prijave. Formirajte je ponovo: \"Sacuvaj za PU\" u spisku obracuna!\n" +
                       nameOf(data, run.ok, sifra);
    return notices;
}
