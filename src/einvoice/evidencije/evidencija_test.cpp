// Bodies, answers, codes and periods of VAT records.
#include "evidencija_reda.h"
#include "poreski_periodi.h"
#include <gtest/gtest.h>

static QString bodyWith(const OpisEvidencije& opis, const QVariantHash& values)
{
    Evidencija record(opis);
    for (const auto& [path, value] : values.asKeyValueRange())
        record[path] = value;
    return QString::fromUtf8(record.body().bytes()).replace('"', '\'');
}

static Evidencija answered(const OpisEvidencije& opis, QByteArray text)
{
    return Evidencija::fromAnswer(opis, json::read(text.replace('\'', '"')));
}

TEST(Evidencija, BodiesKeepUnsetEmptyAndZeroApart)
{
    const QString noRelated = "'relatedVatRecords':[], 'relatedVatRecordOutOfSystem':[]}";
    const struct {
        const OpisEvidencije& opis;
        QVariantHash values;
        QString body;
    } cases[] = {
        {opisPojedinacne(1), {}, "{'relatedDocuments':[]}"},
        {opisPojedinacne(1),
         {{"DocumentNumber", ""},
          {"TurnoverAmount", 0.0},
          {"BasisForPrepayment", " "},
          {"IndividualVatId", 7},
          {"RelatedDocuments", QStringList{"A-12", "A-13"}}},
         "{'documentNumber':'', 'turnoverAmount':0, "
         "'relatedDocuments':[{'documentNumber':'A-12'},{'documentNumber':'A-13'}]}"},
        {opisPojedinacne(2), {}, "{'totalCalculatedVat':0, " + noRelated},
        {opisPojedinacne(2),
         {{"NoRealEstateDescription20", "Promet po 20%"},
          {"RealEstateDescription10", ""},
          {"RealEstateBaseAmount10", 100.0}},
         "{'noRealEstateDescription20':'Promet po 20%', 'noRealEstateBaseAmount20':0, 'noRealEstateCalculatedVat20':0, "
         "'realEstateBaseAmount10':100, 'totalCalculatedVat':0, " +
             noRelated},
        {opisPojedinacne(2),
         {{"DocumentDirection", 0}, {"RelatedVatRecords", QStringList{"IR-1"}}, {"PrepaymentDate", QDate(2026, 3, 5)}},
         "{'documentDirection':0, 'totalCalculatedVat':0, 'prepaymentDate':'2026-03-05', "
         "'relatedVatRecords':[{'internalInvoiceNumber':'IR-1'}], 'relatedVatRecordOutOfSystem':[]}"},
        {opisZbirne(1),
         {{"turnoverWithFee/taxableAmount20", 1000.0},
          {"turnoverWithFee/taxAmount20", 200.0},
          {"turnoverWithFee/taxAmount10", 0.0},
          {"vatReductionFromPreviousPeriodAmount", 0.0}},
         "{'turnoverWithFee':{'TaxableAmount20':1000, 'TaxAmount20':200}, 'turnoverWithoutFee':{}, "
         "'FutureTurnover':{}, 'vatReductionFromPreviousPeriodAmount':0}"},
        {opisZbirne(2),
         {{"Year", 2026},
          {"CalculationNumber", "Z"},
          {"VatPeriod", 3},
          {"ReceiverTaxDebtorTurnover/ReductionVat10", 1.5}},
         "{'Year':2026, 'CalculationNumber':'Z', 'VatPeriod':3, 'SupplierTaxDebtorTurnover':{}, "
         "'ReceiverTaxDebtorTurnover':{'ReductionVat10':1.5}, 'StornoSupplierTaxDebtorTurnover':{}, "
         "'StornoReceiverTaxDebtorTurnover':{}}"},
        {opisPrethodnog(),
         {{"VatDeductionRecordNumber", ""},
          {"Year", 0},
          {"TurnoverAsSupplier/IncreaseOfBaseIeVat/TurnoverAtRateOf10Percent/Invoice_Base", 0.0},
          {"TurnoverAsSupplier/IncreaseOfBaseIeVat/TurnoverAtRateOf20Percent/NeMozeSeOdbiti", 5.0},
          {"TurnoverAsRecipient/DecreaseOfBaseIeVat/TurnoverAtRateOf20Percent/Total_Vat", 5.0}},
         "{'VatDeductionRecordNumber':'', 'Year':0, "
         "'TurnoverAsSupplier':{'IncreaseOfBaseIeVat':{'TurnoverAtRateOf10Percent':{'Invoice_Base':0}}}}"},
    };
    for (const auto& [opis, values, body] : cases)
        EXPECT_EQ(bodyWith(opis, values), body);
}

