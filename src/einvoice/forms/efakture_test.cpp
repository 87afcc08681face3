// The e-invoice windows by keys, against the services on this machine.
#include "einvoice/servis/pristup_servisu.h"
#include "einvoice/servis/test_firma.h"
#include "einvoice/servis/test_servisi.h"
#include "libs/forms/form_name.h"
#include "platform/os/programs.h"
#include "testing/on_screen.h"
#include "testing/test_user.h"
#include <QScopedValueRollback>

struct EFakture : testing::Test {
    bool hasRead(const QString& part) const { return user.read.join('\n').contains(part); }
    TestUser& sees(const QString& header, const QString& text)
    {
        return user.does([=, this] {
            QString cell;
            EXPECT_NO_THROW(cell = cellOnScreen(header));
            EXPECT_EQ(cell, text) << qPrintable(user.read.join('\n'));
        });
    }

    TestFirma firm;
    TestServisi servisi;
    TestUser user;
};

TEST_F(EFakture, KeysGoIntoTheVaultAndStayWhenNoneIsTyped)
{
    values().cuser = "novi";
    user.types("<Right><PgDown>tajni-kljuc<PgDown>");
    openForm("ern_pristup");
    EXPECT_EQ(user.read, QStringList{"Kljuc aplikacije (ApiKey) nije definisan"});
    EXPECT_FALSE(files::load(files::find(SYS160::pathIn(firm) + ".DBF"), 1 << 20).contains("tajni-kljuc"));

    user.does([] { EXPECT_EQ(boxOnScreen("Kljuc aplikacije (ApiKey)"), ""); }).types("<Right><PgDown>");
    openForm("ern_pristup");
    EXPECT_EQ(DajMFINPristup()->cApiKey, "tajni-kljuc");
    EXPECT_EQ(DajMFINPristup()->nTestMode, produkcioniServis);
}

TEST_F(EFakture, AnInvoiceWhoseAnswerWasLostGoesOnceAndIsReversed)
{
    firm.addInvoice();
    values().intsys.ernpdfoff = false;
    files::save("racun.pdf", firm.pdf);
    servisi.fails("upload", TestServisi::losesAnswer);
    user.types("<Enter><PgDown><Alt+R><PgDown>").chooses("racun.pdf");
    sees("Slanje", "Zapoceto, nije potvrdjeno").does([] { values().intsys.kanal_erac = 3; });
    user.types("<Enter><Alt+R><PgDown>").chooses("racun.pdf");
    sees("Slanje", "Poslato: SEF").types("<Enter><Alt+S><Enter><PgDown>Pogresan kupac<Enter><Esc>");
    openForm("ern_dokumenti");

    for (const char* text : {"Izaberite PDF racuna", "Nije poznato da li je servis primio",
                             "Morate da navedete razlog za storniranje", "Status dokumenta na servisu: STORNIRANO"})
        EXPECT_TRUE(hasRead(text)) << text;
    EXPECT_FALSE(hasRead("OBAVEZNO"));
    ASSERT_EQ(servisi.sales.size(), 1u);
    const auto& invoice = servisi.sales.begin()->second;
    EXPECT_TRUE(invoice.xml.contains(firm.pdf.toBase64()));
    EXPECT_EQ(invoice.number() + invoice.comment, "R-123Pogresan kupac");
    EXPECT_TRUE(servisi.providerSent.empty());
}

TEST_F(EFakture, WhatWasGivenUpOrRefusedBeforeTheCallLeavesNoTrace)
{
    firm.addInvoice();
    user.types("<Enter><Esc>");
    sees("Slanje", "").does([this] { firm.change<ROB020>("SVEGA=361"); }).types("<Enter><PgDown>").says(1);
    sees("Slanje", "").does([this] { firm.change<F110>("PTT=0"); }).types("<Enter>");
    sees("Slanje", "").types("<Esc>");
    openForm("ern_dokumenti");
    EXPECT_TRUE(user.read.last().startsWith("Unesite ispravnu adresu(ptt")) << qPrintable(user.read.last());
    EXPECT_TRUE(hasRead("iznosi se razlikuju"));
    EXPECT_FALSE(hasRead("Komanda"));
}

