// From a payroll run or a commuting run to the bank's files in one step: a file for each kind of orders.
#include "izbor_korekcije.h"
#include "izlaz/forms/sme_da_izadje.h"
#include "izvoz.h"
#include "libs/dialogs/attempt.h"
#include "libs/forms/dialog.h"
#include "libs/forms/form_name.h"
#include "libs/session/values.h"
#include "obracuni/forms/run_list.h"
#include "prevoz_list.h"
#include "virmani/vir_resenja.h"
#include "virmani/vir_zarade.h"

namespace
{

/// Tells the user how the names of the run's files begin.
template <class Run> QString announcePrefix(const Run& run)
{
    const QString prefix = QString("%1_%2_%3_%4_")
                               .arg(QString(run.ok), QString::number(run.godina.toInt()), QString(run.mesec),
                                    QString::number(run.brdok.toInt()));
    inform("Imena fajlova pocinju sa " + prefix);
    return prefix;
}

/// The files of one dialog.
class Datoteke
{
public:
    Datoteke(const QString& caption, const QString& prefix)
        : caption_(caption)
        , prefix_(prefix)
    {
    }

    void exportIfAny(Nalozi&& orders, const QString& name)
    {
        if (!hasOrders(caption_, orders))
            return;
        hadOrders_ = true;
        IzveziNaloge(orders, prefix_ + name);
    }

    /// Else he waits for the files whose names he was told.
    void sayWhenNothingWasLeft() const
    {
        noticeUnless(hadOrders_, "Nijedan nalog nije ostao za slanje, pa datoteka nije napravljena.");
    }

private:
    const QString caption_, prefix_;
    bool hadOrders_ = false;
};

class VirmaniEbanking : public Dialog
{
public:
    VirmaniEbanking()
        : Dialog("Priprema virmana za eBanking")
    {
        run.showIn(*this,
                   {.kinds = {"A", "K"}, .needed = true, .picked = [this] { proposeDecisions(), userrefresh(); }});
        wanted.zVirmani = wanted.zVirTR = wanted.zObustave = true;
        proposeDecisions();
        column().tick("Nalog za por i dop", wanted.zVirmani);
        tick("Isplate na tekuce racune", wanted.zVirTR);
        tick("Obustave", wanted.zObustave);
        tick("Por. i dop.po resenju", wanted.zPoresenju);
        korekcija.showIn(*this);
    }

private:
    void proposeDecisions() { wanted.zPoresenju = predlaziPoResenju(values().data, run); }

    void accept() override
    {
        const Folder& data = values().data;
        if (!smeDaIzadje(windowTitle(), primedbe(data, run, whatLeaves())))
            return;
        Datoteke files(windowTitle(), announcePrefix(run));
        const bool isDone = attempt([&] {
            if (wanted.zVirmani)
                files.exportIfAny(Vir_por_i_dop(data, run), "Por_I_Dop");
            if (wanted.zVirTR)
                files.exportIfAny(Vir_banke_1(data, run, korekcija.chosen()), "Isplata_TR");
            if (wanted.zObustave)
                files.exportIfAny(Vir_obustave(data, run), "Obustave");
            if (wanted.zPoresenju)
                files.exportIfAny(Vir_po_resenju(data, run), "Po_Resenju");
            files.sayWhenNothingWasLeft();
        });
        if (isDone)
            Dialog::accept();
    }

    DeoObracuna whatLeaves() const
    {
        return {.prijava = wanted.zVirmani, .isplate = wanted.zVirTR, .obustave = wanted.zObustave};
    }

    RunList run;
    IzborKorekcije korekcija;
    struct : Row {
        YesNo zVirmani{this, "zVirmani"};
        YesNo zVirTR{this, "zVirTR"};
        YesNo zObustave{this, "zObustave"};
        YesNo zPoresenju{this, "zPoresenju"};
    } wanted;
};

class VirmaniEbankingPrevoz : public Dialog
{
public:
    VirmaniEbankingPrevoz()
        : Dialog("Priprema virmana za prevoz za eBanking")
    {
        run.showIn(*this);
        column().box("Dat.placanja", wanted.zdatplac).zahtevaj_enter();
    }

private:
    void accept() override
    {
        Datoteke files(windowTitle(), announcePrefix(run));
        if (attempt([&] {
                Nalozi orders = run.orders(wanted.zdatplac);
                if (!smeDaIzadje(windowTitle(), primedbe(values().data, orders)))
                    return;
                files.exportIfAny(std::move(orders), "Isplata_PREVOZA");
                files.sayWhenNothingWasLeft();
            }))
            Dialog::accept();
    }

    PrevozList run;
    struct : Row {
        Date zdatplac{this, "zdatplac"};
    } wanted;
};

} // namespace

FORM("virmani_ebanking", VirmaniEbanking);
FORM("virmani_ebanking_prevoz", VirmaniEbankingPrevoz);
