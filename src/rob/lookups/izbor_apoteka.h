// The boxes of a pharmacy, beside those for its medicines (izbor_artikla.h) and its partners (`izbor::komitent`).
#pragma once
#include "libs/lookups/lookup.h"
#include "schema/lek.h"

struct KAD260;

namespace izbor
{

// What describes a medicine.
extern const Lookup<LEK130> gen_naziv;
extern const Lookup<LEK140> pharm_grp;
extern const Lookup<LEK150> primena;
extern const Lookup<LEK160> oblik;

extern const Lookup<KAD260> vpl; ///< kinds of payment

} // namespace izbor

/// For the code in the edit form of one of these lists: `box(...).key().check(mora_puna_sifra(row.sifra))`
std::function<bool()> mora_puna_sifra(const Text& code);

/// The price of a medicine on a document of the kind `zvp`. Purchases and their returns take any above 0, others only
/// one at which the unit has it in stock.
class ApoCena : public Box
{
public:
    ApoCena(Number& cena, const Given& org, const Given& sifra);

protected:
    bool accepts() override;

private:
    bool izbor_cene();

    Number& cena_;
    const Given org_, sifra_;
};
