// The central bank as the user meets it: downloads, lookups of a partner, the state of his accounts.
#include "exchange_rates/nbs/test_bank.h"
#include "exchange_rates/period_kursa.h"
#include "libs/forms/form_name.h"
#include "libs/session/values.h"
#include "nbs_partner.h"
#include "schema/exchange_rates.h"
#include "testing/empty_tables.h"
#include "testing/test_user.h"
#include <gtest/gtest.h>
#include <QAbstractScrollArea>
#include <QApplication>
#include <QLineEdit>
#include <QTest>
#include <QTimer>
#include <QWidget>

namespace
{

class CentralBank : public testing::Test
{
protected:
    CentralBank()
    {
        values().data = data;
        bank.setUpIn(data);
        bank.knows = [this](const xml::Element& asked) {
            if (asked.name == "GetCompanyAccount")
                return QStringList{account(3), account(0), account(4)};
            if (asked.name.startsWith("GetCompany"))
                return firms;
            return QStringList{
                TestBank::row("CurrencyCodeAlfaChar=eur|CurrencyCodeNumChar=978|Unit=1|CurrencyNameSerLat=Evro|"
                              "CountryNameSerLat=EMU|Date=15.05.2002|MiddleRate=60.5"),
                TestBank::row("CurrencyCodeAlfaChar=AUD|CurrencyCodeNumChar=36|Unit=1"),
                TestBank::row("CurrencyCodeAlfaChar=USD|CurrencyCodeNumChar=840|Unit=1")};
        };
        valute.sifvalute = "EUR";
        valute.naziv = "Moj evro";
        valute.code = "978";
        valute.append();
    }

    static QString firm(int status)
    {
        return TestBank::row(
            QString("Name=Primer doo Novi Sad|City=Novi Sad|PostalCode=21000|TaxIdentificationNumber=123456788|"
                    "NationalIdentificationNumber=7012345|FoundingDate=1998-03-02T00:00:00+01:00|CompanyTypeID=1|"
                    "CompanyStatusID=%1")
                .arg(status));
    }

    static QString account(int status)
    {
        return TestBank::row(
            QString("BankCode=340|AccountNumber=1130|ControlNumber=8|BankName=Prva banka a.d. Novi Sad|"
                    "NationalIdentificationNumber=7012345|TaxIdentificationNumber=123456788 |"
                    "InitializationDate=2014-01-16T00:00:00+01:00|CompanyAccountStatusID=%1")
                .arg(status));
    }

    void expectPanels(int panels, const QString& status)
    {
        user.does([=] {
            const QWidget* window = QApplication::activeModalWidget();
            EXPECT_EQ(window->findChildren<QAbstractScrollArea*>().size(), panels);
            EXPECT_EQ(window->findChildren<QLineEdit*>().at(10)->text(), status);
        });
        user.types("<Esc>");
    }

    EmptyTables<KURS100, KURS110, PODESAVANJA> data;
    Open<KURS100> valute{data};
    QStringList firms{firm(3)};
    TestBank bank;
    TestUser user;
};

} // namespace

TEST_F(CentralBank, MarkedCurrenciesAreAddedAndKnownOnesCompleted)
{
    user.types("<Esc>");
    EXPECT_TRUE(openForm("NBS_SifarnikValuta"));
    EXPECT_EQ(valute.count(), 1);

    user.types("<Space><Enter>");
    EXPECT_TRUE(openForm("NBS_SifarnikValuta"));
    QStringList stored;
    for (auto& valuta : valute.rows())
        stored += valuta.sifvalute + valuta.code + valuta.naziv + valuta.drzava;
    EXPECT_EQ(stored, (QStringList{"AUD 36", "EUR978Moj evroEMU"}));
}

TEST_F(CentralBank, EscStopsADownloadAfterTheYearAtHand)
{
    PeriodKursa period;
    period.datum2 = QDate(2020, 1, 1);
    period.prikazistatus = true;
    Open<KURS110> rates(data);
    QTimer hand;
    QObject::connect(&hand, &QTimer::timeout, [&] {
        if (auto* window = QApplication::activeModalWidget(); window && rates.first())
            QTest::keyClick(window, Qt::Key_Escape);
    });
    hand.start(0);
    EXPECT_TRUE(openForm("NBS_PreuzmiKursZaPeriod", period));
    EXPECT_EQ(rates.count(), 366);
}

TEST_F(CentralBank, AFailedTopUpSaysWhy)
{
    bank.fails = [](int, auto&) { return TestBank::fault(50, ""); };
    EXPECT_FALSE(openForm("NBS_AutomastkoPreuzimanjeKursa"));
    EXPECT_EQ(user.read.mid(1), (QStringList{"Servis NBS je odbio zahtev: licenca nije ispravna.",
                                             "Neuspelo preuzimanje tekuće kursne liste"}));
}

TEST_F(CentralBank, APartnerIsFoundOnlyAsTheOneFirmOfARightPib)
{
    EXPECT_EQ(NBS_PronadjiNazivPartnera("123456789"), "");
    EXPECT_TRUE(bank.server.calls().empty());
    EXPECT_EQ(NBS_PronadjiMaticniBrojPartnera(" 123456788 "), "07012345");
    EXPECT_EQ(NBS_PronadjiPTT("123456788"), 21000);
    firms += firm(4);
    EXPECT_EQ(NBS_PronadjiCity("123456788"), "");

    qint64 maticniBroj = 0;
    QString pib;
    EXPECT_TRUE(NBS_NadjiPIBMBRPartnera("340-1130-08", maticniBroj, pib));
    EXPECT_EQ(std::pair(maticniBroj, pib), std::pair(qint64(7012345), QString("123456788")));
    EXPECT_TRUE(user.read.isEmpty());
}

TEST_F(CentralBank, BlockedAccountsOpenTheWindow)
{
    expectPanels(1, "Aktivan");
    EXPECT_EQ(NBS_ProveraStatusaPartnera(7012345, "123456788", false), 2);
    EXPECT_EQ(NBS_ProvStatPP(7012345, "123456788"), 1);

    firms = {firm(4), firm(2)};
    expectPanels(2, "U procesu prevodjenja");
    EXPECT_EQ(NBS_ProveraStatusaPartnera(0, "123456788", false), 1);
}

TEST_F(CentralBank, ARefusalIsNotTakenForAnAnswer)
{
    bank.fails = [](int request, const HttpReply& right) { return request == 1 ? HttpReply{500} : right; };
    expectPanels(2, "Aktivan");
    EXPECT_EQ(NBS_ProveraStatusaPartnera(0, "123456788", true), 0);
    bank.knows = [](auto&) { return QStringList(); };
    EXPECT_EQ(NBS_ProveraStatusaPartnera(7012345, "", true), -1);
    EXPECT_EQ(user.read, (QStringList{"Servis NBS trenutno nije dostupan (HTTP 500).",
                                      "U evidenciji NBS ne postoji racun sa zadatim parametrima"}));
}
