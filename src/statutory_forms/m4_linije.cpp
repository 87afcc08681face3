// The payroll of a year as the M-4 forms read it.
#include "m4_linije.h"
#include "naknade_fonda.h"
#include "udeo_isplate.h"

std::vector<LinijaM4> linijeGodine(LD210& lines, const QString& ok, int godina)
{
    std::vector<LinijaM4> found;
    for (auto& line : lines.range(ok, godina))
        found.push_back({line.sector, line.sifra, line.mesec, line.rowNumber()});
    std::ranges::sort(found, {},
                      [](const LinijaM4& line) { return std::tie(line.sector, line.sifra, line.mesec, line.row); });
    return found;
}

void addPensionShares(KAD090& row, LD230& taxes, const LD210& line, const VrsteFonda& isCompensation)
{
    for (auto& tax : taxes.range(line.ok, line.godina, line.mesec, line.brdok, line.sifra)) {
        const bool isOfWorker = tax.sifdop == "02";
        if (!isOfWorker && !(tax.sifdop == "05"))
            continue;
        const bool compensates = isCompensation(QString(tax.sifplac).left(3));
        (compensates ? row.dop2 : row.dop1) += iznosIsplate(tax);
        if (isOfWorker)
            (compensates ? row.naknade : row.zarada) += osnovicaIsplate(tax);
    }
}

Staz withinYear(Staz length)
{
    if (length.dana >= 30) {
        length.meseci += length.dana / 30;
        length.dana %= 30;
    }
    return {0, std::clamp(length.meseci, -1, 12), std::max(length.dana, -1)};
}

bool isOwnEmployer(const KAD120& worker)
{
    return worker.vlasnik == "D" || worker.vprim == "02" || worker.vprim == "03";
}

void takeInsured(KAD090& row, const KAD120& worker)
{
    row.ime = worker.ime;
    row.prezime = worker.prezime;
    row.jmbg = worker.jmbg;
    row.datdoso = worker.datdoso;
    row.datotiso = worker.datotiso;
    row.vlasnik = worker.vlasnik;
}

QString tipBene(const KAD120& worker)
{
    return "12/" + QString::number(worker.benefic.toInt()).rightJustified(2);
}

bool isGoneByEndOfYear(const KAD090& row, int godina)
{
    return !row.datotiso.isBlank() && QDate(row.datotiso).year() <= godina;
}
