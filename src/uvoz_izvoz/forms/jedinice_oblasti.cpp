// Reads the choices from their lists.
#include "jedinice_oblasti.h"
#include "platform/text/dates.h"
#include "uvoz_izvoz/obim.h"

QString labelOfUnits(TabelaDokumenata::Oblast oblast)
{
    return QStringList{"&Radna jedinica:", "G&rupa naloga :", "", "Pe&riod :"}[oblast];
}

static Option unitOption(TabelaDokumenata::Oblast oblast, const Row& row)
{
    if (oblast == TabelaDokumenata::troskovi) {
        const QString period = twoPlaces(int(numberIn(row, "OBR_PERIOD")));
        return {'P' + period, period + " - " + dateText(valueIn(row, "PERIOD_OD").toDate()) + '-' +
                                  dateText(valueIn(row, "PERIOD_DO").toDate())};
    }
    const QString code = textIn(row, oblast == TabelaDokumenata::roba ? "ORG" : "VD");
    return {code, textIn(row, "NAZIV") + "   " + code};
}

std::vector<Option> unitsOf(TabelaDokumenata::Oblast oblast, const Sifarnik& sifarnik, const QString& ok)
{
    constexpr const char* lists[] = {"ROB100", "F120", nullptr, "PDV110"};
    std::vector<Option> units;
    AnyTable* list = lists[oblast] ? sifarnik(lists[oblast]) : nullptr;
    for (bool on = list && list->find(ok); on && textIn(*list, "OK") == ok; on = list->next())
        units.push_back(unitOption(oblast, *list));
    return units;
}
