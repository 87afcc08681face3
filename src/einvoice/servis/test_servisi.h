// For tests: the ministry and the provider on this machine, over real HTTP. They keep what they are sent, and fail
// when they are told to.
//
//     TestServisi servisi;                         // values().data has PODESAVANJA and SYS160; both point here now
//     servisi.fails("upload", TestServisi::losesAnswer);
//     servisi.on(mfin::GetUnitMeasures, [](const auto&) { return TestServisi::ok(json::array()); });   // one more call
#pragma once
#include "libs/session/nalog.h"
#include "libs/session/values.h"
#include "mer_pozivi.h"
#include "mfin_pozivi.h"
#include "odgovor.h"
#include "platform/xml/reader.h"
#include "testing/servers/http_server.h"
#include "veza.h"
#include <map>
#include <QRegularExpression>
#include <QUrlQuery>

class TestServisi
{
public:
    static inline const QString key = "0a1b2c3d-kljuc-za-test", password = "lozinka za test";

    struct Invoice {
        QByteArray xml;
        QString status = "New";
        QDate day = QDate::currentDate();
        QString requestId = {}, comment = {};
        bool sendToCir = false;

        QString number() const { return xml::read(xml)["ID"].text; }
        QString buyer() const { return xml::read(xml)["AccountingCustomerParty"]["Party"]["EndpointID"].text; }
        const char* providersType() const
        {
            const xml::Element root = xml::read(xml);
            const QString code = root["InvoiceTypeCode"].text;
            return root.name == "CreditNote" ? "eCreditNote"
                   : code == "383"           ? "eDebitNote"
                   : code == "386"           ? "ePrepaid Invoice"
                                             : "eInvoice";
        }
    };
    using Invoices = std::map<qint64, Invoice>;
    Invoices sales, purchases, providerSent, providerReceived;
    QString statusOfNew = "Sent";
    QStringList unregistered; ///< tax numbers
    QList<int> pauses;        ///< that the program has asked for, in ms; it gets none

    struct Asked {
        const HttpCall& call;
        json::Value body;
        qint64 id; ///< from the path, the query or the body
        QString query(const char* name) const { return QUrlQuery(call.path.section('?', 1)).queryItemValue(name); }
    };
    using Handler = std::function<HttpReply(const Asked&)>;

    static HttpReply ok(const json::Value& value) { return {200, json::write(value)}; }
    static HttpReply refusal(int status, const char* code)
    {
        return {status, json::write(json::object({{"Message", "Захтев је одбијен"}, {"ErrorCode", code}}))};
    }
    static inline const HttpReply htmlPage{200, "<html><body>Radovi u toku</body></html>"};
    static inline const HttpReply silence{.fault = HttpReply::neverAnswers};
    static inline const HttpReply losesAnswer{.fault = HttpReply::losesAnswer}; ///< after it has done what was asked

    TestServisi()
    {
        ministry();
        provider();
        pauseForService = [this](auto time) { pauses += int(time.count()); };
        for (const char* root : {"MFIN_DEMO", "MFIN_PDV_DEMO", "MER_DEMO"})
            set(root, server_.url());
        Open<SYS160> own(values().data);
        findOwnAccount(own);
        own.mfin_apkey = key;
        own.mer_userid = "4711";
        own.mer_pass = password;
        own.mer_compid = "100";
        own.mfin_nacin = own.mer_nacin = demoServis;
        own.store();
    }
    ~TestServisi() { pauseForService = net::pause; }

    static void set(const QString& name, const QString& value)
    {
        Open<PODESAVANJA> row(values().data);
        const bool isThere = row.find(name);
        row.kljuc = name;
        row.vrednost = value;
        isThere ? row.store() : row.append();
    }

    /// Answers this call from now on.
    void on(const Poziv& call, Handler handler)
    {
        const QString path = QString(call.path).section('?', 0, 0).replace("{}", "(\\d+)");
        routes_.prepend({call.method, QRegularExpression("^/" + path + "(\\?|$)"), std::move(handler)});
    }
    /// The next calls with this in their path get that reply.
    void fails(const QString& inPath, const HttpReply& reply, int times = 1)
    {
        faults_ += QList<Fault>(times, {inPath, reply});
    }
    std::vector<HttpCall> calls(const QString& inPath = {}) const
    {
        auto calls = server_.calls();
        std::erase_if(calls, [&](const HttpCall& call) { return !call.path.contains(inPath); });
        return calls;
    }
    QString url() const { return server_.url(); }
    qint64 add(Invoices& list, const Invoice& invoice) { return list[++lastId_] = invoice, lastId_; }

private:
    /// Like the real one it refuses a request id for ever that it has refused once.
    HttpReply answer(const HttpCall& call)
    {
        const QString requestId = QUrlQuery(call.path.section('?', 1)).queryItemValue("requestId");
        if (refused_.contains(requestId))
            return refused_[requestId];
        const auto fault = std::ranges::find_if(faults_, [&](auto& f) { return call.path.contains(f.inPath); });
        if (fault == faults_.end())
            return carryOut(call);
        const HttpReply reply = faults_.takeAt(fault - faults_.begin()).reply;
        if (reply.status == 400 && !requestId.isEmpty())
            refused_[requestId] = reply;
        if (reply.fault == HttpReply::losesAnswer)
            carryOut(call);
        return reply;
    }