TEST(Evidencija, AnswersAreReadAndTranslated)
{
    const struct {
        const OpisEvidencije& opis;
        QByteArray answer;
        QString path, text;
    } cases[] = {
        {opisPojedinacne(1), "{'turnoverDate':'2026-01-15T23:30:00Z'}", "TurnoverDate", "16.01.2026"},
        {opisPojedinacne(2), "{'recordingDate':'2026-01-15T23:30:00'}", "RecordingDate", "15.01.2026 23:30:00"},
        {opisPrethodnog(), "{'recordingDate':'2026-01-15T23:30:00'}", "RecordingDate", "16.01.2026 00:30:00"},
        {opisPojedinacne(1), "{'RelatedDocuments':[{'documentNumber':'A-1 '},'A-2','A-1']}", "RelatedDocuments",
         "A-1 ; A-2 ; "},
        {opisPojedinacne(2),
         "{'documentDirection':0,'relatedVatRecords':[{'documentNumber':'D','internalInvoiceNumber':'I'}]}",
         "RelatedVatRecords", "I ; "},
        {opisPojedinacne(1), "{'vatPeriod':'Jun'}", "VatPeriod", "Jun"},
        {opisZbirne(2), "{'vatPeriod':14}", "VatPeriod", "Drugi kvartal"},
        {opisZbirne(2), "{'vatPeriod':17}", "VatPeriod", ""},
        {opisPojedinacne(1), "{'documentDirection':'Inbound'}", "DocumentDirection", ""},
        {opisPojedinacne(2), "{'documentDirection':null}", "DocumentDirection", "Nabavka"},
        {opisPojedinacne(2), "{}", "RelatedInvoiceOption", "**NEMA**"},
        {opisPojedinacne(2), "{'vatRecordingStatus':0}", "VatRecordingStatus", "U PRIPREMI"},
        {opisPojedinacne(2), "{'vatRecordingStatus':null}", "VatRecordingStatus", ""},
        {opisZbirne(2), "{'vatRecordingStatus':30}", "VatRecordingStatus", "PONISTENO"},
        {opisZbirne(1), "{'vatRecordingStatus':' recordedLate'}", "VatRecordingStatus", "EVIDENTIRANO"},
        {opisPrethodnog(), "{'Status':0}", "Status", ""},
        {opisPrethodnog(), "{'Status':30}", "Status", "KORIGOVANO"},
        {opisZbirne(1), "{'futureTurnover':{'taxAmount10':1234.5}}", "FutureTurnover/TaxAmount10", "1,234.50"},
        {opisPrethodnog(), "{'VatForImport':{'TotalPaidVat':5}}", "VatForImport/TotalPaidVat", "5.00"},
    };
    for (const auto& [opis, answer, path, text] : cases)
        EXPECT_EQ(answered(opis, answer).prevod(path), text) << answer.constData();

    const Evidencija nulls =
        answered(opisPojedinacne(1), "{'individualVatId':null,'turnoverDescription':null,'year':null}");
    EXPECT_EQ(nulls["IndividualVatId"], 0);
    EXPECT_EQ(nulls["TurnoverDescription"], "");
    EXPECT_FALSE(nulls["Year"].isValid() || nulls["VatPeriod"].isValid());
}

TEST(Evidencija, AnItemOfAListHasEveryValue)
{
    const json::Value item = json::object({{"SendDate", "2024-03-31T23:30:00"}, {"Year", nullptr}});
    const Evidencija first = Evidencija::fromListItem(opisPojedinacne(1), item);
    EXPECT_EQ(first["SendDate"], QDate(2024, 4, 1));
    EXPECT_EQ(first["Year"], 0);
    EXPECT_EQ(first["VatPeriod"], "");
    EXPECT_EQ(Evidencija::fromListItem(opisPojedinacne(2), item)["VatPeriod"], 0);
}

TEST(PoreskiPeriodi, AreMonthsOrQuartersOfTheCalendar)
{
    const auto period = [](int number, QDate from, QDate to) { return PoreskiPeriod{number, from, to}; };
    const PoreskiPeriodi periods{period(1, {2026, 1, 1}, {2026, 3, 31}), period(2, {2026, 4, 1}, {2026, 6, 30}),
                                 period(3, {2027, 3, 1}, {2027, 3, 31}), period(4, {2028, 2, 1}, {2028, 4, 30}),
                                 period(5, {2029, 3, 15}, {2029, 4, 14})};
    EXPECT_EQ(UzmiVatPeriodIzObrPer(1, periods), 13);
    EXPECT_EQ(UzmiVatPeriodIzObrPer(3, periods), 3);
    EXPECT_EQ(UzmiVatPeriodIzObrPer(6, periods), std::nullopt);
    for (const int crooked : {4, 5})
        EXPECT_THROW(UzmiVatPeriodIzObrPer(crooked, periods), ErrorForUser);
    EXPECT_EQ(DajIndeksPoreskogPeriodaIzSifre(14, 2026, periods), 2);
    EXPECT_EQ(DajIndeksPoreskogPeriodaIzSifre(14, 2027, periods), nemaPerioda);
    EXPECT_EQ(UzmiPeriodIzDPO({2026, 3, 31}, periods), 1);
    EXPECT_EQ(UzmiPeriodIzDPO({2026, 4, 1}, periods), 2);
    EXPECT_EQ(UzmiPeriodIzDPO({2026, 7, 1}, periods), nemaPerioda);
    EXPECT_EQ(DajOpisPoreskogPerioda(6), "June");
    EXPECT_THROW(DajOpisPoreskogPerioda(17), ErrorForUser);
}
