// The small lists of a pharmacy, and its box for a price.
#include "izbor_apoteka.h"
#include "article_search.h"
#include "rob/cene_leka.h"
#include "schema/maticni.h"

template <class Type> static Codes codesWithKod(Type& t)
{
    return codesByWords(t.sifra, t.naziv).column(t.kod, "kod").mustExist();
}

const Lookup<LEK130> izbor::gen_naziv("Izbor sifre",
                                      [](LEK130& t) { return codesByWords(t.sifra, t.naziv).mustExist(); });
const Lookup<LEK140> izbor::pharm_grp("Izbor sifre", codesWithKod<LEK140>);
const Lookup<LEK150> izbor::primena("Izbor sifre", codesWithKod<LEK150>);
const Lookup<LEK160> izbor::oblik("Izbor sifre", codesWithKod<LEK160>);

const Lookup<KAD260> izbor::vpl("Izbor VRSTE PLACANJA", [](KAD260& t) {
    return Codes(t.vpl, "Sif.vpl").name(t.naziv).column(t.prc, "(%)PLACANJA");
});

std::function<bool()> mora_puna_sifra(const Text& code)
{
    return [&code] {
        const bool isFull = QString(code).trimmed().size() == code.width();
        if (!isFull)
            warn(QString("Morate uneti svih %1 karaktera").arg(code.width()), "Informacija");
        return isFull;
    };
}

ApoCena::ApoCena(Number& cena, const Given& org, const Given& sifra)
    : Box(cena)
    , cena_(cena)
    , org_(org)
    , sifra_(sifra)
{
    picture("999,999,999.99");
}

bool ApoCena::accepts()
{
    if (QList{1, 2, 11, 12}.contains(values().zvp.toInt()))
        return cena_ > 0 && Box::accepts();
    if (QString(org_).isEmpty() || QString(sifra_).isEmpty()) {
        refuse("Nedovoljan broj parametara", "Greska");
        cena_ = 0;
        return true;
    }
    return izbor_cene() && Box::accepts();
}

bool ApoCena::izbor_cene()
{
    Work<CENELEKA> prices;
    ceneNaStanju(values().data, values().zok, org_, sifra_, prices);
    if (prices.find(double(cena_)))
        return true;
    prices.setOrder([&] { return sortableBytes(prices.cena); }, [] { return true; }, true);
    if (!UzmiSifru("Izbor sifre", prices, {{prices.cena, "Cena"}, {prices.kol, "Kolicina"}}))
        return false;
    cena_ = prices.cena;
    return true;
}
