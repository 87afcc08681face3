// The workers of a run: where it is corrected worker by worker. The caller holds the run.
#include "edit_ld210.h"
#include "libs/dialogs/attempt.h"
#include "libs/dialogs/input.h"
#include "libs/dialogs/notices.h"
#include "libs/forms/form_name.h"
#include "maticni/sifplac.h"
#include "obracuni/ispravke.h"
#include "obracuni/neobicno.h"
#include "obracuni/ranije_konacne.h"
#include "obracuni/run.h"
#include "platform/text/numbers.h"
#include "run_lines.h"
#include "run_work.h"
#include <QPushButton>

namespace
{

class RadniciObracuna : public RunLines<LD210>
{
public:
    explicit RadniciObracuna(LD200& held)
        : RunLines("OBRACUN ZARADE - RADNICI", held)
        , held(held)
    {
        only(held.ok, held.godina, held.mesec, held.brdok);
        worker.follow(table, worker.kad120, table.ok, table.sifra);
        sector.follow(table, sector.kad100, table.ok, table.sector);
        cc.follow(table, cc.kad070, table.ok, table.cc);
        category.follow(table, category.kad410, table.vpd);
        addAmounts();
        addHours();
        addPanel();
        addCommands();
        editedBy<EditLd210>(held);
    }

private:
    void addAmounts();
    void addHours();
    void addPanel();
    void addCommands();
    double zaisplatu() const { return ROUND(table.neto + table.prevoz - table.akontacija - table.obustave, 2); }

    bool mayChange() override { return RunLines::mayChange() && mustBeUnbanned(held); }
    void azurirajslog() override;
    void repl_dat_user() override { notices = completeLine(data, held, row, sta_radim == UNOS); }
    void rekalkulacija() override
    {
        showNotices(windowTitle(), sta_radim == UNOS ? notices + istiJmbg(data, held) : notices);
    }
    void brisislog_user() override { deletePartsOf(data, table); }

    void followEarlierFinals();
    bool mustHaveWorker() const { return noticeUnless(table.isOn(), "Unesite prvo radnika!"); }
    void openStavke() override;
    void openLines(const QString& form);
    bool mayChangeRates() { return mustBeOpen(held) && mustBeUnbanned(held) && kontrola_pristupa(akcijaIspravi); }
    void netoRadniku();
    void netoSvima();
    void cenaRada();

