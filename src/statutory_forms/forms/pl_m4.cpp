// The M-4 of one worker, and the M-4/SP of one owner.
#include "godina_obrasca.h"
#include "libs/dialogs/notices.h"
#include "libs/forms/form_name.h"
#include "libs/lookups/izbor.h"
#include "libs/report/form_report.h"
#include "m4_dialogs.h"
#include "statutory_forms/m4_linije.h"

namespace
{

template <bool ofOwners> class PojedinacniM4 : public FormReport
{
public:
    PojedinacniM4()
        : FormReport(ofOwners ? "M4-SP POJEDINACNI" : "M4 POJEDINACNI")
    {
        persons.setFilter([this] { return isOwnEmployer(persons) == ofOwners; });
        godina.boxIn(*this, "Godina");
        box("Sifra", asked.sifra, izbor::radnik).from(persons);
        tick("Prethodno doradi", asked.dorada);
    }

private:
    void ereport(const QString& kind) override
    {
        Work<M4> rows;
        const QStringList notices = formM4(rows, {values().data, values().zok, godina, ofOwners ? "P" : "R"});
        const bool isChosen = persons.find(values().zok, asked.sifra);
        for (auto& row : rows.rows())
            if (!isChosen || row.jmbg != persons.jmbg)
                row.erase();
        showNotices(windowTitle(), notices.filter(asked.sifra));
        if (asked.dorada)
            doradiM4(rows, {.enhanced = true, .film = !ofOwners});
        FirmaM4 firm;
        drukaj(kind, ofOwners ? "m-4-SP" : "m-4", firm.printing(rows, godina));
    }

    Open<KAD120> persons{values().data};
    GodinaObrasca godina;
    struct : Row {
        Text sifra{this, "SIFRA", 7};
        YesNo dorada{this, "DORADA"};
    } asked;
};

} // namespace

FORM("pl_m4", PojedinacniM4<false>);
FORM("pl_m4sp", PojedinacniM4<true>);
