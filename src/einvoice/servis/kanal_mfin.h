// Invoices at the ministry's service.
#pragma once
#include "kanal.h"
#include "mfin_eracun_svc.h"
#include "platform/tables/work_table.h"

/// The journal of changes of status, of sent or of received invoices.
struct MFIN_PROMENE : Table<MFIN_PROMENE> {
    Number eventid{this, "EVENTID", 12};
    Text date{this, "DATE", 50};
    Date datum{this, "DATUM"};
    Text vreme{this, "VREME", 10};
    Text newinvoicestatus{this, "NEWINVOICESTATUS", 30};
    Number invoiceid{this, "INVOICEID", 12}; ///< 0 in the one row of a day without changes
    Text comment{this, "COMMENT", 250};
    Text cirinvoiceid{this, "CIRINVOICEID", 50};
    Text subscriptionkey{this, "SUBSCRIPTIONKEY", 250};
};

class KanalMFin : public Kanal
{
public:
    KanalMFin();

    ErnKanal broj() const override { return ErnKanal::ministarstvo; }
    qint64 posalji(StanjeSlanja&, const PripremaPosiljke&) const override;
    StatusNaServisu StatusDokumenta(qint64 id, Smer) const override;
    QString preuzmi(qint64 id, QList<IzdvojenPrilog>&) const override;

    bool RegistrovanaFirma(const QString& matbroj, const QString& jbkjs, const QString& pib) const;
    bool PostojiIzlazniDokument(qint64 id) const;
    QByteArray ReciveSalesInvoice(qint64 id) const;
    void ObrisiIzlazniDokument(qint64 id) const; ///< the service deletes only drafts

    QList<qint64> DokZaPeriod(Smer, QDate from, QDate to) const;
    /// Appends the changes of each day for which `asks` is true; every day that was answered gets a row. The service
    /// tells only of days that are over. Gives what went wrong: received ones end there, sent ones go on.
    QStringList PromeneZaPeriod(Smer, Work<MFIN_PROMENE>&, QDate from, QDate to,
                                const std::function<bool(QDate)>& asks) const;

private:
    bool otkazi(qint64, const QString&) const override;
    bool storniraj(qint64, const QString&, const QString&) const override;
    bool odluci(qint64, bool, const QString&) const override;
    void PromeneNaDan(Smer, Work<MFIN_PROMENE>&, QDate) const;

    const mfin_eracun_svc service_;
};
