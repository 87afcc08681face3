// The lists of codes of goods, for boxes as libs/lookups/README.md describes them.
#pragma once
#include "libs/lookups/lookup.h"
#include "schema/einvoice.h"
#include "schema/fin.h"
#include "schema/lek.h"
#include "schema/rob.h"

namespace izbor
{

extern const Lookup<ROB100> org;
extern const Lookup<ROB100G> grupa; ///< of units
extern const Lookup<ROB110G> grupa_art;
extern const Lookup<FAK170> tarifa; ///< also fills the `zstopa` of its row
extern const Lookup<ROB130> vp;
extern const Lookup<CEN110> cenovnik;
extern const Lookup<ROB140> prodavac;
extern const Lookup<PARITET> paritet;
Lookup<KUV130> ext_sifraart(const Given& partner, const Given& artikal); ///< his codes for this article
std::vector<Option> combobox_org();                                      ///< the firm's units, with their places

// Packaging. Both fill the `naziv` of their row.
extern const Lookup<AMB120> ambalaza;
extern const Lookup<AM120> amb;

// Production.
Lookup<SAS130> normativ(const Given& artikal);
Lookup<SAS610> rad_nalog(const Given& org);
Lookup<SAS610> rn(const Given& org, const Given& artikal); ///< one that is typed must be open and make this article
Lookup<SAS620> operacija(const Given& org, const Number& nalog);

// Health care.
extern const Lookup<DOKTORI> doktor;
extern const Lookup<PACIJENT> pacijent;
extern const Lookup<USLUGE> usluga;

} // namespace izbor
