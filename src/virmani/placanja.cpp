// Holds the orders that leave against what has gone, and adds to that.
#include "placanja.h"
#include "dugovanja.h"
#include "installation/pamcenje_placanja.h"
#include "libs/session/datum.h"
#include "nalozi.h"
#include "obaveze.h"
#include "obracuni/nalozi_obracuna.h"
#include "platform/text/dates.h"
#include "platform/text/numbers.h"
#include "platform/text/pictures.h"
#include "schema/eporezi.h"
#include "schema/obracuni.h"
#include "stanje_pre_pamcenja.h"
#include <numeric>
#include <QFileInfo>

static const QString picture = "999,999,999.99";

// --- whom an amount pays ---------------------------------------------------------------------------------------------

static double sumOf(const std::vector<double>& amounts)
{
    return ROUND(std::accumulate(amounts.begin(), amounts.end(), 0.0), 2);
}

static double sumOf(const std::vector<Deo>& delovi, double Deo::*amount)
{
    double sum = 0;
    for (const Deo& deo : delovi)
        sum += deo.*amount;
    return ROUND(sum, 2);
}

/// The only one for whom exactly this amount stands there.
static std::optional<size_t> onlyOneWith(double iznos, const std::vector<Deo>& delovi, double Deo::*amount)
{
    std::optional<size_t> found;
    for (size_t i = 0; i < delovi.size(); ++i)
        if (delovi[i].*amount == iznos) {
            if (found)
                return {};
            found = i;
        }
    return found;
}

/// All of what they lack, or of what they have, pays them all. What is exactly one's part is his. Of anything else each
/// gets his share.
static std::vector<double> raspodeli(double iznos, const std::vector<Deo>& delovi)
{
    std::vector<double> shares(delovi.size());
    const auto giveAll = [&](double Deo::*amount) {
        for (size_t i = 0; i < delovi.size(); ++i)
            shares[i] = delovi[i].*amount;
        return shares;
    };
    for (const auto amount : {&Deo::ostaje, &Deo::ima})
        if (iznos == sumOf(delovi, amount))
            return giveAll(amount);
    for (const auto amount : {&Deo::ostaje, &Deo::ima})
        if (const auto one = onlyOneWith(iznos, delovi, amount)) {
            shares[*one] = iznos;
            return shares;
        }
    const auto isOwed = [](const Deo& deo) { return deo.ostaje > 0; };
    const auto weight = std::ranges::any_of(delovi, isOwed) ? &Deo::ostaje : &Deo::ima;
    double whole = 0;
    for (const Deo& deo : delovi)
        whole += std::max(0.0, deo.*weight);
    double left = iznos, open = whole;
    for (size_t i = 0; i < delovi.size(); ++i)
        if (const double part = delovi[i].*weight; part > 0 || (whole == 0 && i == 0)) {
            shares[i] = part >= open - 0.001 ? ROUND(left, 2) : ROUND(iznos * part / whole, 2);
            left -= shares[i];
            open -= part;
        }
    return shares;
}

/// What of these shares is still owed. It is then taken: an order may have been copied by hand.
static double takeOwed(const std::vector<double>& shares, std::vector<Deo>& delovi)
{
    double sum = 0;
    for (size_t i = 0; i < delovi.size(); ++i) {
        double& ostaje = delovi[i].ostaje;
        const double goes = shares[i] > 0 ? std::clamp(ostaje, 0.0, shares[i]) : std::clamp(ostaje, shares[i], 0.0);
        ostaje = ROUND(ostaje - goes, 2);
        sum += goes;
    }
    return ROUND(sum, 2);
}

static double sentTo(const std::vector<double>& shares, const std::vector<Deo>& delovi)
{
    double sum = 0;
    for (size_t i = 0; i < delovi.size(); ++i)
        sum += shares[i] != 0 ? delovi[i].poslato : 0;
    return ROUND(sum, 2);
}

