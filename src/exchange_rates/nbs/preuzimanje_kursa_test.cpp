// Which rates a download asks for and stores.
#include "preuzimanje_kursa.h"
#include "test_bank.h"
#include "testing/empty_tables.h"
#include <gtest/gtest.h>

namespace
{

/// The bank has a list for each working day. Its middle rate of 100 yen is the day of the month.
class RateDownload : public testing::Test
{
protected:
    RateDownload()
    {
        bank.knows = [](const xml::Element& asked) {
            const auto day = [&](const char* name) {
                return QDate::fromString(asked[asked["date"] ? "date" : name].text, "yyyyMMdd");
            };
            const bool isMiddle = asked["exchangeRateListTypeID"].text == "3";
            QStringList rows;
            for (QDate list = day("dateFrom"); list <= day("dateTo"); list = list.addDays(1))
                if (list.dayOfWeek() <= 5)
                    rows += TestBank::row("CurrencyCodeAlfaChar=JPY|CurrencyCodeNumChar=36|Unit=100|Date=" +
                                          list.toString(isMiddle ? "dd.MM.yyyy|'MiddleRate='d"
                                                                 : "dd.MM.yyyy|'BuyingRate=50|SellingRate=60'"));
            return rows;
        };
        addCurrency("JPY", " 36");
    }

    void addCurrency(const QString& sifra, const QString& code)
    {
        Open<KURS100> valute(data);
        valute.sifvalute = sifra;
        valute.code = code;
        valute.append();
    }

    QStringList stored()
    {
        QStringList all;
        for (auto& row : rates.rows())
            all.prepend(QString("%1: %2 %3 %4 / %5")
                            .arg(QDate(row.datum).day())
                            .arg(row.kurs)
                            .arg(row.kupovni)
                            .arg(row.prodajni)
                            .arg(row.vaziza));
        return all;
    }

    EmptyTables<KURS100, KURS110> data;
    Open<KURS110> rates{data};
    TestBank bank;
    PreuzimanjeKursa download{data, bank.service(), "ANA"};
};

} // namespace

TEST_F(RateDownload, FillsWeekendsAndOnlyWhatIsBlank)
{
    rates.sifvalute = "JPY";
    rates.datum = QDate(2024, 3, 8);
    rates.kurs = 0.77;
    rates.vaziza = 1;
    rates.append();
    addCurrency("XXX", "");
    download.kupoprod = true;
    download.now = {QDate(2024, 3, 12), QTime(8, 4, 59)};
    EXPECT_TRUE(download.zaPeriod("", QDate(2024, 3, 8), QDate(2024, 3, 12)));
    EXPECT_EQ(stored(),
              (QStringList{"8: 0.77 0.5 0.6 / 1", "9: 8 50 60 / 100", "10: 8 50 60 / 100", "11: 11 50 60 / 100"}));
    EXPECT_EQ(bank.server.calls().size(), 2u);
    rates.first();
    EXPECT_EQ(rates.code + rates.user, " 36ANA");
}

TEST_F(RateDownload, AShortPeriodGoesDayByDay)
{
    addCurrency("EUR", "978");
    QStringList lines;
    download.tell = [&](const QString& line) { lines += line; };
    EXPECT_TRUE(download.zaPeriod("", {}, QDate(2002, 5, 16)));
    EXPECT_EQ(stored(), (QStringList{"15: 15 0 0 / 100", "16: 16 0 0 / 100"}));
    EXPECT_TRUE(bank.server.calls().at(0).body.contains("<date>20020515</date>"));
    EXPECT_EQ(lines.mid(0, 2), (QStringList{"EUR za dan 15.05.2002..............srednji kurs -> nema",
                                            "JPY za dan 15.05.2002..............srednji kurs -> OK"}));
}

TEST_F(RateDownload, AYearIsStoredWholeOrNotAtAll)
{
    bank.fails = [](int request, const HttpReply& right) { return request == 4 ? TestBank::fault(60, "") : right; };
    QString last;
    download.tell = [&](const QString& line) { last = line; };
    download.kupoprod = true;
    EXPECT_THROW(download.zaPeriod("JPY", QDate(2024, 1, 1), QDate(2025, 6, 1)), ErrorForUser);
    EXPECT_EQ(rates.count(), 366);
    EXPECT_EQ(last, "JPY za dan 01.01.2025...kupovni i prodajni kurs -> GREŠKA");

    EXPECT_TRUE(download.zaPeriod("JPY", QDate(2024, 1, 1), QDate(2025, 1, 1)));
    EXPECT_EQ(rates.count(), 367);
    EXPECT_FALSE(download.zaPeriod("JPY", QDate::currentDate(), QDate::currentDate().addDays(1)));
}

TEST_F(RateDownload, TheTopUpBeginsAtTheNewestRate)
{
    const QDate day(2024, 3, 8);
    addCurrency("XXX", "");
    const auto missing = [&](bool kupoprod, QDate today) {
        QString all;
        for (const auto& valuta : nepotpuneValute(data, kupoprod, today))
            all += valuta.sifvalute + valuta.od.toString("d.M.");
        return all;
    };
    EXPECT_EQ(missing(false, day), "JPY");
    download.zaPeriod("JPY", day.addDays(-2), day);
    EXPECT_EQ(missing(false, day), "");
    EXPECT_EQ(missing(true, day), "JPY8.3.");
    EXPECT_EQ(missing(false, day.addDays(3)), "JPY8.3.");
}
