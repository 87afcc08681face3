// How much of an article one organisational unit has, and at which price it deals in it.
#pragma once
#include "schema/rob.h"

class RobaJedinice
{
public:
    RobaJedinice(const Folder& data, const QString& ok);
    void setUnit(const QString& org); ///< no text: none, and only the articles' own prices count
    bool hasUnit() const { return !org_.isEmpty(); }

    bool isOfServices() const { return unit_.tip == "U" || unit_.tip == "W"; }
    bool keepsStock() const { return hasUnit() && !isOfServices() && unit_.tip != "A"; }
    double stock(const QString& sifra);
    double stockOfFirm(const QString& sifra); ///< in all its units

    struct PriceWay {
        bool isPlanned = false; ///< where the unit has planned prices
        bool isSearch = false;  ///< by catalogue number or barcode: a unit of kind W then has prices of its own
    };
    double price(const ROB120&, PriceWay);

private:
    const QString ok_;
    QString org_;
    Open<ROB100> unit_;
    Open<ROB530> stock_, allStock_;
};
