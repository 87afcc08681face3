// What the steps of the calculation share.
#pragma once
#include "obracun_plate.h"
#include "sifarnici.h"

/// The calculation of one worker while it runs: the rows it works on, and the working values that its steps share.
///
/// ObracunPlate lists the steps in their order, and each idea has a file of its own. The order matters, since a step
/// reads what an earlier one has stored: amounts rounded to 2 decimals, hourly rates to 4.
class ObracunRadnika
{
public:
    ObracunRadnika(LD200& run, const Sifarnici& sifarnici, PlataRadnika& plata);

    // casovi.cpp: the worker's hours, and how his payment codes share them
    void sumHoursOfCompensations();
    void sumHoursByPayer();
    void shareOutHours();
    void sumAllHours();
    void countDays();

    // ranije_isplate.cpp: what earlier payouts of the month have settled
    void takeEarlierPayouts();
    void settleTaxes();
    void dropNoticesOfEarlierFinal();

    // naknade.cpp: what the compensation lines pay
    void payCompensations();

    // zarada.cpp: from hours to gross
    void dropAllowancesWithoutPayout();
    void payAllowances();
    void correctGross();
    void raiseRatesToMinimum();
    void payHours();
    void sumEarnings();

    // osnovice.cpp: the tax relief, and what tax and contributions are paid on
    void grantRelief();
    void useRelief();
    void setTaxBase();
    void setBasesOfLine();
    void setBasesOfCompensations();
    void setContributionBase();

    // dazbine.cpp: taxes and contributions
    void writeTaxes();

    // prijava.cpp: what the tax return tells of the lines
    void markLine();
    void markPayout();

    // isplate.cpp: what the worker gets
    void sumUp();
    void dropNetWithoutPayout();
    void F_Obracun_obustava();
    void F_virmani_Isplata();

    // omaske.cpp: what is right for the calculation, and may still be a slip of the hand
    void warnOfHours();
    void warnOfMissingHours(); ///< of a calculated worker
    void warnOfHoursOutside(); ///< the same, when his hours were changed

private:
    bool hasPayout() const { return run.hasPayout(); }
    /// A notice for the user: what is the matter and what to do, and what it is with this worker.
    void tell(const QString& cause, const QString& detail = {});
    Sifarnici::SifraPlacanja sifraPlacanja(const QString& katalog, const QString& sifplac) const;
    Sifarnici::VrstaPrihoda vrstaPrihoda(const LD220& naknada) const;

    /// Works on the worker's own line, then on his compensations.
    template <class Work> void forEachLine(Work work)
    {
        work(line);
        for (auto& naknada : plata.naknade)
            work(naknada);
    }

    /// What earlier payouts have settled of what is owed for the whole month.
    struct Account {
        const Text& sifplac;
        Number& settled;
        double owed;
    };
    bool isOfFund(const Number& brdok) const;
    bool takesIn(const Number& brdok, const Text& sifplac) const;
    LD220* continued(const LD220& earlier);
    LD230* continued(const LD230& earlier);
    void setOff(const std::vector<Account>& accounts, const char* notice = nullptr);
    void leaveToPaidCodes();
    void warnOfLeviesPaidBefore();
    double netPaidBefore() const;

    double shareOfFund() const;
    double hoursOfPeriod() const;
    const LD210* earlierMonth() const;
    double hoursPaidApart() const;
    double amountOf(const LD220& naknada, const QString& tip) const;
    double F_zBmz(const QString& vpd, int penz_zdr) const;
    double reliefOfHour(const QString& vpd, int penz_zdr) const;
    void shareRelief();

    double untaxedPension() const;
    bool hasFullFloor() const;
    double shareOfDays() const;
    double shareOfFullFloor() const;
    double hoursDeclaredUnpaid(double floorOfHour) const;
    double floorOfPeriod(double floor) const;
    template <class Line> void F_VP_osn_dop(Line& part);

    template <class Line> void writeTaxesOf(Line& part);
    void F_UPIS_POR_I_DOP(int penz_zdr, const QString& vpd, const QString& sifplac, double osn_por, double osn_dop);
    LD230& taxLine(const QString& sifplac, const QString& sifdop);
    QString municipalityOf(const QString& sifdop) const;
    void addToSums(const LD230& row, double amount);
    template <class Line> void F_UPIS_BENEPIO(Line& part);

    struct Bases {
        double tax = 0;
        double contributions = 0;
    };
    struct Payout;
    template <class Line> Bases addedTo(const Line& part) const;
    template <class Line> void F_UPIS_PU(Line& part, Payout& payout);
    double partTakenIn(const Number& brdok) const;
    void takeOffShares();
    void warnOfPayout(double toPay);

    void tellOfHours(double apart, double fund);
    void warnOfRaise(double minimum);
    void warnOfLevies(const QString& sifplac, const QString& vpd);
    void warnOfAccounts();

    LD200& run;
    const Sifarnici& sifarnici;
    PlataRadnika& plata;
    LD210& line;

    double earlierGross = 0;    ///< of the payouts that this one takes in
    double earlierRelief = 0;   ///< used by them
    double reliefElsewhere = 0; ///< by the others of the month
    double ceilingLeft = 0;     ///< of the contribution base, for the lines to come

    // Hours of the compensation lines.
    double hours = 0;
    double hoursOfEmployer = 0;
    double hoursOfOthers = 0;

    double compensationsOfEmployer = 0;
    double compensationsOfOthers = 0;

    // Over all payment codes.
    double tax = 0;
    double contributions = 0;
    double contributionsOfEmployer = 0;
    double benepio = 0;
    bool raisedToFloor = false;
};
