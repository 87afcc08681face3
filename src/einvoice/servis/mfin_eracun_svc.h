// The client of the ministry's services. A call is a row of mfin_pozivi.h and the way in which its answer is read:
//
//     const mfin_eracun_svc service(*DajMFINPristup());
//     service.json(mfin::CancelSalesInvoice, {id, "Pogresan kupac"});
//
// It shows nothing. Whatever fails, a status outside 200-299 too, is a ServiceError; who wants to be quiet catches it.
#pragma once
#include "mfin_pozivi.h"
#include "odgovor.h"
#include "pristup_servisu.h"
#include "veza.h"

class mfin_eracun_svc
{
public:
    enum Servis { eFakture = 1, prethodniPdv = 2 };
    explicit mfin_eracun_svc(const MFinPristup&, Servis = eFakture);

    /// An object or a list. `body` is for a call whose members are too many for its row.
    json::Value json(const Poziv&, const QVariantList& arguments = {}, const JsonBody& body = {}) const;
    /// The same, or none when the service answers with the `notFound` of the call.
    std::optional<json::Value> find(const Poziv&, const QVariantList& arguments) const;
    /// A document, a bare number or CSV, as it came but for a byte-order mark and the blanks around it. JSON in its
    /// place is an error.
    QByteArray bare(const Poziv&, const QVariantList& arguments) const;
    /// The service takes a request id once, so it is safe to repeat this with the same one.
    json::Value UploadInvoice(const QString& requestId, const QByteArray& xml, bool sendToCir) const;

    /// For a rule of one's own: the answer whatever its status.
    net::Answer PosaljiZahtev(const Poziv&, const QVariantList& arguments, JsonBody = {}) const;
    /// Keeps the last thing of a kind that was sent, for the support.
    static void keepCopy(const QString& name, const QByteArray& content);

private:
    using Delay = std::function<std::chrono::milliseconds()>;
    net::Answer send(const QString& path, net::Request, const Delay& whenBusy) const;

    QString capikey, csvcroot;
};
