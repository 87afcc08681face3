// The discount, in per cent, at which an article is sold to a partner on a day.
#pragma once
#include "platform/tables/table.h"

struct ProdajaArtikla {
    QString ok, kom, sifra;
    QDate datum = QDate::currentDate();
    bool jeliizuzetak = false; ///< this sale gets a discount even on an article that takes none
};

/// The first there is: of the action, of this partner for this article, of the partner, of the article.
double ZEMIRABAT(const Folder&, const ProdajaArtikla&);
/// The best of the special discount, the partner's and that of his category, and that of the action on top. With the
/// firm's option `akc_rab` the action is only one more to choose from.
double ZEMIRAB(const Folder&, const ProdajaArtikla&, bool akc_rab);
