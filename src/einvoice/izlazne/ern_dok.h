// A stored outgoing document in memory, with all that its e-invoice or its VAT record needs. It holds no table.
//
//     const auto dok = DajDbfDok(data, {ok, org, vp, brdok}, ErnKanal::ministarstvo);
//     const QByteArray xml = DajXMLDok(*dok, {.pdfracun = path}, notices);              (daj_xml_dok.h)
//
// Every refusal is an ErrorForUser that tells the user what to enter. What only warns goes into `notices`.
#pragma once
#include "schema/fin.h"
#include "schema/maticni.h"
#include "schema/rob.h"
#include "stavka.h"
#include "vrste.h"
#include <optional>

/// A row of any of the four header tables; what its own table lacks is blank.
struct ErnZaglavlje : ROB020 {
    Number roba{this, "ROBA", 16, 2};
    Number popust{this, "POPUST", 16, 2};
    Number vtng{this, "VTNG", 16, 2};
    Number vrz{this, "VRZ", 16, 2};
    Number brnal{this, "BRNAL", 6};
};

struct ErnTarifa {
    TariffKey key;
    QString tip; ///< "1" general rate, "2" lower rate, "3" exempt, "4" the seller is outside VAT
    double porez = 0;
    bool isTaxed() const { return tip == "1" || tip == "2"; }
};

/// What a final invoice deducts of one advance at one tariff.
struct ErnAvans {
    int vp = 0, brdok = 0; ///< of the advance invoice
    QString ern_brdok;
    QDate datdok;
    int tarifa = 0;
    QString pdv_kat;
    double zstopa = 0, osnpdv = 0, iznpdv = 0, svega = 0;
};

struct ErnIznosi {
    double lineExtension = 0, taxExclusive = 0, taxInclusive = 0, allowanceTotal = 0, chargeTotal = 0;
};

struct ErnDok {
    ErnVrsta vrsta{};
    F130 firma;
    ErnZaglavlje zaglavlje;
    F110 partner;
    F110UG ugovor;                         ///< blank when the header names none that is here
    std::optional<PROD> partnerprod;       ///< the buyer's shop
    std::optional<ErnZaglavlje> zagrefdok; ///< the invoice to which a note refers, when it is found
    QList<ErnStavka> stavke;
    QList<ErnTarifa> portarife; ///< in the order in which they were met, that of the extra costs first
    QList<ErnAvans> avansi;

    static inline const QString sifravalute = "RSD";

    QString brojracuna() const;
    QString prodavacnaziv() const;
    QString kupacnaziv() const;
    QString kupacmatbroj() const;
    QString pozivnabrojupl() const;

    QDate datumfak() const;
    QDate DatumValuteRacuna() const;
    QDate DatumPoreskeObaveze() const;
    /// UNTDID 2005: 3 the day of issue, 35 of delivery, 432 of payment; 0 for none.
    int SifraDatumaPoreskeObaveze() const;
    /// Both days are empty when it has none.
    std::pair<QDate, QDate> PeriodFakturisanja() const;
    bool FinansijskiProknjizen() const;

    bool isOutsideVat() const { return zaglavlje.oznpdv == "N"; }
    bool isExempt() const { return zaglavlje.oslopor == "N"; }
    bool chargesVat() const { return !isOutsideVat() && !isExempt(); }
    bool hasTaxedLine() const;
    bool hasExtraCosts() const; ///< that are sent as a charge of their own
    TariffKey tariffOfExtraCosts() const;
    const ErnTarifa* tarifa(const TariffKey&) const; ///< null when the document has none such

    ErnIznosi RekapIznosa() const; ///< as the header has them; these are sent
    ErnIznosi RekapIznosaIzStavki() const;
    double AvansiIznos() const;
};

/// Loads it as the kind that the channel takes it for.
std::unique_ptr<ErnDok> DajDbfDok(const Folder& data, const ErnKljuc&, ErnKanal);
std::unique_ptr<ErnDok> Ucitaj_Podatke(const Folder& data, const ErnKljuc&, const ErnVrsta&);
