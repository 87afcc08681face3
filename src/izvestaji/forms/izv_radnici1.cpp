// The list of the firm's workers on a day.
#include "izvestaj_firme.h"
#include "libs/lookups/period.h"
#include "obracuni/staz.h"

namespace
{

class IzvRadnici1 : public IzvestajFirme
{
public:
    IzvRadnici1()
        : IzvestajFirme("Spisak radnika")
    {
        asked_.zdatum = QDate::currentDate();
        asked_.zpol = "S";
        asked_.zstanje = "A";
        put("Na dan", new DatumBox(asked_.zdatum));
        options("Pol", asked_.zpol, {{"S", "Svih"}, {"M", "Muskaraca"}, {"Z", "Zena"}});
        options("Stanje", asked_.zstanje, {{"A", "Aktivnih"}, {"B", "Bivsih"}, {"S", "Svih"}});
    }

private:
    bool isListed(const KAD120& worker) const
    {
        const bool isKnownSex = worker.pol.isEmpty() || worker.pol == "M" || worker.pol == "Z";
        return (asked_.zpol == "S" ? isKnownSex : worker.pol == asked_.zpol) &&
               (asked_.zstanje == "S" || jeZaposlen(worker, asked_.zdatum) == (asked_.zstanje == "A"));
    }

    void ereport(const QString& kind) override
    {
        Open<KAD120> workers(values().data);
        workers.setRange(values().zok);
        workers.setFilter([&] { return isListed(workers); });
        stampaj(kind, "sp_radnika", report::Data(workers).value("NaslovIzvestaja", "SPISAK RADNIKA "), asked_);
    }

    struct : Row {
        Date zdatum{this, "ZDATUM"};
        Text zpol{this, "ZPOL", 1};
        Text zstanje{this, "ZSTANJE", 1};
    } asked_;
};

FORM("izv_radnici1", IzvRadnici1);

} // namespace
