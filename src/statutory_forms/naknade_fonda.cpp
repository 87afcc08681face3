// Tax and contributions of a compensation: what this payout owes, without subsidies and what was never to be paid.
#include "naknade_fonda.h"
#include "iz_obracuna.h"
#include "platform/text/numbers.h"

VrsteFonda::VrsteFonda(const Folder& data)
{
    Open<KAD620> types(data);
    for (auto& type : types.rows())
        if (type.klasa == "X")
            ovp_ << type.ovp;
}

DuesOnCompensations::DuesOnCompensations(const Folder& data)
    : lines_(data)
    , earlier_(data)
    , levies_(data)
{
    lines_.setOrder(lines_.ld223);
    earlier_.setOrder(earlier_.ld222);
}

/// What the lines of a run with one payment code come to, which have their levies in common.
DuesOnCompensations::OfCode DuesOnCompensations::ofCode(const LD220& line)
{
    OfCode sum;
    for (auto& same :
         lines_.range(line.ok, line.godina, line.mesec, line.brdok, line.sifra, line.katalog, line.sifplac))
        sum.gross += same.iznos;
    for (auto& levy :
         levies_.range(line.ok, line.godina, line.mesec, line.brdok, line.sifra, line.katalog, line.sifplac)) {
        sum.holdsEarlier |= levy.iznos_pret != 0;
        if (levy.status == "N")
            continue;
        const double amount = levy.iznos - levy.subvencija;
        const int code = QString(levy.sifdop).toInt();
        if (code == 1) {
            sum.tax += amount;
            sum.taxRate = levy.prc;
        } else if (code >= 2 && code <= 4) {
            sum.ofEmployee += amount;
        } else if (code >= 5 && code <= 7) {
            sum.ofEmployer += amount;
        }
    }
    return sum;
}

/// What the month's earlier payouts have in the register for this payment code. His pay, which an advance may have
/// settled too, is none of the fund's.
DuesOnCompensations::OfCode DuesOnCompensations::claimedBefore(const LD220& line)
{
    OfCode claimed;
    double brdok = 0;
    for (auto& earlier : earlier_.range(line.ok, line.sifra, line.katalog, line.sifplac, line.godina, line.mesec)) {
        if (earlier.brdok == brdok || !(earlier.brdok < line.brdok))
            continue;
        brdok = earlier.brdok;
        OfCode payout = ofCode(earlier);
        if (!payout.holdsEarlier) {
            payout.gross += claimed.gross;
            payout.tax += claimed.tax;
            payout.ofEmployee += claimed.ofEmployee;
            payout.ofEmployer += claimed.ofEmployer;
        }
        claimed = payout;
    }
    return claimed;
}

DueOnCompensation DuesOnCompensations::of(const LD220& line)
{
    OfCode due = ofCode(line);
    const OfCode claimed = due.holdsEarlier ? claimedBefore(line) : OfCode();
    due.tax = std::max(due.tax - claimed.tax, 0.0);
    due.ofEmployee = std::max(due.ofEmployee - claimed.ofEmployee, 0.0);
    due.ofEmployer = std::max(due.ofEmployer - claimed.ofEmployer, 0.0);
    takeOwnShare(due, line, claimed.gross);
    return due;
}

/// Lines with one payment code, two sick leaves say, share what is due by their gross, rounded so that the shares add
/// up. What was claimed before is taken off the first.
void DuesOnCompensations::takeOwnShare(DueOnCompensation& due, const LD220& line, double claimed)
{
    double before = 0, all = 0;
    bool isLast = true;
    for (auto& other :
         lines_.range(line.ok, line.godina, line.mesec, line.brdok, line.sifra, line.katalog, line.sifplac)) {
        const double settled = std::min<double>(claimed, other.iznos);
        claimed -= settled;
        isLast = other.rowNumber() == line.rowNumber();
        if (isLast) {
            before = all;
            due.gross = other.iznos - settled;
        }
        all += other.iznos - settled;
    }
    const auto partOf = [&](double amount, double gross) {
        return ROUND(all, 2) == 0 ? 0 : ROUND(amount * gross / all, 2);
    };
    for (double* amount : {&due.tax, &due.ofEmployee, &due.ofEmployer})
        *amount = (isLast ? *amount : partOf(*amount, before + due.gross)) - partOf(*amount, before);
}

