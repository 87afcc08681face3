// The two rules of discounts.
#include "rabat.h"
#include "schema/fin.h"
#include "schema/rob.h"

namespace
{

/// What is not found stands on no row, and so gives no discount.
struct Rabati {
    Rabati(const Folder& data, const ProdajaArtikla& sale)
        : article(data)
        , special(data)
        , partner(data)
    {
        article.find(sale.ok, sale.sifra);
        special.find(sale.ok, sale.kom, sale.sifra);
        partner.find(sale.ok, sale.kom);
        isStopped = article.stoprabat == "D" && !sale.jeliizuzetak;
        isOnAction = article.isOn() && QDate(article.akcijaod) <= sale.datum && sale.datum <= QDate(article.akcijado);
    }

    double ofCategory() const
    {
        const QString category = partner.kategorija;
        if (category < "A" || category > "J")
            return 0;
        return article.field(category == "A" ? QString("RABAT") : "RABAT" + category)->value().toDouble();
    }

    Open<ROB120> article;
    Open<RAB120> special;
    Open<F110> partner;
    bool isStopped, isOnAction;
};

} // namespace

double ZEMIRABAT(const Folder& data, const ProdajaArtikla& sale)
{
    const Rabati r(data, sale);
    if (r.isStopped)
        return 0;
    if (r.isOnAction)
        return r.article.rabat_akc;
    if (r.special.isOn())
        return r.special.rabat;
    return r.partner.rabat > 0 ? r.partner.rabat : r.article.rabat;
}

double ZEMIRAB(const Folder& data, const ProdajaArtikla& sale, bool akc_rab)
{
    const Rabati r(data, sale);
    if (r.isStopped)
        return 0;
    const double action = r.isOnAction ? double(r.article.rabat_akc) : 0;
    const double best = std::max<double>({r.ofCategory(), r.partner.rabat, r.special.rabat});
    return akc_rab ? std::max(best, action) : best + action;
}
