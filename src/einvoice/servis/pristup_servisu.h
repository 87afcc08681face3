// The keys of the current user for the current firm, in the clear: for the clients, and for nobody else.
#pragma once
#include "einvoice/izlazne/vrste.h"
#include <optional>
#include <QString>

struct MFinPristup {
    QString cApiKey;
    int nTestMode = 0;
};

struct MerPristup {
    qint64 cUsername = 0;
    QString cPassword, cCompanyId;
    int nTestMode = 0;
};

// None when something of it has not been entered. Both throw VaultError.
std::optional<MFinPristup> DajMFINPristup();
std::optional<MerPristup> DajMERPristup();

bool jeProbniServis(ErnKanal); ///< to which he sends
