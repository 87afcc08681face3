// Everything that a run's payout needs, printed by one button: lists, payslips and payment orders.
#include "izlaz/forms/sme_da_izadje.h"
#include "izvestaji/obrazac_listic.h"
#include "libs/dialogs/attempt.h"
#include "libs/dialogs/notices.h"
#include "libs/forms/form_name.h"
#include "libs/report/drukaj.h"
#include "libs/report/form_report.h"
#include "libs/session/values.h"
#include "obracuni/forms/run_list.h"
#include "statutory_forms/nz1.h"
#include "virmani/speczabanke.h"
#include "virmani/vir_resenja.h"
#include "virmani/vir_zarade.h"

/// A tick for each step. The ticked steps run in the order in which they stand.
class StampanjeObracuna : public FormReport
{
protected:
    StampanjeObracuna(const QString& caption, const RunsShown& shown)
        : FormReport(caption)
    {
        run.showIn(*this, shown);
        column();
    }

    /// `leaves` says what of the run goes out of the house with it.
    YesNo& step(const QString& text, std::function<void()> print, DeoObracuna leaves = {})
    {
        Step& added = steps.emplace_back();
        added.isTicked = true;
        added.leaves = leaves;
        added.print = std::move(print);
        tick(text, added.isTicked);
        return added.isTicked;
    }

    void print(const QString& layout, const report::Data& rows) { drukaj(device, layout, rows); }
    void spisak() { print("platnispisak_rj", PlatniSpisak(data, run).data()); }
    void specifikacija() { print("speczabanke", Speczabanke(data, run).report()); }

    void listici(bool bezMejla)
    {
        if (const QString layout = layoutListica(values().izgledlistica.toInt()); !layout.isEmpty())
            print(layout, Listici(data, run, {.bezMejla = bezMejla}).data());
    }

    /// The orders take the place of the run's earlier ones, whatever the device. They go onto printed forms: one copy,
    /// on the default printer, and never into a PDF.
    void virmani(const std::function<Nalozi()>& generate)
    {
        if (!run.isOn() || !kontrola_pristupa(akcijaIspravi))
            return;
        attempt([&] {
            Nalozi orders = generate();
            showNotices(windowTitle(), umanjeniNalozi(orders));
            if (device != u"PDF" && orders.first() && smeDaIzadje(windowTitle(), {nepotpuniNalozi(data, orders)}))
                ::drukaj(device, "VIRMAN", orders);
        });
    }

    const Folder data = values().data;
    RunList run;

private:
    void ereport(const QString& kind) override
    {
        device = kind;
        if (!mayLeave())
            return;
        for (const Step& each : steps)
            if (each.isTicked)
                each.print();
    }

    /// Asked once, for all that is ticked.
    bool mayLeave()
    {
        DeoObracuna all;
        for (const Step& each : steps)
            if (each.isTicked) {
                all.prijava |= each.leaves.prijava;
                all.isplate |= each.leaves.isplate;
                all.obustave |= each.leaves.obustave;
            }
        return !(all.prijava || all.isplate || all.obustave) || smeDaIzadje(windowTitle(), primedbe(data, run, all));
    }

    struct Step : Row {
        YesNo isTicked{this, "TICKED"};
        std::function<void()> print;
        DeoObracuna leaves;
    };
    std::list<Step> steps;
    QString device;
};

class StampanjeZarade : public StampanjeObracuna
{
public:
    StampanjeZarade()
        : StampanjeObracuna("Stampanje izvestaja ZARADE", {.kinds = {"K", "A"}, .needed = true, .picked = [this] {
                                                               proposeDecisions(), userrefresh();
                                                           }})
    {
        step("Platni spisak", [this] { spisak(); });
        step("Nalog blagajni za isplatu",
             [this] { print("nalogblagajni", PlatniSpisak(data, run, {.uGotovini = true}).data()); });
        step("Listici", [this] { listici(wanted.zEmajlom); }, {.obustave = true});
        step("Virman za porez i doprinose", [this] { virmani([this] { return Vir_por_i_dop(data, run); }); },
             {.prijava = true});
        step("Spisak za isplate na tekuce racune", [this] { specifikacija(); }, {.isplate = true});
        step("Virmani za isplate na tekuce racune",
             [this] { virmani([this] { return Vir_banke_1(data, run, korekcija()); }); }, {.isplate = true});
        poResenju = &step("Virmani za por. i dop.po resenju",
                          [this] { virmani([this] { return Vir_po_resenju(data, run); }); });
        proposeDecisions();
        step("Virmani za obustave", [this] { virmani([this] { return Vir_obustave(data, run); }); },
             {.obustave = true});
        column().tick("Iskljuci listice koji se salju Mejlom", wanted.zEmajlom);
        heading("Virmani na posebne racune radnika");
        wanted.KorigujVirman = Korekcija::nekorigovan;
        options("", wanted.KorigujVirman, {{1, "Nekorigovan iznos za isplatu"}}).then([this] {
            if (!isCorrected())
                wanted.KorigujVirmanIznos = 0;
        });
        options("", wanted.KorigujVirman, {{2, "Korigovan iznos za isplatu"}});
        options("", wanted.KorigujVirman, {{3, "Fiksni iznos za isplatu"}});
        box("Iznos", wanted.KorigujVirmanIznos).picture("9,999,999.99").shownIf([this] { return isCorrected(); });
    }

private:
    void proposeDecisions() { *poResenju = predlaziPoResenju(data, run); }
    Korekcija korekcija() const { return {Korekcija::Nacin(wanted.KorigujVirman.toInt()), wanted.KorigujVirmanIznos}; }
    bool isCorrected() const { return korekcija().nacin != Korekcija::nekorigovan; }

    struct : Row {
        YesNo zEmajlom{this, "zEmajlom"};
        Number KorigujVirman{this, "KorigujVirman", 1};
        Number KorigujVirmanIznos{this, "KorigujVirmanIznos", 10, 2};
    } wanted;
    YesNo* poResenju = nullptr; ///< whether the owners' orders are ticked
};

class StampanjeBolovanja : public StampanjeObracuna
{
public:
    StampanjeBolovanja()
        : StampanjeObracuna("Stampanje izvestaja BOLOVANJA", {.kinds = {"B", "P", "I"}, .ofFund = true, .needed = true})
    {
        step("Platni spisak", [this] { spisak(); });
        step("Listici", [this] { listici(false); }, {.obustave = true});
        step("Virmani za porez i doprinose", [this] { virmani([this] { return Vir_por_i_dop(data, run); }); },
             {.prijava = true});
        step("Spisak za isplate na tekuce racune", [this] { specifikacija(); }, {.isplate = true});
        step("Virmani za isplate na tekuce racune", [this] { virmani([this] { return Vir_banke_1(data, run); }); },
             {.isplate = true});
        step("Obrazac NZ-1", [this] {
            if (ObrazacNZ1 nz1(data, run); !nz1.isEmpty())
                print("NZ1", nz1.data());
        });
        Check1->shownIf([] { return false; });
    }
};

FORM("stampanje", StampanjeZarade);
FORM("stampanjebol", StampanjeBolovanja);
