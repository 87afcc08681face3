// The windows of VAT records by keys, against the ministry on this machine.
#include "einvoice/evidencije/test_firma_pdv.h"
#include "libs/forms/form_name.h"
#include "testing/on_screen.h"
#include "testing/test_user.h"

struct ProzoriEvidencija : TestFirmaPdv {
    void expectRead(std::initializer_list<const char*> parts) const
    {
        for (const char* part : parts)
            EXPECT_TRUE(user.read.join('\n').contains(part)) << part << " in:\n" << qPrintable(user.read.join('\n'));
    }
    TestUser& sees(const QString& header, const QString& text)
    {
        return user.does([=, this] {
            QString cell;
            EXPECT_NO_THROW(cell = cellOnScreen(header));
            EXPECT_EQ(cell.trimmed(), text) << qPrintable(user.read.join('\n'));
        });
    }
    Evidencija kept(qint64 id) const
    {
        const auto& [opis, record] = ministry.records.at(id);
        return Evidencija::fromAnswer(*opis, record);
    }
    QString stateOfInvoice() const
    {
        Open<ROB020> head(firm);
        head.first();
        return QString("%1 %2 %3 ")
                   .arg(head.ern_kanal.toInt())
                   .arg(head.ern_dok_id.toInt())
                   .arg(head.ern_tipdok.toInt()) +
               head.ern_req_id;
    }

    TestUser user;
};

TEST_F(ProzoriEvidencija, ADocumentGetsItsPeriodIsCorrectedInTheOtherGenerationAndCancelled)
{
    firm.addInvoice("DATDOK=2026-05-05|ERN_REQ_ID=zahtev");
    values().intsys.kanal_erac = 3;
    user.types("<F10>4<Esc>").does([this] { EXPECT_EQ(stateOfInvoice(), "0 0 0 zahtev"); });
    user.types("<F10>4<Alt+P>A<Alt+P>").does([this] { EXPECT_EQ(stateOfInvoice(), "2 501 1 "); });
    user.types("<Esc>");
    openForm("ern_dokumenti");
    expectRead({"proverite datum dokumenta", "Izaberite poreski period!", "Evidencija je poslata."});
    EXPECT_EQ(kept(501)["VatPeriod"], "April");

    ministry.records.at(501).record.set("documentDirection", 1);
    user.types("<F10>3<Alt+K><Esc>").says(0).says(0);
    openForm("ern_dokumenti");
    EXPECT_EQ(kept(502)["VatPeriod"], 4);
    user.types("<Enter><Enter><Enter><Alt+T><Esc>").says(0).says(0).says(0);
    openForm("ern_dokumenti");
    expectRead({"Evidencija je otkazana."});
    EXPECT_EQ(kept(502).status(), "PONISTENO");
    EXPECT_EQ(stateOfInvoice(), "0 0 0 ");

    values().intsys.kanal_erac = 2;
    firm.change<ROB020>("ERN_KANAL=2|ERN_DOK_ID=502|ERN_TIPDOK=2"); // as if cancelled on the portal
    user.types("<Enter>").does([this] { EXPECT_EQ(stateOfInvoice(), "0 0 0 "); }).types("<Esc><Enter><PgDown><Esc>");
    openForm("ern_dokumenti");
    EXPECT_EQ(servisi.calls("upload").size(), 1u);
}

TEST_F(ProzoriEvidencija, WhatMustNotGoIsRefused)
{
    firm.addInvoice("ERN_KANAL=2|ERN_DOK_ID=1001");
    const auto tries = [this](const char* refusal) {
        user.types("<F10>3<Esc>");
        openForm("ern_dokumenti");
        expectRead({refusal});
    };
    tries("poslat kao eRacun");
    firm.change<ROB020>("ERN_KANAL=0|ERN_DOK_ID=0");
    values().intsys.kanal_erac = 1;
    tries("Nije dozvoljeno slanje eRacuna !");
    values().intsys.kanal_erac = 2;
    firm.add<PF030>("VP=29|BRDOK=1|TARIFA=1|ZSTOPA=20|IKA=PDV-RS-OBJ");
    firm.add<PF040>("VP=29|BRDOK=1|TARIFA=1|ZSTOPA=20|ORG_RAC=001|VP_RAC=21|BRDOK_RAC=123|ERN_BRDOK=AR-1|IZNPDV=5");
    tries("Ne mozete mesati obican promet");
    firm.add<ROB010>(firm.head + "VP=7|DATDOK=2026-03-20");
    tries("Nije dozvoljeno slanje ovog tipa dokumenta!");
    EXPECT_TRUE(servisi.calls().empty());
}

TEST_F(ProzoriEvidencija, ADocumentWhoseAnswerWasLostGoesInNeitherGenerationAgain)
{
    firm.addInvoice();
    servisi.fails("individual", TestServisi::losesAnswer);
    user.types("<F10>3<Alt+P><F10>4<F10>3<Esc><Esc>");
    openForm("ern_dokumenti");
    expectRead({"Nije poznato", "Dokument je vec na servisu", "Servis je vec primio"});
    EXPECT_EQ(stateOfInvoice(), "2 501 2 ");
    EXPECT_EQ(ministry.records.size(), 1u);

    user.types("<PgDown>");
    sees("PDV", "60.00");
    sees("Status", "EVIDENTIRANO").types("<Enter>");
    sees("Na servisu", "2026").types("<Esc><Esc>");
    openForm("mfin_outbox_pe_2");
}