void odbijPoslato(const Folder& data, Nalozi& orders)
{
    Dugovanja dugovanja(data);
    for (auto& order : orders.rows()) {
        order.ceo = order.ostaje = order.iznos;
        if (!order.sifra.isEmpty()) {
            std::vector<Deo>& delovi = dugovanja.of(order, order.firma).of(order);
            const auto shares = raspodeli(order.iznos, delovi);
            order.poslato = sentTo(shares, delovi);
            const double owed = takeOwed(shares, delovi);
            if (order.poslato != 0)
                order.ostaje = owed;
        }
        order.status = order.ostaje > 0 || order.ostaje == order.ceo;
        if (order.ostaje > 0)
            order.iznos = order.ostaje;
        order.store();
    }
}

// --- what has gone already -------------------------------------------------------------------------------------------

namespace
{

/// Who gets how much by an order that goes again, and in the place of what.
struct Podela {
    std::vector<double> iznosi;
    std::vector<Placanje*> ranije;
};

/// An amount that a file had is what that file had, first of all one that is gone from its folder. Else, and for a
/// whole order, everything by which those were paid goes again who get these shares.
Podela podeliPonovo(DugovanjaVrste& dug, const VIRMANI& order, double iznos)
{
    const std::vector<Deo>& delovi = dug.of(order);
    const bool isWhole = iznos == sumOf(delovi, &Deo::ima);
    Podela all{raspodeli(iznos, delovi), {}};
    std::map<QString, Podela> files;
    double owed = 0;
    for (size_t i = 0; i < delovi.size(); ++i) {
        if (!isWhole && all.iznosi[i] == 0)
            continue;
        owed += std::max(0.0, delovi[i].ostaje);
        for (Placanje* fact : dug.placeno(order, delovi[i])) {
            Podela& file = files[fact->fajl];
            file.iznosi.resize(delovi.size());
            file.iznosi[i] = ROUND(file.iznosi[i] + fact->iznos, 2);
            file.ranije.push_back(fact);
        }
        if (isWhole)
            all.iznosi[i] = delovi[i].opet;
    }
    std::erase_if(files, [](const auto& file) {
        return std::ranges::all_of(file.second.iznosi, [](double amount) { return amount == 0; });
    });
    const auto hadIt = [iznos](const auto& file) { return sumOf(file.second.iznosi) == iznos; };
    const auto isLost = [&](const auto& file) { return hadIt(file) && !QFileInfo::exists(file.first); };
    auto one = owed == 0 ? std::ranges::find_if(files, isLost) : files.end();
    if (one == files.end() && owed == 0 && !isWhole)
        one = std::ranges::find_if(files, hadIt);
    if (one != files.end())
        return one->second;
    for (const auto& [fajl, file] : files)
        all.ranije.insert(all.ranije.end(), file.ranije.begin(), file.ranije.end());
    return all;
}

} // namespace

static QString obracunNaloga(const VIRMANI& order)
{
    return QString("%1 %2/%3-%4").arg(order.ok, order.mesec).arg(order.godina.toInt()).arg(order.brdok.toInt());
}

static QString opisVrste(const VIRMANI& order)
{
    static const QHash<QString, QString> names{
        {vrste::porez, "Porez i doprinosi"},      {vrste::plate, "Plate"},   {vrste::obustave, "Obustave"},
        {vrste::poResenju, "Porez po resenju"},   {vrste::prevoz, "Prevoz"}, {vrste::porezPrevoza, "Porez na prevoz"},
        {vrste::porezPrihoda, "Porez na prihode"}};
    return names.value(QString(order.sifra).left(1), "Nalozi") + ", obracun " + obracunNaloga(order);
}

/// Then the user wants to pay this, though it is more than is owed.
static bool isChangedSince(const VIRMANI& order, const std::vector<Placanje*>& ranije)
{
    const QDateTime changed = order.dat_edit;
    return changed.isValid() && std::ranges::all_of(ranije, [&](const Placanje* fact) { return fact->kada < changed; });
}

