// A program folder with sample data: for tests, pictures and measurements.
//
// The firm "01" has its workers and the twelve months before `today`, all made by the operations that the program
// itself uses. The same number of workers on the same day gives the same data.
#pragma once
#include "platform/tables/table.h"

struct KAD510;

struct Sample {
    QString folder; ///< the program folder
    int workers;
    QDate today;

    static inline const QString ok = "01";
    Folder data() const { return {folder + "/DATA"}; }
    /// Where the files lie that the program has written for banks and authorities.
    QString primeri() const { return folder + "/primeri"; }
    /// The first day of the month that was paid so many months ago; 1 is the last one, 12 the first.
    QDate month(int ago) const { return QDate(today.year(), today.month(), 1).addMonths(-ago); }

    /// The installation, the firm and its workers. Gives the password of the user ADMIN.
    QString makeFirm() const;
    /// The same with their deductions and runs.
    QString makePayroll() const;
    /// What all other parts of the program need to show something.
    void addTheRest() const;
};

/// The certificates of its year, as a PDF beside the other files. Needs an application with fonts.
void printCertificates(const Sample&);

QString workerCode(int number);
QString identityNumber(QDate born, bool woman, int serial);
/// A valid account at this bank.
QString accountAt(const QString& bank, int number);
/// To it goes this share of a worker's pay.
void addAccount(KAD510&, const QString& ok, int number, const QString& bank, double share);

/// The sample's months are right: any notice throws.
void expectQuiet(const QStringList& notices);

// --- its parts, a file each ----------------------------------------------------------------------------------------

void addFirm(const Sample&);
void addWorkers(const Sample&);
void addDeductions(const Sample&);
void addOtherDeductions(const Sample&);
void addRegisters(const Sample&);
void addRuns(const Sample&);
void addFamilies(const Sample&);
void addOldFirm(const Sample&);
void addLongAbsences(const Sample&);
void addOpjForms(const Sample&);
void addOtherIncomes(const Sample&);
void addCommuting(const Sample&);
void addOwner(const Sample&);
void addContract(const Sample&);
void addTrips(const Sample&);
void addAttendance(const Sample&);
void fileReturns(const Sample&);
void addAnnualForms(const Sample&);
void saveOutgoingInvoices(const Sample&);
void addBankAccounts(const Sample&); ///< of the banks themselves, to which their lists are paid
void addExchangeFile(const Sample&); ///< of the documents of its business
void addVatRecords(const Sample&);
void addOrders(const Sample&);
void addBusiness(const Sample&); ///< partners, goods, documents and journals
void addVatBooks(const Sample&); ///< from its journals
