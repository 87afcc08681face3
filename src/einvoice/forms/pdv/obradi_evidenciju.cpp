// Joins the steps of a record with its windows.
#include "obradi_evidenciju.h"
#include "einvoice/evidencije/evidencija_dokumenta.h"
#include "einvoice/evidencije/evidencija_reda.h"
#include "einvoice/evidencije/poreski_periodi.h"
#include "einvoice/evidencije/tok_evidencije.h"
#include "einvoice/forms/ern_servis.h"
#include "einvoice/forms/pozovi_servis.h"
#include "einvoice/forms/razgovor_uvoza.h"
#include "libs/forms/form.h"
#include "libs/session/pristup.h"
#include "libs/session/values.h"

namespace
{

constexpr int kanalMinistarstva = int(ErnKanal::ministarstvo);

/// What sets the kinds of records apart.
struct ObradaEvidencije {
    const OpisEvidencije& opis;
    int kanal; ///< that is stored; the record goes to the ministry whichever it is
    std::function<std::optional<Evidencija>()> pripremi;
    std::function<bool(Evidencija&)> potvrdi;
};

std::function<bool(Evidencija&)> askingIf(bool pitaj)
{
    return [pitaj](Evidencija& record) { return (!pitaj && record.period()) || potvrdiSlanjeEvidencije(record); };
}

IshodEvidencije followRecord(TokEvidencije& tok, const ObradaEvidencije& obrada)
{
    const auto local = obrada.pripremi();
    std::optional<Evidencija> seen;
    if (!local || !pozoviServis("Greska pri proveri statusa dokumenta!", [&] { seen = tok.naServisu(*local); }) ||
        !must(seen.has_value(), "Evidencija ne postoji na servisu."))
        return IshodEvidencije::nista;

    const IshodEvidencije wanted = PrikaziStatusEvidencije(*local, *seen);
    if (wanted == IshodEvidencije::otkazana &&
        pozoviServis("Greska pri otkazivanju dokumenta!", [&] { tok.otkazi(*seen); }))
        inform("Evidencija je otkazana.");
    else if (wanted == IshodEvidencije::korigovana &&
             pozoviServis("Greska pri korekciji dokumenta!", [&] { tok.koriguj(*seen, *local); }))
        inform("Evidencija je korigovana.");
    else
        return IshodEvidencije::nista;
    return wanted;
}

TokEvidencije::Slanje sendRecord(TokEvidencije& tok, const ObradaEvidencije& obrada)
{
    std::optional<Waiting> window;
    const auto waitingAfter = [&](auto result) { return window.emplace(), result; };
    return tok.posalji(
        obrada.kanal, [&] { return waitingAfter(obrada.pripremi()); },
        [&](Evidencija& record) { return window.reset(), waitingAfter(obrada.potvrdi(record)); });
}

void refreshQuietly(TokEvidencije& tok, const OpisEvidencije& opis)
try {
    const Waiting window;
    tok.naServisu(Evidencija(opis));
} catch (const ErrorForUser&) { // it has been sent, and the row has what the service said then
}

IshodEvidencije sendOrFollow(Form& form, AnyTable& row, const ObradaEvidencije& obrada)
{
    TokEvidencije tok(row, obrada.opis);
    const StanjeSlanja state(row);
    if (state.id() && state.kanal() >= kanalMinistarstva)
        return followRecord(tok, obrada);
    if (!form.kontrola_pristupa(akcijaIspravi))
        return IshodEvidencije::nista;
    const auto outcome = sendRecord(tok, obrada);
    if (outcome == tok.poslata && obrada.opis.kind == OpisEvidencije::prethodniPorez)
        refreshQuietly(tok, obrada.opis);
    if (outcome == tok.poslata)
        inform("Evidencija je poslata.");
    if (outcome != tok.vecPrimljena)
        return IshodEvidencije::nista;
    inform("Servis je vec primio ovu evidenciju, pa nije poslata ponovo.");
    return followRecord(tok, obrada);
}

template <class Work> IshodEvidencije onFreshRow(AnyTable& row, Work work)
{
    auto ishod = IshodEvidencije::nista;
    attempt([&] {
        if (row.isOn())
            row.reread();
        ishod = work(StanjeSlanja(row));
    });
    return ishod;
}

bool isSendingAllowed(const StanjeSlanja& state)
{
    const int kanal = ern_servis::kanalZa(state.kanal());
    if (kanal > int(ErnKanal::posrednik))
        throw ErrorForUser("Parametar 'enKanal' je neispravan!");
    if (kanal < kanalMinistarstva)
        refuse("Nije dozvoljeno slanje eRacuna !", "Informacija");
    return kanal >= kanalMinistarstva;
}

std::optional<Evidencija> recordOfDocument(const ErnKljuc& kljuc, int generacija, QList<PorukaUvoza>& poruke)
{
    const auto dok = DajDbfDok(values().data, kljuc, ErnKanal::ministarstvo);
    return DajPojPdvPrijavu_Izlaz(values().data, *dok, generacija, poruke);
}

} // namespace

