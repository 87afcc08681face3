// NZ-1 printed straight from a payroll run.
#include "libs/dialogs/door.h"
#include "libs/forms/form_name.h"
#include "libs/report/form_report.h"
#include "libs/report/prikazreporta.h"
#include "libs/session/values.h"
#include "obracuni/forms/run_list.h"
#include "statutory_forms/nz1.h"

namespace
{

class Nz1OfRun : public FormReport
{
public:
    Nz1OfRun()
        : FormReport("Obrazac NZ-1")
    {
        run_.showIn(*this, {.coloured = false});
    }

private:
    void ereport(const QString& kind) override
    {
        if (must(run_.isOn(), "Nema podataka za stampu!"))
            drukaj(kind, "NZ1", ObrazacNZ1(values().data, run_).data());
    }

    RunList run_;
};

bool stampaj_nz1(const Argument& run)
{
    prikazreporta("NZ1", ObrazacNZ1(values().data, run.as<LD200>()).data());
    return true;
}

} // namespace

FORM("pl_nz1", Nz1OfRun);
PROCEDURE("stampaj_nz1", stampaj_nz1);
