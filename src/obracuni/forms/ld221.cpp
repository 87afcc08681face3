// The compensations of all workers of a run, by the kinds of the older catalogue. Today's lines have the blank one.
#include "libs/forms/browse_form.h"
#include "libs/forms/form_name.h"
#include "libs/lookups/combobox.h"
#include "run_lines.h"

namespace
{

class NaknadeObracuna : public BrowseForm<LD220>
{
public:
    explicit NaknadeObracuna(const LD200& obracun)
        : BrowseForm("NAKNADE ZA ISPLATU")
        , obracun(obracun)
    {
        table.setOrder(table.ld221);
        showKind();
        worker.follow(table, worker.kad120, table.ok, table.sifra);
        auto options = izbor::combobox_vpl();
        options.insert(options.begin(), {QString(""), "Po siframa placanja"});
        showRun(above(), obracun);
        above().beside().choice("&Vrsta naknada", chosen.vpl, options).passedOver().then([this] {
            run([this] { showKind(); });
        });
        column(table.sifra, "Sifra");
        column(worker.prezime, "Prezime");
        column(worker.ime, "Ime");
        column(table.sati, "Sati/Dani");
        column(table.prc, "%");
        column(table.iznos, "Bruto Iznos");
    }

private:
    void showKind() { only(obracun.ok, obracun.godina, obracun.mesec, obracun.brdok, chosen.vpl); }

    const LD200& obracun;
    Open<KAD120> worker{values().data};
    KAD260 chosen;
};

} // namespace

FORM("ld221", NaknadeObracuna, LD200);
