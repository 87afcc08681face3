// The commuting runs of one income type: formed, declared to the tax administration, posted and printed.
#include "eporezi/uzmi_bop.h"
#include "izlaz/sporna_prijava.h"
#include "libs/dialogs/attempt.h"
#include "libs/dialogs/notices.h"
#include "libs/forms/form_name.h"
#include "libs/forms/list_form.h"
#include "libs/forms/under_lock.h"
#include "libs/report/prikazreporta.h"
#include "libs/session/datum.h"
#include "obracuni/forms/run_work.h"
#include "obracuni/nalozi_obracuna.h"
#include "obracuni/neobicno.h"
#include "other_incomes/prevoz.h"
#include "schema/maticni.h"
#include "schema/month_of_row.h"
#include "schema/putni_nalozi.h"
#include <QPushButton>

class EditIsplataPrevoza : public EditForm<LD830>
{
public:
    EditIsplataPrevoza()
    {
        box("Datum obracuna", row.datdok);
        box("Mesec", row.mesec)
            .key()
            .digits()
            .check([this] { return QDate::fromString(row.mesec, "MM").isValid(); }, "Mesec od 01 do 12");
        const auto isOpen = [this] { return !row.status; }; // else its lines would not follow
        box("Poresko oslobodjenje", row.neoporeziv).picture("999,999.99").openIf(isOpen);
        box("Porez (%)", row.procporez).picture("99.99").openIf(isOpen);
        box("Broj radnih dana u mesecu", row.brdana).required().openIf(isOpen).check([this] { return mustHaveDays(); });
    }

protected:
    void init_user() override
    {
        if (isNew())
            row.godina = values().zposlgodina;
        else
            known_ = neobicanDatum(firstDayOf(row), row.datdok);
    }
    bool proveraunosa() override
    {
        return mustIn(row.datdok, !row.datdok.isBlank(), "Unesite datum isplate!") && mustHaveDays() &&
               isMeant({neobicanDatum(firstDayOf(row), row.datdok)}, {known_});
    }

private:
    bool mustHaveDays()
    {
        return mustIn(row.brdana, row.brdana >= 1 && row.brdana <= 31, "Ispravite broj radnih dana");
    }

    QString known_; ///< what was unusual in its day before
};

class IsplatePrevoza : public ListForm<LD830>
{
public:
    explicit IsplatePrevoza(const QString& zovp)
        : ListForm("Isplata troskova prevoza")
    {
        only(values().zok, zovp.isEmpty() ? ovpPrevoza : zovp); // a return without a type is a payroll's
        numbered(table.ld830, table.brdok);
        addColumns();
        editedBy<EditIsplataPrevoza>();
        takesAlong<LD840>();
        stavke("", [this] { openLines(); });
        akcija("", [this] { print(); });
        proknjizi = [this] { change([this] { zatvaranje(); }); };
        isPosted = [this] { return bool(table.status); };
        button("Formiraj &obracun", "tabela", [this] {
            if (kontrola_pristupa(akcijaIspravi))
                change([this] { obracun_auto(); });
        });
        button("Sacuvaj za &PU", "drzava", [this] {
            if (kontrola_pristupa(akcijaKnjizi))
                change([this] { form_ppppd(); });
        })->setToolTip("Sacuvaj za prenos u Poresku upravu");
    }

private:
    void addColumns()
    {
        const auto amount = [this](const Number& field, const QString& header) {
            column(field, header).picture(amountPicture);
        };
        column(table.status, "Knj?");
        column(table.godina, "Godina");
        column(table.mesec, "Mes");
        column(table.brdok, "Br.dok");
        column(table.datdok, "Datum");
        column(table.brdana, "Br.dana");
        column(table.brojpu, "Br.PU").blankZero();
        column("Fin.nalog", [this] { return finNalog(table.vd, table.nalog); });
        amount(table.neoporeziv, "Neoporezivo");
        amount(table.ukzaispl, "Iznos za isplatu");
        amount(table.ukiznos, "Dokumentovano");
        amount(table.ukneopor, "Bez poreza");
        amount(table.ukosn, "Osnovica");
        column(table.procporez, "%Porez");
        amount(table.ukporez, "Porez");
        freeze(3);
    }

    /// Who deletes a posted run takes its return back with it.
    bool mayChange() override
    {
        if (sta_radim == BRISANJE && table.status)
            return kontrola_pristupa(akcijaRasknjizi);
        return sta_radim != UNOS || mustHaveYear();
    }

