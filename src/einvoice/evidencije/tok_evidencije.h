// The life of a VAT record, the same for all kinds. The row that stands for it keeps its id at the service.
//
//     unsent ──posalji──▶ recorded ──koriguj──▶ recorded under a new id
//                             └──────otkazi───▶ cancelled; the row keeps the id, and is never sent again. A document
//                                               is unsent again: it may go as an e-invoice, or be recorded anew
//
// Each step locks the row, looks at it afresh, calls the service, stores what came of it, and unlocks. One that fails
// is an ErrorForUser, and leaves no id and no status on the row that the service has not given.
#pragma once
#include "platform/tables/table.h"
#include "servis_evidencija.h"

class TokEvidencije
{
public:
    TokEvidencije(AnyTable& row, const OpisEvidencije&);

    enum Slanje { nijePoslata, poslata, vecPrimljena };
    /// Both run under the lock and may ask the user. `potvrdi` may change the record; false gives up. A record whose
    /// answer was lost is looked for first.
    Slanje posalji(int kanal, const std::function<std::optional<Evidencija>()>& pripremi,
                   const std::function<bool(Evidencija&)>& potvrdi);

    /// The record of the row as the service has it now; none when it does not know it. When it was corrected and the
    /// row does not know, the row moves on to the correction.
    std::optional<Evidencija> naServisu(const Evidencija& local);
    /// `seen` is the record on which the user has decided.
    void koriguj(const Evidencija& seen, Evidencija local);
    void otkazi(const Evidencija& seen);

private:
    bool jeDokument() const; ///< and no row that stands for a record only
    qint64 nadjiPrimljenu(const Evidencija&) const;
    template <class Step> void whileUnchanged(qint64 id, Step);
    bool oslobadja(const QString& status) const; ///< the document, to be sent
    void zabeleziStatus(const QString&);
    void zabelezi(const Evidencija& fromService);
    void put(const char* field, const QVariant&);

    AnyTable& row_;
    const OpisEvidencije& opis_;
    const ServisEvidencija servis_;
};

bool jeZamenjena(const Evidencija&); ///< by a correction
