// The workers of a payroll run as reports read them: one row each, with the registers that name its codes.
//
//     PlatniSpisak spisak(data, run, {.poSektorima = true, .redosled = Redosled::poPrezimenu});
//     drukaj(kind, "platnispisak_rj", spisak.data());
#pragma once
#include "platform/report/rows.h"
#include "schema/maticni.h"
#include "schema/obracuni.h"

enum class Redosled { poUnosu, poSifri, poPrezimenu };

/// Which workers, and in what order.
struct IzborRadnika {
    QString sifra{};         ///< none: all
    QString sector{};        ///< none: all. It takes the place of `sifra`
    bool bezMejla = false;   ///< only those who have no e-mail address
    bool uGotovini = false;  ///< only those who get some of their pay in cash
    bool poSektorima = true; ///< sector by sector, and `redosled` within each
    Redosled redosled = Redosled::poPrezimenu;
};

class PlatniSpisak
{
public:
    PlatniSpisak(const Folder& data, const LD200& run, const IzborRadnika& = {});

    void izaberi(const IzborRadnika&); ///< other workers of the same run
    /// Rows of LD210, and beside them KAD120, KAD100, KAD250, KAD410, LD200 and F130. Valid while this object lives.
    report::Data data();

protected:
    Open<LD210> ld210;

private:
    bool isChosen(const IzborRadnika&) const;
    QByteArray keyOfWorker(const IzborRadnika&) const;

    LD200 ld200;
    Open<KAD120> kad120;
    Open<KAD100> kad100;
    Open<KAD250> kad250;
    Open<KAD410> kad410;
    Open<F130> f130;
    std::vector<tables::RowNumber> chosen_;
};
