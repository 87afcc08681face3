// The one way in which a stored row goes to a service, so that none goes twice and none is marked that has not gone:
//
//     lock ─▶ read afresh ─▶ has it an id? ─▶ write the state ─▶ call ─▶ write the id ─▶ unlock
//
//     posaljiJednom(header, [&](StanjeSlanja& state) { return kanal->posalji(state, pripremi); });
#pragma once
#include "einvoice/izlazne/vrste.h"
#include "platform/tables/table.h"
#include <optional>

/// The e-invoice fields of a row of whichever table.
class StanjeSlanja
{
public:
    /// An ErrorForUser when the table stands on no row, or is none that can be sent.
    explicit StanjeSlanja(AnyTable& row);

    int kanal() const { return kanal_->value().toInt(); }
    qint64 id() const { return id_->value().toLongLong(); }
    QString requestId() const { return textOf("ern_req_id"); }
    QString broj() const { return textOf("ern_brdok"); }
    QString firma() const { return textOf("ok"); }
    QString kupac() const { return textOf("kom"); }
    int vrsta() const { return textOf("vp").toInt(); }
    QDate datum() const { return QDate::fromString(textOf("datdok"), Qt::ISODate); }
    /// Not 0: the id is that of a VAT record, and of no invoice.
    int generacijaEvidencije() const { return textOf("ern_tipdok").toInt(); }

    // Of a document: which of the two was tried, when nobody knows what became of it. A record goes to the ministry
    // without a request id.
    bool jeZapocetaEvidencija() const
    {
        return !id() && kanal() == int(ErnKanal::ministarstvo) && requestId().isEmpty();
    }
    bool jeZapocetRacun() const { return !id() && kanal() && !jeZapocetaEvidencija(); }

    /// On the disk when this returns: whoever comes after a crash or a lost answer knows what was tried.
    void zapisi(int kanal, const std::optional<QString>& requestId = {});

private:
    QString textOf(const char* name) const;

    AnyTable& row_;
    Field *id_, *kanal_;
};

/// An ErrorForUser unless the table stands on a row that has not been sent, as far as it was read.
void proveri_robnu_bazu(AnyTable& row);

/// `call` runs while the row is ours and known to be unsent, and may ask the user. It gives the id from the service, 0
/// when it has sent nothing, or throws. The id is stored, with the generation of a VAT record, and given back.
qint64 posaljiJednom(AnyTable& row, const std::function<qint64(StanjeSlanja&)>& call, int generacijaEvidencije = 0);
