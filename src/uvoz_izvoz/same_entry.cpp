// Which numbers tell entries apart, and what the user reads of it.
#include "same_entry.h"
#include "dokumenti.h"
#include "platform/text/words.h"
#include <QRegularExpression>

namespace
{

struct Kind {
    struct Number {
        const char *field, *label;
    };
    const char *table, *what;
    std::vector<Number> numbers;
    bool areDecisive;      ///< two different ones are two entries, also under one name
    const char* correctIn; ///< where the user corrects them
};

// clang-format off
const std::vector<Kind> kinds{
    {"F110",   "Partner",          {{"PIB", "PIB"}, {"MATBROJ", "maticni broj"}, {"JMBG", "JMBG"}}, true,
               "F6 u polju Partner, na Kartici partnera po dospecu"},
    {"KAD120", "Radnik",           {{"JMBG", "JMBG"}},                true,  "Kadrovi"},
    {"ROB120", "Artikal",          {{"BARCODE", "barkod"}},           false, "Ispravka artikla"},
    {"USL120", "Usluga",           {{"BARCODE", "barkod"}},           false, "program za knjigovodstvo"},
    {"OS110",  "Osnovno sredstvo", {{"INV_BROJ", "inventarni broj"}}, false, "program za knjigovodstvo"},
    {"TRA120", "Vozilo",           {{"BRREG", "registracija"}},       true,  "spisak vozila"},
};
// clang-format on

const Kind* kindOf(const QByteArray& table)
{
    const auto found = std::ranges::find_if(kinds, [&](const Kind& kind) { return table == kind.table; });
    return found == kinds.end() ? nullptr : &*found;
}

/// As it is compared: "BG-123-AA" is "BG 123 AA", and 07000001 is 7000001.
QString numberOf(const Row& entry, const Kind::Number& number)
{
    static const QRegularExpression ignored("^0+|[^0-9A-Z]");
    return textIn(entry, number.field).toUpper().remove(ignored);
}

QString nameOf(const Row& entry)
{
    QString name = textIn(entry, "NAZIV");
    if (name.isEmpty())
        for (const char* part : {"NAZIV1", "NAZIV2", "PREZIME", "IME"})
            name += textIn(entry, part) + ' ';
    return name.simplified();
}

bool areSpelledAlike(const QString& one, const QString& other)
{
    static const QRegularExpression ignored(R"(\s|[\s,]*\bd\.?\s*o\.?\s*o\b\.?)",
                                            QRegularExpression::CaseInsensitiveOption);
    const auto letters = [](const QString& name) { return prevedi_slova(name).toUpper().remove(ignored); };
    return one == other || letters(one) == letters(other);
}

/// A second line that one side has left out is no different name.
bool haveSameName(const Row& one, const Row& other)
{
    if (areSpelledAlike(nameOf(one), nameOf(other)))
        return true;
    const bool isLineMissing = textIn(one, "NAZIV2").isEmpty() != textIn(other, "NAZIV2").isEmpty();
    const QString first = textIn(one, "NAZIV1");
    return isLineMissing && !first.isEmpty() && areSpelledAlike(first, textIn(other, "NAZIV1"));
}

QString codeOf(const Row& entry)
{
    return textIn(entry, entry.field(u"SIFVOZ") ? "SIFVOZ" : "SIFRA");
}

QString shown(const Row& entry, const Kind& kind)
{
    QString text = nameOf(entry);
    for (const auto& [field, label] : kind.numbers)
        if (const QString number = textIn(entry, field).trimmed(); !number.isEmpty())
            text += QString(", %1 %2").arg(label, number);
    return text;
}

} // namespace

bool saysWhoItIs(const QByteArray& table)
{
    return kindOf(table);
}

Likeness compareEntries(const QByteArray& table, const Row& sent, const Row& own)
{
    const Kind& kind = *kindOf(table);
    bool differ = false;
    for (const auto& number : kind.numbers) { // the first that both have decides: another may be mistyped
        const QString theirs = numberOf(sent, number), ours = numberOf(own, number);
        if (theirs.isEmpty() || ours.isEmpty())
            continue;
        if (theirs == ours)
            return Likeness::same;
        differ = true;
        break;
    }
    if (differ && kind.areDecisive)
        return Likeness::other;
    if (haveSameName(sent, own))
        return Likeness::same;
    return differ ? Likeness::other : Likeness::unclear;
}

QString questionOfName(const QByteArray& table, const Row& sent, const Row& own, bool isRenamed)
{
    return QString("%1 sa istom sifrom ovde ima drugi naziv. Da li je to isto? %2\n\nSifra %3\nU fajlu: %4\nOvde: %5")
        .arg(kindOf(table)->what,
             isRenamed ? "Ako jeste, ovde dobija naziv iz fajla." : "Ako jeste, ovde ostaje ovaj naziv.", codeOf(sent),
             nameOf(sent), nameOf(own));
}

QString refusalOfEntry(const QByteArray& table, const Row& sent, const Row& own, bool hasSaidSo)
{
    const Kind& kind = *kindOf(table);
    QStringList numbers;
    for (const auto& number : kind.numbers)
        numbers << number.label;
    const QString remedy = hasSaidSo ? "otvorite fajl ponovo i odgovorite sa Da"
                                     : QString("ispravite: %1 (%2)").arg(numbers.join(" ili "), kind.correctIn);
    return QString("Nije uvezeno, jer ista sifra ovde znaci nesto drugo. Tamo gde je fajl napravljen unesite novu "
                   "sifru, onu koju ovde vec ima ili koja je slobodna, izaberite je u dokumentu, pa ponovite izvoz. "
                   "Ako je ipak isto, %1.\n%2 %3: u fajlu %4; ovde %5")
        .arg(remedy, kind.what, codeOf(sent), shown(sent, kind), shown(own, kind));
}

QString noticeOfMissing(const QByteArray& table, const Row& sent)
{
    const Kind& kind = *kindOf(table);
    return QString("Uvezeno je bez maticnih podataka, a ove sifre ovde nema. Unesite je pod istim brojem, pre nego sto "
                   "je dobije neko drugi.\n%1 %2: %3")
        .arg(kind.what, codeOf(sent), shown(sent, kind));
}
