// Tax and contributions of a compensation: what this payout owes, without subsidies and what was never to be paid.
#include "naknade_fonda.h"
#include "obracuni/bez_subvencije.h"
#include "platform/tables/change.h"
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
    , ofCode_(data)
    , levies_(data)
{
    lines_.setOrder(lines_.ld223);
    ofCode_.setOrder(ofCode_.ld222);
}

/// With its payment code in the month. Without one, what was settled before was his pay: the fund owes this line whole.
bool DuesOnCompensations::hasEarlierLine(const LD220& line)
{
    return ofCode_.find(line.ok, line.sifra, line.katalog, line.sifplac, line.godina, line.mesec) &&
           ofCode_.brdok < line.brdok;
}

DueOnCompensation DuesOnCompensations::of(const LD220& line)
{
    DueOnCompensation due;
    const bool isContinued = hasEarlierLine(line);
    bool followsAdvance = false;
    for (auto& levy :
         levies_.range(line.ok, line.godina, line.mesec, line.brdok, line.sifra, line.katalog, line.sifplac)) {
        followsAdvance |= isContinued && levy.iznos_pret != 0;
        if (levy.status == "N")
            continue;
        const double amount = isContinued ? addedLessSubsidy(levy) : levy.iznos - levy.subvencija;
        const int code = QString(levy.sifdop).toInt();
        if (code == 1) {
            due.tax += amount;
            due.taxRate = levy.prc;
        } else if (code >= 2 && code <= 4) {
            due.ofEmployee += amount;
        } else if (code >= 5 && code <= 7) {
            due.ofEmployer += amount;
        }
    }
    takeOwnShare(due, line, followsAdvance);
    return due;
}

/// Lines with one payment code, two sick leaves say, have their levies in common. Each gets the share of its gross,
/// rounded so that the shares add up.
void DuesOnCompensations::takeOwnShare(DueOnCompensation& due, const LD220& line, bool followsAdvance)
{
    // The advance has a row of its own, so its gross is left out where its levies are.
    const auto grossOf = [&](const LD220& of) { return of.iznos - (followsAdvance ? double(of.mfp4) : 0); };
    due.gross = grossOf(line);
    double before = 0, all = 0;
    bool isLast = true;
    for (auto& other :
         lines_.range(line.ok, line.godina, line.mesec, line.brdok, line.sifra, line.katalog, line.sifplac)) {
        isLast = other.rowNumber() == line.rowNumber();
        if (isLast)
            before = all;
        all += grossOf(other);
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

/// Equal keys keep the order of entry, so a worker's rows follow his runs.
template <class Register>
void formRegister(const Folder& data, const QString& ok, MonthOfYear month,
                  const std::function<bool(const QString& ovp)>& isIn, void fill(Register&, const DueOnCompensation&))
{
    Open<Register> row(data);
    Open<LD220> lines(data);
    DuesOnCompensations dues(data);
    lines.setOrder(lines.ld223);
    tables::Change change(row.path());
    for (auto& old : row.range(ok, month.godina, month.mesec))
        old.erase();
    for (auto& line : lines.range(ok, month.godina, month.mesec)) {
        if (!isIn(line.ovp))
            continue;
        row.leave();
        row.ok = ok;
        row.godina = month.godina;
        row.mesec = month.mesec;
        row.sifra = line.sifra;
        fill(row, dues.of(line));
        row.append();
    }
    change.commit();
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

void formOz10(const Folder& data, const QString& ok, MonthOfYear month)
{
    formRegister<KAD810>(data, ok, month, VrsteFonda(data), fillOz10);
}

void formNz1(const Folder& data, const QString& ok, MonthOfYear month)
{
    formRegister<KAD720>(
        data, ok, month, [](const QString& ovp) { return ovp == ovpPorodilje; }, fillNz1);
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
