// The guarded steps of a VAT record.
#include "tok_evidencije.h"
#include "einvoice/servis/posalji_jednom.h"
#include <QScopeGuard>

bool jeZamenjena(const Evidencija& record)
{
    return record.status() == sifre::zamenjeno || record.status() == sifre::korigovano;
}

TokEvidencije::TokEvidencije(AnyTable& row, const OpisEvidencije& opis)
    : row_(row)
    , opis_(opis)
    , servis_(opis)
{
}

bool TokEvidencije::jeDokument() const
{
    return opis_.kind == opis_.pojedinacna && !row_.field("generacija");
}

/// Documents have no fields for the state of their record.
void TokEvidencije::put(const char* name, const QVariant& value)
{
    if (Field* field = row_.field(name); field && field->exists())
        field->set(value);
}

bool TokEvidencije::oslobadja(const QString& status) const
{
    return jeDokument() && status == sifre::ponisteno;
}

void TokEvidencije::zabeleziStatus(const QString& status)
{
    put("status_pr", status);
    if (oslobadja(status))
        for (const char* field : {"ern_dok_id", "ern_kanal", "ern_tipdok"})
            put(field, 0);
}

void TokEvidencije::zabelezi(const Evidencija& record)
{
    zabeleziStatus(record.status());
    if (opis_.kind != opis_.prethodniPorez)
        return;
    put("datslanja", record["RecordingDate"]);
    put("vre_novi", record["CreatedUtc"]);
    put("vre_izmena", record["StatusChangeDate"]);
}

template <class Step> void TokEvidencije::whileUnchanged(qint64 id, Step step)
{
    if (!row_.lock())
        throw ErrorForUser("Nije uspelo zakljucavanje sloga!");
    const auto unlocked = qScopeGuard([this] { row_.unlock(); });
    if (StanjeSlanja(row_).id() != id)
        throw ErrorForUser("Evidencija je u medjuvremenu korigovana. Pogledajte ponovo njen status.");
    step();
    row_.store();
}

/// A try whose answer was lost may have arrived, and for a document also in the other generation.
qint64 TokEvidencije::nadjiPrimljenu(const Evidencija& record) const
{
    const qint64 id = servis_.nadjiVazecu(record);
    if (id || !jeDokument())
        return id;
    const OpisEvidencije& other = opisPojedinacne(3 - opis_.generacija);
    try {
        if (ServisEvidencija(other).nadjiVazecu(record))
            throw ErrorForUser("Dokument je vec na servisu. Izaberite: " + other.naziv);
    } catch (const ServiceError& error) {
        if (error.mayHaveArrived || error.endsAll()) // a generation that is no longer served has taken nothing
            throw;
    }
    return 0;
}

TokEvidencije::Slanje TokEvidencije::posalji(int kanal, const std::function<std::optional<Evidencija>()>& pripremi,
                                             const std::function<bool(Evidencija&)>& potvrdi)
{
    Slanje outcome = nijePoslata;
    const auto send = [&](StanjeSlanja& state) -> qint64 {
        if (jeDokument() && state.jeZapocetRacun())
            throw ErrorForUser("Slanje ovog dokumenta kao eRacuna je zapoceto, i mozda je stigao. Prvo ga zavrsite "
                               "dugmetom eRacun: nece biti poslat dva puta.");
        auto record = pripremi();
        if (!record || record->ZabraniSlanje)
            return 0;
        if (state.kanal()) {
            if (const qint64 id = nadjiPrimljenu(*record)) {
                state.zapisi(kanal, "");
                outcome = vecPrimljena;
                return id;
            }
            state.zapisi(0);
        }
        if (!potvrdi(*record) || !record->period())
            return 0;
        state.zapisi(kanal, "");
        try {
            const Evidencija answer = servis_.posalji(*record);
            zabelezi(answer);
            outcome = poslata;
            return answer.id();
        } catch (const ServiceError& error) {
            if (error.mayHaveArrived)
                throw ServiceError(error.message() + "\r\rNije poznato da li je servis primio evidenciju. Ponovite "
                                                     "slanje: evidencija nece biti poslata dva puta.",
                                   error.status, true);
            state.zapisi(0);
            throw;
        }
    };
    posaljiJednom(row_, send, opis_.generacija);
    return outcome;
}

std::optional<Evidencija> TokEvidencije::naServisu(const Evidencija& local)
{
    const qint64 id = StanjeSlanja(row_).id();
    auto record = servis_.preuzmi(id);
    if (const qint64 successor = record && jeZamenjena(*record) ? servis_.nadjiVazecu(local) : 0)
        record = servis_.preuzmi(successor);
    if (record && (record->id() != id || row_.field("status_pr") || oslobadja(record->status())))
        whileUnchanged(id, [&] {
            put("ern_dok_id", double(record->id()));
            zabelezi(*record);
        });
    return record;
}

void TokEvidencije::koriguj(const Evidencija& seen, Evidencija local)
{
    local[opis_.idField] = seen.id();
    if (!local.period())
        local.setPeriod(seen.period());
    whileUnchanged(seen.id(), [&] {
        const Evidencija answer = servis_.posalji(local);
        put("ern_dok_id", double(answer.id()));
        put("ern_tipdok", opis_.generacija);
        put("ern_req_id", "");
        zabelezi(answer);
    });
}

void TokEvidencije::otkazi(const Evidencija& seen)
{
    whileUnchanged(seen.id(), [&] {
        servis_.otkazi(seen.id());
        zabeleziStatus(sifre::ponisteno);
    });
}
