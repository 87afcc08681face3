// Holds what runs have for somebody against what has gone to him.
#include "dugovanja.h"
#include "obracuni/vazece_prijave.h"
#include "platform/text/numbers.h"
#include "schema/obracuni.h"

DugovanjaVrste::DugovanjaVrste(const Folder& data, const QString& ok, int godina, const QString& mesec, QChar vrsta)
    : data_(data)
    , ok_(ok)
    , godina_(godina)
    , mesec_(mesec)
    , vrsta_(vrsta)
{
    Open<PLACANJA> facts(data);
    for (const auto& fact : facts.range(ok, godina, mesec))
        if (const QString nalog = fact.nalog; nalog.startsWith(vrsta))
            placeno_[fact.kome].push_back(
                {fact.brdok.toInt(), nalog, fact.kome, fact.racun, fact.fajl, fact.dat_new, fact.iznos});
}

// --- what runs have --------------------------------------------------------------------------------------------------

static bool isSum(const LD240& line)
{
    return line.vob == "SIN" || line.vob == "SDP";
}

QString komeObustava(const LD240& line)
{
    if (isSum(line))
        return line.vob + line.kreditor;
    const QString which = line.kreditor + line.partija;
    return line.vob + line.sifra.padded() + (which.isEmpty() ? QString(line.tr) : which);
}

QString radnikObustave(const QString& kome)
{
    const bool isSum = kome.startsWith(u"SIN") || kome.startsWith(u"SDP");
    return isSum ? QString() : kome.mid(3, 7).trimmed();
}

template <class Tell> void DugovanjaVrste::forEachDebt(const Isplata* only, Tell tell)
{
    const auto linesOf = [&](auto& lines) {
        return only ? lines.range(ok_, godina_, mesec_, only->first) : lines.range(ok_, godina_, mesec_);
    };
    const QString nalog = vrsta_;
    if (nalog == vrste::plate) {
        Open<LD250> payouts(data_);
        for (const auto& payout : linesOf(payouts))
            tell(Isplata(payout.brdok.toInt(), nalog),
                 payout.tiptr ? naRacun(payout.sifra, payout.tr) : QString(payout.sifbank),
                 Deo{payout.sifra, payout.tr, payout.iznos});
    } else if (nalog == vrste::obustave) {
        Open<LD240> lines(data_);
        for (const auto& line : linesOf(lines))
            if (isSum(line) || line.iznos > 0)
                tell(Isplata(line.brdok.toInt(), nalog), komeObustava(line),
                     Deo{komeObustava(line), isSum(line) ? QString() : line.tr, line.iznos});
    } else if (nalog == vrste::prevoz) {
        Open<LD830> runs(data_);
        Open<LD840> lines(data_);
        for (const auto& run : runs.range(ok_)) {
            const Isplata isplata(run.brdok.toInt(), nalog + run.ovp);
            if (run.godina == godina_ && run.mesec == mesec_ && (!only || *only == isplata))
                for (const auto& line : lines.range(run.ok, run.ovp, run.godina, run.mesec, run.brdok))
                    if (line.zaisplatu > 0)
                        tell(isplata, line.sifra, Deo{line.sifra, {}, line.zaisplatu});
        }
    }
}

/// Only for those to whom something went: all others have what their run has for them.
void DugovanjaVrste::readMonth()
{
    if (std::exchange(isMonthRead_, true) || placeno_.isEmpty())
        return;
    for (const auto& [kome, facts] : placeno_.asKeyValueRange())
        for (const Placanje& fact : facts)
            stanja_[kome][{fact.brdok, fact.nalog}].poslato += fact.iznos;
    forEachDebt(nullptr, [this](const Isplata& isplata, const QString&, const Deo& deo) {
        if (const auto stanja = stanja_.find(deo.kome); stanja != stanja_.end())
            (*stanja)[isplata].ima += deo.ima;
    });
    for (Stanja& stanja : stanja_)
        for (auto& [isplata, stanje] : stanja)
            stanje = {ROUND(stanje.ima, 2), ROUND(stanje.poslato, 2), {}};
    if (vrsta_ == vrste::obustave)
        followCorrected();
}

