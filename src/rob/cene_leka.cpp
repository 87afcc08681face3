// Adds up the stock card of a medicine by price.
#include "cene_leka.h"
#include "schema/rob.h"

static int signOfPharmacyKind(int vp)
{
    return QList{1, 11, 38, 40, 59, 62}.contains(vp) - QList{2, 12, 39, 41, 61}.contains(vp);
}

void ceneNaStanju(const Folder& data, const QString& ok, const QString& org, const QString& sifra,
                  Work<CENELEKA>& prices)
{
    Open<RK520> card(data);
    for (auto& line : card.range(ok, org, sifra))
        if (line.status == "2")
            prices.rowFor(line.cena)->kol += signOfPharmacyKind(line.vp.toInt()) * line.kol;
    for (auto& price : prices.rows())
        if (price.kol == 0)
            price.erase();
}
