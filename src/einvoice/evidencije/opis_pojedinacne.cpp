// The individual VAT record, which reports the VAT of one document.
#include "opis_evidencije.h"
#include <QDate>

namespace
{

using enum PoljeEvidencije::Type;
using enum PoljeEvidencije::Written;

OpisEvidencije pojedinacnaPrveGeneracije()
{
    OpisEvidencije opis{
        .kind = OpisEvidencije::pojedinacna,
        .generacija = 1,
        .naziv = "Pojedinacna evidencija PDV do 01.09.2024",
        .idField = "IndividualVatId",
        .statusField = "VatRecordingStatus",
        .numberField = "CalculationNumber",
        .post = {"POST", "api/publicApi/vat-recording/individual"},
        .correction = {"POST", "api/publicApi/vat-recording/individual?IndividualVatId={}"},
        .get = {"GET", "api/publicApi/vat-recording/individual/{}", {}, "IndividualVatRecordingNotFound"},
        .list = {"GET", "api/publicApi/vat-recording/individual?dateFrom={}&dateTo={}"},
        .cancel = Poziv{"POST", "api/publicApi/vat-recording/individual/cancel/{}"},
        .copyName = "testprijava.json"};
    SastavOpisa s(opis.polja);
    s.page("Dokument");
    s.add("documentNumber", text, always, "Broj dokumenta").nullIsUnset().listed("Dokument");
    s.add("year", whole, always, "Godina").nullIsUnset();
    s.add("vatRecordingStatus", code, ifFilled).of(sifre::status);
    s.add("turnoverDate", date, always, "Datum prometa");
    s.add("documentType", code, always, "Tip dokumenta").of(sifre::tipDokumenta).nullIsUnset().listed("Tip");
    s.add("paymentDate", date, ifFilled, "Datum placanja").startsAs(QDate());
    s.add("turnoverDescription", text, always, "Opis prometa");
    s.page("Promet");
    s.add("turnoverAmount", amount, always, "Promet sa PDV")
        .sums({"vatBaseAmount20", "vatBaseAmount10", "vatAmount20", "vatAmount10"});
    s.add("vatBaseAmount20", amount, always, "Osnovica 20%");
    s.add("vatBaseAmount10", amount, always, "Osnovica 10%");
    s.add("vatAmount", amount, always, "Ukupan PDV").sums({"vatAmount20", "vatAmount10"}).listed("PDV");
    s.add("vatAmount10", amount, always, "PDV 10%");
    s.add("vatAmount20", amount, always, "PDV 20%");
    s.add("totalAmount", amount, always, "Ukupna osnovica").sums({"vatBaseAmount20", "vatBaseAmount10"});
    s.page("Dokument");
    s.add("relatedDocuments", documents, always, "Vezani avansi");
    s.add("documentDirection", code, always, "Smer").of(sifre::smer);
    s.add("relatedPartyIdentifier", text, always, "PIB ili JBKJS partnera").listed("Partner");
    s.add("foreignDocument", flag, always, "Ino faktura");
    s.page("Promet");
    s.add("turnoverDescription20", text, always, "Opis prometa po 20%");
    s.add("turnoverDescription10", text, always, "Opis prometa po 10%");
    s.page("Dokument");
    s.add("vatPeriod", code, always, "Poreski period").of(sifre::period).nullIsUnset();
    s.add("internalInvoiceOption", code, always, "Osnov internog racuna").of(sifre::osnovOdabira).nullIsUnset();
    s.add("calculationNumber", text, always, "Broj obracuna").nullIsUnset();
    s.add("basisForPrepayment", text, ifFilled, "Osnov avansa");

    s.add("IndividualVatId", whole, never);
    s.add("CompanyId", whole, never).nullIsUnset();
    s.add("VatDeductionRight", text, never).nullIsUnset();
    s.add("VatRecordingVersion", code, never).nullIsUnset();
    s.add("SendDate", timeAsText, never).nullIsUnset();
    s.add("CreatedDateUtc", utcTime, never, "Kreirano");
    s.add("StatusChangeDateUtc", utcTime, never, "Promena statusa");
    s.add("CreatedUtc", utcTime, never); // the same two, as a list names them
    s.add("StatusChangeDate", utcTime, never);
    for (const QString rate : {"20", "10"})
        opis.shownLast += {"vatBaseAmount" + rate, "vatAmount" + rate, "turnoverDescription" + rate};
    opis.shownLast += {"totalAmount", "vatAmount", "turnoverAmount"};
    return opis;
}

/// Gives the paths of the calculated VAT.
QStringList addTurnoverGroups(SastavOpisa& s)
{
    const std::pair<QString, QString> groups[] = {{"noRealEstate", "Promet %1%"},
                                                  {"noChargeNoRealEstate", "Bez naknade %1%"},
                                                  {"realEstate", "Objekti %1%"},
                                                  {"noChargeRealEstate", "Objekti bez naknade %1%"}};
    QStringList vat;
    for (const auto& [group, title] : groups)
        for (const QString rate : {"10", "20"}) {
            const QString description = group + "Description" + rate, line = title.arg(rate);
            vat += group + "CalculatedVat" + rate;
            s.add(description, text, ifFilled, line, "Opis");
            s.add(group + "BaseAmount" + rate, amount, withDescription, line, "Osnovica").startsAs(0.0).description =
                description;
            s.add(vat.last(), amount, withDescription, line, "PDV").startsAs(0.0).description = description;
        }
    return vat;
}

OpisEvidencije pojedinacnaDrugeGeneracije()
{
    OpisEvidencije opis{
        .kind = OpisEvidencije::pojedinacna,
        .generacija = 2,
        .naziv = "Pojedinacna evidencija PDV",
        .idField = "IndividualVatId",
        .statusField = "VatRecordingStatus",
        .numberField = "CalculationNumber",
        .post = {"POST", "api/v2/publicApi/vat-recording/individual"},
        .correction = {"POST", "api/v2/publicApi/vat-recording/individual/correction/{}"},
        .get = {"GET", "api/v2/publicApi/vat-recording/individual/{}", {}, "IndividualVatRecordingNotFound"},
        .list = {"GET", "api/v2/publicApi/vat-recording/individual?dateFrom={}&dateTo={}"},
        .cancel = Poziv{"POST", "api/v2/publicApi/vat-recording/individual/cancel/{}"},
        .copyName = "testprijava-nova.json"};
    SastavOpisa s(opis.polja);
    s.page("Dokument");
    s.add("year", whole, always, "Godina").nullIsUnset();
    s.add("calculationNumber", text, always, "Broj obracuna").nullIsUnset();
    s.add("documentNumber", text, always, "Broj dokumenta").nullIsUnset().listed("Dokument");
    s.add("vatPeriod", code, always, "Poreski period").of(sifre::period).nullIsUnset();
    s.add("documentDirection", code, always, "Smer").of(sifre::smer).nullIs(0);
    s.add("documentType", code, always, "Tip dokumenta").of(sifre::tipDokumenta).nullIsUnset().listed("Tip");
    s.add("internalInvoiceOption", code, ifFilled, "Osnov internog racuna")
        .of(sifre::osnovOdabira)
        .startsAs(0)
        .nullIsUnset();
    s.add("relatedPartyIdentifier", text, always, "PIB ili PIB:JBKJS partnera").listed("Partner");
    s.add("registrationCode", text, always, "JBKJS ili maticni broj firme");
    s.add("vatRegistrationCode", text, always, "PIB firme");
    s.page("Promet");
    const QStringList vat = addTurnoverGroups(s);
    s.add("totalCalculatedVat", amount, always, "Ukupno obracunati PDV").startsAs(0.0).sums(vat).listed("PDV");
    s.page("Avans i povezani dokumenti");
    s.add("prepaymentDate", day, ifFilled, "Datum avansa");
    s.add("relatedInvoiceOption", code, ifFilled, "Povezane fakture").of(sifre::povezanaFaktura).startsAs(0).nullIs(0);
    s.add("relatedVatRecords", records, always, "Povezane evidencije");
    s.add("relatedVatRecordOutOfSystem", numbers, always, "Povezani dokumenti van sistema");
    s.add("relatedInvoiceIssueDateFrom", day, ifFilled, "Povezane fakture izdate", "Od");
    s.add("relatedInvoiceIssueDateTo", day, ifFilled, "Povezane fakture izdate", "Do");
    s.add("relatedInternalInvoiceOption", code, ifFilled, "Povezani interni racuni")
        .of(sifre::interniObracun)
        .startsAs(0)
        .nullIs(0);
    s.add("internalInvoiceNumber", text, ifFilled, "Broj internog racuna");
    s.add("basisForPrepayment", text, ifFilled, "Osnov avansa");

    s.add("IndividualVatId", whole, never);
    s.add("VatRecordingStatus", code, never).of(sifre::status);
    s.add("CreatedUtc", localTime, never, "Kreirano");
    s.add("RecordingDate", localTime, never, "Evidentirano");
    s.add("StatusChangeDate", localTime, never, "Promena statusa");
    return opis;
}

} // namespace

const OpisEvidencije& opisPojedinacne(int generacija)
{
    static const OpisEvidencije first = pojedinacnaPrveGeneracije(), second = pojedinacnaDrugeGeneracije();
    return generacija == 1 ? first : second;
}
