// The client against a bank on this machine: what it sends, what it reads, and every way in which the bank fails.
#include "test_bank.h"
#include "testing/servers/impatience.h"
#include "ws.h"
#include <gtest/gtest.h>

TEST(NbsClient, SendsTheAccountAndTheElementsInTheirOrder)
{
    TestBank bank;
    Work<NBSKursor_TekRacuni> racuni;
    EXPECT_TRUE(WS_TekuciRacuniFirme(bank.service(), {.racun = "160-5100-77"}, racuni));
    const HttpCall call = bank.server.calls().at(0);
    EXPECT_EQ(call.path, "/CompanyAccountService.asmx");
    EXPECT_EQ(call.header("Content-Type"), "application/soap+xml; charset=utf-8");
    EXPECT_EQ(QString(call.body).section("\r\n", 2).replace("\r\n", "|"),
              "<soap12:Header>|<AuthenticationHeader xmlns=\"http://bank.example\">|<UserName>ana</UserName>|"
              "<Password>t&lt;a&gt;jna</Password>|<LicenceID>licenca-7</LicenceID>|</AuthenticationHeader>|"
              "</soap12:Header>|<soap12:Body>|<GetCompanyAccount xmlns=\"http://bank.example\">|"
              "<nationalIdentificationNumber>0</nationalIdentificationNumber>|"
              "<taxIdentificationNumber></taxIdentificationNumber>|<bankCode>160</bankCode>|"
              "<accountNumber>5100</accountNumber>|<controlNumber>77</controlNumber>|<companyName></companyName>|"
              "<city></city>|<startItemNumber>0</startItemNumber>|<endItemNumber>0</endItemNumber>|"
              "</GetCompanyAccount>|</soap12:Body>|</soap12:Envelope>|");
}

TEST(NbsClient, SendsNothingThatMakesNoSense)
{
    TestBank bank;
    const QDate today = QDate::currentDate();
    Work<NBSKursor_KursnaLista> lista;
    Work<NBSKursor_Firme> firme;
    Work<NBSKursor_TekRacuni> racuni;
    EXPECT_FALSE(WS_KursnaListaNaDan(bank.service(), today.addDays(1), TipListe::srednji, lista));
    EXPECT_FALSE(WS_KursValuteZaPeriod(bank.service(), 978, today, today.addDays(-1), TipListe::srednji, lista));
    EXPECT_FALSE(WS_Firme_Trazi(bank.service(), {.pib = "nije broj"}, firme));
    EXPECT_FALSE(WS_TekuciRacuniFirme(bank.service(), {}, racuni));
    NBS_Service unset = bank.service();
    unset.cpass.clear();
    EXPECT_THROW(WS_SifarnikBanke(unset), ErrorForUser);
    EXPECT_TRUE(bank.server.calls().empty());
}

TEST(NbsClient, ReadsBothFormsWithShortNumbersAndMissingElements)
{
    for (const bool asText : {false, true}) {
        TestBank bank;
        bank.asText = asText;
        bank.knows = [](auto&) {
            return QStringList{TestBank::row("Account=340-1130-8|BankCode=340|AccountNumber=1130|ControlNumber=8|"
                                             "CompanyName=Ђак & син|TaxIdentificationNumber=123456788  |"
                                             "CompanyAccountStatusID=104|Novo=1"),
                               TestBank::row("BankCode=160")};
        };
        Work<NBSKursor_TekRacuni> racuni;
        WS_TekuciRacuniFirme(bank.service(), {.pib = "123456788"}, racuni);
        ASSERT_TRUE(racuni.first());
        EXPECT_EQ(racuni.account + "|" + racuni.companyname, "340-0000000001130-08|Đak & sin");
        EXPECT_EQ(racuni.companyaccountstatusid, 104);
        ASSERT_TRUE(racuni.next());
        EXPECT_TRUE(racuni.companyname.isEmpty());
    }
}

TEST(NbsClient, FetchesSearchesInPages)
{
    for (const auto& [firms, requests] : {std::pair(0, 2), {100, 3}, {250, 4}}) {
        TestBank bank;
        bank.knows = [n = firms](auto&) { return QStringList(n, TestBank::row("Name=A")); };
        Work<NBSKursor_Firme> firme;
        EXPECT_TRUE(WS_Firme_Trazi(bank.service(), {.naziv = "A"}, firme));
        EXPECT_EQ(firme.count(), firms);
        EXPECT_EQ(std::ssize(bank.server.calls()), requests);
    }
}

TEST(NbsClient, AFailureSaysWhyAndGivesNoRow)
{
    using Spoil = std::function<HttpReply(HttpReply)>;
    const auto with = [](HttpReply::Fault fault) -> Spoil { return [=](HttpReply r) { return r.fault = fault, r; }; };
    const auto instead = [](HttpReply other) -> Spoil { return [=](auto) { return other; }; };
    const struct {
        int request; ///< the count, or one of two pages
        Spoil spoil;
        QString message;
    } cases[] = {
        {1, instead(TestBank::fault(70, "")), "pogresno korisnicko ime ili lozinka"},
        {3, instead(TestBank::fault(20, "Lozinka t<a>jna ne vazi")), "Lozinka *** ne vazi"},
        {1, instead({503, "<html><body>Radovi<br></body></html>"}), "HTTP 503"},
        {2, instead({200, "<html><body>Prijavite se</body></html>"}), "nije ispravan"},
        {3, [](HttpReply r) { return r.body.chop(40), r; }, "nije ispravan"},
        {3, [](HttpReply r) { return r.body.replace("11000", "x"), r; }, "nije ispravan"},
        {3, with(HttpReply::halfOfBody), "127.0.0.1"},
        {1, with(HttpReply::neverAnswers), "127.0.0.1"},
    };
    for (const auto& c : cases) {
        const Impatience impatience(std::chrono::seconds(1));
        TestBank bank;
        bank.knows = [](auto&) { return QStringList(150, TestBank::row("PostalCode=11000")); };
        bank.fails = [&](int request, const HttpReply& right) { return request == c.request ? c.spoil(right) : right; };
        Work<NBSKursor_Firme> firme;
        QString message;
        try {
            WS_Firme_Trazi(bank.service(), {.naziv = "A"}, firme);
        } catch (const ErrorForUser& error) {
            message = error.message();
        }
        EXPECT_TRUE(message.contains(c.message)) << qPrintable(c.message + " / " + message);
        EXPECT_EQ(firme.count(), 0);
    }
}
