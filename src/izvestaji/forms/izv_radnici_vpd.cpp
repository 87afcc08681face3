// The tax lines of all firms that were calculated at 12 % too early.
#include "libs/forms/form_name.h"
#include "libs/report/form_report.h"
#include "libs/session/values.h"
#include "platform/tables/work_table.h"
#include "schema/maticni.h"
#include "schema/obracuni.h"
#include <QLabel>

namespace
{

class IzvRadniciVpd : public FormReport
{
public:
    IzvRadniciVpd()
        : FormReport("Spisak sa porezom 12% pre decembra 2006")
    {
        namesFirm = false;
        put({}, new QLabel("Spisak obuhvata obracune svih firmi."));
    }

private:
    /// Of each firm only the years in question are read.
    static void findEarlyTaxes(Work<LD230>& found)
    {
        Open<F130> firms(values().data);
        Open<LD230> levies(values().data);
        for (auto& firm : firms.rows())
            for (auto& levy : levies.range(firm.ok)) {
                if (levy.godina >= 2007)
                    break;
                if (levy.sifdop == "01" && levy.prc == 12 && levy.mesec != "12")
                    found.newRow(levy);
            }
    }

    void ereport(const QString& kind) override
    {
        if (!kontrola_pristupa(akcijaPregled, sveFirme))
            return;
        Work<LD230> taxes;
        findEarlyTaxes(taxes);
        Open<KAD120> worker(values().data);
        Open<F130> firm(values().data);
        worker.follow(taxes, worker.kad120, taxes.ok, taxes.sifra);
        firm.follow(taxes, firm.f130, taxes.ok);
        drukaj(kind, "sp_porez_12", report::Data(taxes).with(worker).with(firm));
    }
};

FORM("izv_radnici_vpd", IzvRadniciVpd);

} // namespace
