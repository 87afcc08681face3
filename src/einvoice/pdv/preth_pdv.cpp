// Sections 1 and 2 of the record are 24 blocks of lines: six subsections each, at two rates. The name of a field tells
// where it belongs:
//
//     osn_vt_123    base (pdv_: VAT), 20 % (nt: 10 %), section 1, subsection 2, line 3
//     pdvvt125no    what may not be deducted, and is missing from line 5 therefore
#include "preth_pdv.h"
#include "platform/text/numbers.h"

namespace
{

const QString deductionLine = "Deduction_Vat", reductionLine = "ReductionOfDeductibleVat_Vat";
const QString notDeductible = "NeMozeSeOdbiti";

/// A line for each source of documents, then their total, then the VAT that is left of it.
struct BlokPrethPdv {
    QString path, rate;
    int number;
    QStringList sources;
    QString outcome; ///< none where the supplier has decreased something

    int totalLine() const { return int(sources.size()) + 1; }
    QString field(const QString& kind, int line) const
    {
        return QString("%1_%2_%3%4").arg(kind, rate).arg(number).arg(line);
    }
    QString outcomeField() const { return field("pdv", totalLine() + 1); }
    QString notDeductibleField() const { return outcomeField().remove('_') + "no"; }
};

BlokPrethPdv blokPrethPdv(int section, int subsection, const QString& rate)
{
    const bool isSupplier = section == 1, isDecrease = subsection == 4 || subsection == 6;
    const QStringList subsections{isSupplier ? "FirstTransferOfTheRightToDispose" : "TransferOfTheRightToDispose",
                                  "TurnoverExceptForTransferOfTheRight",
                                  "IncreaseOfBaseIeVat",
                                  "DecreaseOfBaseIeVat",
                                  "FeePaidBeforeTurnoverIePrepayment",
                                  "DecreaseOfPrepayment"};
    const QString path =
        QString("%1/%2/%3TurnoverAtRateOf%4Percent/")
            .arg(isSupplier ? "TurnoverAsSupplier" : "TurnoverAsRecipient", subsections[subsection - 1],
                 subsection >= 5 ? "PrepaymentFor" : "", rate == "vt" ? "20" : "10");
    const int number = section * 10 + subsection;
    if (!isSupplier)
        return {path,
                rate,
                number,
                {"InternalInvoiceForeigner", "InternalInvoiceVatPayer"},
                isDecrease ? reductionLine : deductionLine};
    if (isDecrease)
        return {path, rate, number, {"Invoice", "FiscalInvoice", "OtherReductionDocuments", "OtherDocumentation"}, {}};
    return {path, rate, number, {"Invoice", "FiscalInvoice", "OtherInvoice"}, deductionLine};
}

QList<BlokPrethPdv> blokoviPrethPdv()
{
    QList<BlokPrethPdv> all;
    for (int section = 1; section <= 2; ++section)
        for (int subsection = 1; subsection <= 6; ++subsection)
            all << blokPrethPdv(section, subsection, "vt") << blokPrethPdv(section, subsection, "nt");
    return all;
}

QList<PoljePrethPdv> poljaBloka(const BlokPrethPdv& blok)
{
    QList<PoljePrethPdv> polja;
    int line = 0;
    for (const QString& source : blok.sources + QStringList{"Total"}) {
        ++line;
        polja.append({blok.path + source + "_Base", blok.field("osn", line)});
        polja.append({blok.path + source + "_Vat", blok.field("pdv", line), blok.outcome != reductionLine});
    }
    if (!blok.outcome.isEmpty()) {
        polja.append({blok.path + notDeductible, blok.notDeductibleField(), false});
        polja.append({blok.path + blok.outcome, blok.outcomeField()});
    }
    return polja;
}

QList<PoljePrethPdv> poljaVanBlokova()
{
    const QString correction = "CorrectionOfDeductibleVat/CorrectionOfDeductibleVat";
    const QString up = correction + "AsIncrease/VatDeductionBasedOn",
                  down = correction + "AsDecrease/VatDeductionBasedOn";
    return {{"VatForImport/PaidVatRate20", "pdv_vt_31"},
            {"VatForImport/PaidDeductibleVatRate20", "pdv_vt_32"},
            {"VatForImport/PaidVatRate10", "pdv_nt_31"},
            {"VatForImport/PaidDeductibleVatRate10", "pdv_nt_32"},
            {"VatForImport/TotalPaidVat", "pdv_33"},
            {"VatForImport/TotalPaidDeductibleVat", "pdv_34"},
            {"VatPaidToFarmer/TotalVatPaidToFarmer", "pdv_41"},
            {"VatPaidToFarmer/TotalDeductibleVat", "pdv_42"},
            {up + "Invoice", "iznos_511"},
            {up + "EquipmentAndFacilities", "iznos_512"},
            {up + "DecisionOfTaxAuthority", "iznos_513"},
            {up + "IncreaseOfVatDeductionInLastTaxPeriod", "iznos_514"},
            {up + "VatRecord", "iznos_515"},
            {up + "OtherReason", "iznos_516"},
            {down + "EquipmentAndFacilities", "iznos_521"},
            {down + "DecisionOfTaxAuthority", "iznos_522"},
            {down + "IncreaseOfVatDeductionInLastTaxPeriod", "iznos_523"},
            {down + "DeletionRequestFromVatPayersRegister", "iznos_524"},
            {down + "OtherReason", "iznos_527"},
            {correction + "BasedOnCustomsAuthority", "iznos_525"},
            {correction + "BasedOnVatPaidToFarmer", "iznos_526"}};
}

double amountIn(const ERN540& row, const QString& field)
{
    return row.field(field)->value().toDouble();
}

void keepOwnLines(const BlokPrethPdv& blok, QHash<QString, double>& iznosi)
{
    const bool isSupplier = blok.number < 20;
    const QStringList filledByService = isSupplier ? QStringList{"Invoice"} : blok.sources;
    // Of a reduction the service knows only the bases.
    for (const QString& kind : blok.outcome == reductionLine ? QStringList{"_Base"} : QStringList{"_Base", "_Vat"}) {
        for (const QString& source : filledByService)
            iznosi[blok.path + source + kind] = 0;
        double total = 0;
        for (const QString& source : blok.sources)
            total += iznosi.value(blok.path + source + kind);
        iznosi[blok.path + "Total" + kind] = ROUND(total, 2);
    }
    const double left = iznosi.value(blok.path + "Total_Vat") - iznosi.value(blok.path + notDeductible);
    iznosi[blok.path + blok.outcome] = ROUND(left, 2);
}

} // namespace

