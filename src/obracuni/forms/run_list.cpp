// The columns and colours of the list of runs.
#include "run_list.h"
#include "libs/grid/pick_list.h"
#include "libs/look/look.h"
#include "libs/session/values.h"
#include "obracuni/vrsta_isplate.h"

QColor colourOfRun(const QString& dok)
{
    return dok == "P" ? look::redRow : dok == "B" ? look::blueRow : QColor();
}

RunList::RunList()
    : Open(values().data)
{
    setRange(values().zok);
}

void RunList::showIn(Dialog& dialog, const RunsShown& shown)
{
    if (!shown.kinds.isEmpty())
        setFilter([this, kinds = shown.kinds, ofFund = shown.ofFund] {
            return kinds.contains(QString(dok)) || (ofFund && fond);
        });
    auto* list = new PickList(
        dialog, *this,
        {Column(godina, "God.").centre(), Column(mesec, "Mesec").centre(), Column(brdok, "Br.Ispl").centre(),
         Column("TIP", [this] { return VRSTAISPLATE(dok).trimmed(); }).width(16), Column(datdok, "DATUM").width(11)},
        shown.needed);
    if (shown.coloured)
        list->rowColour = [this] { return colourOfRun(dok); };
    if (shown.picked)
        list->rowChanged = [this, picked = shown.picked, last = rowNumber()]() mutable {
            if (std::exchange(last, rowNumber()) != rowNumber())
                picked();
        };
    list->reload();
}
