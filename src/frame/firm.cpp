// Enters a firm: its values, options and tariffs.
#include "firm.h"
#include "libs/session/pristup.h"
#include "libs/session/values.h"
#include "platform/tables/change.h"
#include "platform/tables/disk/paths.h"
#include "schema/einvoice.h"
#include "schema/rob.h"
#include "system/parametri.h"

static void take(Values& values, const F130& firm)
{
    values.zok = firm.ok;
    values.zok_prethod = firm.ok_prethod;
    values.zimeok = firm.naziv1;
    values.zimeok1 = firm.naziv2;
    values.zadresaok = firm.ulica;
    values.zmestook = firm.mesto;
    values.zzirook = firm.ziroracun;
    values.zziroracun2 = firm.ziroracun2;
    values.zziroracun3 = firm.ziroracun3;
    values.zziroracun4 = firm.ziroracun4;
    values.zziroracun5 = firm.ziroracun5;
    values.zziroracun6 = firm.ziroracun6;
    values.zsdkok = firm.sdk;
    values.ztelefonok = firm.telefon;
    values.zcentralaok = firm.centrala;
    values.zfaxok = firm.fax;
    values.zweb = firm.web;
    values.zemail = firm.email;
    values.zposlgodina = firm.poslgodina;
    values.zmatbroj = firm.matbroj;
    values.zregistar = firm.registar;
    values.zsifradel = firm.sifradel;
    values.zpib = firm.pib;
    values.zpepdv = firm.pepdv;
    values.zdatpdv = firm.datpdv;
    values.zzatvoreno = firm.zatvoreno;
    values.zprosto = firm.prosto;
    values.zooblik = firm.oo;
    values.zvispl = QString(firm.oo).mid(1, 1);
    values.lrfzo = firm.lrfzo;
    values.izgledlistica = firm.izgledlist == 0 ? 1 : double(firm.izgledlist);
}

bool enterFirm(Values& values, const QString& code)
{
    Open<F130> firm(values.data);
    if (!firm.find(code))
        return false;
    try {
        prepareTariffs(values.data, code, !firm.pepdv.isEmpty());
        prepareUnits(values.data, code);
    } catch (const TableError& error) {
        if (!error.isOfFolder())
            throw;
    }
    take(values, firm);
    loadOptions(values.data, code, values.intsys);
    if (objPristup) {
        objPristup->euserid_assign(values.cuser);
        objPristup->eok_assign(values.zok);
    }
    return true;
}

namespace
{

struct Tariff {
    double porez;
    QString tip, opis;
};

/// In this order, so that a new firm has them under the numbers that others mostly have.
std::vector<Tariff> missingTariffs(FAK170& tariffs, const QString& firm, bool paysVat)
{
    std::vector<Tariff> missing{{20, "1", "Opsta stopa"},
                                {10, "2", "Posebna stopa"},
                                {0, paysVat ? "3" : "4", paysVat ? "Oslobodjeno PDV-a" : "Nije obveznik PDV-a"}};
    for (const auto& tariff : tariffs.range(firm))
        std::erase_if(missing, [&](auto& one) { return tariff.porez == one.porez && tariff.tip == one.tip; });
    return missing;
}

} // namespace

void prepareTariffs(const Folder& data, const QString& firm, bool paysVat)
{
    if (tables::findFile(FAK170::pathIn(data) + ".DBF").isEmpty())
        return;
    Open<FAK170> tariffs(data);
    for (auto& tariff : tariffs.range(firm)) {
        const bool isOld = (tariff.porez == 8 && tariff.tip == "2") || (tariff.porez == 18 && tariff.tip == "1");
        if (isOld && tariff.aktivna && tariff.lock(0)) { // one that somebody is changing waits for the next time
            tariff.aktivna = false;
            tariff.store();
            tariff.unlock();
        }
    }
    if (missingTariffs(tariffs, firm, paysVat).empty())
        return;
    tables::Change change(tariffs.path()); // another workstation may be entering it too
    for (const auto& [porez, tip, opis] : missingTariffs(tariffs, firm, paysVat)) {
        tariffs.blank();
        tariffs.ok = firm;
        tariffs.porez = porez;
        tariffs.tip = tip;
        tariffs.opis = opis;
        tariffs.aktivna = true;
        tariffs.datumod = QDate(2020, 1, 1);
        tariffs.datumdo = QDate(3000, 12, 31);
        tariffs.appendNumbered(tariffs.fak170, tariffs.tarifa);
    }
    change.commit();
}

void prepareUnits(const Folder& data, const QString& firm)
{
    if (tables::findFile(ROB100::pathIn(data) + ".DBF").isEmpty())
        return;
    Open<ROB100> units(data);
    if (units.find(firm))
        return;
    tables::Change change(units.path());
    if (units.find(firm)) // another workstation has just entered it too
        return;
    units.blank();
    units.ok = firm;
    units.org = "001";
    units.naziv = "Veleprodaja";
    units.tip = "V";
    units.append();
    change.commit();
}
