// The lookups of a partner, with what the user is told about them.
#include "nbs_partner.h"
#include "exchange_rates/nbs/status_partnera.h"
#include "libs/dialogs/attempt.h"
#include "platform/text/check_digits.h"
#include "stanje_racuna.h"

bool NBS_PronadjiPartnera(const QString& pib, NBSKursor_Firme& firma)
{
    firma.blank();
    Work<NBSKursor_Firme> firme;
    if (const auto service = NBS_Service::ofInstallation(); service.isSetUp() && ProveriPIB(pib.trimmed()))
        attempt([&] { WS_Firme_Trazi(service, {.pib = pib}, firme); });
    if (firme.rowCount() != 1)
        return false;
    firma.take(firme);
    return true;
}

template <class Fact> static auto factOfPartner(const QString& pib, Fact fact)
{
    NBSKursor_Firme firma;
    NBS_PronadjiPartnera(pib, firma);
    return fact(firma);
}

static QString textOfPartner(const QString& pib, Text NBSKursor_Firme::*column)
{
    return factOfPartner(pib, [=](auto& firma) { return QString(firma.*column); });
}

QString NBS_PronadjiNazivPartnera(const QString& pib)
{
    return textOfPartner(pib, &NBSKursor_Firme::name);
}

QString NBS_PronadjiSkrNazivPartnera(const QString& pib)
{
    return textOfPartner(pib, &NBSKursor_Firme::shortname);
}

QString NBS_PronadjiAdresu(const QString& pib)
{
    return textOfPartner(pib, &NBSKursor_Firme::address);
}

QString NBS_PronadjiCity(const QString& pib)
{
    return textOfPartner(pib, &NBSKursor_Firme::city);
}

QString NBS_PronadjiEmail(const QString& pib)
{
    return textOfPartner(pib, &NBSKursor_Firme::email);
}

int NBS_PronadjiPTT(const QString& pib)
{
    return factOfPartner(pib, [](auto& firma) { return firma.postalcode.toInt(); });
}

QString NBS_PronadjiMaticniBrojPartnera(const QString& pib)
{
    return factOfPartner(pib, [](auto& firma) { return firma.maticniBroj(); });
}

/// False when nothing was asked, or the bank has failed.
static bool askForAccounts(const TrazeniRacun& trazi, NBSKursor_TekRacuni& racuni)
{
    bool isAnswered = false;
    attempt([&] { isAnswered = WS_TekuciRacuniFirme(NBS_Service::ofInstallation(), trazi, racuni); });
    return isAnswered;
}

bool NBS_NadjiPIBMBRPartnera(const QString& racun, qint64& maticniBroj, QString& pib)
{
    Work<NBSKursor_TekRacuni> racuni;
    const bool isKnown = askForAccounts({.racun = racun}, racuni) && racuni.first();
    maticniBroj = qint64(racuni.nationalidentificationnumber);
    pib = racuni.taxidentificationnumber;
    return isKnown;
}

int NBS_ProvStatPP(qint64 maticniBroj, const QString& pib)
{
    Work<NBSKursor_TekRacuni> racuni;
    return askForAccounts({maticniBroj, pib}, racuni) ? countBlocked(racuni) : -1;
}

int NBS_ProveraStatusaPartnera(qint64 maticniBroj, const QString& pib, bool verbose)
{
    if (maticniBroj <= 0 && pib.trimmed().isEmpty()) {
        inform("Morate uneti PIB ili maticni broj za pristup NBS", "Provera racuna u NBS");
        return -1;
    }
    std::optional<StatusPartnera> status;
    if (!attempt([&] { status.emplace(NBS_Service::ofInstallation(), maticniBroj, pib); }))
        return -1;
    if (!status->refusal.isEmpty()) // or a list that has not come would pass for one without a blocked account
        refuse(status->refusal, "Greska");
    else if (verbose && !status->isFound())
        inform("U evidenciji NBS ne postoji racun sa zadatim parametrima", "Greska");
    if (!status->isFound())
        return -1;
    const int blocked = status->blocked();
    if (verbose || blocked > 0 || !status->isActive())
        prikaziStanjeRacuna(*status);
    return blocked;
}
