// Nothing is printed when the orders could not be replaced.
#include "stampa_virmana.h"
#include "izlaz/forms/sme_da_izadje.h"
#include "izvoz.h"
#include "libs/dialogs/attempt.h"
#include "libs/dialogs/notices.h"
#include "libs/session/values.h"

StampaVirmana::StampaVirmana(const QString& caption)
    : FormReport(caption)
{
    kod_pristupa = akcijaIspravi; // the old orders go, also those that were corrected by hand
}

void StampaVirmana::ereport(const QString& kind)
{
    if (isForAllFirms() && !kontrola_pristupa(kod_pristupa, sveFirme))
        return;
    attempt([&] {
        Nalozi orders = generate();
        pitajZaIzmenjene(windowTitle(), orders);
        showNotices(windowTitle(), umanjeniNalozi(orders));
        if (mustHaveOrders(orders) && smeDaIzadje(windowTitle(), primedbe(values().data, orders)))
            print(kind, orders);
    });
}

bool mustHaveOrders(VIRMANI& orders)
{
    return noticeUnless(orders.first(), "Nema virmana za stampu!");
}