    HttpReply carryOut(const HttpCall& call)
    {
        const json::Value body = parsedAnswer(call.body);
        if (call.path.startsWith("/apis/") ? textIn(body, "Password") != password
                                           : call.path.startsWith("/api/") && call.header("ApiKey") != key)
            return {401};
        for (const Route& route : routes_)
            if (const auto match = route.path.match(call.path); call.method == route.method && match.hasMatch()) {
                Asked asked{call, body, match.captured(1).toLongLong()};
                asked.id +=
                    asked.query("invoiceId").toLongLong() + idIn(body, "invoiceId") + idIn(body, "ElectronicId");
                return route.handler(asked);
            }
        return {404};
    }

    template <class Answer> void about(const Poziv& call, Invoices& list, Answer answer)
    {
        on(call, [this, &list, answer](const Asked& asked) -> HttpReply {
            if (!list.contains(asked.id))
                return refusal(404, &list == &sales ? "SalesInvoiceNotFound" : "InvoiceNotFound");
            return answer(list[asked.id], asked);
        });
    }

    void ministry()
    {
        on(mfin::CheckIfCompanyRegisteredOnEfaktura, [this](const Asked& asked) {
            const bool is = !unregistered.contains(textIn(asked.body, "vatNumber"));
            return ok(json::object({{"EFakturaRegisteredCompany", is}}));
        });
        on(mfin::UploadInvoice, [this](const Asked& asked) { return upload(asked); });
        side(sales, "SalesInvoiceId", mfin::SalesInvoiceStatus, mfin::SalesInvoiceIDS, mfin::SalesInvoiceChanges,
             mfin::ReciveSalesInvoiceXML);
        side(purchases, "PurchaseInvoiceId", mfin::PurchaseInvoiceStatus, mfin::PurchaseInvoiceIDS,
             mfin::PurchaseInvoiceChanges, mfin::RecivePurchaseInvoiceXML);
        const auto becomes = [](const char* status, const char* comment) {
            return [=](Invoice& invoice, const Asked& asked) {
                invoice.status = status;
                invoice.comment = textIn(asked.body, comment);
                return ok(json::object({{"Status", status}}));
            };
        };
        about(mfin::CancelSalesInvoice, sales, becomes("Cancelled", "cancelComments"));
        about(mfin::StornoSalesInvoice, sales, becomes("Storno", "stornoComment"));
        about(mfin::DeleteSalesInvoice, sales, [this](Invoice& invoice, const Asked& asked) -> HttpReply {
            if (invoice.status != "Draft")
                return refusal(400, "InvoiceAlreadySent");
            sales.erase(asked.id);
            return {200, QByteArray::number(asked.id)};
        });
        about(mfin::AcceptRejectPurchaseInvoice, purchases, [](Invoice& invoice, const Asked& asked) {
            invoice.status = asked.body["accepted"].flag() ? "Approved" : "Rejected";
            invoice.comment = textIn(asked.body, "comment");
            return ok(json::object({{"Success", true}}));
        });
    }

    /// A request id that it knows gets the first answer again; any other makes one more invoice.
    HttpReply upload(const Asked& asked)
    {
        const QString requestId = asked.query("requestId");
        const auto known = std::ranges::find_if(sales, [&](auto& one) { return one.second.requestId == requestId; });
        const QByteArray& form = asked.call.body;
        const qsizetype from = form.indexOf("\r\n\r\n") + 4;
        const qint64 id = known != sales.end()
                              ? known->first
                              : add(sales, {.xml = form.mid(from, form.lastIndexOf("\r\n\r\n--") - from),
                                            .status = statusOfNew,
                                            .requestId = requestId,
                                            .sendToCir = asked.query("sendToCir") == "Yes"});
        return ok(json::object({{"InvoiceId", id + 500}, {"PurchaseInvoiceId", id + 500}, {"SalesInvoiceId", id}}));
    }

