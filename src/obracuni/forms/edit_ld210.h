// A worker's line of a run. Of a new one only the worker is chosen; the rest comes from the register when it is saved.
#pragma once
#include "libs/forms/edit_form.h"
#include "schema/obracuni.h"

class EditLd210 : public EditForm<LD210>
{
public:
    explicit EditLd210(const LD200& run);

private:
    void addWorker();
    void addCodes();
    void beginPayslip();
    void addRates();
    void addHours();
    void addIncreases();
    void addAdditions();
    void addHeads(const QString& title, const QStringList& heads);
    void addGap();
    Box& entry(const QString& label, Number& field, const QString& picture = "999.99");
    Box& paidEntry(const QString& label, Number& field, const QString& picture);

    bool isChange() const { return zahtev == ispravka; }
    bool isPaidChange() const { return isChange() && run_.hasPayout(); }
    bool isPaidBy(const char* no) const;
    bool isPaidByKoef() const;
    void takeRate(double satnica);

    void init_user() override;
    bool load() override;
    bool proveraunosa() override;
    bool mustBePossible();
    QString unusualAverage() const;
    bool focusNextPrevChild(bool next) override;

    const LD200& run_;
    Box *regularHours_ = nullptr, *pension_ = nullptr;
    double redovna_ = 0;         ///< the pay for regular work, as it was calculated
    bool hasOtherHours_ = false; ///< than the fund's, when the form opened
    bool koefFromPay_ = false;   ///< the user has left the coefficient empty
    double average_ = 0;         ///< when the form opened
};