TEST_F(EFakture, ADraftIsToldAndGoesAnewAfterItWasDeleted)
{
    firm.add<PF020>(firm.head + "ORG=|VP=29");
    firm.add<PF030>(firm.line + "VP=29");
    servisi.statusOfNew = "Draft";
    user.types("<Enter><PgDown><Esc>");
    openForm("ern_dokumenti");
    EXPECT_TRUE(hasRead("R-123 jos uvek nije poslat \r\rStatus dokumenta na servisu: NACRT"))
        << qPrintable(user.read.join('\n'));
    const QString firstRequest = servisi.sales.at(1001).requestId;

    user.types("<PgDown>");
    sees("Broj", "R-123").types("<Enter><Alt+B>").says(0);
    sees("Status", "OBRISANO").types("<Esc>");
    openForm("mfin_outbox");
    user.types("<Enter><PgDown><Esc>");
    openForm("ern_dokumenti");
    EXPECT_NE(servisi.sales.at(1002).requestId, firstRequest);
}

TEST_F(EFakture, TheBuyerDecidesWhetherAndHowItGoes)
{
    firm.addInvoice();
    HttpReply inRegister;
    servisi.on({"GET", "kjs/{}"}, [&](const auto&) { return inRegister; });
    TestServisi::set("KJS_REGISTAR", servisi.url() + "kjs/");
    const auto ofType = [](const QByteArray& tip) {
        return HttpReply{200, R"({"pib":"100000090","mb":"20000001","tip":")" + tip + "\"}"};
    };
    const struct {
        HttpReply inRegister;
        QStringList unregistered;
        QString outcome;
    } cases[] = {{ofType("1"), {}, "CRF JBKJS"},
                 {ofType("7"), {}, "JBKJS"},
                 {ofType("8"), {}, ""},
                 {ofType("1"), {"100000090"}, "Kupac nije registrovan"},
                 {{404}, {}, "ne postoji korisnik sa JBKJS brojem: 01234"},
                 {{500}, {}, "NASTAVLJATE SA SLANJEM"}};
    firm.change<F110>("JBKJS=01234");
    for (const auto& one : cases) {
        firm.change<ROB020>("ERN_KANAL=0|ERN_DOK_ID=0|ERN_REQ_ID=");
        inRegister = one.inRegister;
        servisi.unregistered = one.unregistered;
        servisi.sales.clear();
        user.read.clear();
        user.types("<Enter><PgDown><Esc>");
        openForm("ern_dokumenti");
        if (servisi.sales.empty()) {
            EXPECT_TRUE(one.outcome.size() > 10 && hasRead(one.outcome)) << qPrintable(user.read.join('\n'));
            continue;
        }
        const auto& sent = servisi.sales.begin()->second;
        EXPECT_EQ(QString(sent.sendToCir ? "CRF " : "") + (sent.xml.contains("JBKJS:01234") ? "JBKJS" : ""),
                  one.outcome);
    }
}

TEST_F(EFakture, ThroughTheProviderWhenTheFirmSaysSo)
{
    firm.addInvoice();
    values().intsys.kanal_erac = 1;
    user.types("<Enter>").does([] { values().intsys.kanal_erac = 3; }).types("<Enter><Enter><Esc>");
    sees("Slanje", "").types("<Enter><Enter><Enter>");
    sees("Slanje", "Poslato: Moj-eRacun").types("<F10>2<Esc>");
    openForm("ern_dokumenti");
    EXPECT_EQ(user.read.first(), "Nije dozvoljeno slanje eRacuna !");
    EXPECT_TRUE(hasRead("R-123 nije odobrena.\r\rTrenutni status fakture je :\r       Slanje : POSLAT"));
    EXPECT_FALSE(hasRead("OBAVEZNO"));

    user.types("<PgDown>");
    sees("Vrsta", "RACUN").types("<Enter><Alt+T>Greska<Enter><Esc>");
    openForm("mer_outbox");
    EXPECT_EQ(servisi.providerSent.at(1001).status + servisi.providerSent.at(1001).comment, "cancelGreska");
}

