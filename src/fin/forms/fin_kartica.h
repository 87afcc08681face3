// What the card of an account and the view of a journal have in common.
#pragma once
#include "fin/kartica.h"
#include "libs/forms/browse_form.h"
#include "platform/report/rows.h"

inline const QString slikaIznosa = "999,999,999,999.99";

/// "Duguje", "Potrazuje" and "Saldo".
void amountColumns(Grid&, const FINKARTICA&);
/// Whose card it is, as the layouts of cards read it.
void describeCard(report::Data&, const F110& partner, const QString& konto, const QString& nazivKonta);

/// Lines of the journal whose balances follow the order in which the user sorts them.
class FinKartica : public BrowseForm<Work<FINKARTICA>>
{
protected:
    /// With foreign amounts it prints the layout that has "_D" after this name.
    FinKartica(const QString& caption, const QString& layout);

    void showTotals();
    void currencyColumns(); ///< when there is something in them
    /// Of all lines, whatever the user has filtered: "duguje", "DEVsaldo" and so on, each behind this letter.
    void describeTotals(report::Data&, const QString& letter) const;
    virtual bool isSortable(int column) = 0;
    virtual void describe(report::Data&) = 0;
    void userrefresh() override;

    ZbirKartice zbir;

private:
    void rebalance();

    bool isBalanceOfFiltered_ = false;
};
