// Received invoices are kept once, lose no day, are imported once, and bring nothing but PDFs onto the desk.
#include "kanal_mer.h"
#include "kanal_mfin.h"
#include "prilozi.h"
#include "primljene.h"
#include "test_firma.h"
#include "test_servisi.h"
#include "testing/refusal.h"
#include "testing/rows.h"

struct Primljene : testing::Test {
    QStringList fetch() const
    {
        return inbox.preuzmi(KanalMFin(), today.addDays(-3), today, false, [](const QString&) {});
    }
    QStringList kept() const { return rowsOf<ERNDOK310>({firm.path + "/EFAKTURE/100000090/NABAVKA"}, "broj status"); }
    int doneDays() const { return Open<ERNDAN>(firm).count(); }

    /// As a cost invoice.
    QString import(ERNDOK310& row, const char* supplier = "0000007") const
    {
        row.reread();
        row.uvoz_vrsta = int(VrstaUvoza::troskovi);
        row.uvoz_pper = 3;
        row.uvoz_kom = supplier;
        row.store();
        return inbox.MFin_UveziDokument(row, {[](auto&) {}, [](auto&) { return true; }});
    }

    TestFirma firm;
    TestServisi servisi;
    const PrimljeneFakture inbox;
    const QDate today = QDate::currentDate();
};

TEST_F(Primljene, ADayIsDoneOnlyWhenAllOfItWasTakenOver)
{
    const qint64 bad = servisi.add(
        servisi.purchases, {.xml = "<!DOCTYPE a [<!ENTITY b 'c'>]>" + firm.received("&b;"), .day = today.addDays(-3)});
    const qint64 good = servisi.add(servisi.purchases, {firm.received("U-2")});
    servisi.fails("date=" + today.addDays(-1).toString(Qt::ISODate), TestServisi::htmlPage);
    EXPECT_EQ(fetch().size(), 2);
    EXPECT_EQ(kept(), QStringList{"U-2 NOVO"});
    EXPECT_EQ(doneDays(), 1);

    servisi.purchases[bad].xml = at("DocumentEnvelope/DocumentBody", "").toUtf8();
    servisi.fails("date=" + today.addDays(-1).toString(Qt::ISODate), TestServisi::htmlPage);
    EXPECT_EQ(fetch().size(), 2);

    servisi.purchases[bad].xml = firm.received("U-1");
    servisi.purchases[good] = {.status = "Storno", .day = today.addDays(-1)};
    EXPECT_EQ(fetch(), QStringList());
    EXPECT_EQ(kept(), (QStringList{"U-2 STORNIRANO", "U-1 NOVO"}));
    EXPECT_EQ(doneDays(), 3);

    const size_t calls = servisi.calls().size();
    fetch();
    EXPECT_EQ(servisi.calls().size(), calls + 1);
}

TEST_F(Primljene, WhatADemoServiceGaveIsNotAmongTheRealOnes)
{
    const qint64 id = servisi.add(servisi.purchases, {.xml = firm.received("PROBA"), .day = today.addDays(-1)});
    PrimljeneFakture(true).preuzmi(KanalMFin(), today.addDays(-3), today, false, [](const QString&) {});
    servisi.purchases[id].xml = firm.received("U-1");
    fetch();
    EXPECT_EQ(kept(), QStringList{"U-1 NOVO"});
    EXPECT_EQ(doneDays(), 3);
}

/// The folder has gone along (FirmFolders::follow). The user has not chosen the firm anew.
TEST_F(Primljene, AreFoundUnderTheCorrectedNumberOfTheFirm)
{
    servisi.add(servisi.purchases, {firm.received("U-1")});
    fetch();
    firm.change<F130>("PIB=100000104");
    ASSERT_TRUE(QDir(firm.path + "/EFAKTURE").rename("100000090", "100000104"));
    const PrimljeneFakture now;
    ERNDOK310 rows;
    now.open(rows);
    EXPECT_TRUE(rows.find("100000104"));
}