/// A loan whose number or account was corrected is the same one: of this worker, of that kind, and of the amount that
/// has gone to somebody whom no run pays any more.
void DugovanjaVrste::followCorrected()
{
    QStringList paidByNone;
    for (const auto& [kome, stanja] : stanja_.asKeyValueRange())
        if (std::ranges::all_of(stanja, [](const auto& stanje) { return stanje.second.ima == 0; }))
            paidByNone << kome;
    if (paidByNone.isEmpty())
        return;
    forEachDebt(nullptr, [&](const Isplata& isplata, const QString&, const Deo& deo) {
        if (radnikObustave(deo.kome).isEmpty() || stanja_.contains(deo.kome))
            return;
        const auto old = std::ranges::find_if(paidByNone, [&](const QString& kome) {
            return kome.left(10) == deo.kome.left(10) && stanja_[kome][isplata].poslato == ROUND(deo.ima, 2);
        });
        if (old == paidByNone.end())
            return;
        stanja_[deo.kome] = stanja_.take(*old);
        stanja_[deo.kome][isplata].ima = ROUND(deo.ima, 2);
        placeno_[deo.kome] = placeno_.take(*old);
        paidByNone.erase(old);
    });
}

// --- what is still owed ----------------------------------------------------------------------------------------------

/// Over his accounts, in proportion to these weights. Those with the other sign get nothing.
static void share(const std::vector<Deo*>& parts, const std::vector<double>& weights, double iznos, double Deo::*into)
{
    double open = 0;
    size_t last = 0;
    for (size_t i = 0; i < parts.size(); ++i)
        if (weights[i] * iznos > 0) {
            open += weights[i];
            last = i;
        }
    double left = iznos;
    for (size_t i = 0; i < parts.size(); ++i) {
        const double part = weights[i] * iznos > 0 ? weights[i] * iznos / open : 0;
        parts[i]->*into = ROUND(i == last ? left : part, 2);
        left -= parts[i]->*into;
    }
}

/// What each account lacks.
static std::vector<double> lacking(const std::vector<Deo*>& parts, std::map<QString, double> sent)
{
    std::vector<double> open;
    for (const Deo* part : parts) {
        double& went = sent[part->racun];
        const double covered = std::clamp(went, std::min(0.0, part->ima), std::max(0.0, part->ima));
        went -= covered;
        open.push_back(part->ima - covered);
    }
    return open;
}

void DugovanjaVrste::settle(const Isplata& isplata, Nalozi& orders)
{
    QHash<QString, std::vector<Deo*>> paid;
    for (std::vector<Deo>& order : orders)
        for (Deo& part : order) {
            part.ima = part.ostaje = part.opet = ROUND(part.ima, 2);
            if (stanja_.contains(part.kome))
                paid[part.kome].push_back(&part);
        }
    for (const auto& [kome, parts] : paid.asKeyValueRange())
        settle(isplata, stanja_[kome], parts);
}

void DugovanjaVrste::settle(const Isplata& isplata, Stanja& runs, const std::vector<Deo*>& parts)
{
    Stanje& own = runs[isplata];
    for (const Deo* part : parts)
        own.racuni << part->racun;
    double tooMuch = 0;
    for (const auto& [run, stanje] : runs)
        tooMuch += run == isplata ? 0 : stanje.tooMuch();
    double left = tooMuch;
    for (auto later = runs.rbegin(); later != runs.rend() && later->first != isplata; ++later)
        left = std::max(0.0, left - later->second.lacks());
    const double lacks = own.poslato > 0 ? own.lacks() : own.ima - own.poslato;
    const double used = std::min(std::max(lacks, 0.0), left);

    // When it goes again, it pays what no other run's payments cover. Those for runs that have nothing for him any more
    // have to go again too, as far as they would.
    double ofRunsHere = 0, needed = 0;
    for (const auto& [run, stanje] : runs)
        if (run != isplata) {
            ofRunsHere += stanje.ima > 0 ? stanje.tooMuch() : 0;
            needed += stanje.lacks();
        }
    const double opet = ROUND(own.ima - std::max(0.0, ofRunsHere - needed), 2);

    std::map<QString, double> byAccount;
    for (const Placanje& fact : placeno_[parts.front()->kome])
        if (Isplata(fact.brdok, fact.nalog) == isplata)
            byAccount[fact.racun] += fact.iznos;
    share(parts, lacking(parts, byAccount), ROUND(lacks - used, 2), &Deo::ostaje);
    share(parts, lacking(parts, {}), own.ima > 0 ? std::max(0.0, opet) : own.ima, &Deo::opet);
    double poslato = own.poslato + used;
    for (Deo* part : parts) {
        part->isPaidByOthers = used > 0 || tooMuch > std::max(ofRunsHere, needed);
        part->poslato = ROUND(part->ima - part->ostaje, 2);
        poslato -= part->poslato;
    }
    parts.front()->poslato = ROUND(parts.front()->poslato + poslato, 2); // more than he has, or to be given back
}

