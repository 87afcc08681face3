// Follows the chain of amendments back, as far as their amounts are needed to make up the tax that is declared now.
#include "izmenjene_prijave.h"
#include "dugovanja.h"
#include "eporezi/prijave.h"
#include "placanja.h"
#include "platform/text/numbers.h"

std::vector<NeplacenaPrijava> neplaceneIzmenjene(const Folder& data, const PPPPD10& header)
{
    Open<F130> firm(data);
    if (!isFiled(header) || header.izm_id.isEmpty() || (firm.find(header.ok) && firm.oo == "02") ||
        jePrePamcenja(data, header))
        return {};
    std::vector<NeplacenaPrijava> unpaid;
    Open<PPPPD10> amended(data);
    double left = porezIDoprinosi(header) - header.bop_iznos;
    double lacks = left - poslatoZaIzmenjene(data, header); // what went too much for one makes up for another
    for (const int brojpu : izmenjenePrijave(data, header.ok, header.brojpu.toInt())) {
        if (lacks < 1 || !amended.find(header.ok, brojpu)) // a dinar may be rounded
            break;
        const double due = std::min<double>(left, amended.bop_iznos), sent = poslatoZaPrijavu(data, amended);
        if (const double rest = std::min(due - sent, lacks); rest >= 1) {
            unpaid.push_back({brojpu, ROUND(sent + rest, 2)});
            lacks -= rest;
        }
        left -= due;
    }
    return unpaid;
}

double poslatoZaIzmenjene(const Folder& data, const PPPPD10& header)
{
    if (!header.ovp.exists()) // entered by hand for income outside employment: no order pays it
        return 0;
    double sent = 0;
    Open<PPPPD10> amended(data);
    for (const int brojpu : izmenjenePrijave(data, header.ok, header.brojpu.toInt()))
        if (amended.find(header.ok, brojpu))
            sent += poslatoZaPrijavu(data, amended);
    return ROUND(sent, 2);
}

bool findIzmenjena(PPPPD10& header, const VIRMANI& order)
{
    static const QStringList taxes{vrste::porez, vrste::porezPrevoza, vrste::porezPrihoda};
    if (!order.status || !taxes.contains(order.sifra) || !order.konto1.isEmpty() ||
        !header.find(order.ok, QString(order.kome).toInt()) || header.oznaka_pu.isEmpty())
        return false;
    PPPPD10 others;
    others.open(header.path());
    for (const auto& other : others.range(order.ok))
        if (other.izm_id == header.oznaka_pu && other.brojpu != header.brojpu && isFiled(other))
            return true;
    return false;
}

bool findPoslednjaIzmena(PPPPD10& last, const Folder& data, const PPPPD10& header)
{
    if (header.oznaka_pu.isEmpty() || poslatoZaPrijavu(data, header) != 0 || jePrePamcenja(data, header))
        return false;
    int brojpu = 0;
    size_t longest = 0;
    for (const auto& other : last.range(header.ok)) {
        if (!isFiled(other) || other.izm_id.isEmpty())
            continue;
        const auto chain = izmenjenePrijave(data, other.ok, other.brojpu.toInt());
        if (chain.size() > longest && std::ranges::find(chain, header.brojpu.toInt()) != chain.end()) {
            longest = chain.size();
            brojpu = other.brojpu.toInt();
        }
    }
    return longest > 0 && last.find(header.ok, brojpu);
}
