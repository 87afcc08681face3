// What payslips are printed from: the workers of a run, and for each his lines of pay, taxes, deductions and payouts.
//
//     Listici listici(data, run, {.sifra = "0000017"});
//     drukaj(kind, layoutListica(izgledlistica), listici.data());
#pragma once
#include "platnispisak.h"
#include "schema/obustave.h"

/// The layout of the firm's payslips. No text for a choice that is not known: then none are printed.
QString layoutListica(int izgledlistica);

class Listici : private PlatniSpisak
{
public:
    Listici(const Folder& data, const LD200& run, const IzborRadnika& = {});

    using PlatniSpisak::izaberi;
    /// That of the payroll list, and these lines of each worker, with the registers that follow them:
    ///     LD220   compensations                   KAD610, KAD620
    ///     LD230   levies that he bears            KAD430
    ///     LD230P  levies that the employer bears  KAD430P
    ///     LD240   deductions                      KRE220, KRE240, KAD240
    ///     LD250   payouts by account              KAD290
    /// Each payment code has levies of its own, and three codes would fill a sheet. So DAZBINE and DAZBINEP hold those
    /// of LD230 and LD230P added up, a line for each levy and rate: SIFDOP, NAZIV, PRC, OSNOVICA, IZNOS, ZAPLACANJE.
    /// DAZBINEP ends with the contribution for enhanced service, which has no code.
    report::Data data();

private:
    QVariantList enhancedService();
    void addSums(report::Data&, const QString& as, LD230& levies, const KAD430& name);

    Open<LD220> ld220;
    Open<LD230> ld230, ld230p;
    Open<LD240> ld240;
    Open<LD250> ld250;
    Open<KAD610> kad610;
    Open<KAD620> kad620;
    Open<KAD430> kad430, kad430p;
    Open<KRE220> kre220;
    Open<KRE240> kre240;
    Open<KAD240> kad240;
    Open<KAD290> kad290;
};
