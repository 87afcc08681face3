// Reads the code lists of a firm once.
#include "sifarnici.h"
#include "schema/maticni.h"
#include "schema/obracuni.h"

static void readPaymentCodes(const Folder& data, Sifarnici& lists)
{
    Open<KAD610> codes(data);
    for (auto& code : codes.rows())
        lists.sifplac[code.katalog + code.sifplac] = {code.vpd, code.ima_porosl == 1, code.nn_osn == 1,
                                                      code.nv_osn == 1};
    Open<KAD620> types(data);
    for (auto& type : types.rows())
        lists.ovp[type.katalog + type.ovp] = {type.tip, type.klasa, type.casovi, type.prc};
}

static void readTaxes(const Folder& data, Sifarnici& lists)
{
    Open<KAD420> taxes(data);
    Open<KAD430> kinds(data);
    for (auto& tax : taxes.rows()) {
        kinds.find(tax.sifdop);
        // The tax on wages is withheld from the pay, also where its list gives it a letter of its own.
        const QString nateret = tax.sifdop == "01" ? QStringLiteral("Z") : QString(kinds.nateret);
        lists.dazbine[tax.vpd].push_back(
            {tax.sifdop, kinds.tip, nateret, tax.status, tax.kolona.toInt(), tax.prc_umanji, tax.prc_subv});
    }
    Open<KAD450> rates(data);
    for (auto& rate : rates.rows())
        lists.stope[rate.sifdop].push_back({rate.oddatuma, rate.procenat, rate.procenat_2});
}

static void readFirm(const Folder& data, const QString& ok, Sifarnici& lists)
{
    Open<F130> firm(data);
    firm.find(ok);
    lists.ops = firm.ops;
    lists.oo = firm.oo;
    lists.no = firm.no;
    Open<KAD100> sectors(data);
    for (auto& sector : sectors.range(ok))
        lists.opsSektora[sector.sector] = sector.ops;
}

Sifarnici readSifarnici(const Folder& data, const QString& ok)
{
    Sifarnici lists;
    readPaymentCodes(data, lists);
    readTaxes(data, lists);
    readFirm(data, ok, lists);
    Open<LD910> holidays(data);
    for (auto& holiday : holidays.rows())
        lists.praznici.insert(holiday.datum);
    return lists;
}
