// What the forms of partners ask the central bank. When the bank fails, the user reads why and the answer is empty.
// A folder that calls these says USES exchange_rates_forms.
#pragma once
#include "exchange_rates/nbs/kursori.h"

/// All that the register holds about the firm of this PIB. False, without a message, when the PIB is no PIB, the
/// installation has no access to the register, or that has not exactly one firm for it.
///
///     if (NBSKursor_Firme firma; NBS_PronadjiPartnera(row.pib, firma))
///         row.matbroj = firma.maticniBroj();
bool NBS_PronadjiPartnera(const QString& pib, NBSKursor_Firme& firma);

// One fact each, at the price of a whole search: who needs several calls the function above.
QString NBS_PronadjiNazivPartnera(const QString& pib);
QString NBS_PronadjiSkrNazivPartnera(const QString& pib);
QString NBS_PronadjiAdresu(const QString& pib);
QString NBS_PronadjiCity(const QString& pib);
int NBS_PronadjiPTT(const QString& pib);
QString NBS_PronadjiMaticniBrojPartnera(const QString& pib);
QString NBS_PronadjiEmail(const QString& pib);

/// The owner of a bank account. False, with 0 and no text, when it is not known.
bool NBS_NadjiPIBMBRPartnera(const QString& racun, qint64& maticniBroj, QString& pib);

/// How many of the partner's accounts are blocked; -1 when he was not found. Shows him and his accounts when one is
/// blocked or he is not active, and with `verbose` always. A number that is 0 or blank is not asked for.
int NBS_ProveraStatusaPartnera(qint64 maticniBroj, const QString& pib, bool verbose);
/// The same number by one request and without a window.
int NBS_ProvStatPP(qint64 maticniBroj, const QString& pib);
