// Works out cost, margin, tax and selling prices.
#include "kalkulacija_stavke.h"
#include "platform/text/numbers.h"

static double Daj_UkalkPorez(const UsloviKalkulacije& uslovi, double nfc, double zstopa)
{
    if (uslovi.seljak)
        return uslovi.firmaJeUPdv ? ROUND(nfc * uslovi.stopanakn / 100, 5) : 0;
    return uslovi.dobavljacJeUPdv ? ROUND(nfc * zstopa / 100, 5) : 0;
}

KalkulacijaStavke::KalkulacijaStavke(const UsloviKalkulacije& uslovi, double fc, double r, double zstopa,
                                     double vpc_old)
    : ir(ROUND(fc * r / 100, 4))
    , nfc(fc - ir)
    , ukporez(Daj_UkalkPorez(uslovi, nfc, zstopa))
    , nc(uslovi.firmaJeUPdv ? nfc : nfc + ukporez)
    , vpc(ROUND(uslovi.tip == "M" ? nc : fc, 4))
{
    const bool isWholesale = uslovi.tipOrg == "V" || uslovi.tipOrg == "L" || uslovi.tipOrg == "K";
    const bool isRetail = uslovi.tipOrg == "M" || uslovi.tipOrg == "I";
    const bool keepsPrice = (uslovi.tip == "S" || uslovi.tip == "T") && (isWholesale || isRetail);
    const double rate = uslovi.firmaJeUPdv ? zstopa : 0;

    if (keepsPrice && isRetail) {
        mpc = vpc_old;
        vpc = ROUND(mpc * 100 / (100 + rate), 4);
        porez = ROUND(mpc * rate / (100 + rate), 4);
    } else if (isWholesale || isRetail) {
        if (keepsPrice)
            vpc = vpc_old;
        porez = ROUND(vpc * rate / 100, 4);
        mpc = ROUND(vpc + porez, 4);
    }
    if (keepsPrice) {
        ivpm = vpc - nc;
        vpm = nc != 0 ? ROUND(ivpm / nc * 100, 4) : 0;
    }
    rc = ROUND(vpc - nc, 4);
}
