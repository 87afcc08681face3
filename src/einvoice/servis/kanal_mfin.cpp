// From the ministry's answers to what the windows show.
#include "kanal_mfin.h"
#include "einvoice/napravi_guid.h"
#include "einvoice/ubl/xml_dates.h"
#include "platform/text/dates.h"
#include "platform/text/pictures.h"
#include "statusi.h"

static MFinPristup ownMinistryKeys()
{
    if (const auto access = DajMFINPristup())
        return *access;
    throw ErrorForUser("Ne postoje parametri za pristup e-Faktura servisu");
}

static QString ministryStatus(Smer smer, const QString& word)
{
    return smer == Smer::ulaz ? PrevediStatusPrimljenihDokumenata(word) : PrevediStatusPoslatihDokumenta(word);
}

KanalMFin::KanalMFin()
    : service_(ownMinistryKeys())
{
}

bool KanalMFin::RegistrovanaFirma(const QString& matbroj, const QString& jbkjs, const QString& pib) const
{
    const json::Value answer = service_.json(mfin::CheckIfCompanyRegisteredOnEfaktura, {matbroj, jbkjs, pib});
    return ofKind(json::Kind::flag, memberOf(answer, "EFakturaRegisteredCompany"), answer).flag();
}

/// The request id is on the disk before the upload, so the service knows a repetition. To one that it has refused it
/// would give the same refusal for ever.
qint64 KanalMFin::posalji(StanjeSlanja& state, const PripremaPosiljke& pripremi) const
{
    const auto posiljka = pripremi();
    if (!posiljka)
        return 0;
    mfin_eracun_svc::keepCopy("testracun.xml", posiljka->xml);
    mustFit(*posiljka);
    const bool wasTried = state.jeZapocetRacun();
    state.zapisi(int(broj()), wasTried ? state.requestId() : napravi_guid());
    try {
        return MFin_Proveri_RespObj(service_.UploadInvoice(state.requestId(), posiljka->xml, posiljka->saljicrf));
    } catch (const ServiceError& error) {
        if (wasTried ? error.isRefusal : !error.mayHaveArrived)
            state.zapisi(0, "");
        throw;
    }
}

StatusNaServisu KanalMFin::StatusDokumenta(qint64 id, Smer smer) const
{
    mustHaveId(id);
    const json::Value answer =
        service_.json(smer == Smer::ulaz ? mfin::PurchaseInvoiceStatus : mfin::SalesInvoiceStatus, {id});
    const QString status = ministryStatus(smer, ofKind(json::Kind::text, memberOf(answer, "Status"), answer).text());
    const double settled = numberIn(answer, "CirSettledAmount");
    const QDateTime izmena = TimeFromUTC(textIn(answer, "LastModifiedUtc"));
    return {.Status = status,
            .izmena = izmena,
            .jePoslat = status == "POSLATO",
            .jeOdobren = MFin_OdobrenaUlaznaFaktura(status),
            .opisSlanja = status,
            .opisOdobrenja = status,
            .podaci = {{"Status", status},
                       {"Poslednja izmena", dateTimeText(izmena)},
                       {"ID dokumenta", QString::number(id)},
                       {"Jedinstvena oznaka", textIn(answer, "GlobUniqId")},
                       {"Verzija", QString::number(idIn(answer, "Version"))},
                       {"Komentar", textIn(answer, "Comment")},
                       {"Razlog otkazivanja", textIn(answer, "CancelComment")},
                       {"Razlog storniranja", textIn(answer, "StornoComment")},
                       {"Status u CRF", PrevediCrfStatusDokumenta(textIn(answer, "CirStatus"))},
                       {"Oznaka u CRF", textIn(answer, "CirInvoiceId")},
                       {"Izmireno u CRF", settled != 0 ? pictureOf(settled, u"999,999,999,999.99") : ""}}};
}

bool KanalMFin::PostojiIzlazniDokument(qint64 id) const
{
    mustHaveId(id);
    return service_.find(mfin::SalesInvoiceStatus, {id}).has_value();
}

