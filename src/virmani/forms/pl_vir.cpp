// The dialogs that print the payment orders of a payroll run or a commuting run.
#include "izbor_korekcije.h"
#include "libs/forms/form_name.h"
#include "libs/session/values.h"
#include "obracuni/forms/run_list.h"
#include "prevoz_list.h"
#include "stampa_virmana.h"
#include "virmani/vir_resenja.h"
#include "virmani/vir_zarade.h"

namespace
{

struct VrstaVirmana {
    const char* caption;
    Nalozi (*generator)(const Folder&, const LD200&);
};
constexpr VrstaVirmana zaPorez{"Virmani za porez i doprinose", Vir_por_i_dop};
constexpr VrstaVirmana zaObustave{"Virmani za obustave", Vir_obustave};
constexpr VrstaVirmana poResenju{"Virmani za porez i doprinose vlasnika PO RESENJU", Vir_po_resenju};

template <const VrstaVirmana& vrsta> class VirmaniObracuna : public StampaVirmana
{
public:
    VirmaniObracuna()
        : StampaVirmana(vrsta.caption)
    {
        run.showIn(*this, {.needed = true});
    }

private:
    Nalozi generate() override { return vrsta.generator(values().data, run); }

    RunList run;
};

class SpecifikacijaVirmana : public StampaVirmana
{
public:
    SpecifikacijaVirmana()
        : StampaVirmana("Specifikacija virmana")
    {
        run.showIn(*this, {.needed = true});
    }

private:
    Nalozi generate() override { return Vir_por_i_dop(values().data, run); }
    void print(const QString& kind, Nalozi& orders) override
    {
        orders.setOrder([&] { return orders.tr2.bytes(); }, [] { return true; });
        drukaj(kind, "VIRMAN_spec", orders);
    }

    RunList run;
};

class VirmaniZaBanke : public StampaVirmana
{
public:
    VirmaniZaBanke()
        : StampaVirmana("Virmani za isplate preko tekucih racuna")
    {
        korekcija.showIn(*this);
        column();
        run.showIn(*this, {.needed = true});
    }

private:
    Nalozi generate() override { return Vir_banke_1(values().data, run, korekcija.chosen()); }

    IzborKorekcije korekcija;
    RunList run;
};

class VirmaniZaPrevoz : public StampaVirmana
{
public:
    VirmaniZaPrevoz()
        : StampaVirmana("Virmani za isplate prevoza")
    {
        run.showIn(*this);
    }

private:
    Nalozi generate() override { return run.orders(QDate()); }

    PrevozList run;
};

} // namespace

FORM("pl_vir_pd", VirmaniObracuna<zaPorez>);
FORM("pl_vir_obustave", VirmaniObracuna<zaObustave>);
FORM("pl_vir_po_resenju", VirmaniObracuna<poResenju>);
FORM("pl_vir_spec", SpecifikacijaVirmana);
FORM("pl_vir_banke_1", VirmaniZaBanke);
FORM("pl_vir_prevoz", VirmaniZaPrevoz);
