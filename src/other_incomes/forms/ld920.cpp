// The list of incomes paid outside the payroll: to workers (ld920), or to persons outside employment (ld930).
#include "edit_prihod.h"
#include "izlaz/izlaz.h"
#include "libs/dialogs/input.h"
#include "libs/dialogs/notices.h"
#include "libs/forms/form_name.h"
#include "libs/forms/list_form.h"
#include "libs/forms/twin_table.h"
#include "libs/forms/under_lock.h"
#include "libs/report/prikazreporta.h"
#include "libs/session/datum.h"
#include "obracuni/run.h"
#include "other_incomes/knjizenje_prihoda.h"
#include <QPushButton>

class DodatniPrihodi : public ListForm<Twin<LD920>>
{
public:
    explicit DodatniPrihodi(Odnos odnos = Odnos::radni)
        : ListForm(odnos == Odnos::radni ? "DODATNI PRIHODI IZ RADNOG ODNOSA(ZA PPP)"
                                         : "DODATNI PRIHODI VAN RADNOG ODNOSA(ZA PPP)",
                   {incomesIn(values().data, odnos)})
        , odnos_(odnos)
    {
        only(values().zok);
        worker_.follow(table, worker_.kad120, table.ok, table.sifra);
        person_.follow(table, person_.kad920, table.ok, table.sifra);
        code_.follow(table, code_.kad710, table.katalog, table.sifplac, table.sifplac2);
        addModes();
        column(table.status, "Knj?");
        column(table.brdok, "Br.dok");
        column(table.brojpu, "Br.PU").blankZero();
        if (odnos == Odnos::radni)
            addWorkersColumns();
        else
            addOthersColumns();
        akcija("", [this] { print(); });
        proknjizi = [this] { post(); };
        rasknjizi = [this] { unpost(); };
        button("&Sacuvaj za PU", "drzava", [this] {
            cmdKnjizi->click();
        })->setToolTip("Sacuvaj za prenos u Poresku upravu");
        if (odnos == Odnos::vanRadnog)
            button("&Preuzmi iz OPJ 3,4,6", "razmena", [this] { takeOverOpj(); });
    }

    void novislog(bool kopiranje) override
    {
        editAs(mode_.znacinrada.toInt() == izradaObracuna);
        ListForm::novislog(kopiranje);
    }

    void azurirajslog() override
    {
        editAs(table.brdok != 0);
        ListForm::azurirajslog();
    }

private:
    enum Mode { unosObracunatih = 1, izradaObracuna };

    // --- how new rows come to be: one choice for all firms and users -------------------------------------------------

    void addModes()
    {
        prepareParameters(parameters_);
        mode_.znacinrada = parameters_.nacinrada;
        if (mode_.znacinrada == 0) {
            mode_.znacinrada = izradaObracuna;
            storeMode();
        }
        above()
            .options("", mode_.znacinrada,
                     {{int(unosObracunatih), "&Unos obracunatih podataka"}, {int(izradaObracuna), "Izrada &obracuna"}})
            .passedOver()
            .then([this] {
                run([this] {
                    if (kontrola_pristupa(akcijaIspravi, true))
                        storeMode();
                });
            });
    }

    /// While somebody has the parameters open, the choice holds only for this list.
    void storeMode()
    {
        if (!parameters_.mayChange() || !parameters_.lock(0))
            return;
        parameters_.nacinrada = mode_.znacinrada;
        parameters_.store();
        parameters_.unlock();
    }

    void editAs(bool calculated)
    {
        isCalculated_ = calculated;
        if (calculated)
            editedBy<EditObracunatPrihod>(odnos_);
        else
            editedBy<EditUnetPrihod>(odnos_);
    }

    void repl_dat_user() override
    {
        if (!isCalculated_)
            return completeEnteredIncome(row, odnos_);
        if (sta_radim == UNOS)
            row.brdok = nextIncomeNumber(values().data, row.ok, odnos_);
        calculateIncome(row, odnos_);
    }

    /// Who deletes a posted income takes its return back with it.
    bool mayChange() override { return sta_radim != BRISANJE || !table.status || kontrola_pristupa(akcijaRasknjizi); }

    void brisislog_user() override { ofDeleted = abandonIncome(values().data, table); }
    void rekalkulacija() override
    {
        if (Open<PPPPD10> header(values().data); table.status && header.find(table.ok, table.brojpu) && isFiled(header))
            showNotices(windowTitle(), primedbe(values().data, header).tekst);
    }

    // --- what it shows -----------------------------------------------------------------------------------------------

    void amount(const Number& field, const QString& caption)
    {
        column(field, caption).picture(amountPicture).blankZero();
    }

