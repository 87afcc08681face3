// Finds and picks payment codes by both their parts.
#include "sifplac_vro.h"
#include "codes.h"

static const char* const currentKatalog = "1";

static Lookup<KAD710> codesOutsidePayroll()
{
    return {"Izbor sifre placanja", [](KAD710& t) {
                return Codes(t.sifplac, "SIFPLAC").within(currentKatalog).column(t.sifplac2, "S2").name(t.naziv);
            }};
}

SifplacVroBox::SifplacVroBox(Field& field, const izbor::sifplac_vro& wanted)
    : LookupBox(field, codesOutsidePayroll())
    , sifplac2_(wanted.sifplac2)
{
    if (!wanted.tip.isEmpty())
        table_->setFilter([this, tip = wanted.tip] { return (*this)->tip == tip; });
}

bool SifplacVroBox::seek()
{
    const QString code = field()->value().toString();
    return sifplac2_ ? table_->find(currentKatalog, code, *sifplac2_) : table_->find(currentKatalog, code);
}

void SifplacVroBox::load()
{
    Box::load();
    seek();
}

bool SifplacVroBox::accepts()
{
    if (sifplac2_ && !seek())
        *sifplac2_ = ""; // it belonged to the code that stood here before
    if (!seek()) {
        const auto code = choose(field()->value().toString().trimmed());
        if (!code)
            return false;
        field()->set(*code);
    }
    return PickBox::accepts();
}

std::optional<QString> SifplacVroBox::choose(const QString& typed)
{
    const auto code = LookupBox::choose(typed);
    if (code && sifplac2_)
        *sifplac2_ = (*this)->sifplac2;
    return code;
}
