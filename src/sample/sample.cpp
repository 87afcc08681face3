// The order in which the sample comes to be.
#include "sample.h"
#include "frame/application.h"
#include "frame/users.h"
#include "installation/installation.h"
#include "maticni/tekuci_racun.h"
#include "platform/text/check_digits.h"
#include <QRandomGenerator>

QString Sample::makeFirm() const
{
    makeInstallation(data(), SOURCE_FOLDER "/install");
    prepareApplication(data(), SOURCE_FOLDER "/install");
    const QString password = QString::number(QRandomGenerator::system()->generate64() >> 8, 36).toUpper();
    addAdministrator(data(), "ADMIN", password);
    addFirm(*this);
    addWorkers(*this);
    return password;
}

QString Sample::makePayroll() const
{
    const QString password = makeFirm();
    addDeductions(*this);
    addRuns(*this);
    return password;
}

void Sample::addTheRest() const
{
    addLongAbsences(*this);    // first: it changes the last run
    addOtherDeductions(*this); // so does this
    addRegisters(*this);
    addOpjForms(*this);
    addOtherIncomes(*this);
    addCommuting(*this);
    fileReturns(*this); // before any payment orders, which need what the portal answers
    addFamilies(*this);
    addBusiness(*this);
    addVatBooks(*this);
    addExchangeFile(*this);
    addVatRecords(*this);
    addOwner(*this);
    addContract(*this);
    addTrips(*this);
    addAttendance(*this);
    addOldFirm(*this);
    addAnnualForms(*this); // after the other incomes, which they report too
    addOrders(*this);
    saveOutgoingInvoices(*this);
}

QString workerCode(int number)
{
    return QString::number(number).rightJustified(7, '0');
}

QString accountAt(const QString& bank, int number)
{
    const QString digits = bank + QString::number(number).rightJustified(13, '0');
    return FormatTR(digits + QString::number(KB97(digits + "00")).rightJustified(2, '0'));
}
