// Reads the returns that count.
#include "vazece_prijave.h"
#include "platform/tables/change.h"
#include "ppppd.h"

VazecaPrijava readReturn(const PPPPD10& header, PPPPD20& lines)
{
    VazecaPrijava prijava{.brojpu = header.brojpu.toInt(), .oznaka = header.oznaka_pu};
    for (const auto& line : lines.range(header.ok, header.brojpu)) {
        prijava.bruto[line.sifra] += line.bruto;
        prijava.imaSubvenciju |= isSubsidised(line.ola);
    }
    return prijava;
}

int commonRecipients(const VazecaPrijava& one, const VazecaPrijava& other)
{
    return int(std::ranges::count_if(one.bruto, [&](const auto& each) { return other.bruto.contains(each.first); }));
}

QSet<QString> amendedBy(Rows<PPPPD10> headers)
{
    QSet<QString> amended;
    for (const auto& header : headers)
        if (!header.izm_id.isEmpty() && !amendsItself(header))
            amended << header.izm_id;
    return amended;
}

QString nameOfReturn(const PPPPD10& header)
{
    const QString id = lacksId(header) ? QString() : " (ID " + header.oznaka_pu + ")";
    return QString("Prijava br. %1%2").arg(header.brojpu.toInt()).arg(id);
}

void amend(PPPPD10& header, const QString& oznaka_pu)
{
    header.izm_vrsta = oznaka_pu.isEmpty() ? "" : "1";
    header.izm_id = oznaka_pu;
}

bool findFiled(PPPPD10& headers, const QString& ok, const QString& oznaka_pu)
{
    for (const auto& header : headers.range(ok))
        if (!oznaka_pu.isEmpty() && header.oznaka_pu == oznaka_pu)
            return true;
    return false;
}

void deleteReturn(PPPPD10& header, PPPPD20& lines)
{
    tables::Change change(header.path());
    for (auto& line : lines.range(header.ok, header.brojpu))
        line.erase();
    header.erase();
    change.commit();
}

bool areOfSameMonth(const PPPPD10& one, const PPPPD10& other)
{
    return one.godina == other.godina && one.mesec == other.mesec && one.ovp.isEmpty() == other.ovp.isEmpty() &&
           (one.brdok == 0) == (other.brdok == 0) && isFromEmployment(one.ovp) == isFromEmployment(other.ovp);
}

// --- those whose payout was deleted ----------------------------------------------------------------------------------

bool isAbandoned(const Folder& data, const PPPPD10& header)
{
    if (!header.dat_del.isBlank())
        return true;
    if (header.godina == 0) // entered by hand
        return false;
    if (header.ovp.isEmpty()) {
        Open<LD200> run(data);
        return !run.find(header.ok, header.godina, header.mesec, header.brdok) || !isOfKind(header, run.dok);
    }
    const auto isNumberIn = [&header](auto&& payouts) {
        for (const auto& payout : payouts.range(header.ok))
            if (payout.brojpu == header.brojpu)
                return true;
        return false;
    };
    if (header.brdok != 0)
        return !isNumberIn(Open<LD830>(data));
    return !isNumberIn(Open<LD920>(data)) && !isNumberIn(Open<LD930>(data));
}

static const QString endAbandoned =
    "Isplata je obrisana, a njena prijava i dalje vazi. Ako isplatu necete uneti ponovo za isti mesec, ponistite "
    "prijavu na portalu ePorezi, pa ispraznite njen \"Tekstualni unos\" u spisku PPP-PD prijava!";

static bool declaresAnything(const VazecaPrijava& prijava)
{
    return std::ranges::any_of(prijava.bruto, [](const auto& recipient) { return recipient.second != 0; });
}

QStringList abandon(const Folder& data, const QString& ok, int brojpu)
{
    Open<PPPPD10> header(data);
    Open<PPPPD20> lines(data);
    if (brojpu == 0 || !header.find(ok, brojpu) || !isFiled(header))
        return {};
    header.dat_del = QDateTime::currentDateTime();
    header.store();
    return declaresAnything(readReturn(header, lines)) ? QStringList{endAbandoned + '\n' + nameOfReturn(header)}
                                                       : QStringList();
}

void forgetCancelled(const Folder& data, PPPPD10& header)
{
    Open<PPPPD20> lines(data);
    tables::Change change(header.path());
    if (isAbandoned(data, header)) { // its number stays taken, by which payments know it
        for (auto& line : lines.range(header.ok, header.brojpu))
            line.erase();
        sumReturn(header, lines);
        header.dat_del = QDateTime::currentDateTime();
        header.opis = "Ponistena na portalu";
        header.status = true;
    } else {
        Open<PPPPD10> amended(data);
        for (QString id = header.izm_id; findFiled(amended, header.ok, id);) {
            id = amended.izm_id;
            deleteReturn(amended, lines);
        }
        amend(header, {});
    }
    header.store();
    change.commit();
}

