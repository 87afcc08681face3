// An old row had the number of its order (a letter, and digits up to seven places), and named taxes by their
// references.
#include "ranija_placanja.h"
#include "dugovanja.h"
#include "platform/tables/change.h"
#include "platform/text/numbers.h"
#include "schema/eporezi.h"
#include "schema/maticni.h"
#include "schema/obracuni.h"
#include "schema/obustave.h"
#include "schema/other_incomes.h"
#include <QRegularExpression>

namespace
{

bool isNumbered(const Text& nalog)
{
    return QString(nalog).size() == nalog.width();
}

class Prevod
{
public:
    explicit Prevod(const Folder& data)
        : data_(data)
        , facts_(data)
        , headers_(data)
    {
        facts_.setOrderOfEntry();
    }
    void translateAll();

private:
    /// What an order was for.
    struct Nalog {
        QString vrsta, kome;
        double iznos = 0;
    };
    void translate(PLACANJA& fact);
    qsizetype whichOf(const PLACANJA& fact, const QString& number);
    void translateTax(PLACANJA& fact, qsizetype which);
    void translateDecision(PLACANJA& fact, qsizetype which);
    void translateCommuting(PLACANJA& fact);
    void translateDeduction(PLACANJA& fact);
    QString orderOfPay(const PLACANJA& fact);
    void translateOrders();
    static QString key(const auto& row, const QString& nalog)
    {
        return QString("%1 %2 %3 %4 %5")
            .arg(QString(row.ok), QString::number(row.godina), QString(row.mesec), QString::number(row.brdok), nalog);
    }

    const Folder data_;
    Open<PLACANJA> facts_;
    Open<PPPPD10> headers_;
    QHash<QString, Nalog> orders_; ///< by run and number
    QHash<QString, QStringList> alike_;
};

/// Two orders of a run could have the same payee, for two returns or two owners.
qsizetype Prevod::whichOf(const PLACANJA& fact, const QString& number)
{
    QStringList& numbers = alike_[key(fact, fact.kome)];
    if (!numbers.contains(number))
        numbers << number;
    return numbers.indexOf(number);
}

void Prevod::translateTax(PLACANJA& fact, qsizetype which)
{
    // A budget user's were known by their liability accounts, of which each return has its own.
    const bool isByAccount = QString(fact.kome).size() == 6 && QString(fact.kome).toInt() > 0;
    for (const auto& header : headers_.range(fact.ok))
        if (isByAccount ? header.ovp.isEmpty() && header.godina == fact.godina && header.mesec == fact.mesec &&
                              header.brdok == fact.brdok && header.izm_id.isEmpty() && which-- == 0
                        : header.bop_pbr2 == fact.kome) {
            if (isByAccount)
                fact.racun = fact.kome;
            fact.kome = isByAccount ? QString::number(header.brojpu.toInt())
                                    : komePorez(data_, header.ok, header.brojpu.toInt());
            return;
        }
}

void Prevod::translateCommuting(PLACANJA& fact)
{
    const QString ovp = QString(fact.kome).left(3), sifra = QString(fact.kome).mid(3);
    if (Open<KAD120> worker(data_); sifra.size() <= worker.sifra.width() && worker.find(fact.ok, sifra)) {
        fact.nalog = vrste::prevoz + ovp;
        fact.kome = sifra;
    } else {
        fact.nalog = vrste::porezPrevoza;
        translateTax(fact, 0);
    }
}

/// "05-013-100000090PIO": reference and levy.
void Prevod::translateDecision(PLACANJA& fact, qsizetype which)
{
    static const QRegularExpression parts("^[^-]*-([^-]*)-\\d*(.*)$");
    const auto found = parts.match(fact.kome);
    Open<VLA120> owners(data_);
    for (const auto& owner : owners.range(fact.ok))
        if (owner.ops == found.captured(1) && which-- == 0) {
            fact.kome = owner.sifra + ' ' + found.captured(2);
            return;
        }
}

/// The worker's code has its full width now.
void Prevod::translateDeduction(PLACANJA& fact)
{
    Open<LD240> lines(data_);
    Open<KRE240> standing(data_);
    LD240 line;
    const auto isIt = [&fact](const auto& row) {
        const QString which = row.kreditor + row.partija;
        return fact.kome == row.vob + row.sifra + (which.isEmpty() ? QString(row.tr) : which);
    };
    const auto take = [&](auto rows) {
        for (const auto& row : rows)
            if (isIt(row)) {
                line.take(row);
                return true;
            }
        return false;
    };
    if (take(lines.range(fact.ok, fact.godina, fact.mesec)) || take(standing.range(fact.ok)))
        fact.kome = komeObustava(line);
}

/// The bank on whose list he was, or his special account.
QString Prevod::orderOfPay(const PLACANJA& fact)
{
    Open<LD250> payouts(data_);
    for (const auto& payout : payouts.range(fact.ok, fact.godina, fact.mesec, fact.brdok, fact.kome))
        if (payout.tr == fact.racun)
            return payout.tiptr ? naRacun(payout.sifra, payout.tr) : QString(payout.sifbank);
    return {};
}

void Prevod::translate(PLACANJA& fact)
{
    const QString number = fact.nalog, vrsta = number.left(1);
    const qsizetype which = whichOf(fact, number);
    Nalog& order = orders_[key(fact, number)];
    order.iznos += fact.iznos;
    fact.nalog = vrsta;
    if (vrsta == vrste::porez) {
        translateTax(fact, which);
    } else if (vrsta == vrste::prevoz) {
        translateCommuting(fact);
    } else if (vrsta == vrste::obustave) {
        translateDeduction(fact);
    } else if (vrsta == vrste::porezPrihoda) {
        fact.kome = QString::number(number.mid(1, 5).toInt());
    } else if (vrsta == vrste::poResenju) {
        translateDecision(fact, which);
    }
    order.vrsta = fact.nalog;
    order.kome = vrsta == vrste::plate ? orderOfPay(fact) : QString(fact.kome);
}

void Prevod::translateOrders()
{
    Open<VIRMANI> orders(data_);
    for (auto& order : orders.rows()) {
        const int brdok = order.sifra.startsWith(vrste::poResenju) ? 0 : order.brdok.toInt();
        VIRMANI at;
        at.take(order);
        at.brdok = brdok;
        const auto old = orders_.constFind(key(at, order.sifra));
        if (order.godina == 0 || old == orders_.cend())
            continue;
        order.sifra = old->vrsta;
        order.kome = old->kome;
        order.ukupno = old->iznos;
        order.store();
    }
}

void Prevod::translateAll()
{
    for (auto& fact : facts_.rows()) {
        if (!isNumbered(fact.nalog))
            continue;
        const bool isSent = !fact.fajl.isEmpty();
        translate(fact);
        if (fact.fajl == "placeno pre azuriranja programa")
            fact.fajl = "";
        fact.store();
        if (!isSent)
            fact.erase();
    }
    translateOrders();
}

} // namespace

void prevediPlacanja(const Folder& data)
{
    tables::Change change(PLACANJA::pathIn(data));
    Prevod(data).translateAll();
    change.commit();
}
