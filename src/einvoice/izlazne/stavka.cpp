// The amounts of a line, step by step as they are rounded, and the merging of equal lines.
#include "stavka.h"
#include "platform/text/error_for_user.h"
#include "platform/text/numbers.h"
#include "vrste.h"

namespace
{

/// Retail prices hold the VAT, so the amounts are found backwards from what was charged.
void workOutRetail(ErnStavka& line, bool isExempt)
{
    const double price = ROUND(line.cena, 2);
    const double asked = ROUND(line.art_kol * price, 2);
    const double charged = ROUND(line.art_kol * line.mpcena, 2);
    line.izn_pop = ROUND((asked - charged) * 100 / (100 + line.zstopa), 2);
    line.izn_por = isExempt ? 0 : ROUND(charged * line.zstopa / (100 + line.zstopa), 2);
    line.osn_por = ROUND(charged - line.izn_por, 2);

    // No way leads back from a gift or from no quantity.
    const double netPrice = isExempt ? price : price * 100 / (100 + line.zstopa);
    const double value = line.rabat == 100 ? line.art_kol * netPrice : line.osn_por * 100 / (100 - line.rabat);
    line.cena_vp = ROUND(line.art_kol == 0 ? netPrice : value / line.art_kol, 2);
    line.nVrs = ROUND(value, 2);
}

void workOutWholesale(ErnStavka& line)
{
    const double quantity = ROUND(line.art_kol, 3);
    line.cena_vp = ROUND(line.cena, 4);
    line.nVrs = ROUND(quantity * line.cena_vp, 2);
    line.izn_pop = ROUND(line.nVrs * ROUND(line.rabat, 2) / 100, 2);
    const double net = ROUND(line.nVrs - line.izn_pop, 2);
    const double excise = ROUND(line.tipakc == "%" ? net * line.akciza / 100 : quantity * line.akciza, 2);
    line.osn_por = ROUND(net + excise, 2);
    line.izn_por = ROUND(line.osn_por * ROUND(line.zstopa, 2) / 100, 2);
}

/// Lines of free text have no code; their text tells them apart.
bool isSameGoods(const ErnStavka& one, const ErnStavka& other)
{
    return one.sifra == other.sifra && one.cena == other.cena && one.tariff.tarifa == other.tariff.tarifa &&
           one.zstopa == other.zstopa && (!one.sifra.isEmpty() || one.art_naziv == other.art_naziv);
}

void absorb(ErnStavka& line, const ErnStavka& more)
{
    line.kol += more.kol;
    line.art_kol += more.art_kol;
    line.nVrs = ROUND(line.nVrs + more.nVrs, 2);
    line.izn_pop += more.izn_pop;
    line.osn_por += more.osn_por;
    line.izn_por += more.izn_por;
    line.rabat = line.nVrs == 0 ? 0 : 100 * line.izn_pop / line.nVrs;
}

} // namespace

void Preracunaj_Stavku(ErnStavka& line, bool isExempt, int stornokoef)
{
    line.art_kol = stornokoef * line.kol;
    if (isRetailUnit(line.tip_rj))
        workOutRetail(line, isExempt);
    else
        workOutWholesale(line);
}

void Ubaci_Stavku(QList<ErnStavka>& stavke, ErnStavka line, bool merge)
{
    int highest = 0;
    for (ErnStavka& earlier : stavke) {
        if (merge && isSameGoods(earlier, line))
            return absorb(earlier, line);
        if (!merge && earlier.rbr == line.rbr)
            throw ErrorForUser(QStringLiteral("Dokument ima dve stavke sa brojem: %1").arg(line.rbr));
        highest = std::max(highest, earlier.rbr);
    }
    if (merge)
        line.rbr = highest + 1;
    stavke += std::move(line);
}