TEST_F(ProzoriEvidencija, ADocumentDoesNotGoAsAnInvoiceWhileItMayHaveBeenReported)
{
    firm.addInvoice();
    servisi.fails("individual", {500}); // it has done nothing, so the dialog of the invoice opens
    user.types("<F10>3<Alt+P><Enter><Esc><Esc>");
    openForm("ern_dokumenti");
    EXPECT_EQ(servisi.calls("upload").size(), 0u);
    EXPECT_EQ(stateOfInvoice(), "0 0 0 ");

    servisi.fails("individual", TestServisi::losesAnswer);
    user.types("<F10>3<Alt+P><Enter><Esc>");
    openForm("ern_dokumenti");
    expectRead({"Servis je vec primio PDV evidenciju ovog dokumenta"});
    EXPECT_EQ(stateOfInvoice(), "2 501 2 ");
}

TEST_F(ProzoriEvidencija, ASummaryRecordIsTypedSentChangedAndCorrected)
{
    values().intsys.kanal_erac = 3;
    values().zposlgodina = 2027; // its March is that of 2026, the only one that the firm has
    user.types("<F5><Ins>ZE-1<Enter><Enter>M<Enter>1.200,50<PgDown><F5><Alt+P>");
    sees("Status", "EVIDENTIRANO").types("<Del><Enter><Enter>2400<PgDown><F5><Alt+K>");
    for (const int button : {0, 0, 0, 0, 0})
        user.says(button);
    sees("ID na servisu", "502").types("<Esc>");
    openForm("ern520_ze_2");

    expectRead({"Ne postoji dokument!", "ne moze da se obrise", "tek kada ih posaljete", "Evidencija je korigovana."});
    EXPECT_EQ(kept(501)["PrepaymentAmount20"], 1200.5);
    EXPECT_EQ(kept(502)["PrepaymentAmount20"], 2400.0);
    EXPECT_EQ(kept(502).period(), 3);
    EXPECT_EQ(kept(502)["Year"], 2026);
    Open<ERN520> row(firm);
    EXPECT_TRUE(row.first() && row.ern_kanal == 3);
}

TEST_F(ProzoriEvidencija, ASummaryRecordOfAFirmWithoutPeriodsIsOfNoYearToCome)
{
    const int thisYear = QDate::currentDate().year();
    values().zposlgodina = thisYear + 1;
    user.types("<Ins>ZE-1<Enter><Enter>J<PgDown><Esc>");
    openForm("ern520_ze_2");
    Open<ERN520> row(firm);
    EXPECT_TRUE(row.first() && row.period == 1 && row.godina == thisYear);
}

TEST_F(ProzoriEvidencija, AGeneralRecordAddsUpAndLeavesOutWhatWasNotTyped)
{
    user.types("<Ins>PE-1<Enter><Enter>J<PgDown>R-7<Enter><Enter>F<Enter><Enter><Enter>A-1; A-2;<Ctrl+Tab>"
               "1000<Enter>200<PgDown><Enter><PgDown><F5><Alt+P><Esc>");
    openForm("ern520_pe");
    expectRead({"Ovo polje morate popuniti!"});
    EXPECT_EQ(QString::fromUtf8(servisi.calls().at(0).body).replace('"', '\''),
              "{'documentNumber':'R-7', 'year':2026, 'documentType':'Invoice', 'turnoverDescription':'', "
              "'turnoverAmount':1200, 'vatBaseAmount20':1000, 'vatBaseAmount10':0, 'vatAmount':200, 'vatAmount10':0, "
              "'vatAmount20':200, 'totalAmount':1000, "
              "'relatedDocuments':[{'documentNumber':'A-1'},{'documentNumber':'A-2'}], 'relatedPartyIdentifier':'', "
              "'foreignDocument':false, 'turnoverDescription20':'', 'turnoverDescription10':'', 'vatPeriod':'January', "
              "'calculationNumber':'PE-1'}");
}

TEST_F(ProzoriEvidencija, ADeductionRecordGoesWithoutWhatTheServiceFillsInUnlessAsked)
{
    for (const QString keys : {"EPP 1<Enter><Enter>3", "EPP 2<Enter><Enter>3"})
        user.types("<Ins>" + keys + "<Ctrl+Tab><Ctrl+Tab>100<Enter>20<Enter>50<Enter>10<PgDown><F5>" +
                   (keys.startsWith("EPP 2") ? "<Space>" : "") + "<Alt+P>");
    sees("PDV u nabavkama", "30.00");
    sees("Evidentirano", "10.04.2026 10:30:00").does([this] {
        ministry.records.at(502).record.set("Status", "Draft");
    });
    user.types("<F5><Esc>");
    sees("Status", "U PRIPREMI").types("<Up><F5>" + QString("<Down>").repeated(14));
    sees("Na servisu", "10.00").types("<Esc><Down><F10>1");
    sees("PDV 20%", "200.00").types("<Esc>").does([this] { ministry.analytics = "Nema"; });
    user.types("<F10>2<PgDown><Esc>");
    openForm("ern540");

    expectRead({"Ne postoji analitika"});
    for (const auto& [id, deducted] : {std::pair{501, 10}, {502, 30}}) {
        const json::Value sent = ministry.records.at(id).record;
        EXPECT_EQ(sent["VatPeriodRange"].integer(), 1);
        EXPECT_EQ(sent["TurnoverAsSupplier"]["TurnoverExceptForTransferOfTheRight"]["TurnoverAtRateOf20Percent"]
                      ["Deduction_Vat"]
                          .number(),
                  deducted);
    }
}
