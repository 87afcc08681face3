// A row of ERN520 keeps the body as it will be sent; a row of ERN540 has a field for each amount.
#include "evidencija_reda.h"

Evidencija evidencijaReda(const ERN520& row)
{
    const int generacija = row.generacija.toInt();
    const OpisEvidencije& opis =
        row.vrsta == int(OpisEvidencije::zbirna) ? opisZbirne(generacija) : opisPojedinacne(generacija);
    Evidencija record = Evidencija::fromAnswer(opis, parsedAnswer(QString(row.sadrzaj).toUtf8()));
    record["Year"] = row.godina.toInt();
    record[opis.numberField] = QString(row.broj);
    record.setPeriod(row.period.isBlank() ? std::nullopt : std::optional(row.period.toInt()));
    record.IzborPerioda = row.period.isBlank();
    return record;
}

void upisiEvidenciju(ERN520& row, const Evidencija& record)
{
    row.vrsta = int(record.opis().kind);
    row.generacija = record.opis().generacija;
    row.godina = record["Year"].toInt();
    row.broj = record.broj();
    row.period = record.period().value_or(0);
    row.sadrzaj = QString::fromUtf8(record.body().bytes());
}

Evidencija evidencijaPrethodnog(const PrethPdvPrijava& prijava)
{
    Evidencija record(opisPrethodnog());
    if (prijava.Id)
        record["Id"] = *prijava.Id;
    record["VatDeductionRecordNumber"] = prijava.VatDeductionRecordNumber;
    record["TaxId"] = prijava.TaxId;
    record["Year"] = prijava.Year;
    record.setPeriod(prijava.VatPeriod);
    record.IzborPerioda = !prijava.VatPeriod;
    for (const auto& [path, iznos] : prijava.iznosi.asKeyValueRange())
        record[path] = iznos;
    return record;
}
