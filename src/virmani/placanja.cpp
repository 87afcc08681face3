// Holds the orders of a run against its payments.
#include "placanja.h"
#include "libs/session/datum.h"
#include "nalozi.h"
#include "obaveze.h"
#include "obracuni/nalozi_obracuna.h"
#include "platform/text/dates.h"
#include "platform/text/numbers.h"
#include "platform/text/pictures.h"
#include "schema/eporezi.h"
#include "schema/obracuni.h"
#include <map>

namespace
{

/// Owners pay once a month, whichever of its runs has their orders.
constexpr char zarada = 'P', poResenju = 'R', prevoz = 'V', prihodi = 'I';

int brdokOf(const QString& nalog, const Number& brdok)
{
    return nalog.startsWith(poResenju) ? 0 : brdok.toInt();
}

Rows<PLACANJA> paymentsOf(PLACANJA& payments, const VIRMANI& order)
{
    const QString nalog = order.sifra;
    return payments.range(order.ok, order.godina, order.mesec, brdokOf(nalog, order.brdok), nalog);
}

/// Entered orders and those to partners are not.
bool isOfRun(const VIRMANI& order)
{
    return order.godina != 0 && !order.ok.isEmpty();
}

QString obracunNaloga(const VIRMANI& order)
{
    return QString("%1 %2/%3-%4").arg(order.ok, order.mesec).arg(order.godina.toInt()).arg(order.brdok.toInt());
}

/// Stands on the commuting run of an order or a payment, which do not say its kind of income.
bool findPrevoz(LD830& runs, const auto& key)
{
    for (const auto& run : runs.range(key.ok))
        if (run.godina == key.godina && run.mesec == key.mesec && run.brdok == key.brdok)
            return true;
    return false;
}

/// Whether the run is still here that a payment was for.
bool hasRun(const Folder& data, const PLACANJA& payment)
{
    if (Open<LD830> runs(data); QString(payment.nalog).startsWith(prevoz))
        return findPrevoz(runs, payment);
    return Open<LD200>(data).find(payment.ok, payment.godina, payment.mesec, payment.brdok);
}

// --- what is still owed ----------------------------------------------------------------------------------------------

struct Poslato {
    tables::RowNumber red;
    QString racun;
    QString nalog; ///< only its kind while no order of this run pays him; none: it stays with a deleted run
    double ostaje; ///< that no order has been found for
    bool isOurs;   ///< or it went for a deleted run
};

/// The payments of one kind in one run, and those of its month whose run was deleted: it may have come back as this
/// one.
class PlacanjaVrste
{
public:
    PlacanjaVrste(const Folder& data, PLACANJA& payments, const VIRMANI& run, const QString& ok, const QString& vrsta)
        : payments_(payments)
        , run_(run)
        , ok_(ok)
        , vrsta_(vrsta)
        , brdok_(brdokOf(vrsta, run.brdok))
    {
        std::map<int, bool> isDeleted; // by the number of a run
        Open<LD200> ours(data);
        ours.find(ok, run.godina, run.mesec, brdok_);
        Open<LD210> lines(data);
        // The number of a deleted run may have gone to another one, which does not have this worker.
        const auto isOfNobody = [&](const PLACANJA& payment) {
            return vrsta.startsWith(zarada) && QDateTime(payment.dat_new) < QDateTime(ours.dat_new) &&
                   !lines.find(ok, run.godina, run.mesec, payment.brdok, payment.kome);
        };
        for (auto& payment : payments.range(ok, run.godina, run.mesec)) {
            if (!payment.nalog.startsWith(vrsta))
                continue;
            const bool isOurs = payment.brdok == brdok_, isSent = !payment.fajl.isEmpty();
            const auto [other, isNew] = isDeleted.try_emplace(payment.brdok.toInt());
            if (isNew)
                other->second = !isOurs && !hasRun(data, payment);
            if (isSent && (isOurs || other->second || isOfNobody(payment)))
                sent_[payment.kome].push_back(
                    {payment.rowNumber(), payment.racun, isOurs ? vrsta : QString(), payment.iznos, isOurs});
            else if (isOurs)
                free_.push_back(payment.rowNumber());
        }
    }

