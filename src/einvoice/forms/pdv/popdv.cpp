// What a document or a journal has in the POPDV books, and what a whole tax period has.
#include "einvoice/pdv/popdv.h"
#include "edit_pdv710.h"
#include "izbor_pdv.h"
#include "libs/forms/browse_form.h"
#include "libs/forms/form_name.h"
#include "libs/forms/list_form.h"
#include "platform/text/numbers.h"
#include "rob/lookups/izbor_rob.h"

/// What all of them show. `Base` is a list with changes, or one without.
template <class Base> class RedoviPopdv : public Base
{
protected:
    using Base::table;

    explicit RedoviPopdv(bool hasPartnerCode)
        : Base("PDV EVIDENCIJA - POPDV")
    {
        partner_.follow(table, partner_.f110, table.ok, table.sifra);
        kind_.follow(table, kind_.pdv120, table.pdv_id);
        addColumns(hasPartnerCode);
        this->sortiranje_grida_moze = false;
        this->below().display(kind_.oznaka, "Vrsta PDV prometa");
        auto& description = this->below().note("", described_.opis_pdv, 2);
        description.setReadOnly(true);
        description.setFocusPolicy(Qt::NoFocus);
        description.setMinimumWidth(this->fontMetrics().averageCharWidth() * 120);
    }

    void showRowsOf(const Row& from, VezaPdv veza, const QString& unitLabel)
    {
        document.take(from);
        if (veza == VezaPdv::robni) {
            table.setOrder(table.pdv712);
            this->only(values().zok, document.org, document.vp, document.brdok);
        } else if (veza == VezaPdv::finansijski) {
            table.setOrder(table.pdv715);
            this->only(values().zok, document.dok, document.dokbr);
        } else {
            table.setOrder(table.pdv713);
            this->only(values().zok, document.vd, document.nalog);
            Open<F200> journal(values().data);
            journal.find(values().zok, document.vd, document.nalog);
            document.datdok = journal.datnal;
        }
        document.showIn(this->above(), veza, unitLabel);
    }

    void userrefresh() override
    {
        described_.take(kind_);
        Base::userrefresh();
    }

    PdvDokument document;

private:
    void addColumns(bool hasPartnerCode)
    {
        this->column(table.obr_period, "Per.");
        this->column(table.rbr, "Rbr");
        this->column(table.brrac, "Racun");
        this->column("Broj iz rob.knj", [this] {
            return QString(table.org.padded() + '/' + STR(table.vp, 2) + '/' + STR(table.brdok, 5));
        });
        this->column(table.datdok, "Dat.rac.");
        this->freeze(5);
        this->column(table.datfak, "Dat.fak.");
        if (hasPartnerCode)
            this->column(table.sifra, "Sifra");
        this->column("Naziv kupca", [this] { return QString(partner_.naziv1).left(30); });
        this->column("Sediste", [this] { return QString(partner_.mesto).left(20); });
        this->column("Ukupno", [this] { return ukupnoPopdv(table); }).picture(pictureOfVat).blankZero();
        const std::pair<const Number&, const char*> amounts[] = {{table.vrednost, "Vrednost"},
                                                                 {table.osn_os, "Osn.Osn.Stopa"},
                                                                 {table.pdv_os, "PDV Osn.Stopa"},
                                                                 {table.osn_ps, "Osn.Pos.Stopa"},
                                                                 {table.pdv_ps, "PDV Pos.Stopa"}};
        for (const auto& [amount, header] : amounts)
            this->column(amount, header).picture(pictureOfVat).blankZero();
        this->column(table.nopdv_os, "Nepriz.PDV OS").picture("999,999,999").blankZero();
        this->column(table.nopdv_ps, "Nepriz.PDV PS").picture("999,999,999").blankZero();
        this->column("Fin.nalog", [this] { return finNalog(table.vd, table.nalog); });
        this->column(kind_.oznaka, "PDV oznaka");
        this->column(kind_.opis_pdv, "Opis PDV prometa");
    }

    Open<F110> partner_{values().data};
    Open<PDV120> kind_{values().data};
    PDV120 described_; ///< a note may write its field, and the kinds are never written
};

template <VezaPdv veza> class PopdvZaPregled : public RedoviPopdv<BrowseForm<PDV710>>
{
public:
    explicit PopdvZaPregled(const Row& from)
        : RedoviPopdv(veza == VezaPdv::robni)
    {
        showRowsOf(from, veza, "RJ:");
        if (veza == VezaPdv::robni)
            button("Is&pravka", "ispravi", [this] { showRow(); });
    }

private:
    /// Nothing is stored from here, so the form must not seem to save.
    void showRow()
    {
        if (!table.isOn())
            return notice("Nema podataka za azuriranje!");
        PDV710 copy;
        copy.take(table);
        EditPopdv form(document);
        form.allow(false);
        form.uredi(EditDialog::ispravka, "Ispravka", copy);
    }
};