QString KanalMFin::preuzmi(qint64 id, QList<IzdvojenPrilog>& prilozi) const
{
    mustHaveId(id);
    return Utf8_To_Lat(service_.bare(mfin::RecivePurchaseInvoiceXML, {id}), &prilozi);
}

QByteArray KanalMFin::ReciveSalesInvoice(qint64 id) const
{
    mustHaveId(id);
    return service_.bare(mfin::ReciveSalesInvoiceXML, {id});
}

bool KanalMFin::otkazi(qint64 id, const QString& razlog) const
{
    return textIn(service_.json(mfin::CancelSalesInvoice, {id, razlog}), "Status").toUpper() == "CANCELLED";
}

bool KanalMFin::storniraj(qint64 id, const QString& brojStorna, const QString& razlog) const
{
    return textIn(service_.json(mfin::StornoSalesInvoice, {id, brojStorna, razlog}), "Status").toUpper() == "STORNO";
}

bool KanalMFin::odluci(qint64 id, bool prihvacen, const QString& razlog) const
{
    return isTrueIn(service_.json(mfin::AcceptRejectPurchaseInvoice, {id, prihvacen, razlog}), "Success");
}

void KanalMFin::ObrisiIzlazniDokument(qint64 id) const
{
    mustHaveId(id);
    const QByteArray answer = service_.bare(mfin::DeleteSalesInvoice, {id});
    if (answer.isEmpty() ? PostojiIzlazniDokument(id) : answer != QByteArray::number(id)) // it may answer without words
        throw ErrorForUser("Servis nije potvrdio brisanje.");
}

QList<qint64> KanalMFin::DokZaPeriod(Smer smer, QDate from, QDate to) const
{
    const bool isIn = smer == Smer::ulaz;
    const json::Value answer = service_.json(isIn ? mfin::PurchaseInvoiceIDS : mfin::SalesInvoiceIDS, {"", from, to});
    const json::Value list = memberOf(answer, isIn ? "PurchaseInvoiceIds" : "SalesInvoiceIds");
    QList<qint64> ids;
    for (const json::Value& id : ofKind(json::Kind::array, list, answer).items())
        ids += id.integer();
    return ids;
}

void KanalMFin::PromeneNaDan(Smer smer, Work<MFIN_PROMENE>& journal, QDate day) const
{
    const bool isIn = smer == Smer::ulaz;
    const json::Value answer =
        service_.json(isIn ? mfin::PurchaseInvoiceChanges : mfin::SalesInvoiceChanges, {day.startOfDay()});
    const QList<json::Value> events = ofKind(json::Kind::array, answer, answer).items();
    for (const json::Value& event : events) {
        const QDateTime moment = TimeFromXML(textIn(event, "Date"));
        auto row = journal.newRow();
        row->eventid = idIn(event, "EventId");
        row->date = textIn(event, "Date");
        row->datum = moment.isValid() ? moment.date() : day;
        row->vreme = moment.toString("HH:mm:ss");
        row->newinvoicestatus = ministryStatus(smer, textIn(event, "NewInvoiceStatus"));
        row->invoiceid = idIn(event, isIn ? "PurchaseInvoiceId" : "SalesInvoiceId");
        row->comment = textIn(event, "Comment");
        row->cirinvoiceid = textIn(event, "CirInvoiceId");
        row->subscriptionkey = textIn(event, "SubscriptionKey");
    }
    if (events.isEmpty()) {
        auto row = journal.newRow();
        row->datum = day;
        row->comment = "nema promena";
    }
}

QStringList KanalMFin::PromeneZaPeriod(Smer smer, Work<MFIN_PROMENE>& journal, QDate from, QDate to,
                                       const std::function<bool(QDate)>& asks) const
{
    QStringList failures;
    for (QDate day = from; day.isValid() && day <= to && day < QDate::currentDate(); day = day.addDays(1))
        try {
            if (asks(day))
                PromeneNaDan(smer, journal, day);
        } catch (const ServiceError& error) {
            failures += "Promene za " + dateText(day) + ": " + error.message();
            if (smer == Smer::ulaz || error.endsAll())
                break;
        }
    return failures;
}
