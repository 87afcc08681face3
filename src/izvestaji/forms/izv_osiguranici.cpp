// The lists of those who were insured in a period: workers, and members of their families.
#include "izvestaj_firme.h"
#include "libs/lookups/period.h"

namespace
{

class SpisakOsiguranih : public IzvestajFirme
{
protected:
    explicit SpisakOsiguranih(const QString& caption)
        : IzvestajFirme(caption)
    {
        period.zdodatuma = QDate::currentDate();
        heading("Doslih u periodu");
        box("od", period.zoddatuma), beside().put("do", new DatumBox(period.zdodatuma));
    }

    bool isListed(const Date& came, const KAD120& worker) const
    {
        return period.zoddatuma <= came && came <= period.zdodatuma && worker.datotiso.isBlank();
    }

    struct : Row {
        Date zoddatuma{this, "ZODDATUMA"};
        Date zdodatuma{this, "ZDODATUMA"};
    } period;
};

struct IzvOsiguranici : SpisakOsiguranih {
    IzvOsiguranici()
        : SpisakOsiguranih("Spisak osiguranika")
    {
    }

    void ereport(const QString& kind) override
    {
        Open<KAD120> workers(values().data);
        Open<KAD250> municipality(values().data);
        municipality.follow(workers, municipality.kad250, workers.ops);
        workers.setRange(values().zok);
        workers.setFilter([&] { return isListed(workers.datdoso, workers); });
        stampaj(kind, "sp_zavod_soc1", report::Data(workers).with(municipality), period);
    }
};

struct IzvOsiguranici2 : SpisakOsiguranih {
    IzvOsiguranici2()
        : SpisakOsiguranih("Spisak clanova porodice osiguranika")
    {
    }

    void ereport(const QString& kind) override
    {
        Open<KAD140> members(values().data);
        Open<KAD120> worker(values().data);
        worker.follow(members, worker.kad120, members.ok, members.sifra);
        members.setRange(values().zok);
        members.setFilter([&] { return isListed(members.datdoso, worker); });
        stampaj(kind, "sp_zavod_soc2", report::Data(members).with(worker), period);
    }
};

FORM("izv_osiguranici", IzvOsiguranici);
FORM("izv_osiguranici2", IzvOsiguranici2);

} // namespace
