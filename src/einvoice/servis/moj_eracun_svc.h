// The client of the commercial provider. A call is a row of mer_pozivi.h; the login travels in every body.
// It shows nothing, and repeats nothing: whatever fails is a ServiceError.
#pragma once
#include "mer_pozivi.h"
#include "odgovor.h"
#include "pristup_servisu.h"
#include "veza.h"

class moj_eracun_svc
{
public:
    explicit moj_eracun_svc(const MerPristup&, const QString& businessUnit = {});

    json::Value json(const Poziv&, const QVariantList& arguments = {}) const; ///< an object or a list
    QByteArray Receive(qint64 electronicId) const;                            ///< the document, as it came

private:
    JsonBody PisiLogin(const QString& password) const;
    net::Answer PosaljiZahtev(const Poziv&, const QVariantList& arguments) const;

    MerPristup access_;
    QString businessUnit_, csoftwareid, csvcroot;
};
