// A line of an outgoing document, and its amounts as an invoice line shows them.
#pragma once
#include <QList>
#include <QString>

/// One tariff with two categories or grounds of exemption is two subtotals of the tax.
struct TariffKey {
    int tarifa = 0;
    QString pdv_kat;
    QString pdv_osnov;
    bool operator==(const TariffKey&) const = default;
};

struct ErnStavka {
    // As stored.
    int rbr = 0;
    QString sifra;
    double kol = 0;
    double cena = 0;   ///< before the discount; with VAT in retail
    double mpcena = 0; ///< in retail, what was charged
    double rabat = 0;  ///< in percent; `pop` in retail
    double zstopa = 0;
    double akciza = 0; ///< for a unit, or in percent when `tipakc` is "%"
    QString tipakc;
    TariffKey tariff;
    QString opis, ika, pdv_id;

    // From the registers.
    QString tip_rj;
    QString art_sifra, art_barcode, art_jm, art_naziv;
    QString sifraart; ///< what the buyer calls the article

    // Worked out; all without VAT.
    double art_kol = 0;
    double cena_vp = 0; ///< of a unit, before the discount
    double nVrs = 0;    ///< of the line, before the discount
    double izn_pop = 0;
    double osn_por = 0;
    double izn_por = 0;
};

void Preracunaj_Stavku(ErnStavka&, bool isExempt, int stornokoef = 1);

/// Under its own number; or, merging, into the first line of the same goods, price and tariff, and else behind the
/// last. A merged line has the sums, as the header has them, and their blended percent.
void Ubaci_Stavku(QList<ErnStavka>& stavke, ErnStavka, bool merge);
