// Asks for copies and pages, and puts the report out.
#include "prikazreporta.h"
#include "drukaj.h"
#include "form_report.h"

namespace
{

class PrikazReporta : public FormReport
{
public:
    PrikazReporta(const QString& layout, const report::Data& data, int vposla)
        : FormReport("Prikaz izvestaja")
        , layout_(layout)
        , data_(data)
        , vposla_(vposla)
    {
        setObjectName("prikazreporta");
        druk.zbrkopija = zapamcene_kopije(layout);
        druk.zdostrane = 9999;
        box("Broj kopija :", druk.zbrkopija).check([this] { return druk.zbrkopija >= 1; }, "Najmanje jedna kopija");
        box("Od strane:", druk.zodstrane).length(4);
        box("Do strane:", druk.zdostrane).length(4);
    }

private:
    void ereport(const QString& kind) override
    {
        drukaj(kind, layout_, data_, vposla_);
        accept();
    }

    const QString layout_;
    const report::Data& data_;
    const int vposla_;
};

} // namespace

void prikazreporta(const QString& layout, const report::Data& data, int vposla)
{
    PrikazReporta(layout, data, vposla).exec();
}
