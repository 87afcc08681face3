// Which fields of which rows depend on the unit of measure.
#include "konverzija.h"
#include "dokumenti.h"
#include "platform/text/numbers.h"
#include <map>

namespace
{

struct PerUnit {
    std::vector<const char*> prices, moreQuantities;
    bool hasValue = false;
};

const std::map<QByteArray, PerUnit> perUnit{
    {"ROB030", {{"CENA", "NABCENA", "DEVCENA", "MPCENA"}, {}}},
    {"ROB060", {{"CENA", "CENA1"}, {}}},
    {"ROB320",
     {{"DEVFC", "FC", "NC", "NFC", "VPC", "MPC", "VPC_OLD", "RC", "IR", "IVPM", "UKPOREZ", "POREZ"}, {"KOL_NAR"}}},
    {"ROB430", {{"CENA", "NABCENA", "MPCENA"}, {}}},
    {"ROB620", {{"CENA"}, {"POP_KOL", "RAZ_KOL"}}},
    {"ROB640", {{"NCENA", "SCENA", "NC"}, {}}},
    {"ROB720", {{"CENA", "NABCENA", "POREZ_JM"}, {}, true}},
    {"MK520", {{"CENA"}, {}, true}},
};

// Of an article, beside its excise.
const QByteArrayList ofOne{"CENA", "PLCENA", "TEZINA", "ZAPREMINA"};
const QByteArrayList inUnits{"PAK", "DIM", "SIGNAL_ZAL", "MAX_KOL"};

} // namespace

bool isConverted(const QByteArray& itemTable)
{
    return perUnit.contains(itemTable);
}

double faktorKonverzije(int konvjjmkol, const Row& sent, const Row& own)
{
    const QString jm = textIn(sent, "JM").toUpper();
    const bool differs = konvjjmkol == uKomade ? jm != "KOM" && textIn(sent, "JJM").toUpper() == "KOM"
                                               : !textIn(own, "SIFRA").isEmpty() && textIn(own, "JM").toUpper() != jm;
    const double jjmkol = numberIn(sent, "JJMKOL");
    return differs && jjmkol > 0 ? jjmkol : 1;
}

void KonverzijaJMKol(const QByteArray& itemTable, Row& item, double jjmkolold, bool wholePieces)
{
    const auto put = [&](const char* name, double value) {
        if (Field* field = item.field(name))
            field->set(value);
    };
    const double kol = numberIn(item, "KOL");
    if (const double pieces = ROUND(kol * jjmkolold, 0); wholePieces && pieces != 0)
        jjmkolold = pieces / kol;
    put("KOL", ROUND(kol * jjmkolold, 3));

    const PerUnit& fields = perUnit.at(itemTable);
    for (const char* name : fields.prices)
        put(name, ROUND(numberIn(item, name) / jjmkolold, 4));
    if (textIn(item, "TIPAKC") != "%")
        put("AKCIZA", ROUND(numberIn(item, "AKCIZA") / jjmkolold, 4));
    for (const char* name : fields.moreQuantities)
        put(name, ROUND(numberIn(item, name) * jjmkolold, 3));
    if (fields.hasValue)
        put("VRS", numberIn(item, "KOL") * numberIn(item, "CENA"));
}

bool dependsOnUnit(const QByteArray& field)
{
    return field == "AKCIZA" || ofOne.contains(field) || inUnits.contains(field);
}

void okreniJedinice(Row& article)
{
    const QString jm = textIn(article, "JM");
    const double jjmkol = numberIn(article, "JJMKOL");
    article.field(u"JM")->set(textIn(article, "JJM"));
    article.field(u"JJM")->set(jm);
    article.field(u"JJMKOL")->set(1 / jjmkol);
    const auto multiply = [&](const char* name, double by) {
        article.field(QLatin1StringView(name))->set(numberIn(article, name) * by);
    };
    for (const QByteArray& name : ofOne)
        multiply(name, 1 / jjmkol);
    if (textIn(article, "TIPAKC") != "%")
        multiply("AKCIZA", 1 / jjmkol);
    for (const QByteArray& name : inUnits)
        multiply(name, jjmkol);
}
