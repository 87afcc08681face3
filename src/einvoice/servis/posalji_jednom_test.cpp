// No invoice goes twice, and none is marked that has not gone: whatever the service does, and whoever else sends.
#include "izlazni_dokumenti.h"
#include "kanal.h"
#include "test_firma.h"
#include "test_servisi.h"
#include "testing/refusal.h"
#include "testing/servers/impatience.h"
#include "testing/test_process.h"

static qint64 sendRow(AnyTable& row, ErnKanal kanal)
{
    return posaljiJednom(row, [&](StanjeSlanja& state) {
        return Kanal::of(kanal)->posalji(state, [&] { return Posiljka{at("Invoice/ID", state.broj()).toUtf8()}; });
    });
}

TEST(PosaljiJednom, AfterAnyFailureTheRowIsUnsentAndTheNextSendMakesOneInvoice)
{
    TestFirma firm;
    TestServisi servisi;
    const struct {
        HttpReply reply;
        bool isRefusal;
    } failures[] = {{{429}, true},
                    {{401}, true},
                    {TestServisi::refusal(400, "Invalid"), true},
                    {{500}, false},
                    {TestServisi::htmlPage, false},
                    {{200}, false},
                    {{200, R"({"SalesInvoiceId":0,"ElectronicId":0})"}, false},
                    {TestServisi::silence, false},
                    {TestServisi::losesAnswer, false}};
    int number = 0;
    for (const ErnKanal kanal : {ErnKanal::ministarstvo, ErnKanal::posrednik}) {
        const bool isMinistry = kanal == ErnKanal::ministarstvo;
        auto& atService = isMinistry ? servisi.sales : servisi.providerSent;
        for (const auto& [reply, isRefusal] : failures) {
            SCOPED_TRACE(++number);
            firm.addInvoice(QString("BRDOK=%1|ERN_BRDOK=R-%1").arg(number));
            Open<ROB020> row(firm);
            row.last();
            atService = {{1, {at("Invoice/ID", row.ern_brdok + "0").toUtf8()}}}; // another, whose number begins so
            servisi.fails(isMinistry ? "upload" : "send", reply, isMinistry && reply.status == 429 ? 5 : 1);
            {
                std::optional<Impatience> impatience;
                if (reply.fault == HttpReply::neverAnswers)
                    impatience.emplace();
                EXPECT_THROW(sendRow(row, kanal), ServiceError);
            }
            row.reread();
            EXPECT_TRUE(row.ern_dok_id.isBlank());
            EXPECT_EQ(row.ern_kanal.toInt(), isRefusal ? 0 : int(kanal));

            sendRow(row, kanal);
            row.reread();
            ASSERT_EQ(atService.size(), 2u);
            EXPECT_EQ(qint64(row.ern_dok_id), atService.rbegin()->first);
        }
    }
}

TEST(PosaljiJednom, ARequestIdHoldsUntilTheServiceHasRefusedThatRequest)
{
    TestFirma firm;
    TestServisi servisi;
    firm.addInvoice();
    Open<ROB020> row(firm);
    row.first();
    for (const HttpReply& reply : {TestServisi::losesAnswer, HttpReply{401}, HttpReply{404, "{\"message\":\"x\"}"}}) {
        servisi.fails("upload", reply);
        EXPECT_THROW(sendRow(row, ErnKanal::ministarstvo), ServiceError);
    }
    sendRow(row, ErnKanal::ministarstvo);
    EXPECT_EQ(servisi.sales.size(), 1u);

    firm.change<ROB020>("ERN_DOK_ID=0|ERN_REQ_ID=G");
    row.reread();
    servisi.fails("upload", TestServisi::refusal(400, "Invalid"));
    EXPECT_THROW(sendRow(row, ErnKanal::ministarstvo), ServiceError);
    EXPECT_NE(sendRow(row, ErnKanal::ministarstvo), 0);
}

