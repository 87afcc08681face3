// What the lists have in common that show what a service holds of a period.
#pragma once
#include "libs/dialogs/attempt.h"
#include "libs/forms/browse_form.h"
#include "period_servisa.h"

/// It opens only when the user has access to the service and has given a period.
template <class Type> class ListaServisa : public BrowseForm<Work<Type>>
{
protected:
    explicit ListaServisa(const QString& caption)
        : BrowseForm<Work<Type>>(caption)
    {
        this->button(
            "Status", "info", {Qt::Key_Return, Qt::Key_Enter}, [this] { status(); }, 0);
        this->button(
            "Period", "razmena", {Qt::Key_F5}, [this] { preuzmi(); }, 1);
    }

    virtual void openService() = 0; ///< throws when he has no access
    virtual bool preuzmi() = 0;     ///< asks for the period, and fills the list
    virtual void status() = 0;      ///< of the current row

    PeriodServisa period;

private:
    bool load() override
    {
        return BrowseForm<Work<Type>>::load() && attempt([this] { openService(); }) && preuzmi();
    }
};
