// Invoices at the commercial provider.
#pragma once
#include "kanal.h"
#include "moj_eracun_svc.h"
#include "platform/tables/work_table.h"

/// The answer to any of the four queries. The other party is the "partner", whether it sent or received.
struct MER_LISTA : Table<MER_LISTA> {
    Number electronicid{this, "ELECTRONICID", 12};
    Number salesinvoiceid{this, "SALESINVOICEID", 12};
    Number purchaseinvoiceid{this, "PURCHASEINVOICEID", 12};
    Text documentnr{this, "DOCUMENTNR", 50};
    Number documenttypeid{this, "DOCUMENTTYPEID", 5};
    Text documenttypename{this, "DOCUMENTTYPENAME", 50};
    Number statusid{this, "STATUSID", 5};
    Text statusname{this, "STATUSNAME", 50};
    Text partnerbusinessnumber{this, "PARTNERBUSINESSNUMBER", 50};
    Text partnerbusinessunit{this, "PARTNERBUSINESSUNIT", 50};
    Text partnerbusinessname{this, "PARTNERBUSINESSNAME", 200};
    Text created{this, "CREATED", 50};
    Text updated{this, "UPDATED", 50};
    Date updateddate{this, "UPDATEDDATE"};
    Text updatedtime{this, "UPDATEDTIME", 8};
    Text sent{this, "SENT", 50};
    Date sentdate{this, "SENTDATE"};
    Text senttime{this, "SENTTIME", 8};
    Text delivered{this, "DELIVERED", 50};
    Date delivereddate{this, "DELIVEREDDATE"};
    Text deliveredtime{this, "DELIVEREDTIME", 8};
    Number documentprocessstatusid{this, "DOCUMENTPROCESSSTATUSID", 5};
    Text documentprocessstatusname{this, "DOCUMENTPROCESSSTATUSNAME", 50};
    Number additionaldokumentstatusid{this, "ADDITIONALDOKUMENTSTATUSID", 5};
    Text additionaldokumentstatusname{this, "ADDITIONALDOKUMENTSTATUSNAME", 200};
    Text rejectreason{this, "REJECTREASON", 200};
    Text acceptreason{this, "ACCEPTREASON", 200};
    Text cancelreason{this, "CANCELREASON", 200};
    Text stornoreason{this, "STORNOREASON", 200};

    /// What the receiver has decided, or else how far it has come.
    QString status() const { return documentprocessstatusname.isBlank() ? statusname : documentprocessstatusname; }
};

class KanalMer : public Kanal
{
public:
    KanalMer();

    ErnKanal broj() const override { return ErnKanal::posrednik; }
    qint64 posalji(StanjeSlanja&, const PripremaPosiljke&) const override;
    StatusNaServisu StatusDokumenta(qint64 id, Smer) const override;
    QString preuzmi(qint64 id, QList<IzdvojenPrilog>&) const override;

    // Each empties the list first. Times stay as the provider wrote them.
    void QueryInbox(Work<MER_LISTA>&, QDate from, QDate to) const;
    void QueryOutbox(Work<MER_LISTA>&, QDate from, QDate to) const;
    void QueryDocumentProcessStatus(Smer, Work<MER_LISTA>&, qint64 id, QDate from = {}, QDate to = {}) const;

private:
    bool otkazi(qint64, const QString&) const override;
    bool storniraj(qint64, const QString&, const QString&) const override;
    bool odluci(qint64, bool, const QString&) const override;
    void query(const Poziv&, const QVariantList&, const QString& party, Work<MER_LISTA>&) const;
    qint64 idOfEarlierSend(const StanjeSlanja&) const;

    const moj_eracun_svc service_;
};
