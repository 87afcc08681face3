// The columns of the list of commuting runs, and the orders of the picked one.
#include "prevoz_list.h"
#include "eporezi/uzmi_bop.h"
#include "libs/dialogs/notices.h"
#include "libs/grid/pick_list.h"
#include "libs/session/values.h"
#include "other_incomes/zastarela_prijava.h"
#include "virmani/primedbe.h"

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
    const Folder& data = values().data;
    QStringList notices = inactiveAccounts(data, *this);
    if (Open<PPPPD10> header(data); findReturnOf(header, *this))
        notices << zastarelaPrijava(data, header);
    showNotices("Virmani za isplate prevoza", notices);
    return Vir_prevoz(data, *this, zdatplac, budzet);
}