template <VezaPdv veza> class PopdvZaIspravku : public RedoviPopdv<ListForm<PDV710>>
{
public:
    explicit PopdvZaIspravku(const Row& from)
        : RedoviPopdv(veza == VezaPdv::robni)
    {
        kod_posla = "PDV710N";
        showRowsOf(from, veza, "RJ");
        editedBy<EditPopdv>(document);
    }

    /// Always a copy of the current row, without its amounts.
    void novislog(bool) override { ListForm::novislog(true); }

private:
    bool mayChange() override { return must(values().intsys.kor_pdv, "Nije dozvoljeno!"); }

    void puni_user() override
    {
        if (sta_radim != UNOS)
            return;
        for (Number* amount :
             {&row.vrednost, &row.osn_os, &row.pdv_os, &row.osn_ps, &row.pdv_ps, &row.nopdv_os, &row.nopdv_ps})
            amount->clear();
    }

    void repl_dat_user() override
    {
        shownRows().giveKey(row);
        const bool isOtherKind = !table.isOn() || row.pdv_id != table.pdv_id;
        if (isOtherKind) {
            row.tabela = tabelaPrometa(row.pdv_id);
            row.pozicija = pozicijaPrometa(row.pdv_id);
        }
        if (sta_radim == UNOS || isOtherKind || row.obr_period != table.obr_period)
            row.rbr = UzmiRbrPDV710(values().data, row);
    }
};

/// Asks whose rows are wanted. It may be a document that has none yet.
class IzborPdvDokumenta : public Dialog
{
public:
    IzborPdvDokumenta(PdvDokument& d, VezaPdv veza)
        : Dialog("POPDV dokumenta")
    {
        if (veza == VezaPdv::robni) {
            box("RJ", d.org, izbor::org).moze_bezsifre();
            needed_ = {&d.vp, &d.brdok};
            box("Vrsta dokumenta", d.vp, izbor::vp).required();
        } else {
            const bool isJournal = veza == VezaPdv::nalog;
            needed_ = {isJournal ? &d.vd : &d.dok, isJournal ? &d.nalog : &d.dokbr};
            box(isJournal ? "Grupa naloga" : "Vrsta dokumenta", *needed_[0]).capitals().required();
        }
        box("Broj", *needed_[1]).required();
        if (veza != VezaPdv::nalog)
            box("Datum", d.datdok);
    }

private:
    /// A blank key would lead to the rows of all that have no such link.
    bool proveraunosa() override
    {
        return std::ranges::all_of(needed_, [this](const Field* field) {
            return mustIn(*field, !field->isBlank(), "Ovo polje morate popuniti!");
        });
    }

    std::array<Field*, 2> needed_;
};

class PopdvPerioda : public RedoviPopdv<BrowseForm<PDV710>>
{
public:
    PopdvPerioda()
        : RedoviPopdv(true)
    {
        const auto chosen = [this] { run([this] { showChosen(); }); };
        filter_.offerPeriods(above(), table, chosen);
        auto tabele = izbor::combobox_pdv_tabela();
        tabele.insert(tabele.begin(), {QString(), "Sve tabele"});
        above().beside().choice("Ta&bela", filter_.zPDV_tabela, tabele).then(chosen);
        showChosen();
        button("&Robni dok.", "stavke", [this] { openRowsOf(VezaPdv::robni, "browpdv710n"); });
        button("Fin. &dok.", "stavke", [this] { openRowsOf(VezaPdv::finansijski, "browpdv711n"); });
        button("&Nalog", "stavke", [this] { openRowsOf(VezaPdv::nalog, "browpdv712n"); });
    }

private:
    void showChosen()
    {
        if (filter_.zPDV_tabela.isEmpty())
            only(values().zok, filter_.zObr_period);
        else
            only(values().zok, filter_.zObr_period, filter_.zPDV_tabela);
    }

    void openRowsOf(VezaPdv veza, const char* form)
    {
        document.take(table);
        if (IzborPdvDokumenta(document, veza).exec())
            openForm(form, document);
    }

    FilterPdv filter_;
};

FORM("browpdv710n", PopdvZaIspravku<VezaPdv::robni>, Row);
FORM("browpdv711n", PopdvZaIspravku<VezaPdv::finansijski>, Row);
FORM("browpdv712n", PopdvZaIspravku<VezaPdv::nalog>, Row);
FORM("browpdv710", PopdvZaPregled<VezaPdv::robni>, Row);
FORM("browpdv711", PopdvZaPregled<VezaPdv::finansijski>, Row);
FORM("pdv710_period", PopdvPerioda);