    void odbij(std::vector<Obaveza*>& orders)
    {
        int ordinal = 0;
        for (Obaveza* order : orders)
            order->broj = vrsta_ + QString::number(++ordinal).rightJustified(7 - vrsta_.size(), '0');
        for (const bool ours : {true, false}) // what went for others is theirs as long as it can be
            for (const Slaganje fit : {istiIznos, istiRacun, istoLice})
                for (Obaveza* order : orders)
                    for (Deo& deo : order->delovi)
                        find(deo, ours, fit, order->broj);
        for (Obaveza* order : orders) {
            for (const Deo& deo : order->delovi) {
                order->poslato += deo.poslato;
                order->ostaje += stillOwed(deo);
            }
            order->ostaje = ROUND(order->ostaje, 2);
        }
    }

    void store(const std::vector<Obaveza*>& orders)
    {
        for (const auto& [kome, all] : sent_)
            for (const Poslato& payment : all)
                if (!payment.nalog.isEmpty() && payments_.go(payment.red) &&
                    !(payments_.nalog == payment.nalog && payments_.brdok == brdok_))
                    take(payment);
        for (const Obaveza* order : orders)
            for (const Deo& deo : order->delovi)
                if (const double due = stillOwed(deo); ROUND(due, 2) != 0)
                    storeUnsent(*order, deo, due);
        for (const auto red : free_)
            if (payments_.go(red))
                payments_.erase();
    }

private:
    /// Some get two orders, as the tax administration does for two returns: what has not changed finds its payment
    /// first.
    enum Slaganje { istiIznos, istiRacun, istoLice };

    static double stillOwed(const Deo& deo)
    {
        return deo.poslato == 0 ? deo.iznos : std::min(deo.iznos, deo.duguje - deo.poslato);
    }

    void find(Deo& deo, bool ours, Slaganje fit, const QString& nalog)
    {
        const auto all = sent_.find(deo.kome);
        if (all == sent_.end())
            return;
        for (Poslato& payment : all->second) {
            const double open = ROUND(deo.duguje - deo.poslato, 2);
            if (payment.isOurs != ours || open * payment.ostaje <= 0 ||
                (fit != istoLice && payment.racun != deo.racun) || (fit == istiIznos && payment.ostaje != open))
                continue;
            const double found = std::abs(open) < std::abs(payment.ostaje) ? open : payment.ostaje;
            deo.poslato = ROUND(deo.poslato + found, 2);
            payment.ostaje = ROUND(payment.ostaje - found, 2);
            payment.nalog = nalog;
        }
    }

    /// What this run does not owe stays with the deleted one, which may come back as two.
    void take(const Poslato& payment)
    {
        PLACANJA rest;
        rest.take(payments_);
        rest.iznos = payments_.brdok == brdok_ ? 0 : payment.ostaje;
        payments_.nalog = payment.nalog;
        payments_.brdok = brdok_;
        payments_.iznos = payments_.iznos - rest.iznos;
        payments_.store();
        if (rest.iznos == 0)
            return;
        payments_.leave();
        payments_.take(rest);
        payments_.append();
    }

    /// In the place of a payment that was never sent, so that printing a hundred times leaves no hundred deleted rows.
    void storeUnsent(const Obaveza& order, const Deo& deo, double due)
    {
        const bool isThere = !free_.empty() && payments_.go(free_.back());
        if (!free_.empty())
            free_.pop_back();
        if (!isThere)
            payments_.leave();
        payments_.ok = ok_;
        payments_.godina = run_.godina;
        payments_.mesec = run_.mesec;
        payments_.brdok = brdok_;
        payments_.nalog = order.broj;
        payments_.kome = deo.kome;
        payments_.racun = deo.racun;
        payments_.iznos = due;
        if (isThere)
            payments_.store();
        else
            payments_.append();
    }

