// What the numbers in the central bank's registers mean.
#pragma once
#include <QString>

constexpr int firmaAktivna = 3;     ///< a company's status; those above it are struck off or unknown
constexpr int racunBlokiran = 3;    ///< an account's status
constexpr int nePodlezeBlokadi = 2; ///< an account's blockade status

QString NBS_SifarnikStatusaFirmi(int);
QString NBS_SifarnikTipovaFirmi(int);
QString NBS_SifarnikTipovaRacunaFirmi(int);
QString NBS_SifarnikStatusaRacunaFirmi(int);
