// The calls of a description, and the rules for their answers.
#include "servis_evidencija.h"
#include "einvoice/ulazne/utf8_translit.h"
#include <QDate>
#include <QVariant>

static constexpr int statusNoContent = 204, statusNotFound = 404;

static mfin_eracun_svc clientFor(const OpisEvidencije& opis)
{
    const auto access = DajMFINPristup();
    if (!access)
        throw ErrorForUser("Ne postoje parametri za pristup e-Faktura servisu");
    return mfin_eracun_svc(*access, opis.kind == opis.prethodniPorez ? mfin_eracun_svc::prethodniPdv
                                                                     : mfin_eracun_svc::eFakture);
}

ServisEvidencija::ServisEvidencija(const OpisEvidencije& opis)
    : opis_(opis)
    , service_(clientFor(opis))
{
}

Evidencija ServisEvidencija::posalji(const Evidencija& record) const
{
    if (record.ZabraniSlanje)
        throw ErrorForUser("Slanje ove evidencije nije dozvoljeno!");
    const JsonBody body = record.body();
    service_.keepCopy(opis_.copyName, body.bytes());
    const json::Value answer = service_.json(record.id() ? opis_.correction : opis_.post, {record.id()}, body);
    const qint64 id = idOfSent(answer, opis_.idField);
    try {
        return Evidencija::fromAnswer(opis_, answer);
    } catch (const ErrorForUser&) { // it is recorded, whatever else the answer says
        return Evidencija::fromAnswer(opis_, json::object({{opis_.idField, id}}));
    }
}

std::optional<Evidencija> ServisEvidencija::preuzmi(qint64 id) const
try {
    const auto answer = service_.find(opis_.get, {id});
    if (!answer)
        return {};
    ofKind(json::Kind::number, memberOf(*answer, opis_.idField), *answer);
    return Evidencija::fromAnswer(opis_, *answer);
} catch (const ServiceError& error) {
    if (opis_.kind == opis_.prethodniPorez && (error.status == statusNoContent || error.status == statusNotFound))
        return {};
    throw;
}

QList<Evidencija> ServisEvidencija::listOf(const QVariantList& arguments) const
try {
    const json::Value answer = service_.json(opis_.list, arguments);
    QList<Evidencija> records;
    for (const json::Value& item : ofKind(json::Kind::array, answer, answer).items())
        records += Evidencija::fromListItem(opis_, item);
    return records;
} catch (const ServiceError& error) {
    if (error.status == statusNoContent)
        return {};
    throw;
}

QList<Evidencija> ServisEvidencija::zaPeriod(QDate from, QDate to) const
{
    if (from > to)
        throw ErrorForUser("Pocetak perioda je posle njegovog kraja!");
    return listOf({from, to});
}

void ServisEvidencija::otkazi(qint64 id) const
{
    if (service_.bare(opis_.cancel.value(), {id}).startsWith('<')) // the page of a proxy, or of works in progress
        throw ServiceError("Servis nije potvrdio otkazivanje!", 200);
}

/// The period of a document may be chosen anew at each try, and its year with it.
static bool hasYearOf(const Evidencija& listed, const Evidencija& record)
{
    const int year = listed["Year"].toInt();
    const auto period = listed.period();
    return year == record["Year"].toInt() || (period && record.GodinaPerioda && year == record.GodinaPerioda(*period));
}

static bool reportsTheSame(const Evidencija& listed, const Evidencija& record)
{
    const OpisEvidencije& opis = listed.opis();
    const bool isVersion = opis.generacija == 1 && listed.broj().section('-', 0, -2) == record.broj(); // "7-1" of "7"
    if (!hasYearOf(listed, record) || (listed.broj() != record.broj() && !isVersion))
        return false;
    if (opis.kind == opis.pojedinacna)
        return listed.prevod("DocumentNumber") == record.prevod("DocumentNumber");
    return !record.period() || listed.period() == record.period();
}

qint64 ServisEvidencija::nadjiVazecu(const Evidencija& record) const
{
    const QDate today = QDate::currentDate();
    const int year = record["Year"].toInt();
    const QList<Evidencija> listed = opis_.kind == opis_.prethodniPorez
                                         ? listOf({record["TaxId"], year})
                                         : zaPeriod(QDate(std::min(year, today.year() - 1), 1, 1), today.addDays(1));
    for (const Evidencija& one : listed)
        if (one.status() == sifre::evidentirano && reportsTheSame(one, record))
            return one.id();
    return 0;
}

QString ServisEvidencija::analytics(const Poziv& call, const QVariantList& arguments) const
{
    return Utf8_To_Lat(service_.bare(call, arguments));
}

QString ServisEvidencija::GetVatDeductionAnalytics_2(qint64 id) const
{
    return analytics(mfin::GetVatDeductionAnalytics, {id});
}

QString ServisEvidencija::GetInputVatAnalytics_2(const QString& pib, int godina, int tipobvez, int periodpdv) const
{
    return analytics(mfin::GetInputVatAnalytics, {pib, godina, tipobvez, periodpdv});
}