DugovanjaVrste::Nalozi& DugovanjaVrste::ofRun(int brdok, const QString& nalog)
{
    const Isplata isplata(brdok, nalog);
    const auto [found, isNew] = nalozi_.try_emplace(isplata);
    Nalozi& orders = found->second;
    if (!isNew)
        return orders;
    readMonth();
    forEachDebt(&isplata, [&orders](const Isplata&, const QString& nalog, const Deo& deo) {
        std::vector<Deo>& order = orders[nalog];
        if (nalog == deo.kome && !order.empty()) // a sum, or the same loan twice
            order.front().ima += deo.ima;
        else
            order.push_back(deo);
    });
    settle(isplata, orders);
    return orders;
}

std::vector<Deo>& DugovanjaVrste::of(const VIRMANI& order)
{
    if (isOfRuns())
        return ofRun(order.brdok.toInt(), order.sifra)[order.kome];
    // Taxes and decisions: the order itself says what it is for.
    const bool isByAccount = vrsta_ == vrste::porez && !order.konto1.isEmpty();
    const QString racun = isByAccount ? order.konto1 : order.tr2;
    auto& parts = nalozi_[{0, vrsta_}][isByAccount ? order.kome + " " + racun : QString(order.kome)];
    if (parts.empty()) {
        Deo& deo = parts.emplace_back(Deo{order.kome, racun, order.ukupno});
        deo.poslato = taxSent(deo);
        deo.ostaje = ROUND(std::max(0.0, deo.ima - deo.poslato), 2);
        deo.opet = deo.ima;
    }
    return parts;
}

// --- taxes -----------------------------------------------------------------------------------------------------------

QString vrstaPoreza(const PPPPD10& header)
{
    return header.ovp.isEmpty() ? vrste::porez : header.brdok != 0 ? vrste::porezPrevoza : vrste::porezPrihoda;
}

std::vector<int> izmenjenePrijave(const Folder& data, const QString& ok, int brojpu)
{
    std::vector<int> chain;
    Open<PPPPD10> header(data);
    Open<PPPPD10> others(data);
    for (bool isAmended = header.find(ok, brojpu); isAmended && !header.izm_id.isEmpty();) {
        isAmended = false;
        for (const auto& other : others.range(ok))
            if (other.oznaka_pu == header.izm_id && other.brojpu != header.brojpu && other.brojpu != brojpu &&
                std::ranges::find(chain, other.brojpu.toInt()) == chain.end()) {
                chain.push_back(other.brojpu.toInt());
                isAmended = header.find(ok, other.brojpu);
                break;
            }
    }
    return chain;
}

QString komePorez(const Folder& data, const QString& ok, int brojpu)
{
    Open<PPPPD10> header(data);
    const bool isInItsPlace = header.find(ok, brojpu) && !header.izm_id.isEmpty() && !amendsItself(header) &&
                              izmenjenePrijave(data, ok, brojpu).empty();
    return QString::number(brojpu) + (isInItsPlace ? '/' + header.izm_id : QString());
}

static int prijavaOd(const QString& kome)
{
    return kome.section('/', 0, 0).toInt();
}

/// The treasury books a tax on its liability account, and a bank knows nothing of those.
static bool isThroughTreasury(const Placanje& fact)
{
    return fact.nalog == vrste::porez && fact.racun.size() == 6;
}

static bool isThroughTreasury(const Deo& deo)
{
    return deo.racun.size() == 6;
}