bool nemaZapoceteEvidencije(AnyTable& header, const ErnKljuc& kljuc)
{
    constexpr int generacija = 2;
    QList<PorukaUvoza> poruke; // he reads them when he sends a record
    auto outcome = TokEvidencije::nijePoslata;
    const bool isSettled = attempt([&] {
        const Waiting window;
        outcome = TokEvidencije(header, opisPojedinacne(generacija))
                      .posalji(
                          kanalMinistarstva, [&] { return recordOfDocument(kljuc, generacija, poruke); },
                          [](Evidencija&) { return false; });
    });
    return isSettled && must(outcome == TokEvidencije::nijePoslata,
                             "Servis je vec primio PDV evidenciju ovog dokumenta, pa se ne salje kao eRacun.");
}

IshodEvidencije obradi_poj_prijavu(Form& form, AnyTable& header, const ErnKljuc& kljuc, int generacija, bool pitaj)
{
    const auto pripremi = [&] {
        QList<PorukaUvoza> poruke;
        const auto record = recordOfDocument(kljuc, generacija, poruke);
        prikaziPoruke(poruke);
        return record;
    };
    return onFreshRow(header, [&](const StanjeSlanja& state) {
        if (!isSendingAllowed(state))
            return IshodEvidencije::nista;
        if (!imaPojedinacnuEvidenciju(kljuc.vp))
            throw ErrorForUser("Nije dozvoljeno slanje ovog tipa dokumenta!");
        if (state.id() && !state.generacijaEvidencije()) // some other record may have the id of its invoice
            throw ErrorForUser("Dokument je poslat kao eRacun, a ne kao PDV evidencija.");
        return sendOrFollow(form, header, {opisPojedinacne(generacija), kanalMinistarstva, pripremi, askingIf(pitaj)});
    });
}

IshodEvidencije obradi_opstu_prijavu(Form& form, ERN520& row, bool pitaj)
{
    return onFreshRow(row, [&](const StanjeSlanja& state) {
        if (!isSendingAllowed(state))
            return IshodEvidencije::nista;
        return sendOrFollow(form, row,
                            {evidencijaReda(row).opis(), ern_servis::kanalZa(state.kanal()),
                             [&] { return evidencijaReda(row); }, askingIf(pitaj)});
    });
}

IshodEvidencije MFin_ObradiPrethPdvPrijavu_2(Form& form, ERN540& row)
{
    PrethPdvPrijava prijava;
    const auto pripremi = [&] {
        const auto period = UzmiVatPeriodIzObrPer(row.obr_period.toInt(), UcitajPoreskePeriode(values().data, row.ok));
        if (!period)
            warn(nemaPeriodaZaBroj, "Informacija");
        prijava = PripremiPrethPdvPrijavu(row, period);
        return evidencijaPrethodnog(prijava);
    };
    const auto potvrdi = [&](Evidencija& record) {
        PuniPrethPdv_Ukloni_Sis_Polja(prijava);
        const Evidencija whole = std::exchange(record, evidencijaPrethodnog(prijava));
        return potvrdiSlanjeEvidencije(record, whole);
    };
    return onFreshRow(row, [&](const StanjeSlanja&) {
        return sendOrFollow(form, row, {opisPrethodnog(), kanalMinistarstva, pripremi, potvrdi});
    });
}
