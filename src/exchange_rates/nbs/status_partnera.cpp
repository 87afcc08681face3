// The four questions about a partner, and what follows from their answers.
#include "status_partnera.h"
#include "sifarnici.h"

StatusPartnera::StatusPartnera(const NBS_Service& nbs, qint64 maticniBroj, const QString& pib)
{
    ask(nbs, 0, pib, poPibu);
    ask(nbs, maticniBroj, {}, poMaticnomBroju);
}

void StatusPartnera::ask(const NBS_Service& nbs, qint64 maticniBroj, const QString& pib, NalazNbs& nalaz)
{
    const auto mayBeRefused = [this](auto question) {
        try {
            question();
        } catch (const NBS_Refusal& error) {
            refusal = error.message();
        }
    };
    Work<NBSKursor_Firme> firme;
    mayBeRefused([&] { WS_TekuciRacuniFirme(nbs, {maticniBroj, pib}, nalaz.racuni); });
    mayBeRefused([&] { WS_Firme_Trazi(nbs, {maticniBroj, pib}, firme); });
    nalaz.isFirmFound = firme.rowCount() == 1;
    if (!nalaz.isFirmFound)
        firme.setFilter([&] { return firme.companystatusid <= firmaAktivna; });
    if (firme.first())
        nalaz.firma.take(firme);
}

bool StatusPartnera::isSameFirm() const
{
    const NBSKursor_Firme &one = poPibu.firma, &other = poMaticnomBroju.firma;
    return poPibu.isFirmFound && poMaticnomBroju.isFirmFound && one.maticniBroj() == other.maticniBroj() &&
           one.taxidentificationnumber == other.taxidentificationnumber;
}

bool StatusPartnera::isActive() const
{
    return poPibu.firma.companystatusid == firmaAktivna && poMaticnomBroju.firma.companystatusid == firmaAktivna;
}

int StatusPartnera::blocked()
{
    return countBlocked(poPibu.racuni) + countBlocked(poMaticnomBroju.racuni);
}

int countBlocked(NBSKursor_TekRacuni& racuni)
{
    int blocked = 0;
    for (auto& racun : racuni.rows())
        blocked += racun.companyaccountstatusid == racunBlokiran;
    return blocked;
}