    const Folder data = values().data;
    LD200& held;
    Open<KAD120> worker{data};
    Open<KAD100> sector{data};
    Open<KAD070> cc{data};
    Open<KAD410> category{data};
    const bool isLaterFinal = RanijeKonacne(data, held).poslednja();
    QStringList notices; ///< of the line that was just saved
};

// --- what it shows -------------------------------------------------------------------------------------

void RadniciObracuna::addAmounts()
{
    column(table.sifra, "Sifra");
    column(worker.prezime, "Prezime");
    column(worker.ime, "Ime");
    freeze(3);
    column(table.bruto2, "Bruto2").about("Bruto zarada na teret poslodavca");
    column(table.uk_zarada, "Bruto").about("Bruto zarada");
    column(table.neto, "Neto").about("Neto zarada");
    column(table.obustave, "Obustave").blankZero();
    column(table.akontacija, "Akontacija").blankZero();
    column("Za isplatu", [this] { return zaisplatu(); }).picture(amountPicture).bold();
    column(table.satnica, "Din/Cas").picture("999,999.99").about("Bruto zarada/cas");
    column(table.cas_uk, "Uk.sati").picture("999").about("Ukupno casova");
    column(table.mog_sati, "Fond sati").picture("999");
    column(table.p_dop_bene, "Dop.bene").blankZero().about("Dop.PIO beneficirani");
    column(table.br_ld220, "br.nak").blankZero().about("Broj slogova naknade");
    column(table.vpd, "Tar").about("Poreska kategorija radnika");
    column(table.vprim, "VPrim").about("Vrsta primaoca");
    column(table.penz_zdr, "PZ").blankZero().about("Osnova osiguranja Penzionera");
    column("Sif.plac", [this] { return sifplacShown(table.sifplac); }).about("Sifra placanja");
    rowColour([this] { return table.br_ld220 != 0 ? QColor(0, 50, 255) : QColor(); });
}

void RadniciObracuna::addHours()
{
    const auto hours = [this](const Number& field, const QString& header, const QString& about) {
        column(field, header).picture("999").blankZero().about(about);
    };
    column(table.proc_rsati, "%RS").picture("999.9").blankZero();
    hours(table.cas_rada, "H.rada", "casovi rada");
    hours(table.h_go, "H.GO", "Godisnji odmor");
    hours(table.h_placeno, "H.plac", "Placeno odsustvo");
    hours(table.cas_nak_d, "H.nakn", "Casovi ostalih naknada");
    hours(table.h_preko, "H.prek", "Prekovremeni sati");
    hours(table.h_praznik0, "H.prazn.", "Casovi praznika");
    hours(table.h_praznik, "Rad na praz", "Rad na praznik");
    hours(table.h_nocni, "H.nocn", "Sati rad nocu");
    column(table.rad_ucinak, "Rad.ucinak").about("Brt.radni uc.");
    column(table.proc_ucin, "%Ucin").picture("999.9").blankZero();
    column(table.bonus, "Brt.Bonus").about("Bruto bonus");
    column(table.bonus2, "Brt.Bonus 2").about("Bruto bonus 2");
    column(table.sector, "Sektor").centre();
    column(sector.naziv, "Naziv Sekt").about("Naziv Sektora");
    column(table.cc, "CC").centre().about("Obracunsko mesto");
    column(cc.naziv, "Obr.mesto").about("Naziv Obracunskog mesta");
}

/// From the gross on the left over its taxes to the payout on the right.
void RadniciObracuna::addPanel()
{
    Boxes& panel = below();
    const auto withRate = [&](const QString& label, const Number& amount, const Number& rate) {
        panel.figure(label, amount);
        panel.beside().figure("%", rate).picture("999.99");
    };
    panel.figure("Satnica (DIN/SAT)", table.satnica);
    panel.figure("Posek za  3 mes/Sat", table.satnica3m);
    panel.figure("Bruto plata zaposl", table.uk_zarada);
    panel.figure("Bruto korekcija", table.korekcija);
    panel.figure("Por. oslob ( za mesec)", table.por_oslob);
    panel.figure("Por. oslob ( za obracun)", table.por_osl);
    panel.figure("Por. oslob ( preth.obrac.)", table.por_os_pre);
    panel.column();
    panel.figure("Osnovica poreza", table.osn_por);
    panel.figure("Osnovica doprinosa", table.osn_dop);
    withRate("Porez na zarade", table.z_por, table.z_por_pr);
    withRate("Doprin. na teret zap.", table.z_dop, table.z_dop_pr);
    withRate("Doprin. na teret posl", table.p_dop, table.p_dop_pr);
    panel.figure("Doprin. za benef.rs", table.p_dop_bene);
    panel.figure("Potrebna sredstva", table.bruto2);
    panel.column();
    panel.display([this] { return table.vpd + " " + category.naziv; }, 36, "Poreska oznaka");
    panel.figure("Neto zarada", table.neto);
    panel.figure("Dodatni doprinos za PIO", table.dod_pio);
    panel.figure("Ostale obustave", table.obustave);
    panel.figure("Akontacija", table.akontacija);
    panel.figure("Isplacen prevoz", table.prevoz);
    panel.figure("Za isplatu", [this] { return zaisplatu(); }).stressed();
}

void RadniciObracuna::addCommands()
{
    stavke("1. Naknade zarade", [this] { openLines("ld220"); });
    stavke("2. Obustave zarade", [this] { openLines("ld240"); });
    button("Naknade", "tabela", [this] { openLines("ld220"); });
    button("Obustave", "tabela", [this] { openLines("ld240"); });
    button("Zadaj neto iznos", "ispravi", [this] { netoRadniku(); });
    if (held.status)
        return;
    if (held.isAdvance())
        button("Dodeli svima isti Neto", "ljudi", [this] { netoSvima(); });
    button("Preracunaj  cenu rada", "akcija", [this] {
        cenaRada();
    })->setToolTip("Preracunaj  cenu /sat za radnike sa koeficijentima");
}

/// They may have been corrected since, and what is typed now must not pay that back.
void RadniciObracuna::followEarlierFinals()
{
    if (isLaterFinal && table.isOn() && !held.status && table.mayChange())
        attempt([this] { recalculateLine(data, held, table); });
}

void RadniciObracuna::azurirajslog()
{
    followEarlierFinals();
    RunLines::azurirajslog();
}

// --- commands ------------------------------------------------------------------------------------------

void RadniciObracuna::openStavke()
{
    if (mustHaveWorker())
        RunLines::openStavke();
}

/// A closed run stays as it was paid, whatever rates and accounts have changed since.
void RadniciObracuna::openLines(const QString& form)
{
    if (!mustHaveWorker())
        return;
    followEarlierFinals();
    openForm(form, table);
    if (!held.status && table.mayChange())
        workOn(table, {}, [this](auto&) { return recalculateLine(data, held, table); });
}

void RadniciObracuna::netoRadniku()
{
    if (!mustBeThere(table) || !mayChangeRates() || !must(table.cas_uk != 0, "Radnik nema sati u ovom obracunu!"))
        return;
    if (double neto = table.neto; InputPar("Zadajte neto iznos", neto, "99,999,999.99"))
        workOn(table, {}, [&](auto&) { return zadajNeto(data, held, table, neto); });
}

void RadniciObracuna::netoSvima()
{
    double neto = 0;
    if (!table.isOn() || !mayChangeRates() ||
        !InputPar("Zadajte isti neto iznos za sve radnike", neto, "9,999,999.99") || neto <= 0)
        return;
    if (workOn(table, "Dodela neto iznosa",
               [&](auto& napredak) { return dodeliSvimaNeto(data, held, table, neto, napredak); }))
        notice("Zavrsena dodela neto iznosa:" + QString::number(ROUND(neto, 0), 'f', 0));
}

void RadniciObracuna::cenaRada()
{
    if (table.isOn() && mayChangeRates())
        workOn(table, {}, [this](auto& napredak) { return preracunajCenuRada(data, held, table, napredak); });
}

} // namespace

FORM("ld210", RadniciObracuna, LD200);
