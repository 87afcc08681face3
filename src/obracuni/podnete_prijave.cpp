// Finds for each new return the filed one that it amends.
#include "podnete_prijave.h"
#include "platform/text/error_for_user.h"

bool isReturnOfIncome(const PPPPD10& header, int godina, const QString& mesec, const QString& ovp)
{
    if (header.brdok != 0 || header.ovp.isEmpty())
        return false;
    const bool isSame = header.godina == godina && header.mesec == mesec && header.ovp == ovp;
    return isSame || (isFiled(header) && isFromEmployment(header.ovp) == isFromEmployment(ovp));
}

void mustNotBeClosed(const PPPPD10& header)
{
    if (header.status && lacksId(header))
        throw ErrorForUser(nameOfReturn(header) +
                           " je zakljucena, a nema ID sa portala.\n"
                           "Ako je podneta, prvo upisite njen ID u spisku PPP-PD prijava (Tekstualni unos). Ako nije, "
                           "otvorite je tamo (F12), pa ponovite ovo.");
    if (header.status)
        throw ErrorForUser(nameOfReturn(header) +
                           " je zakljucena.\n"
                           "Ako treba da se menja, otvorite je u spisku PPP-PD prijava (F12) i ponovite ovo.");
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

void ZamenaPrijava::addFiled(const PPPPD10& header)
{
    if (lacksId(header))
        throw ErrorForUser(nameOfReturn(header) +
                           " je podneta, a nema ID.\n"
                           "Upisite ID prijave u spisku PPP-PD prijava (Tekstualni unos), ili ispraznite taj unos ako "
                           "nije podneta, pa ponovite ovo!");
    const VazecaPrijava filed = readReturn(header, lines_);
    for (auto& known : earlier_)
        if (known.oznaka == filed.oznaka) // entered twice
            return known.bruto.insert(filed.bruto.begin(), filed.bruto.end());
    earlier_ << filed;
}

void ZamenaPrijava::takePlaceOf(PPPPD10& header)
{
    mustNotBeClosed(header);
    if (isFiled(header))
        return addFiled(header);
    VazecaPrijava elsewhere = readReturn(header, lines_);
    elsewhere.brojpu = 0;
    elsewhere.oznaka = header.izm_id;
    const QString ok = header.ok;
    deleteReturn(header, lines_);
    if (findFiled(filed_, ok, elsewhere.oznaka))
        addFiled(filed_);
    else if (!elsewhere.oznaka.isEmpty())
        earlier_ << elsewhere;
}

/// What is declared of all of them in one and not in the other.
static double differenceOf(const VazecaPrijava& one, const VazecaPrijava& other)
{
    std::map<QString, double> difference = one.bruto;
    for (const auto& [sifra, bruto] : other.bruto)
        difference[sifra] -= bruto;
    double sum = 0;
    for (const auto& [sifra, bruto] : difference)
        sum += std::abs(bruto);
    return sum;
}

void ZamenaPrijava::findAbandoned(const QString& ok, const QList<VazecaPrijava>& formed)
{
    if (formed.isEmpty() || !formed_.find(ok, formed.first().brojpu))
        return;
    const QSet<QString> amended = amendedBy(filed_.range(ok));
    for (const auto& header : filed_.range(ok)) {
        if (!isFiled(header) || amended.contains(header.oznaka_pu) || !areOfSameMonth(header, formed_) ||
            !isOfKind(header, formed_.dok))
            continue;
        const VazecaPrijava filed = readReturn(header, lines_);
        if (std::ranges::any_of(formed, [&](const auto& each) { return commonRecipients(each, filed) > 0; }) &&
            isAbandoned(data_, header)) {
            addFiled(header);
            earlier_.last().jeNapustena = true;
        }
    }
}

/// What a header declares. How to reach the payer is no matter.
static constexpr std::array declaredInHeader{"OVP",       "VPRIJAVE", "PERIOD_MM", "PERIOD_GOD", "PERIOD_K",
                                             "DAT_PLA",   "TIPFIRME", "PIB",       "BRZAP",      "MATBROJ",
                                             "NOSNOVICA", "NAZIV",    "SEDISTE"};

/// What was typed into a return after it had been closed has not reached the portal.
static bool isCorrectedByHand(const PPPPD10& filed)
{
    return amendsItself(filed) || (!filed.dat_knj.isBlank() && QDateTime(filed.dat_edit) > QDateTime(filed.dat_knj));
}

/// Whether the portal would learn nothing from it.
static bool saysTheSame(const PPPPD10& filed, const PPPPD10& formed, PPPPD20& lines)
{
    if (isCorrectedByHand(filed))
        return false;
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

int ZamenaPrijava::amendOne(const QString& ok, const VazecaPrijava& filed, const VazecaPrijava& formed)
{
    formed_.find(ok, formed.brojpu);
    ::amend(formed_, filed.oznaka);
    formed_.store();
    if (filed.brojpu == 0)
        return formed.brojpu;

    filed_.find(ok, filed.brojpu);
    filed_.brdok = formed_.brdok; // a deleted run may come back under another number
    filed_.dat_del.clear();
    filed_.store();
    for (auto& line : lines_.range(ok, filed.brojpu)) {
        line.brdok = formed_.brdok;
        line.store();
    }
    if (formed.bruto.empty())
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
void ZamenaPrijava::cancel(const QString& ok, const VazecaPrijava& filed)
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

/// Each filed one goes to the new one that is most like it.
void ZamenaPrijava::amendEach(const QString& ok, QList<VazecaPrijava>& formed, QList<int>& numbers)
{
    while (!earlier_.isEmpty() && !formed.isEmpty()) {
        std::tuple<bool, int, double> best{false, -1, 0};
        qsizetype bestFiled = -1, bestFormed = -1;
        for (qsizetype i = 0; i < earlier_.size(); ++i)
            for (qsizetype j = 0; j < formed.size(); ++j) {
                const std::tuple fit{earlier_[i].imaSubvenciju == formed[j].imaSubvenciju,
                                     commonRecipients(earlier_[i], formed[j]), -differenceOf(earlier_[i], formed[j])};
                if (fit > best && (std::get<int>(fit) > 0 || !earlier_[i].jeNapustena))
                    best = fit, bestFiled = i, bestFormed = j;
            }
        if (bestFiled < 0)
            break;
        const VazecaPrijava fresh = formed.takeAt(bestFormed);
        numbers.replace(numbers.indexOf(fresh.brojpu), amendOne(ok, earlier_.takeAt(bestFiled), fresh));
    }
}

QList<int> ZamenaPrijava::amendBy(const QString& ok, const QList<int>& formed)
{
    QList<VazecaPrijava> left;
    for (const int brojpu : formed)
        if (formed_.find(ok, brojpu))
            left << readReturn(formed_, lines_);
    QSet<QString> recipients;
    for (const auto& prijava : left)
        for (const auto& [sifra, bruto] : prijava.bruto)
            recipients << sifra;

    QList<int> numbers = formed;
    amendEach(ok, left, numbers);
    for (const auto& filed : std::exchange(earlier_, {}))
        cancel(ok, filed);
    findAbandoned(ok, left);
    amendEach(ok, left, numbers);
    earlier_.clear(); // they may still be entered again
    for (const auto& prijava : left)
        if (prijava.bruto.empty() && formed_.find(ok, prijava.brojpu)) {
            deleteReturn(formed_, lines_);
            numbers.replace(numbers.indexOf(prijava.brojpu), 0);
        }
    if (!numbers.isEmpty() && formed_.find(ok, numbers.first()))
        notices_ << findDeclaredTwice(data_, formed_, recipients);
    return numbers;
}