    PLACANJA& payments_;
    const VIRMANI& run_;
    const QString ok_, vrsta_;
    const int brdok_;
    std::map<QString, std::vector<Poslato>> sent_;
    std::vector<tables::RowNumber> free_;
};

} // namespace

void odbijPoslato(const Folder& data, const VIRMANI& run, std::vector<Obaveza>& orders)
{
    std::map<std::pair<QString, QString>, std::vector<Obaveza*>> kinds;
    for (Obaveza& order : orders)
        if (!order.vrsta.isEmpty())
            kinds[{order.ok, order.vrsta}].push_back(&order);
    if (kinds.empty())
        return;
    Open<PLACANJA> payments(data);
    for (auto& [kind, ofKind] : kinds) {
        PlacanjaVrste all(data, payments, run, kind.first, kind.second);
        all.odbij(ofKind);
        if (!run.ok.isEmpty())
            all.store(ofKind);
    }
}

// --- a file goes -----------------------------------------------------------------------------------------------------

static double unsent(PLACANJA& payments, const VIRMANI& order)
{
    double sum = 0;
    for (auto& payment : paymentsOf(payments, order))
        if (payment.fajl.isEmpty())
            sum += payment.iznos;
    return ROUND(sum, 2);
}

/// The amount may have been changed by hand: the last payment takes the difference.
static void noteFile(PLACANJA& payments, const VIRMANI& order, double iznos, bool again, const QString& fajl)
{
    tables::RowNumber last = 0;
    for (auto& payment : paymentsOf(payments, order))
        if (again || payment.fajl.isEmpty()) {
            iznos -= payment.iznos;
            payment.fajl = fajl.right(payment.fajl.width());
            datum_new(payment);
            payment.store();
            last = payment.rowNumber();
        }
    if (!payments.go(last))
        throw ErrorForUser("Nalozi su u medjuvremenu napravljeni ponovo, pa datoteka nije napravljena.\n"
                           "Napravite ih jos jednom!");
    payments.iznos = payments.iznos + iznos;
    payments.store();
}

void upisiPoslato(const Folder& data, Nalozi& orders, const QString& fajl)
{
    struct Sum {
        tables::RowNumber row = 0;
        double iznos = 0;
        bool again = false;
    };
    std::map<QString, Sum> sums; // an order may have been copied by hand
    for (auto& order : orders.rows())
        if (order.status && isOfRun(order) && !order.sifra.isEmpty()) {
            Sum& sum = sums[obracunNaloga(order) + order.sifra];
            sum.row = order.rowNumber();
            sum.iznos += order.iznos;
            sum.again |= order.iznos > order.ostaje;
        }
    Open<PLACANJA> payments(data);
    for (const auto& [key, sum] : sums)
        if (orders.go(sum.row))
            noteFile(payments, orders, ROUND(sum.iznos, 2), sum.again, fajl);
}

// --- what the user is told -------------------------------------------------------------------------------------------

static const QString picture = "999,999,999.99";

/// When the first of the incomes was entered that this return declares.
static QDateTime enteredAt(const Folder& data, const QString& ok, int brojpu)
{
    const auto firstOf = [&](auto&& incomes) {
        QDateTime first;
        for (const auto& income : incomes.range(ok))
            if (const QDateTime entered = income.dat_new;
                income.brojpu == brojpu && entered.isValid() && (!first.isValid() || entered < first))
                first = entered;
        return first;
    };
    const QDateTime ofWorkers = firstOf(Open<LD920>(data));
    return ofWorkers.isValid() ? ofWorkers : firstOf(Open<LD930>(data));
}

