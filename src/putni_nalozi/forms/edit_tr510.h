// The form of one travel order: the trip on the left, its costs on the right.
#pragma once
#include "libs/forms/edit_form.h"
#include "schema/putni_nalozi.h"

class EditPutniNalog : public EditForm<TRA510>
{
public:
    EditPutniNalog();

protected:
    bool proveraunosa() override;
    bool focusNextPrevChild(bool next) override;
    void goOn() override;

private:
    void addDays();
    void addTraveller();
    void addRoute();
    void addCosts();
    void addCalculation();
    Box& amount(const QString& label, Number&);

    void pressIzaberi();
    bool endSearch();
    void uzmirelaciju(const QString& sought);

    Open<TRA120> offered_{values().data}; ///< the vehicles that may be chosen now
    Open<TRA120> vozilo_{values().data};  ///< that of the order, even when it is no longer in use
    struct : Row {
        Text text{this, "TEXT", 32};
    } search_;
    bool isSearching_ = false;
    Box *searchBox_ = nullptr, *posetio_ = nullptr;
};