TEST_F(Primljene, AnInvoiceIsImportedOnceThroughWhicheverServiceItCame)
{
    servisi.add(servisi.purchases, {firm.received("RAČ-1")});
    servisi.add(servisi.providerReceived, {firm.received("RAČ-1")});
    fetch();
    inbox.preuzmi(KanalMer(), today, today, [](const QString&) {});
    ERNDOK310 here, there, twin;
    for (ERNDOK310* row : {&here, &there, &twin}) {
        inbox.open(*row);
        row == &twin ? row->last() : row->first();
    }
    EXPECT_EQ(refusalOf([&] { import(here, "0000008"); }), "Promenili ste sifru dobavljaca. Zbavranjen uvoz !!!");
    const QString refusal = "Faktura je vec uvezena kao " + import(here);
    EXPECT_EQ(refusalOf([&] { inbox.MFin_UveziDokument(there, {}); }), refusal);
    EXPECT_EQ(refusalOf([&] { import(twin); }), refusal);
    EXPECT_EQ(Open<PDV510>(firm).count(), 1);

    EXPECT_EQ(inbox.arhivirajUvezene(), 1);
    here.reread();
    EXPECT_TRUE(QFile::exists(firm.path + "/EFAKTURE/100000090/NABAVKA/ARHIVA_XML/2026/" + here.iddok_unq + ".xml"));
    EXPECT_EQ(inbox.procitaj(here).DOB.naziv, "Javor i sin");
    here.iddok_unq = "../2026/" + here.iddok_unq;
    EXPECT_EQ(refusalOf([&] { inbox.procitaj(here); }), "Ne postoji dokument !!");
}

TEST_F(Primljene, WhatTheSenderHasHiddenStaysHiddenWhenItIsKept)
{
    servisi.add(servisi.providerReceived,
                {firm.received("U-1").replace("<IssueDate", "<?a 中><Note>x</Note><?b ?><IssueDate")});
    inbox.preuzmi(KanalMer(), today, today, [](const QString&) {});
    ERNDOK310 row;
    inbox.open(row);
    ASSERT_TRUE(row.first());
    EXPECT_EQ(inbox.procitaj(row).ZAG.napomena, "");
}

TEST_F(Primljene, OnlyPdfsComeOutAndOnlyUnderBareNames)
{
    const QString invoice = QString(firm.received("U-1"))
                                .replace("AdditionalDocumentReference", "cac:AdditionalDocumentReference")
                                .replace("Embedded", "cbc:Embedded")
                                .replace(firm.pdf.toBase64().left(20), firm.pdf.toBase64().left(20) + "&#13;\n");
    servisi.add(
        servisi.purchases,
        {at("env:DocumentEnvelope xmlns:env='e' xmlns:cac='a' xmlns:cbc='b'/env:DocumentBody", invoice).toUtf8()});
    fetch();
    ERNDOK310 row;
    inbox.open(row);
    ASSERT_TRUE(row.first());
    XmlDokObj::Prilog prilog = inbox.procitaj(row).PRILOZI.at(0);
    EXPECT_TRUE(QFile::exists(inbox.folderPriloga() + '/' + prilog.fajl));
    prilog.ime_fajla = "../a:b.desktop";
    const QString saved = SnimiPdfPrilog(prilog, inbox.folderPriloga());
    EXPECT_EQ(saved, files::temporaryFolder() + "/.._a_b.desktop.pdf");
    EXPECT_EQ(files::load(saved, 100), firm.pdf);
    files::remove(saved);

    files::save(inbox.folderPriloga() + "/../tudje.pdf", firm.pdf);
    for (const QString& fajl : {QString("../tudje.pdf"), QString(("#!/bin/sh " + firm.pdf).toBase64()), QString(),
                                QString(firm.pdf.toBase64().insert(20, '*'))}) {
        prilog.fajl = fajl;
        EXPECT_EQ(refusalOf([&] { SnimiPdfPrilog(prilog, inbox.folderPriloga()); }),
                  "Prilog ../a:b.desktop ne sadrzi validan PDF dokument");
    }
}
