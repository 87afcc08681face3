// The certificates of a worker's length of service ("1") and of his employment ("2").
#include "izvestaj_firme.h"
#include "izvestaji/radni_staz.h"
#include "libs/dialogs/door.h"
#include "libs/lookups/izbor.h"
#include "libs/lookups/period.h"
#include "obracuni/formiranje.h"

namespace
{

class PotvrdaOStazu : public IzvestajFirme
{
public:
    explicit PotvrdaOStazu(const QString& obrazac)
        : IzvestajFirme("Potvrda o radnom stazu")
        , isOfEmployment_(obrazac.trimmed() == "2")
    {
        asked_.zdatum = QDate::currentDate();
        if (isOfEmployment_)
            heading("Potvrda o radnom odnosu");
        auto& radnik = put("Radnik", izbor::radnik.box(asked_.zsifra));
        put("Na dan", new DatumBox(asked_.zdatum));
        display(radnik->ime, "Ime");
        display(radnik->prezime, "Prezime");
    }

private:
    void ereport(const QString& kind) override
    {
        Open<KAD120> worker(values().data);
        worker.setRange(values().zok, asked_.zsifra);
        worker.first();
        if (isOfEmployment_)
            stampaj(kind, "radniodnos", worker, asked_);
        else if (!worker.isOn() || hasService(worker))
            printService(kind, worker);
    }

    bool hasService(const KAD120& worker)
    {
        return must(!worker.datdoso.isBlank(), nemaDatumDolaska(worker)) &&
               must(worker.datdoso <= asked_.zdatum, "Pocetni datum mora biti \n pre krajnjeg datuma!");
    }

    void printService(const QString& kind, KAD120& worker)
    {
        const Staz staz = ukupanStaz(worker, asked_.zdatum);
        report::Data data(worker);
        data.value("GodineMR", staz.godina).value("MeseciMR", staz.meseci).value("DaniMR", staz.dana);
        stampaj(kind, "radnistaz", data.value("textmr", stazRecima(staz)), asked_);
    }

    struct : Row {
        Text zsifra{this, "ZSIFRA", 7};
        Date zdatum{this, "ZDATUM"};
    } asked_;
    const bool isOfEmployment_;
};

FORM("potvrda", PotvrdaOStazu, QString);

} // namespace