/// When the run was opened whose orders these are, or one of its month that was deleted.
static QDateTime openedAt(const Folder& data, const VIRMANI& order)
{
    const QString nalog = order.sifra;
    if (nalog.startsWith(prihodi))
        return enteredAt(data, order.ok, nalog.mid(1, 5).toInt());
    const bool isPrevoz = nalog.startsWith(prevoz);
    Open<PLACANJA> payments(data);
    for (const auto& payment : payments.range(order.ok, order.godina, order.mesec))
        if (payment.nalog == (isPrevoz ? obrisanPrevoz : obrisanObracun))
            return payment.dat_new;
    if (Open<LD830> run(data); isPrevoz)
        return findPrevoz(run, order) ? QDateTime(run.dat_new) : QDateTime();
    Open<LD200> run(data);
    return run.find(order.ok, order.godina, order.mesec, order.brdok) ? QDateTime(run.dat_new) : QDateTime();
}

namespace
{

struct Ranije {
    std::map<QString, std::pair<QDate, double>> fajlovi; ///< of the run: what has gone into each, and when
    bool isUnknown = false; ///< the run is older than this memory, and no order of the kind has gone since
};

/// Commuting runs and other incomes may have the numbers of a payroll run.
QString runWithin(const QString& nalog)
{
    return nalog.startsWith(prevoz) ? nalog.left(1) : nalog.startsWith(prihodi) ? nalog.left(6) : QString();
}

} // namespace

static Ranije earlierFiles(const Folder& data, const VIRMANI& order)
{
    Ranije found;
    Open<PLACANJA> payments(data);
    const QString nalog = order.sifra;
    bool hasKind = false;
    for (auto& payment : payments.range(order.ok, order.godina, order.mesec)) {
        const QString paid = payment.nalog;
        if (payment.fajl.isEmpty() || payment.brdok != brdokOf(paid, order.brdok) ||
            runWithin(paid) != runWithin(nalog))
            continue;
        auto& [day, sum] = found.fajlovi[payment.fajl];
        day = QDateTime(payment.dat_new).date();
        sum += payment.iznos;
        hasKind |= paid.left(1) == nalog.left(1);
    }
    if (!hasKind && payments.find("")) {
        const QDateTime opened = openedAt(data, order);
        found.isUnknown = opened.isValid() && opened < QDateTime(payments.dat_new);
    }
    return found;
}

static QString opisVrste(const QString& nalog)
{
    static const QHash<QString, QString> names{{"D", "Porez i doprinosi"}, {"P", "Plate"},  {"O", "Obustave"},
                                               {"R", "Porez po resenju"},  {"V", "Prevoz"}, {"I", "Porez na prihode"}};
    return names.value(nalog.left(1), "Nalozi");
}

std::vector<NeizvesniNalozi> neizvesniNalozi(const Folder& data, Nalozi& orders)
{
    std::map<std::pair<QString, QString>, NeizvesniNalozi> kinds;
    for (auto& order : orders.rows()) {
        if (!isOfRun(order) || !order.status)
            continue;
        const QString opis = opisVrste(order.sifra) + ", obracun " + obracunNaloga(order);
        NeizvesniNalozi& kind = kinds[{opis, runWithin(order.sifra)}];
        kind.opis = opis;
        kind.redovi.push_back(order.rowNumber());
        kind.iznos += order.iznos;
    }
    std::vector<NeizvesniNalozi> uncertain;
    for (const auto& [key, kind] : kinds)
        if (kind.iznos > 0 && orders.go(kind.redovi.front()) && earlierFiles(data, orders).isUnknown)
            uncertain.push_back(kind);
    return uncertain;
}

void upisiRanijePlaceno(const Folder& data, Nalozi& orders, const NeizvesniNalozi& placeni)
{
    Open<VIRMANI> stored(data);
    Open<PLACANJA> payments(data);
    tables::Change change(stored.path());
    for (const auto row : placeni.redovi) {
        orders.go(row);
        if (const double due = unsent(payments, orders); due != 0)
            noteFile(payments, orders, due, false, "placeno pre azuriranja programa");
        if (stored.go(tables::RowNumber(orders.red))) {
            stored.status = false;
            stored.store();
        }
    }
    change.commit();
}

