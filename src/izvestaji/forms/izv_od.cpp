// The month report OD.
#include "izvestaj_firme.h"
#include "izvestaji/obrazac_od.h"
#include "libs/lookups/period.h"

namespace
{

class IzvOd : public IzvestajFirme
{
public:
    IzvOd()
        : IzvestajFirme("Mesecni pregled doprinosa (OD)")
    {
        asked_.zgodina = values().zposlgodina;
        asked_.zmesec = "01";
        box("Godina", asked_.zgodina).digits();
        choice("Mesec", asked_.zmesec, izbor::mesec());
    }

private:
    void ereport(const QString& kind) override
    {
        Work<DOPRINOSI_MESECA> rows;
        obrazac_od(values().data, values().zok, asked_.zgodina.toInt(), asked_.zmesec, rows);
        Open<KAD430> levy(values().data);
        levy.follow(rows, levy.kad430, rows.sifdop);
        stampaj(kind, "OD", report::Data(rows).with(levy), asked_);
    }

    struct : Row {
        Number zgodina{this, "ZGODINA", 4};
        Text zmesec{this, "ZMESEC", 2};
    } asked_;
};

FORM("izv_od", IzvOd);

} // namespace