// --- what is declared twice ------------------------------------------------------------------------------------------

namespace
{

using BrutoPrimalaca = std::map<QString, double>;

/// What the returns of a month declare of these recipients beyond its payouts.
class PrijavljenoMeseca
{
public:
    PrijavljenoMeseca(const Folder& data, const PPPPD10& formed, const QSet<QString>& primaoci);
    QStringList declaredTwice();

private:
    struct Podneta {
        BrutoPrimalaca bruto;
        int brdok = 0; ///< of its run; 0 when that was deleted
        QString ime;
    };
    void addReturn(const PPPPD10& header, const VazecaPrijava& prijava, bool isGone);
    void takeOffRuns(const Folder& data);
    template <class Source> void takeOff(const Folder& data, const LD200& run);

    const PPPPD10& formed_;
    const QSet<QString>& primaoci_;
    std::vector<Podneta> others_;
    std::map<QString, BrutoPrimalaca> ofReturns_; ///< by identifier: one may have been entered twice
    std::map<int, BrutoPrimalaca> ofRuns_;
    BrutoPrimalaca tooMuch_;
};

PrijavljenoMeseca::PrijavljenoMeseca(const Folder& data, const PPPPD10& formed, const QSet<QString>& primaoci)
    : formed_(formed)
    , primaoci_(primaoci)
{
    const bool isPay = formed.ovp.isEmpty();
    Open<PPPPD10> headers(data);
    Open<PPPPD20> lines(data);
    const QSet<QString> amended = amendedBy(headers.range(formed.ok));
    for (const auto& header : headers.range(formed.ok)) {
        if (!areOfSameMonth(header, formed) || amended.contains(header.oznaka_pu))
            continue;
        const VazecaPrijava prijava = readReturn(header, lines);
        if (!std::ranges::any_of(prijava.bruto, [&](const auto& each) { return primaoci.contains(each.first); }))
            continue;
        const bool isGone = isFiled(header) && isAbandoned(data, header);
        if (isGone || isPay) // other incomes stand by themselves
            addReturn(header, prijava, isGone);
    }
    if (isPay && !others_.empty())
        takeOffRuns(data);
}

void PrijavljenoMeseca::addReturn(const PPPPD10& header, const VazecaPrijava& prijava, bool isGone)
{
    BrutoPrimalaca& known = ofReturns_[prijava.oznaka.isEmpty() ? nameOfReturn(header) : prijava.oznaka];
    for (const auto& [sifra, bruto] : prijava.bruto) {
        tooMuch_[sifra] += std::max(bruto - known[sifra], 0.0);
        known[sifra] = std::max(known[sifra], bruto);
    }
    if (isGone)
        others_.push_back({prijava.bruto, 0, nameOfReturn(header)});
    else if (isFiled(header) && header.brdok != formed_.brdok)
        others_.push_back({prijava.bruto, header.brdok.toInt(),
                           nameOfReturn(header) + QString(", isplata br. %1").arg(header.brdok.toInt())});
}

void PrijavljenoMeseca::takeOffRuns(const Folder& data)
{
    Open<LD200> runs(data);
    for (const auto& run : runs.range(formed_.ok, formed_.godina, formed_.mesec)) {
        takeOff<LD210>(data, run);
        takeOff<LD220>(data, run);
    }
}

template <class Source> void PrijavljenoMeseca::takeOff(const Folder& data, const LD200& run)
{
    Open<Source> source(data);
    for (const auto& pay : source.range(run.ok, run.godina, run.mesec, run.brdok))
        if (isDeclared(pay, run)) {
            ofRuns_[run.brdok.toInt()][pay.sifra] += pay.pu_bruto;
            tooMuch_[pay.sifra] -= pay.pu_bruto;
        }
}

QStringList PrijavljenoMeseca::declaredTwice()
{
    constexpr double rounding = 1;
    QStringList abandoned, old;
    for (auto& other : others_) {
        const auto isTooMuch = [&](const auto& recipient) {
            const auto& [sifra, bruto] = recipient;
            return primaoci_.contains(sifra) && tooMuch_[sifra] >= rounding &&
                   bruto - ofRuns_[other.brdok][sifra] >= rounding;
        };
        if (std::ranges::any_of(other.bruto, isTooMuch))
            (other.brdok == 0 ? abandoned : old) << other.ime;
    }
    if (!abandoned.isEmpty())
        abandoned.prepend(endAbandoned);
    if (!old.isEmpty())
        old.prepend("Druga isplata ovog meseca sada ima manje nego sto je za nju prijavljeno. Formirajte njenu prijavu "
                    "ponovo: \"Sacuvaj za PU\" u spisku obracuna!");
    return abandoned + old;
}

} // namespace

QStringList findDeclaredTwice(const Folder& data, const PPPPD10& formed, const QSet<QString>& primaoci)
{
    return PrijavljenoMeseca(data, formed, primaoci).declaredTwice();
}
