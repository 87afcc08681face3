// The usual columns of lists of documents, so that the same kind of value looks the same in all of them. As in every
// grid, a column is as wide as what it shows.
//
//     const Kolone k(grid, table);
//     k.KolonaBrdok("BRDOK");
//     k.KolonaVrd(k.difference("POREZ1", "POREZ"), "Porez");
#pragma once
#include "libs/grid/grid.h"

class Kolone
{
public:
    /// The name of a field, or what is worked out for each row.
    struct Izvor {
        Izvor(const char* field)
            : field(field)
        {
        }
        Izvor(std::function<QVariant()> value)
            : value(std::move(value))
        {
        }
        const char* field = nullptr;
        std::function<QVariant()> value;
    };

    Kolone(Grid& grid, const Row& row)
        : grid_(grid)
        , row_(row)
    {
    }

    Izvor sum(std::vector<const char*> fields) const;
    Izvor difference(const char* field, const char* less) const;
    Izvor joined(const char* code, const char* number) const; ///< "100/25"; nothing when both are blank

    Column& KolonaTekst(const Izvor&, const QString& header) const;
    Column& KolonaBroj(const Izvor&, const QString& header, const QString& mask = {}) const;
    // With the decimals that the firm has chosen.
    Column& KolonaCena(const Izvor&, const QString& header) const;
    Column& KolonaVrd(const Izvor&, const QString& header) const;
    Column& KolonaKol(const Izvor&, const QString& header) const;

    // clang-format off
    Column& KolonaOrg(const Izvor& i) const                      { return KolonaTekst(i, "RJ").centre(); }
    Column& KolonaNazivOrg(const Izvor& i) const                 { return KolonaTekst(i, "Naziv RJ"); }
    Column& KolonaRbr(const Izvor& i) const                      { return KolonaBroj(i, "RBR", "9999"); }
    Column& KolonaSifra(const Izvor& i) const                    { return KolonaTekst(i, "Sifra").centre(); }
    Column& KolonaBarcode(const Izvor& i) const                  { return KolonaTekst(i, "Barcode").centre(); }
    Column& KolonaKatbr(const Izvor& i) const                    { return KolonaTekst(i, "Katal.broj").centre(); }
    Column& KolonaNazivRobe(const Izvor& i) const                { return KolonaTekst(i, "Opis robe/Usluga"); }
    Column& KolonaJM(const Izvor& i) const                       { return KolonaTekst(i, "JM"); }
    Column& KolonaTip(const Izvor& i, const QString& h) const    { return KolonaTekst(i, h); }
    Column& KolonaZstopa(const Izvor& i) const                   { return KolonaBroj(i, "PDV%", "99.99"); }
    Column& KolonaTarifa(const Izvor& i) const                   { return KolonaBroj(i, "Tar", "99"); }
    Column& KolonaRC_prc(const Izvor& i, const QString& h) const { return KolonaBroj(i, h, "9999.99").blankZero(); }
    Column& KolonaTng(const Izvor& i) const                      { return KolonaBroj(i, "TNG", "99.9999").blankZero(); }
    Column& KolonaDatum(const Izvor& i, const QString& h) const  { return KolonaTekst(i, h); }
    Column& KolonaVDNAL(const Izvor& i) const                    { return KolonaTekst(i, "Fin.nalog"); }
    Column& KolonaBrdok(const Izvor& i) const                    { return KolonaBroj(i, "Broj", "999999"); }
    Column& KolonaNazivKOM(const Izvor& i) const                 { return KolonaTekst(i, "Naziv"); }
    Column& KolonaMestoKOM(const Izvor& i) const                 { return KolonaTekst(i, "Mesto"); }
    Column& KolonaCek(const Izvor& i, const QString& h) const    { return KolonaTekst(i, h).centre(); }
    // clang-format on

private:
    Grid& grid_;
    const Row& row_;
};
