// The columns of the list of commuting runs, and the orders of the picked one.
#include "prevoz_list.h"
#include "libs/grid/pick_list.h"
#include "libs/session/values.h"

PrevozList::PrevozList()
    : Open(values().data)
{
    setRange(values().zok);
}

void PrevozList::showIn(Dialog& dialog)
{
    new PickList(dialog, *this,
                 {Column(godina, "God.").centre(), Column(ovp, "OVP").centre(), Column(mesec, "Mesec").centre(),
                  Column(brdok, "Br.Ispl").centre(), Column(datdok, "DATUM").width(11)},
                 true);
}

Nalozi PrevozList::orders(QDate zdatplac, const Budzet* budzet) const
{
    return Vir_prevoz(values().data, *this, zdatplac, budzet);
}
