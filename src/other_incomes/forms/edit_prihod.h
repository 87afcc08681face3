// The two forms of an income: one calculates it from the amount paid out, the other takes amounts as they are typed.
#pragma once
#include "libs/forms/edit_form.h"
#include "other_incomes/prihodi.h"

class SifplacVroBox;

/// What both have: who is paid, when and what for.
class EditPrihod : public EditForm<LD920>
{
protected:
    explicit EditPrihod(Odnos odnos)
        : odnos_(odnos)
    {
    }
    bool isWorker() const { return odnos_ == Odnos::radni; }
    void addDateAndDescription();
    Box& amount(const QString& label, Number&);
    void init_user() override;
    /// A return belongs to the year of its date.
    bool isDateMeant() const { return isMeant({unusualDate()}, {known_}); }

    const Odnos odnos_;

private:
    QString unusualDate() const;

    QString known_; ///< what was unusual in the date before
};

class EditObracunatPrihod : public EditPrihod
{
public:
    explicit EditObracunatPrihod(Odnos);

private:
    void addRecipient();
    void addPaymentCode();
    void addResults();
    void takeCode();
    void init_user() override;
    bool proveraunosa() override;

    SifplacVroBox* code_ = nullptr;
    Open<KAD650> allowedRecipients_{values().data};
    QString codeOfRates_; ///< with its second part
};

class EditUnetPrihod : public EditPrihod
{
public:
    explicit EditUnetPrihod(Odnos);

private:
    void init_user() override;
    bool isCodeRight();
    bool proveraunosa() override;
};
