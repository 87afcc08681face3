// The status window of both services, and the dialog that asks for a reason.
#include "pregled_statusa.h"
#include "einvoice/servis/izlazni_dokumenti.h"
#include "einvoice/servis/kanal_mfin.h"
#include "libs/forms/dialog.h"
#include "libs/session/values.h"
#include "pozovi_servis.h"
#include <QPushButton>

namespace
{

class RazlogZaServis : public Dialog
{
public:
    RazlogZaServis(const QString& caption, const QString& whenMissing, bool isStorno = false)
        : Dialog(caption)
        , whenMissing_(whenMissing)
    {
        setObjectName("mfin_odgovor");
        if (isStorno)
            box("Broj storno dokumenta", typed.broj).hint("Moze da ostane prazan");
        box("Razlog", typed.razlog).required().zahtevaj_enter();
    }

    struct : Row {
        Text broj{this, "BROJ", 30};
        Text razlog{this, "RAZLOG", 200};
    } typed;

private:
    bool proveraunosa() override { return mustIn(typed.razlog, !typed.razlog.isBlank(), whenMissing_); }

    const QString whenMissing_;
};

class PregledStatusa : public Dialog
{
public:
    PregledStatusa(const Kanal& kanal, qint64 id, Smer smer, const StatusNaServisu& status)
        : Dialog(smer == Smer::ulaz ? "Status primljenog dokumenta" : "Status poslatog dokumenta")
        , kanal(kanal)
        , id(id)
    {
        const bool isMinistry = kanal.broj() == ErnKanal::ministarstvo;
        setObjectName(isMinistry ? "mfin_pregled_statusa" : "mer_pregled_statusa");
        for (const auto& [label, text] : status.podaci)
            if (!text.isEmpty())
                display([text = text] { return text; }, 60, label).hint(text);
        onlyOk();
        if (smer == Smer::ulaz) {
            step("P&rihvati", "ok", &PregledStatusa::OdobriDokument, IshodPregleda::odobren);
            step("O&dbij", "prekid", &PregledStatusa::OdbijDokument, IshodPregleda::odbijen);
            return;
        }
        step("O&tkazi", "prekid", &PregledStatusa::OtkaziDokument, IshodPregleda::otkazan);
        step("&Storniraj", "razmena", &PregledStatusa::StornirajDokument, IshodPregleda::storniran);
        if (isMinistry)
            step("O&brisi", "brisi", &PregledStatusa::ObrisiIzlazniDokument, IshodPregleda::obrisan);
    }

    IshodPregleda rezultat = IshodPregleda::nista;

private:
    void step(const QString& text, const QString& icon, bool (PregledStatusa::*action)(), IshodPregleda ishod)
    {
        button(text, icon, [=, this] {
            if (kontrola_pristupa(akcijaIspravi) && (this->*action)()) {
                rezultat = ishod;
                accept();
            }
        }).setFocusPolicy(Qt::NoFocus); // a second ENTER only closes the window
    }

    bool OdobriDokument()
    {
        return ask("Prihvatate dokument?") && pozoviServis("Greska pri promeni statusa dokumenta!",
                                                           [this] { kanal.AzurirajStatusDokumenta(id, true, {}); });
    }

    bool OdbijDokument()
    {
        RazlogZaServis reason("Odbijanje dokumenta", "Morate da navedete razlog odbijanja dokumenta !");
        return reason.exec() && pozoviServis("Greska pri promeni statusa dokumenta!",
                                             [&] { kanal.AzurirajStatusDokumenta(id, false, reason.typed.razlog); });
    }

    bool OtkaziDokument()
    {
        RazlogZaServis reason("Otkazivanje dokumenta", "Morate da navedete razlog otkazivanja dokumenta !");
        return reason.exec() && pozoviServis("Greska pri otkazivanju dokumenta!",
                                             [&] { kanal.OtkaziIzlazniDokument(id, reason.typed.razlog); });
    }

    bool StornirajDokument()
    {
        RazlogZaServis reason("Storniranje dokumenta", "Morate da navedete razlog za storniranje dokumenta !", true);
        return reason.exec() && pozoviServis("Greska pri storniranju dokumenta!", [&] {
                   kanal.StornirajIzlazniDokument(id, reason.typed.broj, reason.typed.razlog);
               });
    }

    bool ObrisiIzlazniDokument()
    {
        return ask("Brisete dokument sa servisa?") && pozoviServis("Greska pri brisanju dokumenta!", [this] {
                   KanalMFin().ObrisiIzlazniDokument(id);
                   zaboraviSlanje(values().data, values().zok, id);
               });
    }

    const Kanal& kanal;
    const qint64 id;
};

std::optional<StatusNaServisu> askStatus(ErnKanal kanal, qint64 id, Smer smer)
{
    std::optional<StatusNaServisu> status;
    pozoviServis("Greska pri proveri statusa dokumenta!",
                 [&] { status = Kanal::of(kanal)->StatusDokumenta(id, smer); });
    return status;
}

} // namespace

IshodPregleda ProveriStatusDokumenta(ErnKanal broj, qint64 id, Smer smer, QString* lastRead)
{
    auto status = askStatus(broj, id, smer);
    if (!status)
        return IshodPregleda::nista;
    const auto kanal = Kanal::of(broj);
    PregledStatusa window(*kanal, id, smer, *status);
    window.exec();
    if (window.rezultat == IshodPregleda::obrisan)
        status->Status = "OBRISANO";
    else if (window.rezultat != IshodPregleda::nista)
        status = askStatus(broj, id, smer);
    if (status && window.rezultat != IshodPregleda::nista)
        inform("Status dokumenta na servisu: " + status->Status);
    if (status && lastRead)
        *lastRead = status->Status;
    return window.rezultat;
}

bool OdobrenaRefFaktura(ErnKanal kanal, qint64 id, const QString& broj)
{
    const auto status = askStatus(kanal, id, Smer::izlaz);
    if (status && !status->jeOdobren)
        inform("Faktura sa brojem " + broj.trimmed() +
                   " nije odobrena.\r\rTrenutni status fakture je :" + status->opisOdobrenja,
               "Informacija");
    return status && status->jeOdobren;
}
