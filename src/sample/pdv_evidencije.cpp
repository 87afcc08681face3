// The VAT records of the last month, ready to be sent: the shop's turnover, a licence from abroad, and the input VAT.
#include "einvoice/evidencije/evidencija_dokumenta.h"
#include "einvoice/evidencije/evidencija_reda.h"
#include "einvoice/evidencije/poreski_periodi.h"
#include "sample.h"

static constexpr double licenceFromAbroad = 30'000, vatOnLicence = 6000;

static void keepRecord(const Sample& sample, Evidencija record, const QString& prefix)
{
    const QDate month = sample.month(1);
    record["Year"] = month.year();
    record["CalculationNumber"] = prefix + month.toString("-MM/yy");
    record.setPeriod(month.month());
    record.addUpTotals();
    Open<ERN520> row(sample.data());
    row.ok = sample.ok;
    upisiEvidenciju(row, record);
    row.append();
}

static void addSummaryRecord(const Sample& sample)
{
    const auto sale = DajDbfDok(sample.data(), {sample.ok, "002", 25, 1}, ErnKanal::ministarstvo);
    Evidencija record(opisZbirne(2));
    record["BaseAmount20"] = sale->RekapIznosa().taxExclusive;
    record["CalculatedVat20"] = double(sale->zaglavlje.porez);
    keepRecord(sample, record, "ZE");
}

static void addInternalInvoice(const Sample& sample)
{
    Open<F130> firm(sample.data());
    firm.find(sample.ok);
    Evidencija record(opisPojedinacne(2));
    fillOwnCodes(record, firm);
    record["DocumentNumber"] = "INV-20417";
    record["DocumentDirection"] = 0;
    record["DocumentType"] = 400;
    record["InternalInvoiceOption"] = 1;
    record["InternalInvoiceNumber"] = "IR-1";
    record["RelatedPartyIdentifier"] = "ATU00000001";
    record["NoRealEstateDescription20"] = "Godisnja licenca";
    record["NoRealEstateBaseAmount20"] = licenceFromAbroad;
    record["NoRealEstateCalculatedVat20"] = vatOnLicence;
    keepRecord(sample, record, "PE");
}

static void addDeductionRecord(const Sample& sample)
{
    const QDate month = sample.month(1);
    Open<F130> firm(sample.data());
    Open<PDV510> purchases(sample.data());
    Open<ERN540> row(sample.data());
    firm.find(sample.ok);
    row.ok = sample.ok;
    row.godina = month.year();
    row.obr_period = UzmiPeriodIzDPO(month, UcitajPoreskePeriode(sample.data(), sample.ok));
    row.br_prijave = month.toString("'EPP' MM/yy");
    row.pib = firm.pib;
    for (const auto& purchase : purchases.range(sample.ok, row.obr_period)) {
        row.osn_vt_123 += purchase.osn_pdv1;
        row.pdv_vt_123 += purchase.uk_pdv1;
        row.osn_nt_123 += purchase.osn_pdv2;
        row.pdv_nt_123 += purchase.uk_pdv2;
    }
    row.osn_vt_221 = licenceFromAbroad;
    row.pdv_vt_221 = vatOnLicence;
    PuniPrethPdv_Rekalkulacija(row);
    row.append();
}

void addVatRecords(const Sample& sample)
{
    addSummaryRecord(sample);
    addInternalInvoice(sample);
    addDeductionRecord(sample);
}
