// What the lists and edit forms of the OPJ forms have in common.
#pragma once
#include "libs/forms/list_form.h"
#include "libs/lookups/izbor.h"
#include "libs/report/prikazreporta.h"
#include "platform/text/pictures.h"
#include "schema/maticni.h"
#include "statutory_forms/opj.h"

inline const QString wholeDinars = QStringLiteral("999,999,999");

/// Payments that get their amounts whenever they are saved, and are printed one at a time.
template <class Type> class OpjList : public ListForm<Type>
{
protected:
    using ListForm<Type>::table;
    using ListForm<Type>::row;
    using ListForm<Type>::column;

    explicit OpjList(const QString& caption)
        : ListForm<Type>(caption)
    {
        column(table.status, "Knj?");
        this->freeze(3);
        this->akcija("", [this] {
            if (!table.isOn())
                return notice("Nema podataka za stampu!");
            row.take(table);
            firm.find(row.ok);
            stampaj();
        });
    }

    virtual void stampaj() = 0; ///< the form of `row`

    void journalColumn()
    {
        column("Fin.nalog", [this] { return finNalog(table.vd, table.nalog); });
    }
    void amount(const Number& field, const QString& header) { column(field, header).picture(wholeDinars); }

    Open<F130> firm{values().data};

private:
    void repl_dat_user() override { grossUp(row); }
};

template <class Type> class OpjEdit : public EditForm<Type>
{
protected:
    using EditForm<Type>::row;

    Box& rate(const QString& label, Number& field) { return this->box(label, field).picture("999.99"); }

    /// He stands in the box of the tax rate when it does not hold.
    bool mustLeaveNet(const Number& taxRate)
    {
        return this->mustIn(taxRate, leavesNet(row), "Stope su previsoke: od bruto iznosa ne ostaje nista za isplatu");
    }
};

// --- incomes of persons outside employment ---------------------------------------------------------------------

/// Their texts begin with a number in three places.
using IncomeKinds = std::vector<Option>;

template <class Type> class IncomeList : public OpjList<Type>
{
protected:
    using OpjList<Type>::table;
    using OpjList<Type>::row;
    using OpjList<Type>::column;

    IncomeList(const QString& caption, const QString& layout, const IncomeKinds& kinds = {})
        : OpjList<Type>(caption)
        , layout_(layout)
        , kinds_(kinds)
    {
        person_.follow(table, person_.kad920, table.ok, table.sifra);
        this->journalColumn();
        if (!kinds.empty()) {
            column(table.vrsta, "Vrsta");
            column("OPIS", [this] { return opis(); }).width(22);
        }
        column(table.datdok, "Datum");
        column(table.sifra, "Sifra");
        column(person_.ime, "Ime");
        column(person_.prezime, "Prezime");
    }

private:
    QString opis() const
    {
        const auto kind = std::ranges::find(kinds_, table.vrsta.value(), &Option::value);
        return kind == kinds_.end() ? QString() : kind->text.mid(3);
    }

    void stampaj() override
    {
        report::Data data("OPJ", row);
        data.with(person_).with(this->firm).value("zvrsta", row.vrsta.value());
        addValues(data);
        prikazreporta(layout_, data);
    }
    virtual void addValues(report::Data&) {}

    Open<KAD920> person_{values().data};
    const QString layout_;
    const IncomeKinds kinds_;
};

template <class Type> class IncomeEdit : public OpjEdit<Type>
{
protected:
    using OpjEdit<Type>::row;

    void askKind(const IncomeKinds& kinds) { this->choice("Vrsta isplate:", row.vrsta, kinds).needed(); }
    bool mustHaveKind() { return this->mustIn(row.vrsta, !row.vrsta.isEmpty(), "Izaberite vrstu isplate"); }

    /// Who gets how much, and when.
    void askPayment(Number& net)
    {
        this->heading("Primalac isplate:");
        auto& person = this->put("Sifra", izbor::saradnik.box(row.sifra)).moze_bezsifre();
        this->display(person->ime, "Ime"), this->beside().display(person->prezime, "Prezime");
        this->display(person->mesto, "Mesto"), this->beside().display(person->adresa, "Ulica i broj");
        this->box("Datum", row.datdok);
        this->box("Iznos za isplatu", net).picture(wholeDinars);
    }
};

/// Of an income on which only tax is due.
template <class Type, int normedCosts> class TaxedIncomeEdit : public IncomeEdit<Type>
{
public:
    TaxedIncomeEdit()
    {
        this->askPayment(row.iznos1);
        this->rate("Normirani troskovi (%)", row.trosk1);
        this->rate("Porez (%)", row.por1);
    }

protected:
    using IncomeEdit<Type>::row;

    void init_user() override
    {
        if (this->zahtev != EditDialog::unos)
            return;
        row.trosk1 = normedCosts;
        row.por1 = 20;
    }
    bool proveraunosa() override { return this->mustLeaveNet(row.por1); }
};
