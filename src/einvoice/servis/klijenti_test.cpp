// What the two clients put on the wire and into their logs, and how they read what comes back.
#include "kanal_mer.h"
#include "kanal_mfin.h"
#include "statusi.h"
#include "test_firma.h"
#include "test_servisi.h"
#include "testing/refusal.h"

struct KlijentiServisa : testing::Test {
    QString lastCall() const
    {
        const HttpCall call = servisi.calls().back();
        return (call.method + ' ' + call.path + ' ' + call.body).trimmed();
    }

    TestFirma firm;
    TestServisi servisi;
    const mfin_eracun_svc ministry{*DajMFINPristup()};
};

TEST_F(KlijentiServisa, ArgumentsGoIntoPathAndBodyAndEmptyOnesAreLeftOut)
{
    const QDate day(2023, 1, 5);
    const std::tuple<Poziv, QVariantList, QString> cases[] = {
        {mfin::SalesInvoiceIDS,
         {"", day, day},
         "POST /api/publicApi/sales-invoice/ids?dateFrom=2023-01-05&dateTo=2023-01-05"},
        {mfin::SalesInvoiceIDS, {"a&b {}", QDate()}, "POST /api/publicApi/sales-invoice/ids?status=a%26b%20%7B%7D"},
        {mfin::PurchaseInvoiceIDS, {}, "POST /api/publicApi/purchase-invoice/ids"},
        {mfin::SalesInvoiceChanges,
         {day.startOfDay()},
         "POST /api/publicApi/sales-invoice/changes?date=2023-01-05T00:00:00"},
        {mfin::DeleteSalesInvoice, {123456789012LL}, "DELETE /api/publicApi/sales-invoice/123456789012"},
        {mfin::StornoSalesInvoice,
         {7, " ", " \"Niš\" "},
         R"(POST /api/publicApi/sales-invoice/storno {"invoiceId":7, "stornoComment":"\"Niš\""})"},
        {mfin::AcceptRejectPurchaseInvoice,
         {7, false, ""},
         R"(POST /api/publicApi/purchase-invoice/acceptRejectPurchaseInvoice {"invoiceId":7, "accepted":false})"}};
    for (const auto& [call, arguments, sent] : cases) {
        ministry.PosaljiZahtev(call, arguments);
        EXPECT_EQ(lastCall(), sent);
    }
    refusalOf([&] { moj_eracun_svc(*DajMERPristup(), "B1").json(mer::MarkPaid, {5, day}); });
    EXPECT_EQ(lastCall(),
              R"(POST /apis/v2/MarkPaid {"Username":4711, "Password":"lozinka za test", "CompanyId":"100", )"
              R"("CompanyBu":"B1", "SoftwareId":"Test-001", "ElectronicId":5, "PaidDate":"2023-01-05T00:00:00"})");

    JsonBody body;
    body.PisiProp("a", QVariant(), body.always).PisiProp("b", 0.0, body.always).PisiProp("c", 12345678.9);
    EXPECT_EQ(JsonBody().PisiProp("d", QList{body, JsonBody()}).bytes(), R"({"d":[{"b":0, "c":12345678.9},{}]})");
}

TEST_F(KlijentiServisa, UploadIsOneFormAndIsRepeatedWhileTheServiceIsBusy)
{
    servisi.fails("upload", {429}, 4);
    ministry.UploadInvoice("G", "<Š/>", true);
    const QString boundary = servisi.calls().back().header("Content-Type").section('=', 1);
    EXPECT_EQ(lastCall(), "POST /api/publicApi/sales-invoice/ubl/upload?requestId=G&sendToCir=Yes --" + boundary +
                              "\r\nContent-Disposition: form-data; name=\"ublFile\"; filename=\"racun.xml\"\r\n"
                              "Content-Type: text/xml\r\n\r\n<Š/>\r\n\r\n--" +
                              boundary + "--");
    EXPECT_EQ(servisi.pauses, QList<int>(4, 400));

    servisi.fails("ids", {429}, 6);
    EXPECT_EQ(ministry.PosaljiZahtev(mfin::SalesInvoiceIDS, {}).status, 429);
    EXPECT_EQ(servisi.calls("ids").size(), 5u);
}

TEST_F(KlijentiServisa, OnlyTheServicesOwnCodeMeansNotFound)
{
    EXPECT_FALSE(KanalMFin().PostojiIzlazniDokument(7));
    const std::pair<HttpReply, QString> cases[] = {
        {TestServisi::refusal(404, "Other"),
         "Greska pri pozivu servisa! (status: 404)\r\n\r\nMESSAGE : Zahtev je odbijen\rERRORCODE : Other\r"},
        {{503, TestServisi::htmlPage.body}, "Greska pri pozivu servisa! (status: 503)\r\n\r\n"},
        {TestServisi::htmlPage, "Odgovor servisa ne moze da se procita! (status: 200)"}};
    for (const auto& [reply, message] : cases) {
        servisi.fails("invoiceId", reply);
        EXPECT_EQ(refusalOf([] { KanalMFin().PostojiIzlazniDokument(7); }), message);
    }
    EXPECT_EQ(refusalOf([] { MFin_Proveri_RespObj(json::read(R"({"SalesInvoiceId":"7","e":{"l":[1,"x"]}})")); }),
              "Greska pri slanju dokumenta !\r\rSALESINVOICEID : 7\rE:\r    L: [1, x    ]\r");
}

