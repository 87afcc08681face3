// The lists of codes of finance, for boxes as libs/lookups/README.md describes them.
#pragma once
#include "libs/lookups/lookup.h"
#include "schema/einvoice.h"
#include "schema/fin.h"
#include "schema/lek.h"
#include "schema/rob.h"

namespace izbor
{

// These are added in place, and the first three corrected too.
extern const Lookup<F110> partner;
extern const Lookup<F100> konto;
extern const Lookup<OS110> os; ///< fixed assets
extern const Lookup<F150> podanalitika;
extern const Lookup<F160> mt;             ///< cost centres
Lookup<F100A> kontoa(const Given& konto); ///< special analytics of this account

// Depreciation groups, for the books and for the tax.
extern const Lookup<OS130> ag;
extern const Lookup<OS140> agp;

// Of partners.
extern const Lookup<F110> komitent; ///< of a pharmacy: saved without stamps and bank accounts
extern const Lookup<F140> drzava;
extern const Lookup<F110G> grupa_part;
Lookup<PROD> prod(const Given& partner);                ///< his shops
Lookup<F110UG> brugovora_prodaja(const Given& partner); ///< his sales contracts
Lookup<RFZO010> brugovora(const Given& owner);          ///< contracts with the health fund

// Of postings.
extern const Lookup<F320> posao; ///< kinds of change
extern const Lookup<F120> vd;    ///< groups of journals
extern const Lookup<PK100> tipunosa;
extern const Lookup<F170> kpp;
Lookup<PK100> pazara(); ///< the four kinds of takings

// Of VAT.
extern const Lookup<PDV110> obr_period;
extern const Lookup<TABELAKAT> pdvkat; ///< they have no names: `put("Kategorija", izbor::pdvkat.box(row.pdv_kat))`

} // namespace izbor