    void side(Invoices& list, const QString& idName, const Poziv& status, const Poziv& ids, const Poziv& changes,
              const Poziv& xml)
    {
        about(xml, list, [](Invoice& invoice, const Asked&) { return HttpReply{200, invoice.xml}; });
        about(status, list, [](Invoice& invoice, const Asked& asked) {
            return ok(
                json::object({{"Status", invoice.status},
                              {"InvoiceId", asked.id},
                              {"GlobUniqId", "e29f6730-acd8-4ebe-acb6-" + QString::number(asked.id + 1e11, 'f', 0)},
                              {"Comment", invoice.comment},
                              {"CirStatus", invoice.sendToCir ? "ActiveCir" : "None"},
                              {"CirInvoiceId", nullptr},
                              {"Version", 1},
                              {"LastModifiedUtc", invoice.day.toString(Qt::ISODate) + "T11:37:09.6473986+00:00"}}));
        });
        on(ids, [&list, idName](const Asked& asked) {
            json::Value found = json::array();
            for (const auto& [id, invoice] : list)
                if (const QString day = invoice.day.toString(Qt::ISODate);
                    day >= asked.query("dateFrom") && day <= asked.query("dateTo"))
                    found.add(id);
            return ok(json::object({{idName + 's', found}}));
        });
        on(changes, [&list, idName](const Asked& asked) {
            const QDate day = QDate::fromString(asked.query("date").left(10), Qt::ISODate);
            if (day >= QDate::currentDate())
                return refusal(400, "Invalid");
            json::Value events = json::array();
            for (const auto& [id, invoice] : list)
                if (invoice.day == day)
                    events.add(json::object({{"EventId", id + 9000},
                                             {"Date", day.toString(Qt::ISODate) + "T09:19:44.1400377"},
                                             {"NewInvoiceStatus", invoice.status},
                                             {idName, id},
                                             {"Comment", nullptr}}));
            return ok(events);
        });
    }

    /// It knows no request id: what comes twice is there twice.
    void provider()
    {
        on(mer::Send, [this](const Asked& asked) {
            const Invoice invoice{
                .xml = asked.body["File"].text().toUtf8(), .status = "", .sendToCir = asked.body["SendToCir"].flag()};
            return ok(json::object({{"ElectronicId", add(providerSent, invoice)}}));
        });
        query(mer::QueryOutbox, providerSent, "Recipient");
        query(mer::QueryDocumentProcessStatusOutbox, providerSent, "Receiver");
        query(mer::QueryInbox, providerReceived, "Sender");
        query(mer::QueryDocumentProcessStatusInbox, providerReceived, "Sender");
        about(mer::Receive, providerReceived, [](Invoice& invoice, const Asked&) {
            return HttpReply{200, invoice.xml};
        });
        about(mer::UpdateDokumentProcessStatus, providerReceived, [](Invoice& invoice, const Asked& asked) {
            invoice.status = idIn(asked.body, "StatusId") ? "Rejected" : "Approved";
            invoice.comment = textIn(asked.body, "RejectReason");
            return ok(json::object({{"ElectronicId", asked.id}}));
        });
        about(mer::DocumentAction, providerSent, [](Invoice& invoice, const Asked& asked) {
            invoice.status = textIn(asked.body, "Apply");
            invoice.comment = textIn(asked.body, "CancelReason") + textIn(asked.body, "StornoComment");
            return ok(json::object({{"Success", true}}));
        });
    }

    void query(const Poziv& call, Invoices& list, const QString& party)
    {
        on(call, [&list, party](const Asked& asked) {
            const QString number = textIn(asked.body, "InvoiceNumber");
            json::Value found = json::array();
            for (const auto& [id, invoice] : list)
                if ((!asked.id || asked.id == id) && invoice.number().contains(number))
                    found.add(json::object({{"ElectronicId", id},
                                            {"DocumentNr", invoice.number()},
                                            {"DocumentTypeName", invoice.providersType()},
                                            {"StatusId", 30},
                                            {party + "BusinessNumber", invoice.buyer()},
                                            {party + "BusinessName", "Partner d.o.o."},
                                            {"Sent", invoice.day.toString(Qt::ISODate) + "T10:20:30"},
                                            {"Delivered", nullptr},
                                            {"DocumentProcessStatusName", invoice.status},
                                            {"AdditionalDokumentStatusId", 15},
                                            {"AdditionalDokumentStatusName", "Poslato na SEF"},
                                            {"RejectReason", invoice.comment}}));
            return ok(found);
        });
    }

    struct Route {
        QByteArray method;
        QRegularExpression path;
        Handler handler;
    };
    struct Fault {
        QString inPath;
        HttpReply reply;
    };
    QList<Route> routes_;
    QList<Fault> faults_;
    QHash<QString, HttpReply> refused_;
    qint64 lastId_ = 1000;
    TestHttpServer server_{[this](const HttpCall& call) { return answer(call); }}; // last: it ends first
};
