// The totals of a year on the screen, a line for each run.
#include "libs/forms/browse_form.h"
#include "libs/forms/form_name.h"
#include "libs/report/prikazreporta.h"
#include "libs/session/current_firm.h"
#include "rekapitulacija_godine.h"
#include "schema/maticni.h"
#include <QPushButton>

namespace
{

class Rekapit3 : public BrowseForm<Work<REKAPIT>>
{
public:
    explicit Rekapit3(const QString& kind, const QString& layout = "rekapit3T")
        : BrowseForm(RekapitulacijaGodine(kind).naslov)
        , year_(kind)
        , shownYear_(year_.zgodina.toInt())
    {
        yearBox_ = &above().box("Godina", year_.zgodina).digits();
        auto& show = above().beside().push("&Prikazi", [this] {
            if (leaveControl())
                run([this] { prikazi(); });
        });
        show.setAutoDefault(true);
        addColumns();
        akcija("", [this, layout] { print(layout); });
    }

private:
    bool load() override
    {
        yearBox_->setFocus();
        return BrowseForm::load();
    }

    double bruto1() const { return table.neto + table.pio1 + table.zdrav1 + table.nezap1 + table.porez; }
    double bruto2() const { return bruto1() + table.pio2 + table.zdrav2 + table.nezap2 + table.bene; }

    void addColumns()
    {
        column(table.mesec, "Mesec").centre();
        column(table.brdok, "Br").centre();
        column("BRUTO2", [this] { return bruto2(); }).picture("9,999,999,999.99").bold();
        column(table.bene, "Bene").picture(amountPicture);
        column(table.pio2, "PIO2").picture(amountPicture);
        column(table.zdrav2, "ZDrav2").picture(amountPicture);
        column(table.nezap2, "Nezap2").picture(amountPicture);
        column("BRUTO1", [this] { return bruto1(); }).picture(amountPicture).bold();
        column(table.porez, "Porez").picture(amountPicture);
        column(table.pio1, "PIO1").picture(amountPicture);
        column(table.zdrav1, "ZDrav1").picture(amountPicture);
        column(table.nezap1, "Nezap1").picture(amountPicture);
        column(table.neto, "Neto").picture(amountPicture);
        column("Total PIO", [this] { return table.pio1 + table.pio2; }).picture(amountPicture);
        freeze(2);
    }

    void prikazi()
    {
        Work<REKAPIT> ofWorkers;
        year_.fill(ofWorkers);
        all();
        zbirPoObracunima(ofWorkers, table);
        table.first();
        shownYear_ = year_.zgodina.toInt();
    }

    void print(const QString& layout)
    {
        CurrentFirm firm;
        report::Data data(table);
        data.with(firm).value("zgodina", shownYear_).value("TipIzv", year_.tipIzv.value());
        prikazreporta(layout, data.value("NaslovIzvestaja", year_.naslov.value()));
    }

    RekapitulacijaGodine year_;
    int shownYear_; ///< the box may hold another by now
    Box* yearBox_;
};

struct Rekapit31 : Rekapit3 {
    explicit Rekapit31(const QString& kind)
        : Rekapit3(kind, "rekapit31")
    {
    }
};

FORM("rekapit3", Rekapit3, QString);
FORM("rekapit31", Rekapit31, QString);

} // namespace