/// Of the return by which this tax was declared at first.
static int prvaPrijava(const Folder& data, const QString& ok, const QString& kome)
{
    const std::vector<int> amended = izmenjenePrijave(data, ok, prijavaOd(kome));
    return amended.empty() ? prijavaOd(kome) : amended.back();
}

double DugovanjaVrste::taxSent(const Deo& deo)
{
    double sent = 0, elsewhere = 0;
    for (const Placanje* fact : placenPorez(deo))
        (isThroughTreasury(*fact) == isThroughTreasury(deo) ? sent : elsewhere) += fact->iznos;
    if (vrsta_ != vrste::porez || elsewhere <= 0)
        return ROUND(sent + elsewhere, 2);
    if (isThroughTreasury(deo)) // a bank's file has paid the whole return
        return std::max(sent, deo.ima);
    double before = 0;
    Open<PPPPD10> header(data_);
    for (const int brojpu : izmenjenePrijave(data_, ok_, prijavaOd(deo.kome)))
        before += header.find(ok_, brojpu) ? double(header.bop_iznos) : 0;
    return ROUND(sent + std::clamp(elsewhere - before, 0.0, deo.ima), 2);
}

// --- what it went by -------------------------------------------------------------------------------------------------

bool DugovanjaVrste::isForTax(const Placanje& fact, const Deo& deo)
{
    if (vrsta_ != vrste::porez)
        return fact.kome == deo.kome;
    if (isThroughTreasury(fact) == isThroughTreasury(deo))
        return fact.kome == deo.kome && (fact.racun == deo.racun || !isThroughTreasury(deo));
    return prvaPrijava(data_, ok_, fact.kome) == prvaPrijava(data_, ok_, deo.kome);
}

std::vector<Placanje*> DugovanjaVrste::placeno(int brdok, const QString& nalog, const Deo& deo)
{
    std::vector<Placanje*> found;
    const Isplata isplata(brdok, nalog);
    Stanja& runs = stanja_[deo.kome];
    const QStringList& accounts = runs[isplata].racuni;
    for (Placanje& fact : placeno_[deo.kome]) {
        const Isplata paid(fact.brdok, fact.nalog);
        // What went to an account that he no longer has counts for whichever he has now.
        if ((paid == isplata || (deo.isPaidByOthers && runs[paid].ima <= 0)) &&
            (fact.racun == deo.racun || !accounts.contains(fact.racun)))
            found.push_back(&fact);
    }
    return found;
}

std::vector<Placanje*> DugovanjaVrste::placeno(const VIRMANI& order, const Deo& deo)
{
    return isOfRuns() ? placeno(order.brdok.toInt(), order.sifra, deo) : placenPorez(deo);
}

std::vector<Placanje*> DugovanjaVrste::placenPorez(const Deo& deo)
{
    std::vector<Placanje*> found;
    for (std::vector<Placanje>& facts : placeno_)
        for (Placanje& fact : facts)
            if (isForTax(fact, deo))
                found.push_back(&fact);
    return found;
}

std::vector<Visak> DugovanjaVrste::visak(int brdok)
{
    readMonth();
    int first = 100;
    for (const Stanja& stanja : stanja_)
        for (const auto& [isplata, stanje] : stanja)
            if (stanje.poslato > 0)
                first = std::min(first, isplata.first);
    std::vector<Visak> all;
    for (const auto& [kome, stanja] : stanja_.asKeyValueRange()) {
        Visak visak{kome, 0, 0};
        for (const auto& [isplata, stanje] : stanja)
            if (isplata.first >= first || isplata.first == brdok) {
                visak.poslato += std::max(0.0, stanje.poslato);
                visak.ima += std::max(0.0, stanje.ima);
            }
        if (ROUND(visak.poslato - visak.ima, 2) >= 1) // the user may have rounded an order
            all.push_back(visak);
    }
    std::ranges::sort(all, {}, &Visak::kome);
    return all;
}

DugovanjaVrste& Dugovanja::of(const VIRMANI& order, const QString& ok)
{
    const QString nalog = order.sifra;
    const std::tuple key(ok, order.godina.toInt(), QString(order.mesec), nalog[0]);
    const auto found = all_.find(key);
    return found != all_.end()
               ? found->second
               : all_.try_emplace(key, data_, ok, order.godina.toInt(), order.mesec, nalog[0]).first->second;
}
