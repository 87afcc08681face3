// The kinds of stored documents that go out as e-invoices, and what sets each apart.
#pragma once
#include <QString>

/// As `ern_kanal` stores them.
enum class ErnKanal { ministarstvo = 2, posrednik = 3 };

/// A stored document. Advances and the credit notes on them have no unit.
struct ErnKljuc {
    QString ok;
    QString org;
    int vp = 0;
    int brdok = 0;
};

struct ErnVrsta {
    /// The tables it lies in, and how its header is read.
    enum Family {
        veleprodaja,      ///< ROB020 with ROB030 and ROB030U
        odlozena,         ///< ROB010 with the ROB030 of its delivery notes
        maloprodaja,      ///< ROB420 with ROB430
        maloprodajaBezRK, ///< the same in a unit without goods books: lines name no article
        avans,            ///< PF020 with PF030
        finansijska,      ///< ROB020 with ROB030, whose lines name no article
        finansijskaAvans, ///< PF020 with PF030
    };
    /// UNTDID 1001.
    enum Code { racun = 380, odobrenje = 381, zaduzenje = 383, ispravka = 384, avansniRacun = 386 };

    int vp;
    Family family;
    Code kodtipdok;
    int stornokoef = 1; ///< -1: all its amounts are loaded with the other sign

    bool isRetail() const { return family == maloprodaja || family == maloprodajaBezRK; }
    bool isOnAdvance() const { return family == avans || family == finansijskaAvans; }
    bool isNote() const { return kodtipdok == odobrenje || kodtipdok == zaduzenje; }
};

/// What a document is sent as, given `tip` and `rk` of its unit. An ErrorForUser when it cannot be sent.
ErnVrsta vrstaDokumenta(const ErnKljuc&, ErnKanal, const QString& tip, const QString& rk);

/// Reversals. The services reverse a sent document themselves, so `vrstaDokumenta` gives neither.
constexpr ErnVrsta stornoRacuna{20, ErnVrsta::veleprodaja, ErnVrsta::ispravka, -1};
constexpr ErnVrsta stornoAvansa{28, ErnVrsta::avans, ErnVrsta::avansniRacun, -1};

inline bool isRetailUnit(const QString& tip)
{
    return tip == "M" || tip == "W";
}
