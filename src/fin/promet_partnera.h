// What a partner has bought from the firm and sold to it, month by month.
#pragma once
#include "kartica.h"
#include "schema/rob.h"

// Months are those of any year, and 0 that of what has no date. Their amounts are whole dinars.
// clang-format off
struct GRAF : Table<GRAF> {
    Number mesec  {this, "MESEC", 2};
    Number roba   {this, "ROBA", 15};
    Number svega  {this, "SVEGA", 15};
    Number rabat  {this, "RABAT", 15};
    Number rc     {this, "RC", 15};        ///< margin earned
    Number uplate {this, "UPLATE", 15};    ///< by him as a customer
    Number isplate{this, "ISPLATE", 15};   ///< to him as a supplier
    Tag    graf   {this, "GRAF", mesec};
};

struct GRAF2 : Table<GRAF2> {
    Number mesec {this, "MESEC", 2};
    Number racuni{this, "RACUNI", 15};
    Number uplate{this, "UPLATE", 15};
    Number totrac{this, "TOTRAC", 15};     ///< up to and with this month
    Number totupl{this, "TOTUPL", 15};
    Number saldo {this, "SALDO", 15};
    Tag    graf2 {this, "GRAF2", mesec};
};
// clang-format on

struct PRODAJA : ROB020 {
    Number rc{this, "RC", 18, 2};
};

struct PrometPartnera {
    PrometPartnera(const Folder& data, const QString& ok, const QString& sifra);

    Work<FINKARTICA> karta;
    QStringList konta; ///< of the card, each once and in order

    Work<PRODAJA> prodaja; ///< his posted sales documents, as they were entered; what takes back a sale is negative
    Work<GRAF> graf;
    double roba = 0, rabat = 0, rc = 0;
    double procenatRobe(double part) const { return roba ? part / roba * 100 : 0; }

    Work<GRAF2> graf2;
    double nabavka = 0, placeno = 0, ukupniSaldo = 0, pocetniSaldo = 0;

private:
    void addSales(const Folder& data, const QString& ok, const QString& sifra);
    void addPostings(const Folder& data);
    void addUpMonths();
};
