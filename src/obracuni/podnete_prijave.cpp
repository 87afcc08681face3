// Finds for each new return the filed one that it amends.
#include "podnete_prijave.h"
#include "platform/tables/change.h"
#include "platform/text/error_for_user.h"
#include "schema/obracuni.h"

QString nameOfReturn(const PPPPD10& header)
{
    const QString id = header.oznaka_pu.isEmpty() ? QString() : " (ID " + header.oznaka_pu + ")";
    return QString("Prijava br. %1%2").arg(header.brojpu.toInt()).arg(id);
}

QSet<QString> amendedBy(Rows<PPPPD10> headers)
{
    QSet<QString> amended;
    for (const auto& header : headers)
        if (!header.izm_id.isEmpty() && !amendsItself(header))
            amended << header.izm_id;
    return amended;
}

void amend(PPPPD10& header, const QString& oznaka_pu)
{
    header.izm_vrsta = oznaka_pu.isEmpty() ? "" : "1";
    header.izm_id = oznaka_pu;
}

static bool isFromEmployment(const QString& ovp)
{
    return ovp < u"300";
}

bool isReturnOfIncome(const PPPPD10& header, int godina, const QString& mesec, const QString& ovp)
{
    if (header.brdok != 0 || header.ovp.isEmpty())
        return false;
    const bool isSame = header.godina == godina && header.mesec == mesec && header.ovp == ovp;
    return isSame || (isFiled(header) && isFromEmployment(header.ovp) == isFromEmployment(ovp));
}

void mustNotBeClosed(const PPPPD10& header)
{
    if (header.status)
        throw ErrorForUser(nameOfReturn(header) +
                           " je zakljucena.\n"
                           "Ako treba da se menja, otvorite je u spisku PPP-PD prijava (F12) i ponovite ovo.");
}

static void deleteReturn(PPPPD10& header, PPPPD20& lines)
{
    tables::Change change(header.path());
    for (auto& line : lines.range(header.ok, header.brojpu))
        line.erase();
    header.erase();
    change.commit();
}

/// Stands on the filed return with this identifier.
static bool findFiled(PPPPD10& headers, const QString& ok, const QString& oznaka_pu)
{
    for (const auto& header : headers.range(ok))
        if (!oznaka_pu.isEmpty() && header.oznaka_pu == oznaka_pu)
            return true;
    return false;
}

int takeBack(PPPPD10& header, PPPPD20& lines)
{
    mustNotBeClosed(header);
    if (isFiled(header))
        return header.brojpu.toInt();
    const QString ok = header.ok, amended = header.izm_id;
    PPPPD10 filed;
    filed.open(header.path());
    deleteReturn(header, lines);
    if (!findFiled(filed, ok, amended))
        return 0;
    filed.status = false; // it is the latest again
    filed.store();
    return filed.brojpu.toInt();
}

// --- new returns in the place of earlier ones --------------------------------------------------------------

ZamenaPrijava::ZamenaPrijava(const Folder& data)
    : data_(data)
    , filed_(data)
    , formed_(data)
    , lines_(data)
{
}

ZamenaPrijava::Prijava ZamenaPrijava::read(const PPPPD10& header)
{
    Prijava prijava{.brojpu = header.brojpu.toInt(), .oznaka = header.oznaka_pu};
    for (const auto& line : lines_.range(header.ok, header.brojpu)) {
        prijava.primaoci << line.sifra;
        prijava.imaSubvenciju |= isSubsidised(line.ola);
    }
    return prijava;
}

void ZamenaPrijava::addFiled(const PPPPD10& header)
{
    if (header.oznaka_pu.isEmpty())
        throw ErrorForUser(nameOfReturn(header) +
                           " ima podatke za placanje, pa je podneta, a nema ID.\n"
                           "Upisite ID prijave u spisku PPP-PD prijava (Tekstualni unos) i ponovite ovo!");
    earlier_ << read(header);
}

