// The base of the dialogs that make the payment orders of one kind anew and print them.
#pragma once
#include "libs/report/form_report.h"
#include "virmani/nalozi.h"

class StampaVirmana : public FormReport
{
protected:
    explicit StampaVirmana(const QString& caption);
    virtual Nalozi generate() = 0;
    virtual bool isForAllFirms() const { return false; } ///< the user then needs his right in each
    virtual void print(const QString& kind, Nalozi& orders) { drukaj(kind, "VIRMAN", orders); }

private:
    void ereport(const QString& kind) override;
};

/// Tells the user when there is none: he would only get an empty sheet.
bool mustHaveOrders(VIRMANI&);