std::vector<VrstaNaloga> vecPoslato(const Folder& data, Nalozi& orders)
{
    struct Datoteka {
        QDate dan;
        double iznos = 0;
    };
    struct Vrsta {
        VrstaNaloga nalozi;
        std::map<QString, Datoteka> datoteke;
        bool isLess = false, canGoAgain = false;
    };
    std::map<QString, Vrsta> kinds;
    Dugovanja dugovanja(data);
    for (auto& order : orders.rows()) {
        if (!isOfRun(order))
            continue;
        DugovanjaVrste& dug = dugovanja.of(order, order.ok);
        std::vector<Deo>& delovi = dug.of(order);
        const auto shares = raspodeli(order.ceo, delovi);
        order.poslato = sentTo(shares, delovi);
        std::vector<Placanje*> ranije;
        double owed = order.ceo;
        if (order.poslato != 0) {
            const Podela again = podeliPonovo(dug, order, order.ceo);
            ranije = again.ranije;
            order.opet = sumOf(again.iznosi);
            owed = std::min(owed, takeOwed(shares, delovi));
        }
        const bool isByHand = owed > 0 && isChangedSince(order, ranije);
        order.ostaje = isByHand ? double(order.iznos) : owed;
        order.store();
        if (order.poslato == 0)
            continue;
        Vrsta& kind = kinds[opisVrste(order)];
        kind.isLess |= !isByHand && owed < order.ceo;
        kind.canGoAgain |= !isByHand && owed < order.opet;
        kind.nalozi.redovi.push_back(order.rowNumber());
        kind.nalozi.iznos += order.ceo;
        for (const Placanje* fact : ranije) {
            Datoteka& file = kind.datoteke[fact->fajl];
            file.dan = std::max(file.dan, fact->kada.date());
            file.iznos += fact->iznos;
        }
    }
    std::vector<VrstaNaloga> all;
    for (auto& [opis, kind] : kinds) {
        if (!kind.isLess)
            continue;
        kind.nalozi.opis = opis;
        for (const auto& [fajl, file] : kind.datoteke)
            if (kind.canGoAgain)
                kind.nalozi.datoteke << dateText(file.dan) + "  " + pictureOf(file.iznos, picture) + "  " +
                                            (fajl.isEmpty() ? "placeno bez datoteke" : fajl);
        all.push_back(std::move(kind.nalozi));
    }
    return all;
}

void izbaciIstaResenja(const Folder& data, Nalozi& orders)
{
    QSet<QString> paid;
    Open<VIRMANI> stored(data);
    for (auto& order : orders.rows()) {
        if (!order.status || order.sifra != vrste::poResenju)
            continue;
        const QString decision = QString("%1 %2 %3 ").arg(order.ok, order.mesec).arg(order.godina.toInt()) + order.kome;
        if (!paid.contains(decision)) {
            paid.insert(decision);
            continue;
        }
        order.status = false;
        order.store();
        if (stored.go(tables::RowNumber(order.red))) {
            stored.status = false;
            stored.store();
        }
    }
}

void posaljiPonovo(const Folder& data, Nalozi& orders, const VrstaNaloga& vrsta, bool ponovo)
{
    Open<VIRMANI> stored(data);
    tables::Change change(stored.path());
    for (const auto row : vrsta.redovi) {
        orders.go(row);
        const double iznos = ponovo ? orders.opet : orders.ostaje;
        orders.status = iznos > 0;
        if (orders.status)
            orders.iznos = iznos;
        orders.ponovo = ponovo;
        orders.store();
        if (stored.go(tables::RowNumber(orders.red))) { // or the next export would ask again
            stored.iznos = orders.iznos;
            stored.status = orders.status;
            stored.store();
        }
    }
    change.commit();
}

QStringList umanjeniNalozi(Nalozi& orders)
{
    QStringList notices;
    for (const auto& order : orders.rows()) {
        const QString payer = order.ok.isEmpty() ? QString(order.duznik1).trimmed() + ", " : QString();
        const QString recipient = payer + QString(order.primalac1).trimmed() + ": ";
        if (!order.status && order.poslato != 0)
            notices << "Nalog je vec poslat datotekom. Nemojte ga placati ponovo!\n" + recipient +
                           pictureOf(order.poslato, picture);
        else if (order.iznos < order.ceo)
            notices << (order.svrha3 == poSpecifikacijiBanke
                            ? "Deo naloga je vec poslat, pa se placa samo razlika. Banci posaljite spisak samo onih na "
                              "koje se odnosi!\n"
                            : "Deo naloga je vec poslat, pa se placa samo razlika.\n") +
                           recipient + pictureOf(order.ceo, picture) + ", ostaje " + pictureOf(order.iznos, picture);
    }
    return notices;
}

