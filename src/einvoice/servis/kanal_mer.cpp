// From the provider's answers to what the windows show.
#include "kanal_mer.h"
#include "einvoice/ubl/xml_dates.h"
#include "izlazni_dokumenti.h"
#include "libs/session/settings.h"
#include "libs/session/values.h"
#include "platform/text/dates.h"
#include "schema/fin.h"
#include "statusi.h"
#include <QRegularExpression>
#include <set>

static MerPristup ownProviderKeys()
{
    if (const auto access = DajMERPristup())
        return *access;
    throw ErrorForUser("Ne postoje parametri za pristup Moj E-Racun servisu");
}

/// A date travels as its first moment.
static QDate endOfDay(QDate day)
{
    return day.addDays(1);
}

KanalMer::KanalMer()
    : service_(ownProviderKeys())
{
}

/// The provider knows no request id. So the row names the channel from just before the call, and keeps it without an
/// id only when nobody knows what became of the call; the next send then asks the provider first.
qint64 KanalMer::posalji(StanjeSlanja& state, const PripremaPosiljke& pripremi) const
{
    const int before = state.kanal();
    if (before == int(broj()))
        if (const qint64 id = idOfEarlierSend(state))
            return id;
    const auto posiljka = pripremi();
    if (!posiljka)
        return 0;
    writeQuietly(setting("MER_DIJAGNOSTIKA"), "testracun.xml", posiljka->xml);
    mustFit(*posiljka);
    state.zapisi(int(broj()));
    try {
        return MER_Proveri_RespObj(service_.json(mer::Send, {posiljka->saljicrf, QString::fromUtf8(posiljka->xml)}));
    } catch (const ServiceError& error) {
        if (!error.mayHaveArrived)
            state.zapisi(before);
        throw;
    }
}

/// The provider's list may leave either of them out.
static bool isForBuyerAndKind(const MER_LISTA& sent, const F110& buyer, int vp)
{
    const auto names = [&](const Text& number) {
        return !number.isBlank() && QString(sent.partnerbusinessnumber).contains(QString(number).trimmed());
    };
    return (sent.partnerbusinessnumber.isBlank() || names(buyer.pib) || names(buyer.matbroj)) &&
           (sent.documenttypename.isBlank() || sent.documenttypename == vrstaKodPosrednika(vp));
}

/// Each kind of document has numbers of its own, and so has each year.
qint64 KanalMer::idOfEarlierSend(const StanjeSlanja& state) const
{
    Work<MER_LISTA> sent;
    query(mer::QueryOutbox, {0, 0, 0, state.broj()}, "Recipient", sent);
    Work<ERN_DOKUMENTI> own;
    izlazniDokumenti(values().data, state.firma(), own);
    std::set<qint64> ofOthers;
    for (const auto& row : own.rows())
        if (row.ern_kanal == int(broj()))
            ofOthers.insert(qint64(row.ern_dok_id));
    Open<F110> buyer(values().data);
    buyer.find(state.firma(), state.kupac());
    const QDate earliest = state.datum().addMonths(-3);
    for (const auto& one : sent.rows())
        if (one.documentnr == state.broj() && (one.sentdate.isBlank() || QDate(one.sentdate) >= earliest) &&
            isForBuyerAndKind(one, buyer, state.vrsta()) && !ofOthers.contains(qint64(one.electronicid)))
            return qint64(one.electronicid);
    return 0;
}

static void takeProviderRow(MER_LISTA& row, const json::Value& element, const QString& party)
{
    for (Field* field : row.fields()) {
        const QString member = QString(field->name()).replace("PARTNER", party);
        if (field->type() == 'N')
            field->set(numberIn(element, member));
        else if (field->type() == 'C')
            field->set(textIn(element, member));
    }
    const auto split = [](const Text& moment, Date& day, Text& time) {
        day = TimeFromXML(moment).date();
        time = TimeFromXML(moment).toString("HH:mm:ss");
    };
    split(row.updated, row.updateddate, row.updatedtime);
    split(row.sent, row.sentdate, row.senttime);
    split(row.delivered, row.delivereddate, row.deliveredtime);
    row.statusname = PrevediStatusSlanja(row.statusid.toInt());
    row.documenttypename = PrevediNazivDok(row.documenttypename);
    row.documentprocessstatusname = PrevediStatusDokumenta(row.documentprocessstatusname);
}

