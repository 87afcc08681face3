// A box for the payment code of an income that is paid outside the payroll.
#pragma once
#include "lookup.h"
#include "schema/maticni.h"

namespace izbor
{
struct sifplac_vro;
}

/// One code may stand in the catalogue several times, with other rates; its second part tells these rows apart.
class SifplacVroBox : public LookupBox<KAD710>
{
public:
    SifplacVroBox(Field&, const izbor::sifplac_vro&);
    void load() override;

protected:
    bool accepts() override;
    std::optional<QString> choose(const QString& typed) override;

private:
    bool seek();

    Text* sifplac2_;
};

namespace izbor
{

///     box("Sifra placanja", row.sifplac, izbor::sifplac_vro{&row.sifplac2, "2"});
struct sifplac_vro {
    Text* sifplac2 = nullptr; ///< gets the second part of the row that the user picks; without it any will do
    QString tip = {};         ///< only the codes for workers ("1"), or for persons outside employment ("2")
    SifplacVroBox* box(Field& field) const { return new SifplacVroBox(field, *this); }
};

} // namespace izbor
