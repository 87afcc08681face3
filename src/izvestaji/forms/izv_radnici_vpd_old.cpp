// The workers of all firms who still have a tax category, mostly one that is no longer in use.
#include "libs/forms/form_name.h"
#include "libs/lookups/izbor.h"
#include "libs/report/form_report.h"
#include "libs/session/values.h"
#include "schema/maticni.h"

namespace
{

class IzvRadniciVpdOld : public FormReport
{
public:
    IzvRadniciVpdOld()
        : FormReport("Spisak radnika sa iskljucenim kategorijama")
    {
        namesFirm = false;
        box("KATEGORIJA RADNIKA", asked_.vpd, izbor::vpd).moze_bezsifre();
    }

private:
    void ereport(const QString& kind) override
    {
        if (!kontrola_pristupa(akcijaPregled, sveFirme))
            return;
        Open<KAD120> workers(values().data);
        Open<F130> firm(values().data);
        Open<KAD410> category(values().data);
        firm.follow(workers, firm.f130, workers.ok);
        category.find(asked_.vpd);
        workers.setFilter([&] { return workers.datotiso.isBlank() && workers.vpd == asked_.vpd; });
        drukaj(kind, "sp_radnika_vpd_old",
               report::Data(workers).with(firm).with(category).value("zvpd", asked_.vpd.value()));
    }

    struct : Row {
        Text vpd{this, "VPD", 3};
    } asked_;
};

FORM("izv_radnici_vpd_old", IzvRadniciVpdOld);

} // namespace