TEST_F(EFakture, AReceivedInvoiceIsFetchedReadAcceptedAndImportedOnce)
{
    servisi.add(servisi.purchases, {firm.received("U-1")});
    TestServisi::set("PDF_STAMPA", "cp -t .");
    QByteArray opened;
    const QScopedValueRollback desktop(openOnDesktop, std::function([&](const QUrl& url) {
                                           opened = files::load(url.toLocalFile(), 100);
                                           return true;
                                       }));
    user.types("<Enter><F5><PgDown>");
    sees("Dobavljac", "Javor i sin").types("<Tab>");
    sees("Vrednost", "5.00").types("<Esc><F6>1<F7><Enter>").does([this] { user.says(0); }).types("<Alt+R>");
    sees("Status", "ODOBRENO").types("<F12><Right><PgDown>");
    sees("Uvezena kao", "TR-26-3-1").types("<F12><Esc>");
    openForm("mfin_inbox");
    EXPECT_EQ(user.read.last(), "Faktura je vec uvezena kao TR-26-3-1") << qPrintable(user.read.join('\n'));
    EXPECT_EQ(Open<PDV510>(firm).count(), 1);
    EXPECT_EQ(opened, firm.pdf);
    EXPECT_EQ(QDir().entryList({"*.pdf"}, QDir::Files | QDir::Hidden).size(), 1);
}

TEST_F(EFakture, WhatNobodyCanUndoIsAskedBeforeTheImport)
{
    const qint64 id = servisi.add(servisi.purchases, {.xml = firm.received("U-1"), .status = "Approved"});
    firm.change<F110>("PIB=100000024");
    firm.change<PDV110>("PERIOD_OD=2026-04-01|PERIOD_DO=2026-04-30");
    user.types("<F5><PgDown>").does([] { values().zzatvoreno = true; }).types("<F12>");
    user.does([&] {
        EXPECT_EQ(user.read.last(), "Nije dozvoljeno!") << "the firm's books are closed";
        values().zzatvoreno = false;
        servisi.purchases[id].status = "Storno";
    });
    user.types("<F12>");
    user.does([this] { user.says(0); }).types("<F12><Right><Enter>0000007<PgDown>");
    user.does([this] { user.says(0).says(1); }).types("<PgDown>");
    user.does([this] { user.says(0).says(0); }).types("<PgDown>");
    sees("Uvezena kao", "TR-26-3-1").types("<Esc>");
    openForm("mfin_inbox");
    EXPECT_EQ(user.read.filter("Uvozite je ipak?").size(), 7) << qPrintable(user.read.join('\n'));
}

TEST_F(EFakture, AnAdvanceNeedsAnOpenPeriodAndAYesToItsQuestion)
{
    const QByteArray advance = firm.received("A-1").replace(">380<", ">386<").replace(">S<", ">AE20<");
    servisi.add(servisi.purchases, {.xml = advance, .status = "Approved"});
    firm.change<PDV110>("STATUS=2");
    user.types("<F5><PgDown><F12><PgDown><Esc><Esc>");
    openForm("mfin_inbox");
    EXPECT_TRUE(hasRead("Izaberite poreski period")) << qPrintable(user.read.join('\n'));

    firm.change<PDV110>("STATUS=1");
    user.types("<F12>").does([this] { user.says(1); }).types("<PgDown>");
    sees("Uvezena kao", "").types("<F12><PgDown>");
    sees("Uvezena kao", "PA-26-3-1").types("<Esc>");
    openForm("mfin_inbox");
    EXPECT_TRUE(hasRead("Da nastavim sa uvozom dokumenta?"));
    EXPECT_EQ(Open<PDV540>(firm).count(), 1);
}

TEST_F(EFakture, AtTheProviderOneIsRejectedWithItsReason)
{
    const qint64 id = servisi.add(servisi.providerReceived, {firm.received("U-1")});
    user.types("<F5><PgDown><Enter><Alt+D>Nije nasa<Enter>");
    sees("Status", "ODBIJEN").types("<F12><Esc>");
    openForm("mer_inbox");
    EXPECT_EQ(servisi.providerReceived[id].comment, "Nije nasa");
    EXPECT_EQ(user.read.last(), "Faktura nije odobrena. Uvozite je ipak?");

    values().cuser = "novi";
    EXPECT_FALSE(openForm("mer_inbox"));
    EXPECT_EQ(user.read.last(), "Ne postoje parametri za pristup Moj E-Racun servisu");
}
