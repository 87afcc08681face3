// What the lists of records that the user types have in common.
#pragma once
#include "kutije_evidencije.h"
#include "libs/forms/list_form.h"
#include "libs/forms/under_lock.h"
#include <QPushButton>

template <class Type> class ListaEvidencija : public ListForm<Type>
{
protected:
    using ListForm<Type>::ListForm;
    using ListForm<Type>::table;

    void addStateColumns()
    {
        this->column("Status", [this] { return stanjeEvidencije(table.ern_kanal, table.ern_dok_id, table.status_pr); })
            .width(16)
            .colour([this] { return FarbajStatusPojPdvPrijava(table.status_pr); });
        this->column(table.ern_dok_id, "ID na servisu").blankZero();
    }

    void addServiceButton(const QString& text, std::function<void()> action)
    {
        this->button(text, "mail", {Qt::Key_F5}, std::move(action), 4)
            ->setToolTip("F5: salje evidenciju, ili pokazuje status poslate");
    }

    void brisislog() override
    {
        underLock(table, [this] {
            const bool isSent = !table.ern_dok_id.isBlank(), isInDoubt = !isSent && !table.ern_kanal.isBlank();
            if (must(!isSent || table.status_pr == sifre::ponisteno, "Poslata evidencija ne moze da se obrise!") &&
                (!isInDoubt ||
                 ask("Slanje je zapoceto, pa je evidencija mozda na servisu (F5 to proverava). Nastavljate?")))
                ListForm<Type>::brisislog();
        });
    }

    void rekalkulacija() override
    {
        if (!table.ern_dok_id.isBlank())
            inform("Izmene stizu na servis tek kada ih posaljete kao korekciju (F5).");
    }
};