TEST(PosaljiJednom, AtTheProviderOnlyTheSameKindForTheSameBuyerIsTheSameDocument)
{
    TestFirma firm;
    TestServisi servisi;
    const auto numbered = [](const char* root, const char* buyer) {
        return at(root, at("ID", "5/2026") + at("AccountingCustomerParty/Party/EndpointID", buyer)).toUtf8();
    };
    const qint64 invoice = servisi.add(servisi.providerSent, {numbered("Invoice", "100000090")});
    servisi.add(servisi.providerSent, {numbered("CreditNote", "100000024")});
    const qint64 ofAnother = servisi.add(servisi.providerSent, {numbered("CreditNote", "100000090")});
    const qint64 note = servisi.add(servisi.providerSent, {numbered("CreditNote", "100000090")});
    firm.addInvoice("VP=18|ERN_BRDOK=5/2026|ERN_KANAL=3|ERN_DOK_ID=" + QString::number(ofAnother));
    for (const auto& [vp, id] : {std::pair{18, note}, {21, invoice}}) {
        firm.addInvoice(QString("BRDOK=124|ERN_BRDOK=5/2026|ERN_KANAL=3|VP=%1").arg(vp));
        Open<ROB020> row(firm);
        row.find("01", "001", vp, 124);
        EXPECT_EQ(sendRow(row, ErnKanal::posrednik), id);
    }
    EXPECT_EQ(servisi.providerSent.size(), 4u);
}

TEST(PosaljiJednom, WhileTheProviderCannotSayWhatItHasNothingIsSentAgain)
{
    TestFirma firm;
    TestServisi servisi;
    firm.addInvoice("ERN_KANAL=3");
    Open<ROB020> row(firm);
    row.first();
    for (const HttpReply& reply : {HttpReply{500}, HttpReply{200, "{}"}}) {
        servisi.fails("QueryOutbox", reply);
        EXPECT_THROW(sendRow(row, ErnKanal::posrednik), ServiceError);
    }
    EXPECT_TRUE(servisi.providerSent.empty());
}

TEST(PosaljiJednom, ARowThatAnotherHoldsOrHasSentSinceItWasReadIsRefused)
{
    TestFirma firm;
    TestServisi servisi;
    firm.addInvoice();
    Open<ROB020> here(firm), there(firm);
    here.first();
    there.first();
    posaljiJednom(there, [&](StanjeSlanja&) {
        EXPECT_EQ(refusalOf([&] { sendRow(here, ErnKanal::posrednik); }), "Nije uspelo zakljucavanje sloga!");
        return 5;
    });
    EXPECT_EQ(refusalOf([&] { sendRow(here, ErnKanal::posrednik); }),
              "Nije dozvoljeno visestruko slanje istog dokumenta!");
    EXPECT_TRUE(servisi.calls().empty());
}

TEST(PosaljiJednom, ARowWhoseKeyLeadsToAnotherDocumentIsNotOffered)
{
    TestFirma firm;
    firm.addInvoice();
    firm.add<ROB420>("ORG=001|VP=21|BRDOK=1");
    firm.add<ROB020>("ORG=001|VP=25|BRDOK=1");
    firm.add<ROB020>("ORG=|VP=96|BRDOK=1");
    Work<ERN_DOKUMENTI> offered;
    izlazniDokumenti(firm, "01", offered);
    EXPECT_EQ(offered.count(), 1);
}

TEST(PosaljiJednom, TwoWorkstationsThatSendTheSameDocumentsSendEachOnce)
{
    constexpr int count = 8;
    TestFirma firm;
    for (int number = 1; number <= count; ++number)
        firm.addInvoice(QString("BRDOK=%1|ERN_BRDOK=R-%1").arg(number));
    const auto sendAll = [&] {
        Open<ROB020> rows(firm);
        for (auto& row : rows.rows())
            refusalOf([&] { sendRow(row, ErnKanal::posrednik); });
    };
    TestProcess other([&](TestProcess& first) {
        first.hear();
        sendAll();
    });
    TestServisi servisi;
    other.tell(1);
    sendAll();
    EXPECT_EQ(other.end(), 0);
    EXPECT_EQ(servisi.providerSent.size(), size_t(count));
    Open<ROB020> rows(firm);
    for (const auto& row : rows.rows())
        EXPECT_EQ(servisi.providerSent.at(qint64(row.ern_dok_id)).number(), QString(row.ern_brdok));
}
