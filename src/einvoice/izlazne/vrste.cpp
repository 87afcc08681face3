// The table of the kinds, and the choice among them.
#include "vrste.h"
#include "platform/text/error_for_user.h"

namespace
{

/// The provider knows neither variant, and takes the plain kind.
enum class Variant { plain, withoutGoodsBooks, withoutUnit };

constexpr struct {
    ErnVrsta vrsta;
    Variant variant = Variant::plain;
} outgoingKinds[] = {
    {{7, ErnVrsta::odlozena, ErnVrsta::racun}},
    {{21, ErnVrsta::veleprodaja, ErnVrsta::racun}},
    {{18, ErnVrsta::veleprodaja, ErnVrsta::odobrenje}},
    {{19, ErnVrsta::veleprodaja, ErnVrsta::zaduzenje}},
    {{25, ErnVrsta::maloprodaja, ErnVrsta::racun}},
    {{25, ErnVrsta::maloprodajaBezRK, ErnVrsta::racun}, Variant::withoutGoodsBooks},
    {{29, ErnVrsta::avans, ErnVrsta::avansniRacun}},
    {{96, ErnVrsta::finansijska, ErnVrsta::odobrenje}},
    {{96, ErnVrsta::finansijskaAvans, ErnVrsta::odobrenje}, Variant::withoutUnit},
    {{97, ErnVrsta::finansijska, ErnVrsta::zaduzenje}},
};

Variant variantAtMinistry(const ErnKljuc& key, const QString& rk)
{
    const bool hasUnit = !key.org.trimmed().isEmpty();
    if (key.vp == 25 && !hasUnit)
        throw ErrorForUser("Parametar eOrg nema vrednost!");
    if (key.vp == 25 && rk != "D")
        return Variant::withoutGoodsBooks;
    return key.vp == 96 && !hasUnit ? Variant::withoutUnit : Variant::plain;
}

} // namespace

ErnVrsta vrstaDokumenta(const ErnKljuc& key, ErnKanal kanal, const QString& tip, const QString& rk)
{
    if (key.ok.trimmed().isEmpty())
        throw ErrorForUser("Parametar eOk nema vrednost!");
    if (isRetailUnit(tip) && key.vp != 25)
        throw ErrorForUser("Nije dozvoljeno za maloprodaju!");
    const Variant variant = kanal == ErnKanal::ministarstvo ? variantAtMinistry(key, rk) : Variant::plain;
    for (const auto& kind : outgoingKinds)
        if (kind.vrsta.vp == key.vp && kind.variant == variant)
            return kind.vrsta;
    throw ErrorForUser("Nepoznati tip dokumenta !");
}
