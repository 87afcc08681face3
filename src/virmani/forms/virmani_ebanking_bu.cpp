// From a budget user's payroll run or commuting run to the two batches for the treasury.
#include "izlaz/forms/sme_da_izadje.h"
#include "izvoz.h"
#include "libs/dialogs/attempt.h"
#include "libs/dialogs/notices.h"
#include "libs/forms/dialog.h"
#include "libs/forms/form_name.h"
#include "libs/report/drukaj.h"
#include "libs/session/current_firm.h"
#include "libs/session/values.h"
#include "obracuni/forms/run_list.h"
#include "platform/text/numbers.h"
#include "prevoz_list.h"
#include "virmani/trezor.h"
#include "virmani/vir_budzeta.h"
#include <QDir>

namespace
{

class PaketiZaTrezor : public Dialog
{
protected:
    using Dialog::Dialog;
    virtual Nalozi generate() = 0;

    void askForCodes()
    {
        if (Open<LD800> ofFirm(values().data); ofFirm.find(values().zok))
            budzet.propose(ofFirm);
        column().box("Funkcija", budzet.zfunkcija).digits();
        box("Program", budzet.zProgram_bu).digits();
        box("Projekat", budzet.zprojekat).digits();
        box("Izvor fin", budzet.zizvor).digits();
        box("Broj naloga", budzet.znalog).picture("999999").digits();
        box("Dat.placanja", budzet.zdatplac);
        box("Rbr.za dan", budzet.rbrzadan).digits();
        box("Dat.obaveze", budzet.zdatobaveze).zahtevaj_enter();
    }

    Budzet budzet;

private:
    bool proveraunosa() override
    {
        return mustIn(budzet.zdatplac, !budzet.zdatplac.isBlank(), "Unesite datum placanja!") &&
               mustIn(budzet.zdatobaveze, !budzet.zdatobaveze.isBlank(), "Unesite datum obaveze!");
    }

    void accept() override
    {
        CurrentFirm firm;
        budzet.zjbkjs = firm.jbkjs;
        bool isDone = false;
        if (attempt([&] { isDone = writeBatches(); }) && isDone)
            Dialog::accept();
    }

    /// False when something speaks against it, or he wants to keep another file with this name.
    bool writeBatches()
    {
        const Folder& data = values().data;
        Nalozi orders = generate();
        if (!imaPodatkeZaPlacanje(orders)) {
            showNotices(windowTitle(), nepotpuniNalozi(data, orders));
            return false;
        }
        if (orders.first() && !smeDaIzadje(windowTitle(), primedbe(data, orders)))
            return false;
        if (!hasOrders(windowTitle(), orders))
            return true;
        Work<BE_KOM> bookings;
        const PaketTrezora payments = XML_BE_PAY(orders, budzet, values().zimeok);
        const PaketTrezora commitments = XML_BE_COM(orders, budzet, values().zimeok, bookings);
        const QString path = pathForOrders(payments.name);
        const bool isKnown = vaziDatoteka(data, values().zok, path); // it gives way only to the same orders
        if (!isKnown && !mayReplace(path, "Za jos jedan paket promenite \"Broj naloga\" ili \"Rbr.za dan\"."))
            return false;
        snimiNaloge(data, orders, {{path, payments.bytes}, {pathForOrders(commitments.name), commitments.bytes}});
        tell(payments);
        drukaj("EKRAN", "xml_pay", orders);
        tell(commitments);
        drukaj("EKRAN", "xml_com", bookings);
        return true;
    }

    static void tell(const PaketTrezora& batch)
    {
        inform("Napravljena " + QDir::toNativeSeparators(pathForOrders(batch.name)));
        inform("Zbirni iznos:" + decimalText(batch.iznos, 2) + "\nZbir stavki:" + decimalText(batch.zbirStavki, 2) +
               "\nRazlika:" + decimalText(batch.iznos - batch.zbirStavki, 2));
    }
};

class VirmaniEbankingBudzet : public PaketiZaTrezor
{
public:
    VirmaniEbankingBudzet()
        : PaketiZaTrezor("Priprema virmana za eBanking Budzet")
    {
        run.showIn(*this, {.kinds = {"A", "K"}, .needed = true});
        askForCodes();
    }

private:
    Nalozi generate() override
    {
        const NaloziBudzeta made = Vir_budzeta(values().data, run, budzet);
        say("Razlika:" + decimalText(made.razlika, 2).rightJustified(10));
        return made.orders.again();
    }

    RunList run;
};

class VirmaniEbankingPrevozBudzet : public PaketiZaTrezor
{
public:
    VirmaniEbankingPrevozBudzet()
        : PaketiZaTrezor("Priprema virmana za prevoz za eBanking Budzet")
    {
        run.showIn(*this);
        askForCodes();
    }

private:
    Nalozi generate() override { return run.orders(budzet.zdatplac, &budzet); }

    PrevozList run;
};

} // namespace

FORM("virmani_ebanking_bu", VirmaniEbankingBudzet);
FORM("virmani_ebanking_prevoz_bu", VirmaniEbankingPrevozBudzet);
