// The input-VAT deduction record. Its amounts are those of pdv/preth_pdv.h; here they get their Serbian names, and the
// numbers that they have on the ministry's portal.
#include "einvoice/pdv/preth_pdv.h"
#include "opis_evidencije.h"

namespace
{

using enum PoljeEvidencije::Type;
using enum PoljeEvidencije::Written;

/// "pdv_vt_123" and "pdvvt125no" lie in the subsection 1.2.
PoljeEvidencije::Place placeInBlock(const PoljePrethPdv& polje)
{
    static const QStringList subsections{"Prenos objekata", "Ostali promet", "Povecanje",
                                         "Smanjenje",       "Avansi",        "Smanjenje avansa"};
    static const QHash<QString, QString> lines{{"Invoice", "Elektronske fakture"},
                                               {"FiscalInvoice", "Fiskalni racuni"},
                                               {"OtherInvoice", "Drugi racuni"},
                                               {"OtherReductionDocuments", "Drugi dokumenti o smanjenju"},
                                               {"OtherDocumentation", "Ostala dokumentacija"},
                                               {"InternalInvoiceForeigner", "Interni racuni, strano lice"},
                                               {"InternalInvoiceVatPayer", "Interni racuni, obveznik PDV"},
                                               {"Total", "Ukupno"},
                                               {"Deduction", "PDV koji se moze odbiti"},
                                               {"ReductionOfDeductibleVat", "Smanjenje odbitka PDV"},
                                               {"NeMozeSeOdbiti", "PDV koji se ne moze odbiti"}};
    const QString digits = QString(polje.field).remove('_').mid(5, 2), number = digits[0] + QString(".") + digits[1];
    const QString name = polje.path.section('/', -1), line = lines[name.section('_', 0, 0)];
    const QString heading =
        QString("%1 %2 %3% (duznik %4)")
            .arg(number, subsections[digits[1].digitValue() - 1], polje.field.contains("vt") ? "20" : "10",
                 digits[0] == '1' ? "isporucilac" : "primalac");
    const bool standsAlone = !name.contains('_') || name.contains("Deduct");
    return {number, heading, line, standsAlone ? "Iznos" : name.endsWith("_Base") ? "Osnovica" : "PDV"};
}

PoljeEvidencije::Place placeOutsideBlocks(const PoljePrethPdv& polje)
{
    static const QHash<QString, QString> lines{{"pdv_vt_31", "3.1 Placeni PDV 20%"},
                                               {"pdv_vt_32", "3.2 Od toga se moze odbiti, 20%"},
                                               {"pdv_nt_31", "3.1 Placeni PDV 10%"},
                                               {"pdv_nt_32", "3.2 Od toga se moze odbiti, 10%"},
                                               {"pdv_33", "3.3 Ukupno placeni PDV"},
                                               {"pdv_34", "3.4 Ukupno se moze odbiti"},
                                               {"pdv_41", "4.1 Ukupna PDV nadoknada"},
                                               {"pdv_42", "4.2 Od toga se moze odbiti"},
                                               {"iznos_511", "5.1.1 Naknadno primljen racun"},
                                               {"iznos_512", "5.1.2 Oprema i objekti"},
                                               {"iznos_513", "5.1.3 Odluka poreskog organa"},
                                               {"iznos_514", "5.1.4 Srazmerni poreski odbitak"},
                                               {"iznos_515", "5.1.5 Evidentiranje za PDV"},
                                               {"iznos_516", "5.1.6 Drugi osnov"},
                                               {"iznos_521", "5.2.1 Oprema i objekti"},
                                               {"iznos_522", "5.2.2 Odluka poreskog organa"},
                                               {"iznos_523", "5.2.3 Srazmerni poreski odbitak"},
                                               {"iznos_524", "5.2.4 Brisanje iz evidencije za PDV"},
                                               {"iznos_527", "5.2.5 Drugi osnov"},
                                               {"iznos_525", "5.2.6 Odluka carinskog organa"},
                                               {"iznos_526", "5.2.7 PDV nadoknada poljoprivredniku"}};
    const QString line = lines[polje.field];
    if (line.startsWith('5'))
        return {"5", line.startsWith("5.1") ? "Ispravka odbitka, povecanje" : "Ispravka odbitka, smanjenje", line, {}};
    return {"3 i 4", line.startsWith('3') ? "Uvoz" : "Poljoprivrednici", line, {}};
}

void addAmountsOfRow(SastavOpisa& s)
{
    static const QStringList totals{"Total_", "Deduction_", "ReductionOfDeductibleVat_", "TotalPaid"};
    for (const PoljePrethPdv& stored : poljaPrethPdv()) {
        PoljeEvidencije& polje = s.add(stored.path, amount, stored.isSent ? always : never);
        const QString name = stored.path.section('/', -1);
        polje.place = stored.path.startsWith("Turnover") ? placeInBlock(stored) : placeOutsideBlocks(stored);
        polje.inRow = stored.field;
        polje.isTotal = std::ranges::any_of(totals, [&](auto& total) { return name.startsWith(total); });
    }
}

OpisEvidencije prethodniPorez()
{
    OpisEvidencije opis{.kind = OpisEvidencije::prethodniPorez,
                        .generacija = 2,
                        .naziv = "Evidencija prethodnog poreza",
                        .idField = "Id",
                        .statusField = "Status",
                        .numberField = "VatDeductionRecordNumber",
                        .post = {"POST", "api/v1/public-api/vat-deduction-record"},
                        .correction = {"POST", "api/v1/public-api/vat-deduction-record/{}"},
                        .get = {"GET", "api/v1/public-api/vat-deduction-record/{}", {}, "GroupVatRecordingNotFound"},
                        .list = {"GET", "api/v1/public-api/vat-deduction-record?taxId={}&year={}"},
                        .cancel = {},
                        .copyName = "testprijava-prethodnipdv.json"};
    SastavOpisa s(opis.polja);
    s.page("Evidencija");
    s.add("VatDeductionRecordNumber", text, always, "Broj evidencije");
    s.add("TaxId", text, always, "PIB");
    s.add("Year", whole, always, "Godina");
    s.add("VatPeriodRange", code, always, "Vrsta perioda").of(sifre::vrstaPerioda);
    s.add("VatPeriod", code, always, "Poreski period").of(sifre::period);
    s.add("Id", whole, never);
    s.add("ParentId", whole, never).nullIsUnset();
    s.add("Status", code, never).of(sifre::statusPrethodnog);
    s.add("CreatedUtc", utcTime, never, "Kreirano");
    s.add("RecordingDate", utcTime, never, "Evidentirano");
    s.add("StatusChangeDate", utcTime, never, "Promena statusa");
    addAmountsOfRow(s);
    return opis;
}

} // namespace

const OpisEvidencije& opisPrethodnog()
{
    static const OpisEvidencije opis = prethodniPorez();
    return opis;
}