// --- a file goes -----------------------------------------------------------------------------------------------------

namespace
{

/// Adds facts of one firm and month.
class NovaPlacanja
{
public:
    explicit NovaPlacanja(const Folder& data)
        : facts_(data)
    {
    }
    void add(const VIRMANI& order, const Placanje& fact)
    {
        if (fact.iznos == 0)
            return;
        facts_.leave();
        facts_.ok = order.ok;
        facts_.godina = order.godina;
        facts_.mesec = order.mesec;
        facts_.brdok = fact.brdok;
        facts_.nalog = fact.nalog;
        facts_.kome = fact.kome;
        facts_.racun = fact.racun;
        facts_.fajl = fact.fajl.right(facts_.fajl.width());
        facts_.iznos = fact.iznos;
        datum_new(facts_);
        facts_.append();
    }
    void takeBack(const VIRMANI& order, Placanje& fact)
    {
        Placanje back = fact;
        back.iznos = -std::exchange(fact.iznos, 0);
        add(order, back);
    }

private:
    Open<PLACANJA> facts_;
};

} // namespace

/// Owners pay once a month, whichever of its runs has their orders.
static int brdokOf(const VIRMANI& order)
{
    return order.sifra == vrste::poResenju ? 0 : order.brdok.toInt();
}

QStringList upisiPoslato(const Folder& data, Nalozi& orders, const QString& fajl)
{
    NovaPlacanja facts(data);
    Dugovanja dugovanja(data);
    std::vector<std::pair<tables::RowNumber, Placanje>> going;
    QStringList again;
    QString ok;
    // An order that the rest of its month covers does not go again, but by what it was paid counts no more.
    Nalozi all = orders.again();
    for (auto& order : all.rows()) {
        if (!order.status && !order.ponovo)
            continue;
        ok = order.ok;
        if (!isOfRun(order)) {
            if (!order.ok.isEmpty())
                going.push_back({order.rowNumber(), {0, vrste::uneti, order.pbr2, order.tr2, fajl, {}, order.iznos}});
            continue;
        }
        DugovanjaVrste& dug = dugovanja.of(order, order.ok);
        std::vector<Deo>& delovi = dug.of(order);
        if (delovi.empty())
            throw ErrorForUser("Nalozi su u medjuvremenu napravljeni ponovo, pa datoteka nije napravljena.\n"
                               "Napravite ih jos jednom!");
        const Podela podela =
            order.ponovo ? podeliPonovo(dug, order, order.ceo) : Podela{raspodeli(order.iznos, delovi), {}};
        for (Placanje* fact : podela.ranije) {
            again << fact->fajl;
            facts.takeBack(order, *fact);
        }
        for (size_t i = 0; i < delovi.size(); ++i)
            going.push_back(
                {order.rowNumber(),
                 {brdokOf(order), order.sifra, delovi[i].kome, delovi[i].racun, fajl, {}, podela.iznosi[i]}});
        takeOwed(podela.iznosi, delovi);
    }
    if (QFileInfo::exists(fajl) && vaziDatoteka(data, ok, fajl))
        throw ErrorForUser("Ova datoteka vec placa druge naloge, pa nije zamenjena:\n" + fajl +
                           "\nZa jos jedan paket promenite \"Broj naloga\" ili \"Rbr.za dan\".");
    again.removeDuplicates();
    again.removeIf([&](const QString& file) { return file.isEmpty() || vaziDatoteka(data, ok, file); });
    for (const auto& [row, fact] : going)
        if (all.go(row))
            facts.add(all, fact);
    return again;
}

QString nameOfFile(const QString& path)
{
    return path.sliced(std::max(path.lastIndexOf('/'), path.lastIndexOf('\\')) + 1);
}