namespace
{

void fillOz10(KAD810& row, const DueOnCompensation& due)
{
    row.bruto = due.gross;
    row.porez = due.tax;
    row.dop1 = due.ofEmployee;
    row.dop2 = due.ofEmployer;
    row.neto = due.net();
}

/// What the runs do not know, and he has typed: days and dates.
void keepTyped(KAD810& row, const KAD810& before)
{
    row.take(before);
}

void keepTyped(KAD720& row, const KAD720& before)
{
    row.status = before.status;
}

using RowsOfWorkers = std::map<QString, std::vector<tables::RowNumber>>;

/// Equal keys keep the order of entry, so a worker's rows follow his runs. Who has as many as before keeps what he had
/// typed beside them.
template <class Register>
void formRegister(Work<Register>& rows, const Folder& data, const QString& ok, MonthOfYear month,
                  const std::function<bool(const QString& ovp)>& isIn, void fill(Register&, const DueOnCompensation&))
{
    Open<Register> before(data);
    RowsOfWorkers formedBefore, found;
    for (auto& row : before.range(ok, month.godina, month.mesec))
        if (row.dat_new.isBlank())
            formedBefore[row.sifra].push_back(row.rowNumber());
    Open<LD220> lines(data);
    lines.setOrder(lines.ld223);
    for (auto& line : lines.range(ok, month.godina, month.mesec))
        if (isIn(line.ovp))
            found[line.sifra].push_back(line.rowNumber());

    DuesOnCompensations dues(data);
    for (const auto& [sifra, ofWorker] : found)
        for (size_t i = 0; i < ofWorker.size(); ++i) {
            const auto formed = rows.newRow();
            Register& row = *formed.operator->();
            if (const auto& had = formedBefore[sifra]; had.size() == ofWorker.size() && before.go(had[i]))
                keepTyped(row, before);
            row.ok = ok;
            row.godina = month.godina;
            row.mesec = month.mesec;
            row.sifra = sifra;
            lines.go(ofWorker[i]);
            fill(row, dues.of(lines));
        }
}

template <class Register> void keepRegister(const Folder& data, const QString& ok, MonthOfYear month)
{
    Work<Register> rows;
    formRegister(rows, data, ok, month);
    replaceRows(data, rows, ok, month.godina, month.mesec);
}

} // namespace

void fillNz1(KAD720& row, const DueOnCompensation& due)
{
    // A sum that should be 0.50 may be a trace less.
    const auto whole = [](double amount) { return ROUND(ROUND(amount, 2), 0); };
    row.bruto = whole(due.gross);
    row.neto = whole(due.net());
    row.osnpor = due.taxRate == 0 ? 0 : ROUND(100 * due.tax / due.taxRate, 0);
    row.porez = whole(due.tax);
    row.dop = whole(due.ofEmployee + due.ofEmployer);
    row.zaisplatu = row.neto + row.porez + row.dop;
}

void formRegister(Work<KAD810>& rows, const Folder& data, const QString& ok, MonthOfYear month)
{
    formRegister<KAD810>(rows, data, ok, month, VrsteFonda(data), fillOz10);
}

void formRegister(Work<KAD720>& rows, const Folder& data, const QString& ok, MonthOfYear month)
{
    formRegister<KAD720>(
        rows, data, ok, month, [](const QString& ovp) { return ovp == ovpPorodilje; }, fillNz1);
}

void formOz10(const Folder& data, const QString& ok, MonthOfYear month)
{
    keepRegister<KAD810>(data, ok, month);
}

void formNz1(const Folder& data, const QString& ok, MonthOfYear month)
{
    keepRegister<KAD720>(data, ok, month);
}

QStringList izabraneDvaput(const Folder& data, const QString& ok, MonthOfYear month)
{
    Open<KAD720> nz1(data);
    Open<KAD810> oz10(data);
    Open<KAD120> worker(data);
    QStringList names;
    for (auto& mother : nz1.range(ok, month.godina, month.mesec))
        for (auto& row : oz10.range(ok, month.godina, month.mesec, mother.sifra))
            if (mother.status == "2" && row.status == "2" && ROUND(row.bruto, 0) == mother.bruto) {
                worker.find(ok, mother.sifra);
                names << worker.prezime + " " + worker.ime;
            }
    names.removeDuplicates();
    return names;
}
