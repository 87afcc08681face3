// Tax and contributions of a compensation: what this payout owes, without subsidies and what was never to be paid.
#include "naknade_fonda.h"
#include "platform/tables/change.h"
#include "platform/text/numbers.h"

namespace
{

struct DueOnCompensation {
    double tax = 0, taxRate = 0, ofEmployee = 0, ofEmployer = 0;

    DueOnCompensation(const LD220& line, LD230& levies)
    {
        for (auto& levy :
             levies.range(line.ok, line.godina, line.mesec, line.brdok, line.sifra, line.katalog, line.sifplac))
            if (levy.status != "N")
                add(levy);
    }

    void add(const LD230& levy)
    {
        const double due = ROUND(levy.iznos - levy.subvencija - levy.iznos_pret, 2);
        const int code = QString(levy.sifdop).toInt();
        if (code == 1) {
            tax += due;
            taxRate = levy.prc;
        } else if (code >= 2 && code <= 4) {
            ofEmployee += due;
        } else if (code >= 5 && code <= 7) {
            ofEmployer += due;
        }
    }
};

void fillOz10(KAD810& row, const LD220& line, LD230& levies)
{
    const DueOnCompensation due(line, levies);
    row.bruto = line.iznos;
    row.porez = due.tax;
    row.dop1 = due.ofEmployee;
    row.dop2 = due.ofEmployer;
    row.neto = line.iznos - due.tax - due.ofEmployee;
}

/// Equal keys keep the order of entry, so a worker's rows follow his runs.
template <class Register>
void formRegister(const Folder& data, const QString& ok, MonthOfYear month, const QStringList& incomeTypes,
                  void fill(Register&, const LD220&, LD230&))
{
    Open<Register> row(data);
    Open<LD220> lines(data);
    Open<LD230> levies(data);
    lines.setOrder(lines.ld223);
    tables::Change change(row.path());
    for (auto& old : row.range(ok, month.godina, month.mesec))
        old.erase();
    for (auto& line : lines.range(ok, month.godina, month.mesec)) {
        if (!incomeTypes.contains(QString(line.ovp)))
            continue;
        row.leave();
        row.ok = ok;
        row.godina = month.godina;
        row.mesec = month.mesec;
        row.sifra = line.sifra;
        fill(row, line, levies);
        row.append();
    }
    change.commit();
}

} // namespace

void fillNz1(KAD720& row, const LD220& line, LD230& levies)
{
    // A sum that should be 0.50 may be a trace less.
    const auto whole = [](double amount) { return ROUND(ROUND(amount, 2), 0); };
    const DueOnCompensation due(line, levies);
    row.bruto = whole(line.iznos);
    row.neto = whole(line.iznos - due.tax - due.ofEmployee);
    row.osnpor = due.taxRate == 0 ? 0 : ROUND(100 * due.tax / due.taxRate, 0);
    row.porez = whole(due.tax);
    row.dop = whole(due.ofEmployee + due.ofEmployer);
    row.zaisplatu = row.neto + row.porez + row.dop;
}

void formOz10(const Folder& data, const QString& ok, MonthOfYear month)
{
    formRegister<KAD810>(data, ok, month, {"204", "205", ovpPorodilje, "207"}, fillOz10);
}

void formNz1(const Folder& data, const QString& ok, MonthOfYear month)
{
    formRegister<KAD720>(data, ok, month, {ovpPorodilje}, fillNz1);
}
