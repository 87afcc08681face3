// The texts of the registers' code lists.
#include "sifarnici.h"
#include <QMap>

QString NBS_SifarnikStatusaFirmi(int status)
{
    static const QStringList texts{"U procesu registracije", "U procesu prevodjenja", "Aktivan", "Brisan iz registra",
                                   "Nepoznat status"};
    return texts.value(status - 1, "Nepoznata sifra statusa, mora biti u opsegu od 1 do 5.");
}

QString NBS_SifarnikTipovaFirmi(int tip)
{
    static const QStringList texts{"Privredno drustvo", "Preduzetnik", "Nedefinisano"};
    return texts.value(tip - 1, "Nepoznata sifra tipa, mora biti u opsegu od 1 do 3.");
}

QString NBS_SifarnikTipovaRacunaFirmi(int tip)
{
    static const QStringList texts{"Dinarski racun", "Devizni racun"};
    return texts.value(tip - 1, "Nepoznata sifra tipa, mora biti u opsegu 1 ili 2.");
}

QString NBS_SifarnikStatusaRacunaFirmi(int status)
{
    static const QMap<int, QString> texts{
        {0, "Ukljucen u platni promet"},
        {1, "Blokirana odobrenja"},
        {2, "Blokirana zaduzenja"},
        {racunBlokiran, "Blokiran po osnovu prinudne naplate"},
        {4, "Ugasen"},
        {8, "Privremeno neaktivan"},
        {100, "Otvoren"},
        {104, "Ugasen"},
    };
    return texts.value(status, "Nepoznat tipa statusa racuna!");
}