bool vaziDatoteka(const Folder& data, const QString& ok, const QString& fajl)
{
    const QString name = nameOfFile(fajl);
    std::map<QString, double> sums; // what went and was taken back counts no more
    Open<PLACANJA> facts(data);
    for (const auto& fact : facts.range(ok))
        if (const QString path = fact.fajl; path.endsWith(name) && nameOfFile(path) == name)
            sums[QString::number(fact.godina) + fact.mesec + ' ' + QString::number(fact.brdok) + fact.nalog + ' ' +
                 fact.kome + ' ' + fact.racun] += fact.iznos;
    return std::ranges::any_of(sums, [](const auto& sum) { return ROUND(sum.second, 2) != 0; });
}

// --- returns ---------------------------------------------------------------------------------------------------------

/// As the orders for its tax have them.
static void followReturn(VIRMANI& order, const Folder& data, const PPPPD10& header)
{
    order.take(header);
    order.sifra = vrstaPoreza(header);
    order.kome = komePorez(data, header.ok, header.brojpu.toInt());
    order.tr2 = bopOf(header).tr2;
    order.ukupno = header.bop_iznos;
}

double poslatoZaPrijavu(const Folder& data, const PPPPD10& header)
{
    VIRMANI order;
    followReturn(order, data, header);
    return Dugovanja(data).of(order, order.ok).of(order).front().poslato;
}

void upisiPlacenuPrijavu(const Folder& data, const PPPPD10& header, double iznos)
{
    VIRMANI order;
    followReturn(order, data, header);
    NovaPlacanja(data).add(order, {order.brdok.toInt(), order.sifra, order.kome, order.tr2, {}, {}, iznos});
}

// --- runs older than the memory --------------------------------------------------------------------------------------

/// Stands on the commuting run of an order, which does not say its kind of income.
static bool findPrevoz(LD830& runs, const VIRMANI& order)
{
    for (const auto& run : runs.range(order.ok))
        if (run.godina == order.godina && run.mesec == order.mesec && run.brdok == order.brdok)
            return true;
    return false;
}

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
    if (order.sifra == vrste::porezPrihoda)
        return enteredAt(data, order.ok, QString(order.kome).section('/', 0, 0).toInt());
    const bool isPrevoz = order.sifra.startsWith(vrste::prevoz) || order.sifra == vrste::porezPrevoza;
    Open<PLACANJA> payments(data);
    for (const auto& payment : payments.range(order.ok, order.godina, order.mesec))
        if (payment.nalog == (isPrevoz ? obrisanPrevoz : obrisanObracun))
            return payment.dat_new;
    if (Open<LD830> run(data); isPrevoz)
        return findPrevoz(run, order) ? QDateTime(run.dat_new) : QDateTime();
    Open<LD200> run(data);
    return run.find(order.ok, order.godina, order.mesec, order.brdok) ? QDateTime(run.dat_new) : QDateTime();
}

static bool isOlderThanMemory(const Folder& data, const VIRMANI& order)
{
    Open<PLACANJA> facts(data);
    const QDateTime opened = openedAt(data, order);
    return opened.isValid() && opened < pamtiOd(facts, order.ok);
}

bool jePrePamcenja(const Folder& data, const PPPPD10& header)
{
    VIRMANI order;
    followReturn(order, data, header);
    return isOlderThanMemory(data, order);
}

/// No order of the kind has gone for it since.
static bool isUnknown(const Folder& data, const VIRMANI& order)
{
    Open<PLACANJA> facts(data);
    for (const auto& fact : facts.range(order.ok, order.godina, order.mesec, brdokOf(order), order.sifra))
        if (!order.sifra.startsWith(vrste::porezPrihoda) || fact.kome == order.kome)
            return false;
    return isOlderThanMemory(data, order);
}

std::vector<VrstaNaloga> neizvesniNalozi(const Folder& data, Nalozi& orders)
{
    std::map<std::pair<QString, QString>, VrstaNaloga> kinds;
    for (auto& order : orders.rows()) {
        if (isEntered(order) || order.ok.isEmpty() || !order.status)
            continue;
        const QString opis = opisVrste(order); // incomes have no run: each is asked about by itself
        VrstaNaloga& kind = kinds[{opis, order.sifra == vrste::porezPrihoda ? QString(order.kome) : QString()}];
        kind.opis = opis;
        kind.redovi.push_back(order.rowNumber());
        kind.iznos += order.iznos;
    }
    std::vector<VrstaNaloga> uncertain;
    for (const auto& [key, kind] : kinds)
        if (kind.iznos > 0 && orders.go(kind.redovi.front()) && isUnknown(data, orders))
            uncertain.push_back(kind);
    return uncertain;
}

