// The tables of the units of measure.
#include "unit_codes.h"
#include <algorithm>
#include <QStringList>

namespace
{

const struct {
    QString code;
    QStringList sentFor;
    QString jm;
    QStringList alsoReceivedAs;
} unitCodes[] = {
    {"H87", {"KOM"}, "KOM", {"PCE", "KOM."}},
    {"KGM", {"KG", "KGR"}, "KG"},
    {"KMT", {"KM", "KMT"}, "KM"},
    {"GRM", {"GR", "GRM"}, "GR"},
    {"MTR", {"M", "MET", "MTR"}, "M", {"MET"}},
    {"LTR", {"L", "LIT"}, "LIT", {"L"}},
    {"TNE", {"T", "TON"}, "T"},
    {"MTK", {"M2"}, "M2"},
    {"MTQ", {"M3"}, "M3"},
    {"MIN", {"MIN"}, "MIN"},
    {"HUR", {"SAT"}, "SAT"},
    {"DAY", {"DAN"}, "DAN"},
    {"MON", {"MES"}, "MES"},
    {"ANN", {"GOD"}, "GOD"},
    {"KWH", {"KWH"}, "KWH"},
    {"SEC", {"S"}, "SEK"},
    {"ACT", {"AKT"}, "AKT"},
    {"H18", {"HA"}, "HA"},
    {"H16", {"A", "AR"}, "AR"},
    {"CMK", {"CM2"}, "CM2"},
    {"XKI", {"SET"}, "SET"},
    {"KT", {"KT", "KPT"}, "KPT"},
    {"PR", {"PAR", "PR"}, "PAR"},
    {"KWT", {"KWT"}, "KWT"},
    {"XBX", {}, "PAKET/KUTIJA", {"PAKET", "NMP"}},
};

} // namespace

QString ERN_DajQCode(const QString& jm)
{
    const QString wanted = jm.trimmed().toUpper();
    for (const auto& unit : unitCodes)
        if (unit.sentFor.contains(wanted))
            return unit.code;
    return "H87";
}

QString ERN_DajJM(const QString& code)
{
    const QString wanted = code.trimmed().toUpper();
    for (const auto& unit : unitCodes)
        if (unit.code == wanted || unit.alsoReceivedAs.contains(wanted))
            return unit.jm;
    return wanted;
}

int ERN_TipUvozJM(const QString& jm)
{
    const auto beginsWith = [unit = jm.trimmed().toUpper()](const QStringList& beginnings) {
        return std::ranges::any_of(beginnings, [&](const QString& each) { return unit.startsWith(each); });
    };
    if (beginsWith({"KOM", "KG", "KM", "GR", "M", "LIT", "T", "SAT", "DAN", "GOD", "KWH", "SET", "PAR"}))
        return 1;
    return beginsWith({"PAK", "XBX", "NMP"}) ? 2 : 0;
}