const QList<PoljePrethPdv>& poljaPrethPdv()
{
    static const auto all = [] {
        QList<PoljePrethPdv> polja;
        for (const BlokPrethPdv& blok : blokoviPrethPdv())
            polja += poljaBloka(blok);
        return polja + poljaVanBlokova();
    }();
    return all;
}

PrethPdvPrijava PripremiPrethPdvPrijavu(const ERN540& row, std::optional<int> vatPeriod)
{
    PrethPdvPrijava prijava;
    if (!row.ern_dok_id.isBlank())
        prijava.Id = qint64(row.ern_dok_id);
    prijava.VatDeductionRecordNumber = QString(row.br_prijave).trimmed();
    prijava.TaxId = QString(row.pib).trimmed();
    prijava.Year = row.godina.toInt();
    prijava.VatPeriod = vatPeriod;
    for (const PoljePrethPdv& polje : poljaPrethPdv())
        prijava.iznosi[polje.path] = amountIn(row, polje.field);
    return prijava;
}

void PuniPrethPdv_Rekalkulacija(ERN540& row)
{
    for (const BlokPrethPdv& blok : blokoviPrethPdv()) {
        for (const char* kind : {"osn", "pdv"}) {
            double total = 0;
            for (int line = 1; line < blok.totalLine(); ++line)
                total += amountIn(row, blok.field(kind, line));
            row.field(blok.field(kind, blok.totalLine()))->set(total);
        }
        if (!blok.outcome.isEmpty())
            row.field(blok.outcomeField())
                ->set(amountIn(row, blok.field("pdv", blok.totalLine())) - amountIn(row, blok.notDeductibleField()));
    }
    row.pdv_33 = row.pdv_vt_31 + row.pdv_nt_31;
    row.pdv_34 = row.pdv_vt_32 + row.pdv_nt_32;
}

void PuniPrethPdv_Ukloni_Sis_Polja(PrethPdvPrijava& prijava)
{
    auto& iznosi = prijava.iznosi;
    for (const BlokPrethPdv& blok : blokoviPrethPdv())
        if (!blok.outcome.isEmpty())
            keepOwnLines(blok, iznosi);
    for (const QString paid : {"PaidVatRate20", "PaidVatRate10", "TotalPaidVat"})
        iznosi["VatForImport/" + paid] = 0;
    iznosi["VatForImport/TotalPaidDeductibleVat"] = ROUND(
        iznosi.value("VatForImport/PaidDeductibleVatRate20") + iznosi.value("VatForImport/PaidDeductibleVatRate10"), 2);
}