void ZamenaPrijava::takePlaceOf(PPPPD10& header)
{
    mustNotBeClosed(header);
    if (isFiled(header))
        return addFiled(header);
    Prijava elsewhere = read(header);
    elsewhere.brojpu = 0;
    elsewhere.oznaka = header.izm_id;
    const QString ok = header.ok;
    deleteReturn(header, lines_);
    if (findFiled(filed_, ok, elsewhere.oznaka))
        addFiled(filed_);
    else if (!elsewhere.oznaka.isEmpty())
        earlier_ << elsewhere;
}

/// Whether nothing here has formed it: its run or income was deleted.
static bool isAbandoned(const Folder& data, const PPPPD10& header)
{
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

static bool isSameKindOfPayout(const PPPPD10& one, const PPPPD10& other)
{
    return one.godina == other.godina && one.mesec == other.mesec && isOfKind(one, other.dok) &&
           one.ovp.isEmpty() == other.ovp.isEmpty() && (one.brdok == 0) == (other.brdok == 0) &&
           isFromEmployment(one.ovp) == isFromEmployment(other.ovp);
}

void ZamenaPrijava::findAbandoned(const QString& ok, const QList<Prijava>& formed)
{
    QSet<QString> recipients;
    for (const auto& prijava : formed)
        recipients += prijava.primaoci;
    if (recipients.isEmpty() || !formed_.find(ok, formed.first().brojpu))
        return;
    const QSet<QString> amended = amendedBy(filed_.range(ok));
    for (const auto& header : filed_.range(ok))
        if (isFiled(header) && !amended.contains(header.oznaka_pu) && isSameKindOfPayout(header, formed_) &&
            read(header).primaoci.intersects(recipients) && isAbandoned(data_, header)) {
            addFiled(header);
            earlier_.last().jeNapustena = true;
        }
}

/// What a header declares. How to reach the payer is no matter.
static constexpr std::array declaredInHeader{"OVP",       "VPRIJAVE", "PERIOD_MM", "PERIOD_GOD", "PERIOD_K",
                                             "DAT_PLA",   "TIPFIRME", "PIB",       "BRZAP",      "MATBROJ",
                                             "NOSNOVICA", "NAZIV",    "SEDISTE"};

/// Whether the portal would learn nothing from it.
static bool saysTheSame(const PPPPD10& filed, const PPPPD10& formed, PPPPD20& lines)
{
    for (const char* name : declaredInHeader)
        if (filed.field(name)->value() != formed.field(name)->value())
            return false;
    const auto declared = [&lines](const PPPPD10& header) {
        static const QSet<QString> ofThisCopy{"BROJPU",   "BRDOK",     "DAT_NEW", "USER_NEW",
                                              "DAT_EDIT", "USER_EDIT", "DAT_DEL", "USER_DEL"};
        QVariantList values;
        for (const auto& line : lines.range(header.ok, header.brojpu))
            for (const Field* field : line.fields())
                if (!ofThisCopy.contains(field->name()))
                    values << field->value();
        return values;
    };
    return declared(filed) == declared(formed);
}

/// The portal takes no return without lines: whoever gets nothing any more is declared with nothing.
static void declareNothing(const Folder& data, const PPPPD10& filed, const PPPPD10& formed)
{
    Open<PPPPD20> lines(data), nothing(data);
    for (const auto& line : lines.range(filed.ok, filed.brojpu)) {
        nothing.leave();
        nothing.take(line);
        nothing.brojpu = formed.brojpu;
        nothing.brdana = 0;
        for (Field* amount : nothing.fields())
            if (amount->decimals() == 2)
                amount->clear();
        nothing.append();
    }
}

int ZamenaPrijava::amendOne(const QString& ok, const Prijava& filed, const Prijava& formed)
{
    formed_.find(ok, formed.brojpu);
    ::amend(formed_, filed.oznaka);
    formed_.store();
    if (filed.brojpu == 0)
        return formed.brojpu;

    filed_.find(ok, filed.brojpu);
    filed_.brdok = formed_.brdok; // a deleted run may come back under another number
    filed_.store();
    for (auto& line : lines_.range(ok, filed.brojpu)) {
        line.brdok = formed_.brdok;
        line.store();
    }
    if (formed.primaoci.isEmpty())
        declareNothing(data_, filed_, formed_);
    if (saysTheSame(filed_, formed_, lines_)) {
        deleteReturn(formed_, lines_);
        notices_ << nameOfReturn(filed_) + " je podneta sa istim podacima, pa nova nije potrebna.";
        return filed.brojpu;
    }
    filed_.status = true;
    filed_.store();
    if (filed.jeNapustena)
        notices_ << QString("Prijava br. %1 menja podnetu, ciji je obracun ili prihod obrisan: ").arg(formed.brojpu) +
                        nameOfReturn(filed_);
    return formed.brojpu;
}

/// For one whose recipients are all declared by others now.
void ZamenaPrijava::cancel(const QString& ok, const Prijava& filed)
{
    if (!filed_.find(ok, filed.brojpu)) {
        notices_ << "Podnetu prijavu nijedna nova ne menja, pa i dalje vazi. Ponistite je na portalu ePorezi: ID " +
                        filed.oznaka;
        return;
    }
    formed_.leave();
    for (const char* name : declaredInHeader)
        formed_.field(name)->set(filed_.field(name)->value());
    for (const char* name : {"OK", "GODINA", "MESEC", "BRDOK", "DOK", "ADRESA", "OPIS"})
        formed_.field(name)->set(filed_.field(name)->value());
    formed_.nosnovica = 0;
    formed_.appendNumbered(formed_.ppppd10, formed_.brojpu);
    const int brojpu = formed_.brojpu.toInt();
    if (amendOne(ok, filed, {.brojpu = brojpu}) == brojpu)
        notices_ << QString("%1 vise nema koga da prijavi, pa je prijava br. %2 menja iznosima 0. Podnesite i nju!")
                        .arg(nameOfReturn(filed_))
                        .arg(brojpu);
}

/// What a deleted payout had taken off is declared by the ones after it, and its own return stays at the portal.
void ZamenaPrijava::findDeclaredTwice(const QString& ok, const QList<int>& numbers)
{
    if (numbers.isEmpty() || !formed_.find(ok, numbers.first()) || formed_.brdok == 0 || !formed_.ovp.isEmpty())
        return;
    QSet<QString> recipients;
    for (const int brojpu : numbers)
        for (const auto& line : lines_.range(ok, brojpu))
            recipients << line.sifra;
    const QSet<QString> amended = amendedBy(filed_.range(ok));
    for (const auto& header : filed_.range(ok))
        if (isFiled(header) && !amended.contains(header.oznaka_pu) && header.ovp.isEmpty() && header.brdok != 0 &&
            header.godina == formed_.godina && header.mesec == formed_.mesec && header.brdok <= formed_.brdok &&
            read(header).primaoci.intersects(recipients) && isAbandoned(data_, header))
            notices_ << nameOfReturn(header) + " i dalje vazi, a njena isplata je obrisana. Ako je necete uneti ponovo "
                                               "pre ove, ponistite tu prijavu na portalu ePorezi!";
}

QList<int> ZamenaPrijava::amendBy(const QString& ok, const QList<int>& formed)
{
    QList<Prijava> left;
    for (const int brojpu : formed)
        if (formed_.find(ok, brojpu))
            left << read(formed_);
    if (earlier_.isEmpty())
        findAbandoned(ok, left);

    QList<int> numbers = formed;
    while (!earlier_.isEmpty() && !left.isEmpty()) {
        std::tuple<bool, qsizetype> best{false, -1};
        qsizetype bestFiled = 0, bestFormed = 0;
        for (qsizetype i = 0; i < earlier_.size(); ++i)
            for (qsizetype j = 0; j < left.size(); ++j) {
                const std::tuple fit{earlier_[i].imaSubvenciju == left[j].imaSubvenciju,
                                     (earlier_[i].primaoci & left[j].primaoci).size()};
                if (fit > best)
                    best = fit, bestFiled = i, bestFormed = j;
            }
        const Prijava fresh = left.takeAt(bestFormed);
        numbers.replace(formed.indexOf(fresh.brojpu), amendOne(ok, earlier_.takeAt(bestFiled), fresh));
    }
    for (const auto& filed : std::exchange(earlier_, {}))
        if (!filed.jeNapustena)
            cancel(ok, filed);
    findDeclaredTwice(ok, numbers);
    return numbers;
}
