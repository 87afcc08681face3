// The forms in which a standing deduction is entered.
#pragma once
#include "libs/forms/edit_form.h"
#include "schema/obustave.h"

/// The boxes and rules that they share; a box is open for the kinds that need it. The runs know a loan by worker,
/// creditor and number, and a membership by the first two: no two rows may have the same, and those of a loan stay once
/// something was deducted.
class EditKre240 : public EditForm<KRE240>
{
protected:
    void init_user() override;
    bool proveraunosa() override;

    Box& amount(const QString& label, Number&);
    Box& creditorWithCode(const QString& label);
    void valuta();
    Box& rata();
    Box& rataAkontacije();
    void stopa();
    void pocetak(const QString& label = "Mesec pocetka otplate");
    void kraj();
    /// Lets the user into a box that was shut.
    void openBox(Box&);

    double isplaceno_ = 0; ///< by the runs so far

private:
    int countSame() const;
    bool isNewOrOther() const;
    bool hasInstalments() const { return row.vob == "KRE" || row.vob == "OBF"; }
    bool hasRepayments() const { return row.vob == "KRE" && isplaceno_ != 0; }
    QStringList unusual() const;

    KRE240 stored_;
    QStringList known_; ///< what was unusual in it before
};

/// For the list of one kind, with the boxes that this kind needs.
class EditObustave : public EditKre240
{
public:
    explicit EditObustave(const QString& vob);

protected:
    void init_user() override;

private:
    void kredit();
    void clanarina(const QString& vob);
    void ostala(bool isFixed);
    void optionalCreditor();
    void racun(int partija, int opis);
    void radnik(bool inOneBox = false);
};