/// All that the run had when this memory began, or else what these orders are for.
static void noteAsPaid(const Folder& data, Nalozi& orders, const VrstaNaloga& placeni)
{
    Dugovanja dugovanja(data);
    NovaPlacanja facts(data);
    orders.go(placeni.redovi.front());
    const std::vector<Placanje> before = stanjePrePamcenja(data, orders);
    for (const Placanje& fact : before)
        facts.add(orders, fact);
    if (before.empty())
        for (const auto row : placeni.redovi) {
            orders.go(row);
            for (const Deo& deo : isOfRun(orders) ? dugovanja.of(orders, orders.ok).of(orders) : std::vector<Deo>())
                facts.add(orders, {brdokOf(orders), orders.sifra, deo.kome, deo.racun, {}, {}, deo.ostaje});
        }
}

void upisiRanijePlaceno(const Folder& data, Nalozi& orders, const VrstaNaloga& placeni)
{
    Open<VIRMANI> stored(data);
    tables::Change change(stored.path());
    noteAsPaid(data, orders, placeni);
    Dugovanja dugovanja(data);
    for (const auto row : placeni.redovi) {
        orders.go(row);
        orders.ostaje = 0;
        if (isOfRun(orders)) { // one from before has no kind
            std::vector<Deo>& delovi = dugovanja.of(orders, orders.ok).of(orders);
            orders.ostaje = takeOwed(raspodeli(orders.ceo, delovi), delovi);
        }
        orders.status = orders.ostaje > 0;
        if (orders.status)
            orders.iznos = orders.ostaje;
        orders.store();
        if (stored.go(tables::RowNumber(orders.red))) {
            stored.status = orders.status;
            stored.iznos = orders.iznos;
            stored.store();
        }
    }
    change.commit();
}

// --- the lists for banks ---------------------------------------------------------------------------------------------

/// What the last file that paid them had for each.
static std::vector<double> lastFile(DugovanjaVrste& vrsta, int brdok, const std::vector<Deo>& delovi)
{
    std::map<QString, std::vector<double>> files;
    std::pair<QDateTime, QString> last;
    for (size_t i = 0; i < delovi.size(); ++i)
        for (const Placanje* fact : vrsta.placeno(brdok, vrste::plate, delovi[i])) {
            auto& amounts = files[fact->fajl];
            amounts.resize(delovi.size());
            amounts[i] = ROUND(amounts[i] + fact->iznos, 2);
            if (fact->iznos > 0)
                last = std::max(last, std::pair(fact->kada, fact->fajl));
        }
    return files[last.second];
}

QHash<QString, double> poslednjiNalozi(const Folder& data, const Row& run)
{
    VIRMANI key;
    key.take(run);
    QHash<QString, double> waiting;
    Open<VIRMANI> orders(data);
    for (const auto& order : orders.range(key.ok, key.godina, key.mesec, key.brdok))
        if (order.status && order.sifra == vrste::plate)
            waiting[order.kome] += order.iznos;
    QHash<QString, double> all;
    DugovanjaVrste vrsta(data, key.ok, key.godina.toInt(), key.mesec, vrste::plate[0]);
    for (const auto& [nalog, delovi] : vrsta.ofRun(key.brdok.toInt(), vrste::plate).asKeyValueRange()) {
        const bool isSent = std::ranges::any_of(delovi, [](const Deo& deo) { return deo.poslato != 0; });
        if (nalog.contains(' ') || (!isSent && !waiting.contains(nalog))) // a special account, or no order yet
            continue;
        const auto amounts =
            waiting.contains(nalog) ? raspodeli(waiting[nalog], delovi) : lastFile(vrsta, key.brdok.toInt(), delovi);
        if (std::ranges::equal(amounts, delovi, {}, {}, &Deo::ima))
            continue;
        for (size_t i = 0; i < amounts.size(); ++i)
            if (amounts[i] != 0)
                all[naRacun(delovi[i].kome, delovi[i].racun)] += amounts[i];
    }
    return all;
}
