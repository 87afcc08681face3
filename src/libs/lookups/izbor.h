// The lists of codes of the payroll.
#pragma once
#include "lookup.h"

struct F130;
struct KAD070;
struct KAD100;
struct KAD120;
struct KAD240;
struct KAD250;
struct KAD270;
struct KAD290;
struct KAD410;
struct KAD430;
struct KAD650;
struct KAD920;
struct KRE220;
struct KRE240;
struct KURS100;
struct LD820;
struct STAVKE;
struct SYS100;
struct TRA110;
struct TRA120;

/// All lists of codes from which boxes take theirs:
///
///     box("Opstina", row.ops, izbor::ops);
///
/// They bear the names of the fields that hold such codes.
namespace izbor
{

extern const Lookup<KAD120> radnik;
extern const Lookup<KAD920> saradnik;
extern const Lookup<F130> ok;

// Where people live and work.
extern const Lookup<KAD250> ops;
extern const Lookup<KAD270> filijala;
extern const Lookup<KAD100> sector;
extern const Lookup<KAD070> cc;

// Pay, and what is taken off it.
extern const Lookup<KAD650> vprim;
extern const Lookup<KAD410> vpd;
extern const Lookup<KAD430> sifdop;
extern const Lookup<KAD240> vob;
extern const Lookup<LD820> vispl;
Lookup<KRE220> kreditor(const Given& vob);   ///< of this kind of deduction
Lookup<KRE240> partija(const Given& radnik); ///< the worker's loans

// Money.
extern const Lookup<KAD290> banka;
extern const Lookup<KURS100> valuta;

// Travel.
extern const Lookup<TRA110> sifrar;
extern const Lookup<TRA120> vozilo;

// Menus.
extern const Lookup<SYS100> id_apl;
Lookup<STAVKE> stavka(const Given& id_apl);

} // namespace izbor
