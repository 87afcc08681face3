// The deductions of all workers of a run, one kind at a time.
#include "libs/forms/form_name.h"
#include "libs/lookups/combobox.h"
#include "obracuni/obustave.h"
#include "run_lines.h"
#include "schema/obustave.h"

namespace
{

class ObustaveObracuna : public RunLines<LD240>
{
public:
    explicit ObustaveObracuna(const LD200& ofRun)
        : RunLines("OBUSTAVE", ofRun)
    {
        addKinds();
        worker.follow(table, worker.kad120, table.ok, table.sifra);
        creditor.follow(table, creditor.kre220, table.ok, table.vob, table.kreditor);
        followLines(standing, table);
        column(table.vob, "VOB");
        column(table.sifra, "Sifra");
        column(worker.ime, "Ime");
        column(worker.prezime, "Prezime");
        column(table.kreditor, "Sif.kred");
        column(creditor.naziv, "Kreditor");
        column(table.tr, "Tekuci racun");
        column(table.partija, "Partija");
        column(table.opis, "Opis");
        column(table.iznos, "Iznos");
        column(table.stopa, "Stopa(%)").blankZero();
        column(standing.iznos, "Iznos KREDITA").blankZero();
        column(standing.preth_otpl, "Prethodno otpl.").blankZero();
    }

private:
    /// It begins with the kind of the run's first deduction.
    void addKinds()
    {
        Open<KAD240> kinds(values().data);
        kinds.first();
        chosen.vob = table.find(obracun.ok, obracun.godina, obracun.mesec, obracun.brdok) ? table.vob : kinds.vob;
        table.setOrder(table.ld242);
        showKind();
        above().beside().choice("&Vrsta obustava", chosen.vob, izbor::combobox_vob()).passedOver().then([this] {
            run([this] { showKind(); });
        });
    }

    void showKind() { only(obracun.ok, obracun.godina, obracun.mesec, obracun.brdok, chosen.vob); }
    bool mayChange() override { return must(false, "Nije dozvoljeno!"); }

    Open<KAD120> worker{values().data};
    Open<KRE220> creditor{values().data};
    Open<KRE240> standing{values().data};
    KAD240 chosen;
};

} // namespace

FORM("ld241", ObustaveObracuna, LD200);
