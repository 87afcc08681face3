// A partner is known by his PIB, an article or a service by its name or barcode.
#include "same_entry.h"
#include "dokumenti.h"
#include "platform/text/error_for_user.h"
#include "platform/text/words.h"

namespace
{

QString nameOf(const Row& entry)
{
    const QString name = textIn(entry, "NAZIV");
    return (name.isEmpty() ? textIn(entry, "NAZIV1") + ' ' + textIn(entry, "NAZIV2") : name).simplified();
}

bool haveSameName(const Row& one, const Row& other)
{
    return prevedi_slova(nameOf(one)).compare(prevedi_slova(nameOf(other)), Qt::CaseInsensitive) == 0;
}

QString shown(const Row& entry, const char* number, const QString& label)
{
    const QString value = textIn(entry, number).trimmed();
    return nameOf(entry) + (value.isEmpty() ? QString() : ", " + label + ' ' + value);
}

} // namespace

bool saysWhoItIs(const QByteArray& table)
{
    return table == "F110" || table == "ROB120" || table == "USL120";
}

void mustBeSameEntry(const QByteArray& table, const Row& sent, const Row& own)
{
    const bool isPartner = table == "F110";
    const char* number = isPartner ? "PIB" : "BARCODE";
    const QString theirs = textIn(sent, number).trimmed(), ours = textIn(own, number).trimmed();
    const bool areFilled = !theirs.isEmpty() && !ours.isEmpty();
    if (areFilled && theirs == ours)
        return;
    if ((!isPartner || !areFilled) && haveSameName(sent, own))
        return;

    const QString what = isPartner ? "partner" : table == "ROB120" ? "artikal" : "usluga";
    const QString label = isPartner ? "PIB" : "barkod";
    throw ErrorForUser(QString("Dokument nije uvezen, jer sifra %1 ovde nije isti %2.\n\n"
                               "U fajlu: %3\nOvde: %4\n\n"
                               "Ako je isti, upisite mu na oba mesta isti %5. Ako nije, unesite ga tamo gde je fajl "
                               "napravljen pod sifrom koja je ovde slobodna, pa ponovite izvoz.")
                           .arg(textIn(sent, "SIFRA"), what, shown(sent, number, label), shown(own, number, label),
                                isPartner ? "PIB" : "naziv ili barkod"));
}