    void repl_dat_user() override
    {
        if (sta_radim == ISPRAVKA) {
            if (!row.status) // what was declared stays
                notices_ = saberiPrevoz(values().data, row);
            return;
        }
        row.godina = values().zposlgodina;
        row.dok = "X";
        row.dat_nast = QDateTime::currentDateTime();
    }

    void rekalkulacija() override
    {
        if (sta_radim == ISPRAVKA && !table.status)
            offerNewPrices();
        showNotices(windowTitle(), std::exchange(notices_, {}));
    }

    void offerNewPrices()
    {
        const QStringList changed = promenjeneCene(values().data, table);
        if (!changed.isEmpty() &&
            ask("Cena karte je promenjena:\n" + changed.join('\n') + "\n\nDa li nova cena vazi i za ovaj mesec?",
                windowTitle()))
            attempt([this] { notices_ = uzmiNoveCene(values().data, table); });
    }

    void brisislog_user() override
    {
        ofDeleted = deleteOrders(values().data, table) + napustiPrijavuPrevoza(values().data, table);
    }

    void openLines()
    {
        openForm("ld840", table);
        if (!table.status && table.mayChange())
            attempt([this] { notices_ = preracunajPrevoz(values().data, table); });
        showNotices(windowTitle(), std::exchange(notices_, {}));
    }

    /// Nobody else has the run meanwhile, nor its lines.
    void change(const std::function<void()>& action)
    {
        if (mustBeThere(table) && mustHaveOpenBook())
            underLock(table, action);
    }

    void obracun_auto()
    {
        if (table.status)
            return notice("Nemoguc zahtev!");
        if (imaStavke(values().data, table))
            return notice("Obracun vec formiran, nemoguc zahtev!\nMoze samo za prazan obracun.");
        if (!ask("Zelite formiranje obracuna?", "FORMIRANJE OBUSTAVA"))
            return;
        const auto form = [this] {
            const Waiting waiting("Formiranje obracuna!");
            return formirajPrevoz(values().data, table);
        };
        showNotices(windowTitle(), form());
    }

    void form_ppppd()
    {
        if (table.ukporez == 0 && table.brojpu == 0 && !table.status)
            preuzmiPodnetuPrijavu(values().data, table);
        if (table.ukporez == 0 && table.brojpu != 0 && !table.status)
            brisiPrijavuPrevoza(values().data, table);
        if (table.ukporez == 0 && table.brojpu == 0) // one that was filed has to be amended
            return say("Obracun nema porez, pa se za njega ne podnosi prijava.");
        if (!ask("Snimi za Poresku upravu?") || !must(!table.status, "Proknjizeno, nije dozvoljeno!"))
            return;
        say(formirajPrijavuPrevoza(values().data, table));
    }

    void brisi_ppppd()
    {
        if (table.brojpu == 0 || !ask("Bris prethodne podatke snimljene za Poresku upravu?"))
            return;
        brisiPrijavuPrevoza(values().data, table);
        say(table.brojpu == 0 ? "Uspesno obrisano" : "Prijava ostaje, jer je podneta. Sledeca ce biti njena izmena.");
    }

    /// It needs no other one, which a closed return would not make room for.
    bool hasItsReturn() const
    {
        Open<PPPPD10> header(values().data);
        return findReturnOf(header, table) && razlikeOdPrijave(values().data, table).isEmpty();
    }

    /// The questions are about the return only: the run changes its state whatever the answer is.
    void zatvaranje()
    {
        if (table.status)
            brisi_ppppd();
        else if (!hasItsReturn())
            form_ppppd();
        table.status = !table.status;
        if (table.status)
            datum_knj(table);
        table.store();
    }

    void print()
    {
        if (!mustBeThere(table))
            return;
        Open<LD840> lines(values().data);
        Open<KAD120> radnik(values().data);
        Open<TRA110> relacija(values().data);
        lines.setRange(table.ok, table.ovp, table.godina, table.mesec, table.brdok);
        radnik.follow(lines, radnik.kad120, lines.ok, lines.sifra);
        relacija.follow(lines, relacija.tra110, lines.ok, lines.sifrar);
        prikazreporta("LD8301", report::Data(lines).with(radnik).with(relacija).with(table));
    }

    QStringList notices_; ///< of the lines that were just calculated
};

FORM("ld830", IsplatePrevoza, QString);