QStringList vecPoslato(const Folder& data, Nalozi& orders)
{
    std::map<QString, Ranije> kinds;
    QStringList lines;
    Open<PLACANJA> payments(data);
    for (auto& order : orders.rows()) {
        if (!isOfRun(order))
            continue;
        const QString nalog = order.sifra;
        const auto [kind, isNew] = kinds.try_emplace(obracunNaloga(order) + nalog.left(1) + runWithin(nalog));
        if (isNew)
            kind->second = earlierFiles(data, order);
        const auto& [fajlovi, isUnknown] = kind->second;
        const double left = isUnknown ? double(order.ceo) : unsent(payments, order); // asked about apart
        if (left == 0 || order.dat_edit.isBlank()) // else the user has changed the amount
            order.ostaje = std::min(double(order.ostaje), left);
        order.store();
        if (order.ostaje >= order.ceo)
            continue;
        for (const auto& [fajl, sent] : fajlovi)
            lines << dateText(sent.first) + "  " + pictureOf(sent.second, picture) + "  " + fajl;
    }
    lines.removeDuplicates();
    return lines;
}

void posaljiPonovo(const Folder& data, Nalozi& orders, bool ponovo)
{
    Open<VIRMANI> stored(data);
    tables::Change change(stored.path());
    for (auto& order : orders.rows()) {
        if (order.ostaje >= order.ceo)
            continue;
        order.iznos = ponovo ? order.ceo : order.ostaje;
        order.status = order.iznos > 0;
        order.store();
        if (order.status && stored.go(tables::RowNumber(order.red))) {
            stored.iznos = order.iznos;
            stored.status = true;
            stored.store();
        }
    }
    change.commit();
}

QStringList umanjeniNalozi(Nalozi& orders)
{
    QStringList notices;
    for (auto& order : orders.rows()) {
        const QString whole = QString(order.primalac1) + ": " + pictureOf(order.ceo, picture);
        if (!order.status)
            notices << "Nalog je vec poslat datotekom. Nemojte ga placati ponovo!\n" + whole;
        else if (order.iznos < order.ceo)
            notices << (order.svrha3 == poSpecifikacijiBanke
                            ? "Deo naloga je vec poslat, pa se placa samo razlika. Banci posaljite spisak samo onih na "
                              "koje se odnosi!\n"
                            : "Deo naloga je vec poslat, pa se placa samo razlika.\n") +
                           whole + ", ostaje " + pictureOf(order.iznos, picture);
    }
    return notices;
}

QHash<QString, double> poslednjaRazlika(const Folder& data, const Row& run)
{
    struct PlacanjaBanke {
        std::map<QString, QHash<QString, double>> byFile; // the one without a name has not gone yet
        QString last;
        QDateTime lastTime;
    };
    std::map<QString, PlacanjaBanke> orders;
    VIRMANI key;
    key.take(run);
    Open<PLACANJA> payments(data);
    for (auto& payment : payments.range(key.ok, key.godina, key.mesec, key.brdok))
        if (QString(payment.nalog).startsWith(zarada)) {
            PlacanjaBanke& order = orders[payment.nalog];
            order.byFile[payment.fajl][payment.kome] += payment.iznos;
            const QDateTime time = payment.fajl.isEmpty() ? QDateTime::currentDateTime() : QDateTime(payment.dat_new);
            if (!order.lastTime.isValid() || time >= order.lastTime) {
                order.lastTime = time;
                order.last = payment.fajl;
            }
        }
    QHash<QString, double> rest;
    for (auto& [nalog, order] : orders)
        if (order.byFile.size() > 1)
            rest.insert(order.byFile[order.last]);
    return rest;
}
