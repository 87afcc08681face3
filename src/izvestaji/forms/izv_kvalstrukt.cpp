// The structure of the staff on a day: by qualification, and by age and sex.
#include "izvestaj_firme.h"
#include "izvestaji/struktura_radnika.h"
#include "libs/dialogs/door.h"
#include "libs/lookups/period.h"

namespace
{

class StrukturaNaDan : public IzvestajFirme
{
protected:
    explicit StrukturaNaDan(const QString& caption)
        : IzvestajFirme(caption)
    {
        asked.zdatum = QDate::currentDate();
        put("Na dan", new DatumBox(asked.zdatum));
    }

    struct : Row {
        Date zdatum{this, "ZDATUM"};
    } asked;
};

struct IzvKvalstrukt : StrukturaNaDan {
    IzvKvalstrukt()
        : StrukturaNaDan("Kvalifikaciona struktura radnika")
    {
    }

    void ereport(const QString& kind) override
    {
        KvalifikacionaStruktura levels(values().data, values().zok, asked.zdatum);
        stampaj(kind, "sp_kadstrukt", levels, asked);
    }
};

struct IzvStarosnastrukt : StrukturaNaDan {
    IzvStarosnastrukt()
        : StrukturaNaDan("Starosna i polna struktura radnika")
    {
    }

    void ereport(const QString& kind) override
    {
        StarosnaStruktura first(values().data, values().zok, asked.zdatum, StarosnaStruktura::byDecades);
        StarosnaStruktura second(values().data, values().zok, asked.zdatum, StarosnaStruktura::ofStatistics);
        if (!first.unborn.isEmpty())
            inform("Pocetni datum mora biti \n pre krajnjeg datuma!\nZbog datuma rodjenja nisu uracunati radnici: " +
                   first.unborn.join(", "));
        stampaj(kind, "sp_starstrukt", first, asked);
        stampaj(kind, "sp_starstrukt2", second, asked);
    }
};

FORM("izv_kvalstrukt", IzvKvalstrukt);
FORM("izv_starosnastrukt", IzvStarosnastrukt);

} // namespace
