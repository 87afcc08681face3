// Taxes and contributions: what each payment code of the worker pays for the month.
#include "obracun_radnika.h"
#include "stope.h"

void ObracunRadnika::writeTaxes()
{
    plata.dazbine.clear();
    writeTaxesOf(line);
    for (auto& naknada : plata.naknade)
        writeTaxesOf(naknada);
}

template <class Line> void ObracunRadnika::writeTaxesOf(Line& part)
{
    F_UPIS_POR_I_DOP(part.penz_zdr.toInt(), part.vpd, part.sifplac, part.vp_osn_por, part.vp_osn_dop);
    if (part.vp_osn_por > 0 || part.vp_osn_dop > 0)
        warnOfLevies(part.sifplac, part.vpd);
    F_UPIS_BENEPIO(part);
}

void ObracunRadnika::F_UPIS_POR_I_DOP(int penz_zdr, const QString& vpd, const QString& sifplac, double osn_por,
                                      double osn_dop)
{
    for (const auto& dazbina : sifarnici.dazbine.value(vpd)) {
        if (!paysPensioner(dazbina.sifdop, penz_zdr))
            continue;
        const double rate = stopa(sifarnici, dazbina, run.dat_nast);
        LD230& row = taxLine(sifplac, dazbina.sifdop);
        row.vpd = vpd;
        row.tip = dazbina.tip;
        row.nateret = dazbina.nateret;
        row.status = dazbina.status;
        row.ops = municipalityOf(dazbina.sifdop);
        row.prc = rate;
        row.prc_subv = dazbina.prc_subv;
        const double ofOtherLines = row.iznos;
        row.osnovica += dazbina.tip == u"P" ? osn_por : osn_dop;
        row.iznos = row.osnovica * rate / 100;
        row.subvencija = row.iznos * dazbina.prc_subv / 100;
        addToSums(row, row.iznos - ofOtherLines);
    }
}

/// The row of a tax or contribution on a payment code. Lines with the same code share it: it holds the base of all.
LD230& ObracunRadnika::taxLine(const QString& sifplac, const QString& sifdop)
{
    for (auto& row : plata.dazbine)
        if (row.sifplac == sifplac && row.sifdop == sifdop)
            return row;
    LD230& row = plata.dazbine.add();
    row.ok = line.ok;
    row.godina = line.godina;
    row.mesec = line.mesec;
    row.brdok = line.brdok;
    row.sifra = line.sifra;
    row.katalog = line.katalog;
    row.sifplac = sifplac;
    row.sifdop = sifdop;
    return row;
}

/// Where it is paid to: tax and health contributions follow the worker, all others the firm.
QString ObracunRadnika::municipalityOf(const QString& sifdop) const
{
    const bool isHealth = sifdop == u"03" || sifdop == u"06";
    if (isHealth && plata.radnik.opszdrav == 2)
        return sifarnici.opsSektora.value(line.sector);
    return isHealth || sifdop == u"01" ? QString(plata.radnik.ops) : sifarnici.ops;
}

void ObracunRadnika::addToSums(const LD230& row, double amount)
{
    if (row.tip == "P")
        tax += amount;
    else if (row.tip == "D" && row.nateret == "Z")
        contributions += amount;
    else if (row.tip == "D" && row.nateret == "P")
        contributionsOfEmployer += amount;
}

/// The rate in % for service that counts more than its time.
static double rateOfService(const Text& ben)
{
    return ben == "1" ? 3.7 : ben == "2" ? 5.5 : ben == "3" ? 7.3 : ben == "4" ? 11 : 0;
}

template <class Line> void ObracunRadnika::F_UPIS_BENEPIO(Line& part)
{
    part.vp_koefben = rateOfService(part.ben);
    part.vp_benepio = part.vp_koefben * part.vp_osn_dop / 100;
    benepio += part.vp_benepio;
}
