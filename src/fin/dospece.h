// A partner's card by due dates: what is due on a day, what of it is still open, and how late he pays.
//
// It has his posted lines, and his goods documents that have not reached the journal yet. Credits close debits in the
// order in which both fall due.
#pragma once
#include "kartica.h"

// clang-format off
struct DOSPECE : FINKARTICA {
    Number pogled    {this, "POGLED", 1};     ///< 1: the row belongs to the view of whole invoices
    Date   datdospeca{this, "DATDOSPECA"};
    Number danik     {this, "DANIK", 6};      ///< days late
    Text   danp      {this, "DANP", 1};       ///< D: still open
    Number deo       {this, "DEO", 18, 2};    ///< what is open of it, when not all is
    Text   nap       {this, "NAP", 50};
    YesNo  izrobe    {this, "IZROBE"};        ///< a goods document that is not in the journal yet
    YesNo  van_zbirne{this, "VAN_ZBIRNE"};    ///< its account is left out of summary cards
    Tag    poDospecu {this, "PODOSPECU", pogled, datdospeca};
    // clang-format on

    bool isSale() const { return vp >= 18 && vp <= 28; }
    bool isReceipt() const { return vp >= 8 && vp <= 13; }
    double otvoreno() const { return deo > 0 ? deo : potrazuje; } ///< of a credit
    bool isUnpostedSale() const { return izrobe && isSale(); }
    bool isUnpostedReceipt() const { return izrobe && isReceipt(); }
};

/// The number that the supplier gave the invoice of this row, or else what the row says of itself.
QString racunDobavljaca(const Folder&, const DOSPECE&);

/// Where each item of an invoice has its own term, the invoice is several rows of the first view and one of the second.
enum Pogled { poRokovima, poCelimRacunima };

struct UpitDospeca {
    QString ok, sifra;
    QString konto; ///< the beginning of the accounts that count
    QDate naDan;
    bool rokPoRacunu = true; ///< the firm's option: an invoice has one term. There is no second view then
};

/// Fills an empty card with both views, and counts the days late in each.
void karticaPoDospecu(Work<DOSPECE>&, const Folder&, const UpitDospeca&);

struct StanjeDospeca {
    DugujePotrazuje ukupno, dospelo, nijeDospelo;
    double prosecnoKasnjenje = 0;
};

/// Over the rows that the card shows of one view: balances, totals and the marks of open items. The card then stands on
/// its first row.
StanjeDospeca stanjeNaDan(Work<DOSPECE>&, QDate naDan);
/// The totals alone. Of whole invoices the average counts the hidden ones too.
StanjeDospeca saberiNaDan(Work<DOSPECE>&, QDate naDan);