TEST_F(KlijentiServisa, ARefusalThatQuotesTheSecretIsShownWithoutIt)
{
    servisi.fails("ids", {401, R"({"Message":")" + DajMFINPristup()->cApiKey.toUtf8() + R"("})"});
    EXPECT_EQ(refusalOf([] { KanalMFin().DokZaPeriod(Smer::izlaz, {}, {}); }),
              "Greska pri pozivu servisa! (status: 401)\r\n\r\nMESSAGE : ********\r");
    servisi.fails("", {400, "Password: " + DajMERPristup()->cPassword.toUtf8()});
    Work<MER_LISTA> list;
    EXPECT_TRUE(refusalOf([&] { KanalMer().QueryInbox(list, {}, {}); }).endsWith("Password: ********"));
    servisi.fails("", TestServisi::ok(json::object({{"Password", servisi.password}})));
    EXPECT_TRUE(refusalOf([&] { KanalMer().QueryInbox(list, {}, {}); }).endsWith("PASSWORD : ********\r"));
}

TEST_F(KlijentiServisa, SecretsReachNoLogAndNoPlainConnection)
{
    files::makeFolder("log");
    files::save("ern_log_dir.txt", "log");
    TestServisi::set("MER_LOG", "log\\");
    KanalMFin().DokZaPeriod(Smer::izlaz, QDate(2023, 1, 1), QDate(2023, 1, 31));
    Work<MER_LISTA> list;
    servisi.fails("", {200, "<html>" + servisi.password.toUtf8()});
    EXPECT_THROW(KanalMer().QueryInbox(list, {}, {}), ServiceError);
    const QStringList logs = QDir("log").entryList(QDir::Files);
    ASSERT_EQ(logs.size(), 4);
    EXPECT_TRUE(
        logs[1].startsWith("api_publicApi_sales-invoice_ids_dateFrom=2023-01-01_dateTo=2023-01-31 - odgovor - "));
    for (const QString& name : logs) {
        const QString text = files::load("log/" + name, 1000);
        EXPECT_FALSE(text.contains(servisi.key) || text.contains(servisi.password)) << qPrintable(name);
    }

    for (const char* address : {"http://servis.example/", ""}) {
        TestServisi::set("MFIN_DEMO", address);
        EXPECT_TRUE(refusalOf([] { KanalMFin(); }).contains("MFIN_DEMO upisite adresu"));
    }
    values().cuser = "an";
    EXPECT_FALSE(DajMFINPristup());
}

TEST_F(KlijentiServisa, WhatTheServiceDoesNotConfirmIsNotDone)
{
    const qint64 id = servisi.add(servisi.sales, {.status = "Draft"});
    for (const HttpReply& reply : {HttpReply{200, R"({"Status":"Sent"})"}, TestServisi::htmlPage, HttpReply{500}}) {
        servisi.fails("api", reply, 5);
        EXPECT_THROW(KanalMFin().OtkaziIzlazniDokument(id, "x"), ErrorForUser);
        EXPECT_THROW(KanalMFin().StornirajIzlazniDokument(id, "", "x"), ErrorForUser);
        EXPECT_THROW(KanalMFin().ObrisiIzlazniDokument(id), ErrorForUser);
        EXPECT_THROW(KanalMFin().AzurirajStatusDokumenta(id, true, ""), ErrorForUser);
        EXPECT_THROW(KanalMer().OtkaziIzlazniDokument(id, "x"), ErrorForUser);
    }
}

TEST_F(KlijentiServisa, ADeletionWithoutWordsIsDoneWhenTheInvoiceIsGone)
{
    const qint64 id = servisi.add(servisi.sales, {.status = "Draft"});
    servisi.fails("sales-invoice/", {200}, 2);
    EXPECT_THROW(KanalMFin().ObrisiIzlazniDokument(id), ErrorForUser);
    servisi.sales.clear();
    EXPECT_NO_THROW(KanalMFin().ObrisiIzlazniDokument(id));
}

TEST_F(KlijentiServisa, JournalOfSentInvoicesGoesOnPastAFailedDay)
{
    const QDate today = QDate::currentDate();
    servisi.add(servisi.sales, {.status = "Sent", .day = today.addDays(-1)});
    servisi.fails("changes", {500});
    Work<MFIN_PROMENE> journal;
    EXPECT_EQ(
        KanalMFin().PromeneZaPeriod(Smer::izlaz, journal, today.addDays(-3), today, [](QDate) { return true; }).size(),
        1);
    QStringList rows;
    for (const auto& row : journal.rows())
        rows += row.comment + row.newinvoicestatus + row.vreme;
    EXPECT_EQ(rows, (QStringList{"nema promena", "POSLATO09:19:44"}));
    EXPECT_EQ(PrevediStatusPrimljenihDokumenata(" Sent"), "SENT");
    EXPECT_EQ(PrevediStatusPoslatihDokumenta("Seen"), "");
}