    void rate(const Number& field, const QString& caption) { column(field, caption).picture("999.9").blankZero(); }

    void addCodeColumns()
    {
        column(table.datum, "DATUM");
        column(table.sifplac, "SifPlac");
        column(table.sifplac2, "S2");
        column(table.sifra, "SIF.RAD");
    }

    void addWorkersColumns()
    {
        addCodeColumns();
        column(worker_.jmbg, "JMBG");
        column(worker_.ime, "IME");
        column(worker_.prezime, "PREZIME");
        column(table.opis, "OPIS");
        amount(table.prihod2, "Bruto.Prih");
        amount(table.norma, "Norm.tosk.");
        amount(table.fiksnitr, "Por.oslob");
        amount(table.prihod, "PRIHOD");
        amount(table.porez, "POREZ");
        amount(table.dop_pio, "PIO");
        amount(table.dop_zdr, "ZDRAVSTVO");
        amount(table.dop_nez, "NEZAPOSLENOST");
    }

    void addOthersColumns()
    {
        column("Fin.nalog", [this] { return finNalog(table.vd, table.nalog); });
        addCodeColumns();
        column(person_.jmbg, "JMBG");
        column(person_.ime, "Ime");
        column(person_.prezime, "Prezime");
        column(table.opis, "Opis");
        amount(table.neto, "Neto za ispl");
        amount(table.prihod2, "Bruto.Prih");
        amount(table.norma, "Norm.trosak");
        amount(table.fiksnitr, "Fiks.tros");
        amount(table.prihod, "Oporez.Prih");
        rate(table.por1, "%por");
        amount(table.porez, "Obr.porez");
        rate(table.porumanji, "- %Por");
        amount(table.porzapl, "Pot.za plac");
        rate(table.proc_pio, "%PIO");
        amount(table.dop_pio, "DOP PIO");
        rate(table.proc_zdr, "%ZDR");
        amount(table.dop_zdr, "DOP ZDR");
        amount(table.dop_pos, "Dop.na ter.Posl.");
    }

    // --- what it does ------------------------------------------------------------------------------------------------

    void post()
    {
        underLock(table, [this] {
            if (const QString obstacle = obstacleToPosting(table, odnos_); !obstacle.isEmpty())
                return inform(obstacle);
            if (!ask("Proknjizi i snimi za Poresku upravu?"))
                return;
            const auto outcome = postIncome(values().data, table, odnos_);
            if (!outcome)
                return say("Proknjizeno, nije dozvoljeno!");
            datum_knj(table);
            table.store();
            say(*outcome);
        });
    }

    void unpost()
    {
        if (!must(table.isOn(), "Samo za proknjizene prihode"))
            return;
        underLock(table, [this] {
            if (!must(table.status, "Samo za proknjizene prihode") || !ask("Ukini knjizenje?"))
                return;
            const int brojpu = table.brojpu.toInt();
            unpostIncome(values().data, table);
            if (table.brojpu == 0 && Open<PPPPD10>(values().data).find(table.ok, brojpu)) // it may be this one's
                inform(QString("Prijava br. %1 nije obrisana, jer je za drugi prihod ili mesec.\n"
                               "Ako je formirana za ovaj prihod, obrisite je u spisku PPP-PD prijava.")
                           .arg(brojpu));
        });
    }

    void takeOverOpj()
    {
        constexpr int firstYearOfReturns = 2014;
        double godina = 0;
        if (!kontrola_pristupa(akcijaNovo) || !mustHaveOpenBook() || !InputPar("Za godinu:", godina, "9999") ||
            godina < firstYearOfReturns)
            return;
        attempt([&] { uzmi_opj(values().data, values().zok, int(godina)); });
        only(values().zok);
        prvi();
    }

    void print()
    {
        if (!must(table.isOn(), "Ne postoji dokument!"))
            return;
        if (odnos_ == Odnos::radni)
            prikazreporta("LD920", report::Data("LD920", table).with(worker_).with(code_));
        else
            prikazreporta("LD930", report::Data("LD930", table).with(person_).with(code_));
    }

    const Odnos odnos_;
    Open<KAD120> worker_{values().data};
    Open<KAD920> person_{values().data};
    Open<KAD710> code_{values().data};
    Open<LD900> parameters_{values().data};
    struct : Row {
        Number znacinrada{this, "ZNACINRADA", 1};
    } mode_;
    bool isCalculated_ = true; ///< the row that is being edited
};

struct PrihodiVanRO : DodatniPrihodi {
    PrihodiVanRO()
        : DodatniPrihodi(Odnos::vanRadnog)
    {
    }
};

FORM("ld920", DodatniPrihodi);
FORM("ld930", PrihodiVanRO);
