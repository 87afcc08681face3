// Fields that mean something only together come together, or not at all.
#include "take_over.h"
#include "dokumenti.h"
#include "konverzija.h"

static const QByteArrayList units{"JM", "JJM", "JJMKOL"};

/// An article's two units and their ratio.
static bool keepsUnits(const Row& sent, const Row& own, const QByteArray& vetop_art)
{
    return vetop_art.contains("JJM") || std::ranges::any_of(units, [&](const QByteArray& name) {
               return sent.field(name)->isBlank() && !own.field(name)->isBlank();
           });
}

QStringList takeOver(const Skup& sent, Row& own, const QByteArray& vetop_art)
{
    // These say something of another field, and may say it by being blank: a price in dinars, goods without VAT.
    static const QHash<QByteArray, QByteArray> speaksOf{{"STATUS", "CENA"}, {"ZSTOPA", "TARIFA"}, {"TIPAKC", "AKCIZA"}};
    const bool isArticle = sent.name == "ROB120";
    const bool hasOwnUnits = isArticle && keepsUnits(sent, own, vetop_art);
    const QString unit = textIn(sent, "JM"), ownUnit = textIn(own, "JM");
    const bool isInOtherUnit =
        hasOwnUnits && !unit.isEmpty() && !ownUnit.isEmpty() && unit.compare(ownUnit, Qt::CaseInsensitive) != 0;

    const auto isKept = [&](const QByteArray& name) {
        return name == "OK" || (hasOwnUnits && units.contains(name)) || (isInOtherUnit && dependsOnUnit(name)) ||
               (isArticle && (name == "BARCODE" || name == "NAZIV2") && vetop_art.contains(name));
    };
    const auto isGiven = [&](const Field& field) { return !field.isBlank() && !isKept(field.name()); };
    const auto isNew = [&](const Field& field) {
        return isGiven(field) && field.value() != own.field(field.name())->value();
    };
    std::vector<const Field*> taken;
    for (const Field* field : sent.inFile) {
        const Field* subject = sent.field(speaksOf.value(field->name()));
        if (subject ? isNew(*subject) || (isGiven(*subject) && isNew(*field)) : isNew(*field))
            taken.push_back(field);
    }

    QStringList notices;
    if (isInOtherUnit)
        notices << QString("Artikal je u fajlu u drugoj jedinici mere nego ovde: proverite kolicine i cene u uvezenim "
                           "dokumentima.\n%1 %2: u fajlu %3, ovde %4")
                       .arg(textIn(own, "SIFRA"), textIn(own, "NAZIV"), unit, ownUnit);
    if (const double rate = numberIn(sent, "POREZ"), ownRate = numberIn(own, "POREZ");
        sent.name == "FAK170" && rate != ownRate)
        notices << QString(rate ? "Uvoz je promenio stopu poreske tarife: proverite artikle sa tom tarifom.\n"
                                  "Tarifa %1: %2% -> %3%"
                                : "Poreska tarifa u fajlu nema stopu, pa je ovde ostala ista: proverite uvezena "
                                  "dokumenta.\nTarifa %1: ovde %2%, u fajlu %3%")
                       .arg(textIn(own, "TARIFA"), textIn(own, "POREZ"), textIn(sent, "POREZ"));
    for (const Field* field : taken)
        own.field(field->name())->set(field->value());
    return notices;
}
