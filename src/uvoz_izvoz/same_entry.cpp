// Partners and workers are known by their official number, the others by name or number.
#include "same_entry.h"
#include "dokumenti.h"
#include "platform/text/error_for_user.h"
#include "platform/text/words.h"

namespace
{

struct Kind {
    const char *table, *what;
    const char *number, *label;
    bool isDecisive;    ///< where both have a number, an equal name does not count
    const char* remedy; ///< what both must have, and how it is corrected
};

constexpr Kind kinds[] = {
    {"F110", "partner", "PIB", "PIB", true, "isti PIB (F6 u polju Partner, na Kartici partnera po dospecu)"},
    {"KAD120", "radnik", "JMBG", "JMBG", true, "isti JMBG"},
    {"ROB120", "artikal", "BARCODE", "barkod", false, "isti naziv ili barkod (Ispravka artikla)"},
    {"USL120", "usluga", "BARCODE", "barkod", false, "isti naziv ili barkod"},
    {"OS110", "osnovno sredstvo", "INV_BROJ", "inventarni broj", false, "isti naziv ili inventarni broj"},
    {"TRA120", "vozilo", "BRREG", "registracija", false, "isti naziv ili registraciju"},
};

const Kind* kindOf(const QByteArray& table)
{
    const auto* found = std::ranges::find_if(kinds, [&](const Kind& kind) { return table == kind.table; });
    return found == std::end(kinds) ? nullptr : found;
}

QString nameOf(const Row& entry)
{
    QString name = textIn(entry, "NAZIV");
    if (name.isEmpty())
        for (const char* part : {"NAZIV1", "NAZIV2", "PREZIME", "IME"})
            name += textIn(entry, part) + ' ';
    return name.simplified();
}

bool haveSameName(const Row& one, const Row& other)
{
    return prevedi_slova(nameOf(one)).compare(prevedi_slova(nameOf(other)), Qt::CaseInsensitive) == 0;
}

QString shown(const Row& entry, const Kind& kind)
{
    const QString number = textIn(entry, kind.number).trimmed();
    return nameOf(entry) + (number.isEmpty() ? QString() : QString(", %1 %2").arg(kind.label, number));
}

} // namespace

bool saysWhoItIs(const QByteArray& table)
{
    return kindOf(table);
}

void mustBeSameEntry(const QByteArray& table, const Row& sent, const Row& own)
{
    const Kind& kind = *kindOf(table);
    const QString theirs = textIn(sent, kind.number).trimmed(), ours = textIn(own, kind.number).trimmed();
    const bool areFilled = !theirs.isEmpty() && !ours.isEmpty();
    if (areFilled && theirs == ours)
        return;
    if (!(kind.isDecisive && areFilled) && haveSameName(sent, own))
        return;

    throw ErrorForUser(
        QString(
            "Dokument nije uvezen, jer sifra %1 (%2) ovde pripada nekom drugom.\n\n"
            "U fajlu: %3\nOvde: %4\n\n"
            "Ako je to isto, upisite na oba mesta %5. Ako nije, tamo gde je fajl napravljen unesite novu sifru, onu "
            "koju ovde vec ima ili koja je slobodna, izaberite je u dokumentu, pa ponovite izvoz.")
            .arg(textIn(sent, table == "TRA120" ? "SIFVOZ" : "SIFRA"), kind.what, shown(sent, kind), shown(own, kind),
                 kind.remedy));
}
