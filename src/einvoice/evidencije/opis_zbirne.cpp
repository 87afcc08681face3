// The summary VAT record, which reports the turnover of one tax period.
#include "opis_evidencije.h"

namespace
{

using enum PoljeEvidencije::Type;
using enum PoljeEvidencije::Written;

/// Gives the paths as the user sees them: each description below the amounts of its rate.
QStringList addOldTurnover(SastavOpisa& s, const QString& object, const QString& title, bool isListed = false)
{
    s.heading(title);
    s.add(object + "/VatTurnoverId", whole, never).nullIsUnset();
    QStringList shown;
    for (const QString rate : {"20", "10"}) {
        const QString line = "Po stopi " + rate + '%';
        const QString base = object + "/TaxableAmount" + rate, vat = object + "/TaxAmount" + rate;
        s.add(base, amount, ifFilled, line, "Osnovica").listed(isListed ? "Osnovica " + rate + '%' : "");
        s.add(vat, amount, ifFilled, line, "PDV").listed(isListed ? "PDV " + rate + '%' : "");
        s.add(object + "/TotalAmount" + rate, amount, ifFilled, line, "Ukupno").sums({base, vat});
        shown += {base, vat, object + "/TotalAmount" + rate, object + "/TurnoverDescription" + rate};
    }
    for (const QString rate : {"10", "20"})
        s.add(object + "/TurnoverDescription" + rate, text, ifFilled, "Opis prometa po " + rate + '%');
    return shown;
}

OpisEvidencije zbirnaPrveGeneracije()
{
    OpisEvidencije opis{.kind = OpisEvidencije::zbirna,
                        .generacija = 1,
                        .naziv = "Zbirna evidencija PDV do 01.09.2024",
                        .idField = "GroupVatId",
                        .statusField = "VatRecordingStatus",
                        .numberField = "CalculationNumber",
                        .post = {"POST", "api/publicApi/vat-recording/group"},
                        .correction = {"POST", "api/publicApi/vat-recording/group?GroupVatId={}"},
                        .get = {"GET", "api/publicApi/vat-recording/group/{}", {}, "GroupVatRecordingNotFound"},
                        .list = {"GET", "api/publicApi/vat-recording/group?dateFrom={}&dateTo={}"},
                        .cancel = Poziv{"POST", "api/publicApi/vat-recording/group/cancel/{}"},
                        .copyName = "testzbirnaprijava.json"};
    SastavOpisa s(opis.polja);
    s.page("Evidencija");
    s.add("year", whole, always, "Godina").nullIsUnset();
    s.add("vatPeriod", code, always, "Poreski period").of(sifre::period).nullIsUnset();
    s.page("Promet");
    opis.shownLast += addOldTurnover(s, "turnoverWithFee", "Promet uz naknadu", true);
    opis.shownLast += addOldTurnover(s, "turnoverWithoutFee", "Promet bez naknade");
    opis.shownLast += addOldTurnover(s, "FutureTurnover", "Naknada za buduci promet");
    s.page("Evidencija");
    s.add("turnoverDate", date, always, "Datum prometa");
    s.add("vatReductionFromPreviousPeriodAmount", amount, always, "Smanjenje PDV iz ranijeg perioda");
    s.add("vatIncreaseFromPreviousPeriodAmount", amount, always, "Povecanje PDV iz ranijeg perioda");
    s.add("calculationNumber", text, always, "Broj obracuna").nullIsUnset();

    s.add("GroupVatId", whole, never);
    s.add("CompanyId", whole, never).nullIsUnset();
    s.add("VatRecordingStatus", code, never).of(sifre::status);
    s.add("VatRecordingVersion", code, never).nullIsUnset();
    s.add("SendDate", timeAsText, never).nullIsUnset();
    s.add("CreatedDateUtc", utcTime, never, "Kreirano");
    s.add("StatusChangeDateUtc", utcTime, never, "Promena statusa");
    s.add("CreatedUtc", utcTime, never); // the same two, as a list names them
    s.add("StatusChangeDate", utcTime, never);
    return opis;
}

void addTurnovers(SastavOpisa& s)
{
    const struct {
        QString prefix, title;
        QStringList rates = {"20", "10"};
    } turnovers[] = {{"Prepayment", "Avansi"},
                     {"", "Promet uz naknadu"},
                     {"NoCharge", "Promet bez naknade"},
                     {"TouristServices", "Turisticke usluge", {"20"}},
                     {"PrepaymentTouristServices", "Avansi za turisticke usluge", {"20"}},
                     {"ArtAntiquesCollectibleGoods", "Polovna dobra, umetnine i antikviteti"},
                     {"PrepaymentArtAntiquesCollectibleGoods", "Avansi za polovna dobra, umetnine i antikvitete"}};
    for (const auto& [prefix, title, rates] : turnovers)
        for (const QString& rate : rates) {
            const auto add = [&](const QString& name, const QString& line, const QString& column) {
                s.add(name + rate, amount, ifFilled, line + ' ' + rate + '%', column)
                    .startsAs(0.0)
                    .listed(prefix.isEmpty() ? column + ' ' + rate + '%' : "");
            };
            if (prefix == "Prepayment")
                add("PrepaymentAmount", "Naplaceni avansi", "Iznos");
            add(prefix + "BaseAmount", title, "Osnovica");
            add(prefix + "CalculatedVat", title, "PDV");
        }
}

void addChangesOfTurnover(SastavOpisa& s, const QString& object, const QString& title)
{
    const std::pair<QString, QString> changes[] = {
        {"Increase", "Povecanje"}, {"Reduction", "Smanjenje"}, {"PrepaymentReduction", "Smanjenje avansa"}};
    s.heading(title);
    s.add(object + "/VatTurnoverId", whole, never).nullIsUnset();
    for (const auto& [change, line] : changes)
        for (const QString rate : {"20", "10"}) {
            const QString path = object + '/' + change;
            s.add(path + "BaseAmount" + rate, amount, ifFilled, line, "Osnovica " + rate + '%').startsAs(0.0);
            s.add(path + "Vat" + rate, amount, ifFilled, line, "PDV " + rate + '%').startsAs(0.0);
        }
}

OpisEvidencije zbirnaDrugeGeneracije()
{
    OpisEvidencije opis{.kind = OpisEvidencije::zbirna,
                        .generacija = 2,
                        .naziv = "Zbirna evidencija PDV",
                        .idField = "GroupVatId",
                        .statusField = "VatRecordingStatus",
                        .numberField = "CalculationNumber",
                        .post = {"POST", "api/v2/publicApi/vat-recording/group"},
                        .correction = {"POST", "api/v2/publicApi/vat-recording/group/correction/{}"},
                        .get = {"GET", "api/v2/publicApi/vat-recording/group/{}", {}, "GroupVatRecordingNotFound"},
                        .list = {"GET", "api/v2/publicApi/vat-recording/group?dateFrom={}&dateTo={}"},
                        .cancel = {},
                        .copyName = "testzbirnaprijava.json"};
    SastavOpisa s(opis.polja);
    s.page("Promet");
    s.add("Year", whole, always, "Godina");
    s.add("CalculationNumber", text, always, "Broj obracuna").nullIsUnset();
    s.add("VatPeriod", code, always, "Poreski period").of(sifre::period).nullIs(0);
    addTurnovers(s);
    s.page("Povecanja i smanjenja");
    addChangesOfTurnover(s, "SupplierTaxDebtorTurnover", "Duznik je isporucilac");
    addChangesOfTurnover(s, "ReceiverTaxDebtorTurnover", "Duznik je primalac");
    addChangesOfTurnover(s, "StornoSupplierTaxDebtorTurnover", "Storno, duznik je isporucilac");
    addChangesOfTurnover(s, "StornoReceiverTaxDebtorTurnover", "Storno, duznik je primalac");

    s.page("Promet");
    s.add("GroupVatId", whole, never);
    s.add("VatRecordingStatus", code, never).of(sifre::status).nullIsUnset();
    s.add("RecordingDate", localTime, never, "Evidentirano");
    s.add("StatusChangeDate", localTime, never, "Promena statusa");
    return opis;
}

} // namespace

const OpisEvidencije& opisZbirne(int generacija)
{
    static const OpisEvidencije first = zbirnaPrveGeneracije(), second = zbirnaDrugeGeneracije();
    return generacija == 1 ? first : second;
}
