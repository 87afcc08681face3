// What the registers OZ-10 and NZ-1 have in common: a month's compensations, of which the user prints the chosen ones.
#pragma once
#include "fond_form.h"
#include "libs/lookups/izbor.h"
#include "marked_list.h"
#include "statutory_forms/naknade_fonda.h"
#include "statutory_forms/spisak_naknada.h"

template <class Register> class NaknadeList : public FondForm<MarkedList<Register>>
{
protected:
    using Base = FondForm<MarkedList<Register>>;
    using Base::column;
    using Base::table;

    NaknadeList(const QString& caption, const QString& layout)
        : Base(caption)
        , layout_(layout)
    {
        this->askMonth(
            this->above(), "Godina", month, [this] { this->showAsked(); }, "Mesec");
        this->askDate();
        worker_.follow(table, worker_.kad120, table.ok, table.sifra);
        this->markColumn("Izbor");
        column(table.sifra, "Sif.rad");
        column(worker_.jmbg, "JMBG/ID");
        column(worker_.ime, "Ime");
        column(worker_.prezime, "Prezime");
        this->markButtons();
    }

    AskedMonth month;

private:
    void onlyAsked() override { this->only(values().zok, month.godina, month.mesec); }
    bool isComplete() override { return this->mustIn(month.mesec, !month.mesec.isEmpty(), "Unesite mesec 1"); }

    void novislog(bool kopiranje) override
    {
        if (must(!month.mesec.isEmpty(), "Unesite mesec 1"))
            Base::novislog(kopiranje);
    }

    // From the month straight to the list: the date is for the print only, and who enters its box has to give one.
    void goOn() override { isInMonth() ? this->grid().setFocus() : Base::goOn(); }
    bool focusNextPrevChild(bool next) override
    {
        return next && isInMonth() ? (goOn(), true) : Base::focusNextPrevChild(next);
    }
    bool isInMonth() const
    {
        const auto* control = dynamic_cast<Control*>(this->focusWidget());
        return control && control->field() == &month.mesec;
    }

    void allChosen() override
    {
        const QStringList mothers = izabraneDvaput(values().data, values().zok, month);
        must(mothers.isEmpty(),
             "Porodiljska naknada je izabrana i u OZ-10 i u NZ-1. Ostavite je samo u jednom:\n" + mothers.join('\n'));
    }

    void repl_dat_user() override { signOwnGross(this->row, table); }

    int countKept() override
    {
        Work<Register> formed;
        formRegister(formed, values().data, values().zok, month);
        return countTyped(formed);
    }

    void stampaj() override
    {
        allChosen();
        this->unlessHeld([this] { removeFillers<Register>(values().data, values().zok, month); });
        const auto here = table.rowNumber();
        onlyAsked(); // ends his filter: all chosen rows are printed
        table.go(here);
        Work<Register> formed;
        formRegister(formed, values().data, values().zok, month);
        if (!mustBeAsInRuns(table, formed))
            return;
        SpisakNaknada<Register> chosen(values().data, values().zok, month, this->datizv());
        prikazreporta(layout_, chosen.data());
    }

    Open<KAD120> worker_{values().data};
    const QString layout_;
};

template <class Register> class NaknadaEdit : public EditForm<Register>
{
protected:
    NaknadaEdit()
    {
        auto& worker = this->put("Sifra", izbor::radnik.box(this->row.sifra));
        this->display(worker->ime, "Ime");
        this->display(worker->prezime, "Prezime");
    }
};