void KanalMer::query(const Poziv& call, const QVariantList& filters, const QString& party, Work<MER_LISTA>& list) const
{
    list.removeAll();
    const json::Value answer = service_.json(call, filters);
    for (const json::Value& element : ofKind(json::Kind::array, answer, answer).items()) {
        const auto row = list.newRow();
        takeProviderRow(list, element, party);
    }
}

void KanalMer::QueryInbox(Work<MER_LISTA>& list, QDate from, QDate to) const
{
    query(mer::QueryInbox, {"", 0, 0, from, endOfDay(to)}, "Sender", list);
}

void KanalMer::QueryOutbox(Work<MER_LISTA>& list, QDate from, QDate to) const
{
    query(mer::QueryOutbox, {0, 0, 0, "", from, endOfDay(to)}, "Recipient", list);
}

void KanalMer::QueryDocumentProcessStatus(Smer smer, Work<MER_LISTA>& list, qint64 id, QDate from, QDate to) const
{
    const bool isIn = smer == Smer::ulaz;
    query(isIn ? mer::QueryDocumentProcessStatusInbox : mer::QueryDocumentProcessStatusOutbox,
          {id, 0, 0, "", from, endOfDay(to)}, isIn ? "Sender" : "Receiver", list);
}

StatusNaServisu KanalMer::StatusDokumenta(qint64 id, Smer smer) const
{
    mustHaveId(id);
    Work<MER_LISTA> one;
    QueryDocumentProcessStatus(smer, one, id);
    if (!one.first())
        throw ErrorForUser("Servis ne zna za ovaj dokument.");
    const bool isAtMinistry = one.additionaldokumentstatusid == 15;
    const auto local = [](const Text& utc) { return dateTimeText(TimeFromUTC(utc)); };
    return {.Status = one.status(),
            .izmena = TimeFromUTC(one.updated),
            .jePoslat = isAtMinistry && QList{10, 20, 30, 40}.contains(one.statusid.toInt()),
            .jeOdobren = isAtMinistry && one.documentprocessstatusname == "ODOBREN",
            .opisSlanja = one.additionaldokumentstatusname,
            .opisOdobrenja = "\r       Slanje : " + one.statusname + "\r       Proces : " +
                             one.documentprocessstatusname + "\r    e-Faktura : " + one.additionaldokumentstatusname,
            .podaci = {{"Dokument", (one.documenttypename + " " + one.documentnr).trimmed()},
                       {"Partner", (one.partnerbusinessnumber + " " + one.partnerbusinessname).trimmed()},
                       {"Poslovna jedinica", one.partnerbusinessunit},
                       {"ID dokumenta", QString::number(id)},
                       {"Slanje", one.statusname},
                       {"Proces", one.documentprocessstatusname},
                       {"e-Faktura", one.additionaldokumentstatusname},
                       {"Napravljen", local(one.created)},
                       {"Poslat", local(one.sent)},
                       {"Isporucen", local(one.delivered)},
                       {"Poslednja izmena", local(one.updated)},
                       {"Razlog odbijanja", one.rejectreason},
                       {"Razlog otkazivanja", one.cancelreason},
                       {"Razlog storniranja", one.stornoreason}}};
}

QString KanalMer::preuzmi(qint64 id, QList<IzdvojenPrilog>&) const
{
    mustHaveId(id);
    // A letter that the tables lack is kept as "?", and "?>" would bring to light what the sender has hidden.
    static const QRegularExpression letterBeforeBracket(R"(([^\x00-\x7f])>)");
    return QString::fromUtf8(service_.Receive(id)).replace(letterBeforeBracket, "\\1 >");
}

bool KanalMer::otkazi(qint64 id, const QString& razlog) const
{
    return isTrueIn(service_.json(mer::DocumentAction, {id, "cancel", "", "", razlog}), "Success");
}

bool KanalMer::storniraj(qint64 id, const QString& brojStorna, const QString& razlog) const
{
    return isTrueIn(service_.json(mer::DocumentAction, {id, "storno", brojStorna, razlog}), "Success");
}

/// Its answer to this call has no fixed form, so the status is asked.
bool KanalMer::odluci(qint64 id, bool prihvacen, const QString& razlog) const
{
    service_.json(mer::UpdateDokumentProcessStatus, {id, prihvacen ? 0 : 1, razlog});
    return StatusDokumenta(id, Smer::ulaz).Status == (prihvacen ? "ODOBREN" : "ODBIJEN");
}
