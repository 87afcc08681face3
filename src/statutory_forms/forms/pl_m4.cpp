// The M-4 of one worker, and the M-4/SP of one owner.
#include "godina_obrasca.h"
#include "libs/forms/form_name.h"
#include "libs/lookups/izbor.h"
#include "libs/report/form_report.h"
#include "m4_dialogs.h"

namespace
{

template <const VarijantaM4& variant> class PojedinacniM4 : public FormReport
{
public:
    PojedinacniM4()
        : FormReport(variant.owners ? "M4-SP POJEDINACNI" : "M4 POJEDINACNI")
    {
        persons.setFilter([this] { return (persons.vlasnik == "D") == variant.owners; });
        godina.boxIn(*this, "Godina");
        box("Sifra", asked.sifra, izbor::radnik).from(persons);
        tick("Prethodno doradi", asked.dorada);
    }

private:
    void ereport(const QString& kind) override
    {
        Work<M4> rows;
        rows.setOrderOfEntry();
        formM4(rows, values().data, values().zok, godina, variant, QString(asked.sifra));
        if (asked.dorada)
            doradiM4(rows, {.enhanced = true, .film = !variant.owners});
        FirmaM4 firm;
        drukaj(kind, variant.owners ? "m-4-SP" : "m-4", firm.printing(rows, godina));
    }

    Open<KAD120> persons{values().data};
    GodinaObrasca godina;
    struct : Row {
        Text sifra{this, "SIFRA", 7};
        YesNo dorada{this, "DORADA"};
    } asked;
};

} // namespace

FORM("pl_m4", PojedinacniM4<VarijantaM4::m4>);
FORM("pl_m4sp", PojedinacniM4<VarijantaM4::m4sp>);
