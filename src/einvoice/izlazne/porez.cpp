// Sums the tax by categories, and takes the advances off it.
#include "porez.h"
#include "einvoice/refuse_if.h"
#include "platform/text/numbers.h"

namespace
{

bool isKnownTariff(const ErnTarifa& tariff, QStringList& notices)
{
    const bool isKnown = tariff.isTaxed() || tariff.tip == "3" || tariff.tip == "4";
    if (!isKnown)
        notices += "Nepostojeci tip tarife";
    return isKnown;
}

std::optional<ErnStopa> PoreskaStopaInfo(const ErnDok& dok, const ErnTarifa& tariff, double taxable, double tax,
                                         QStringList& notices)
{
    const auto category = PoreskaKategorijaInfo(dok, tariff, notices);
    if (!category)
        return {};
    const bool isCharged = tariff.isTaxed() && !dok.isExempt();
    return ErnStopa{ROUND(taxable, 2), isCharged ? ROUND(tax, 2) : 0, *category};
}

std::pair<double, double> DajPorezZaStopu(const ErnDok& dok, const TariffKey& key)
{
    double taxable = 0, tax = 0;
    for (const ErnStavka& line : dok.stavke)
        if (line.tariff == key) {
            taxable += line.osn_por;
            tax += line.izn_por;
        }
    if (dok.vrsta.family == ErnVrsta::veleprodaja && dok.hasExtraCosts() && dok.tariffOfExtraCosts() == key) {
        taxable += dok.zaglavlje.trprev;
        tax += dok.zaglavlje.porprevizn;
    }
    return {taxable, tax};
}

const ErnTarifa& tariffOfAdvance(const ErnDok& dok, const ErnAvans& advance)
{
    const auto found = std::ranges::find_if(dok.portarife, [&](const ErnTarifa& tariff) {
        return tariff.key.tarifa == advance.tarifa && tariff.key.pdv_kat == advance.pdv_kat;
    });
    refuseIf(found == dok.portarife.end(),
             QStringLiteral("Avans %1 ima poresku tarifu %2 koju nema ni jedna stavka dokumenta!")
                 .arg(advance.ern_brdok, QString::number(advance.tarifa)));
    return *found;
}

void addSubtotal(ErnPorez& total, const ErnStopa& more)
{
    const auto same = std::ranges::find(total.subtotals, more.category, &ErnStopa::category);
    if (same == total.subtotals.end())
        return total.subtotals.append(more);
    same->taxableAmount = ROUND(same->taxableAmount + more.taxableAmount, 2);
    same->taxAmount = ROUND(same->taxAmount + more.taxAmount, 2);
}

} // namespace

std::optional<ErnKategorija> PoreskaKategorijaInfo(const ErnDok& dok, const ErnTarifa& tariff, QStringList& notices)
{
    if (!isKnownTariff(tariff, notices))
        return {};
    if (dok.chargesVat() && tariff.isTaxed())
        return ErnKategorija{"S", tariff.porez};
    return ErnKategorija{tariff.key.pdv_kat.trimmed(), dok.chargesVat() ? tariff.porez : 0,
                         tariff.key.pdv_osnov.trimmed()};
}

ErnPorez UkupanPorezInfo(const ErnDok& dok, QStringList& notices)
{
    ErnPorez total;
    for (const ErnTarifa& tariff : dok.portarife) {
        const auto [taxable, tax] = DajPorezZaStopu(dok, tariff.key);
        if (const auto subtotal = PoreskaStopaInfo(dok, tariff, taxable, tax, notices)) {
            addSubtotal(total, *subtotal);
            total.taxAmount = ROUND(total.taxAmount + subtotal->taxAmount, 2);
        }
    }
    return total;
}

QList<ErnPorezAvansa> porezAvansa(const ErnDok& dok, QStringList& notices)
{
    QList<ErnPorezAvansa> all;
    for (const ErnAvans& row : dok.avansi) {
        const auto earlier = std::ranges::find(all, row.ern_brdok, &ErnPorezAvansa::broj);
        ErnPorez& total = earlier == all.end() ? all.emplaceBack(ErnPorezAvansa{row.ern_brdok}).porez : earlier->porez;
        total.taxAmount = ROUND(total.taxAmount + row.iznpdv, 2);
        if (const auto subtotal = PoreskaStopaInfo(dok, tariffOfAdvance(dok, row), row.osnpdv, row.iznpdv, notices))
            addSubtotal(total, *subtotal);
    }
    return all;
}

ErnPorez DajUmanjeneIznoseTaxTotal(ErnPorez total, const QList<ErnPorezAvansa>& advances)
{
    total.taxAmount = 0;
    for (ErnStopa& subtotal : total.subtotals) {
        for (const ErnPorezAvansa& advance : advances)
            for (const ErnStopa& paid : advance.porez.subtotals)
                if (paid.category == subtotal.category) {
                    subtotal.taxableAmount = ROUND(subtotal.taxableAmount - paid.taxableAmount, 2);
                    subtotal.taxAmount = ROUND(subtotal.taxAmount - paid.taxAmount, 2);
                }
        total.taxAmount = ROUND(total.taxAmount + subtotal.taxAmount, 2);
    }
    return total;
}
