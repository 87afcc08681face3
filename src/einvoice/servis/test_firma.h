// For tests: the current firm, with all tables that sending and receiving need, in a program folder of its own.
#pragma once
#include "einvoice/izlazne/test_prodaja.h"
#include "einvoice/ulazne/test_ulazne.h"
#include "libs/session/values.h"
#include "platform/os/files.h"
#include "testing/in_folder.h"

struct TestFirma : TestProdaja {
    TestFirma()
    {
        tables::Change all(path + '/');
        make<PODESAVANJA, SYS160, ERNDAN, ROB230, ROB310, ROB320, ROB310EX, ROB530, PDV110, PDV230, PDV510, PDV540,
             PDV550, PDV5300>();
        add<PDV110>("OBR_PERIOD=3|PERIOD_OD=2026-03-01|PERIOD_DO=2026-03-31");
        all.commit();
        values().data = *this;
        values().zok = "01";
        values().zpib = "100000008";
        values().zpepdv = "1";
        values().zposlgodina = 2026;
        values().cuser = "ana";
        values().intsys.kanal_erac = 2;
        values().intsys.ernpdfoff = true;
        values().intsys.ernperiod = 3;
    }

    /// From the firm's one partner, with a line and a PDF.
    static QByteArray received(const QString& number)
    {
        const QString party =
            at("EndpointID", "100000090") + at("PartyName/Name", "Јавор и син") +
            at("PartyTaxScheme/CompanyID", "RS100000090") +
            at("PartyLegalEntity", at("RegistrationName", "Јавор и син") + at("CompanyID", "20000001"));
        const QString file = at("EmbeddedDocumentBinaryObject filename='racun.pdf'", pdf.toBase64());
        const QString line = at("InvoicedQuantity unitCode='KGM'", 2) + at("LineExtensionAmount", 5) +
                             at("Item/Name", "Brašno") + at("Price/PriceAmount", 2.5);
        return invoiceXml(at("ID", number) + at("IssueDate", "2026-03-05") + at("DueDate", "2026-04-05") +
                          at("DocumentCurrencyCode", "RSD") + at("AdditionalDocumentReference/Attachment", file) +
                          at("AccountingSupplierParty/Party", party) + at("InvoiceLine", line) +
                          at("LegalMonetaryTotal",
                             at("TaxExclusiveAmount", 5) + at("TaxInclusiveAmount", 6) + at("PayableAmount", 6)))
            .toUtf8();
    }
    static inline const QByteArray pdf = "%PDF-1.4 dovoljno dug da ne bude ime datoteke";

private:
    const InFolder here{temporary.path()};
};
