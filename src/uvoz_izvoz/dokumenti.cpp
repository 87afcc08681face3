// The list of the documents' tables.
#include "dokumenti.h"
#include "obim.h"
#include "platform/text/pictures.h"
#include "rob/robni_dokument.h"
#include <map>
#include <QLocale>

const std::vector<TabelaDokumenata>& tabeleDokumenata()
{
    using T = TabelaDokumenata;
    // A kind that is missing here could be exported but never imported: so also delivery notes (17) and credit notes
    // on advances (96).
    static const std::vector<T> all{
        {"ROB310", "Nabavka", {"ROB310EX", "ROB320"}, {8, 9, 10, 11, 12, 13, 46, 47, 66, 67}},
        {"ROB020", "Prodaja", {"PF040", "ROB030", "ROB030U"}, {17, 18, 19, 20, 21, 22, 23, 24, 25, 26, 27, 91, 96, 97}},
        {"ROB420", "Maloprodaja", {"ROB430", "ROB420NP"}, {17, 20, 21, 24, 25, 26, 27, 91}},
        {"ROB050", "Interni prenos", {"ROB060"}, {40, 41, 44, 45}},
        {"ROB710", "Magacin", {"ROB720"}, {1, 2, 30, 31, 32, 36, 37, 38, 39, 40, 41}},
        {"MK510", "Proizvodnja", {"MK520"}, {1, 2, 53, 54, 55, 56, 57, 58, 59, 60, 61, 62}},
        {"ROB610", "Popisi", {"ROB620"}, {71}, T::roba, "DATPOP"},
        {"ROB630", "Promene cena", {"ROB640"}, {81}},
        {"SAS610", "Radni Nalozi", {"SAS630", "SAS620"}, {T::sveVrste}, T::roba, "DPP"},
        {"F200", "Finansijski nalozi", {"F500"}, {T::sveVrste}, T::nalozi, "DATNAL", "NALOG"},
        {"PF020", "Avansi", {"PF030"}, {3, 4, 28, 29, 96}, T::avansi},
        {"PK500", "Pazari", {"PK510"}, {T::sveVrste}, T::roba, "DATDOK", nullptr},
        {"PDV510", "Racuni za troskove", {}, {T::sveVrste}, T::troskovi, "DATRAC", nullptr},
    };
    return all;
}

const TabelaDokumenata* tabelaDokumenata(const QString& name)
{
    const QByteArray wanted = name.trimmed().toUpper().toLatin1();
    const auto found = std::ranges::find_if(tabeleDokumenata(), [&](const auto& table) { return table.is(wanted); });
    return found == tabeleDokumenata().end() ? nullptr : &*found;
}

bool TabelaDokumenata::isPosted(const Row& header) const
{
    if (oblast == troskovi)
        return textIn(header, "TIPRAC") == "T2";
    const QString status = textIn(header, "STATUS");
    return status == proknjizeno || (oblast == avansi && status == "1") || is("SAS610");
}

const std::vector<const char*>& TabelaDokumenata::iznosi() const
{
    static const std::map<QByteArrayView, std::vector<const char*>> all{
        {"ROB310", {"IZNOS"}},
        {"ROB020", {"SVEGA"}},
        {"ROB420", {"VRZ"}},
        {"F200", {"DUG"}},
        {"PF020", {"SVEGA"}},
        {"PK500", {"GOTOVINA", "CEKOVI", "KARTICE"}},
        {"PDV510", {"NAKN_S_PDV", "OSLOB_9", "NAB_10", "NAKNADA_11", "VRD_UVOZ", "PDV_UVOZ", "VRD_SELJAK"}}};
    static const std::vector<const char*> none;
    const auto found = all.find(name);
    return found == all.end() ? none : found->second;
}

double TabelaDokumenata::iznosOf(const Row& header) const
{
    double sum = 0;
    for (const char* field : iznosi())
        sum += numberIn(header, field);
    return sum;
}

QString TabelaDokumenata::unitOf(const Row& header) const
{
    switch (oblast) {
    case avansi:
        return {};
    case troskovi:
        return 'P' + twoPlaces(int(numberIn(header, "OBR_PERIOD")));
    default:
        return textIn(header, oblast == nalozi ? "VD" : "ORG").leftJustified(3);
    }
}

tables::Range TabelaDokumenata::rangeIn(const AnyTable& table, const QString& ok, const QString& unit, int vp) const
{
    switch (oblast) {
    case avansi:
        return table.rangeOf({ok, vp});
    case troskovi:
        return table.rangeOf({ok, unit.mid(1).toInt()});
    default:
        return hasKinds() && vp != sveVrste ? table.rangeOf({ok, unit, vp}) : table.rangeOf({ok, unit});
    }
}

QVariant valueIn(const Row& row, const char* field)
{
    const Field* found = row.field(QLatin1StringView(field));
    return found ? found->value() : QVariant();
}

QString textIn(const Row& row, const char* field)
{
    const QVariant value = valueIn(row, field);
    if (value.typeId() == QMetaType::Double) // left to itself, 100000 would be "1e+05"
        return QString::number(value.toDouble(), 'f', QLocale::FloatingPointShortest);
    return value.toString();
}

double numberIn(const Row& row, const char* field)
{
    return valueIn(row, field).toDouble();
}

QString amountText(double amount)
{
    return pictureOf(amount, u"9,999,999,999.99").trimmed();
}
