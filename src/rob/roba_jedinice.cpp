// Stock and prices of one unit.
#include "roba_jedinice.h"

RobaJedinice::RobaJedinice(const Folder& data, const QString& ok)
    : ok_(ok)
    , unit_(data)
    , stock_(data)
    , allStock_(data)
{
    allStock_.setOrder(allStock_.rob531);
}

void RobaJedinice::setUnit(const QString& org)
{
    if (std::exchange(org_, org) != org)
        unit_.find(ok_, org);
}

double RobaJedinice::stock(const QString& sifra)
{
    stock_.find(ok_, org_, sifra);
    return stock_.ulkol - stock_.izkol;
}

double RobaJedinice::stockOfFirm(const QString& sifra)
{
    double sum = 0;
    for (auto& row : allStock_.range(ok_, sifra))
        sum += row.ulkol - row.izkol;
    return sum;
}

double RobaJedinice::price(const ROB120& article, PriceWay way)
{
    if (unit_.tip == "G")
        return way.isPlanned && unit_.tipcene == "P" ? article.plcena : article.cena;
    if (!keepsStock() && !(way.isSearch && unit_.tip == "W"))
        return article.cena;
    stock_.find(ok_, org_, article.sifra);
    return stock_.cena;
}
