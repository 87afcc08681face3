// VAT records of one kind at the ministry. Nothing here shows anything: what does not succeed is an ErrorForUser.
#pragma once
#include "evidencija.h"

class ServisEvidencija
{
public:
    /// With the key of the current user.
    explicit ServisEvidencija(const OpisEvidencije&);

    /// A new record, or the correction of the one whose id it carries. Gives what the service has made of it.
    Evidencija posalji(const Evidencija&) const;
    std::optional<Evidencija> preuzmi(qint64 id) const; ///< none when the service knows no such record
    /// Individual or summary records. A missing day is no bound, but counts as the earliest when the two are compared.
    QList<Evidencija> zaPeriod(QDate from, QDate to) const;
    void otkazi(qint64 id) const;

    /// The service takes the same record twice when it is sent twice. This finds the id of one that is in force and
    /// reports the same thing; 0 when there is none.
    qint64 nadjiVazecu(const Evidencija&) const;

    // The documents behind input VAT, as text for pdv/analitika.h.
    QString GetVatDeductionAnalytics_2(qint64 id) const;
    QString GetInputVatAnalytics_2(const QString& pib, int godina, int tipobvez, int periodpdv) const;

private:
    QList<Evidencija> listOf(const QVariantList& arguments) const;
    QString analytics(const Poziv&, const QVariantList& arguments) const;

    const OpisEvidencije& opis_;
    const mfin_eracun_svc service_;
};

namespace mfin
{
inline const Poziv GetVatDeductionAnalytics{"GET", "api/v1/public-api/vat-deduction-record/analytics?id={}"},
    GetInputVatAnalytics{"GET",
                         "api/v1/public-api/input-vat/analytics?TaxId={}&Year={}&VatPeriodRange={}&VatPeriod={}"};
}
