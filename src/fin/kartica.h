// Lines of the finance journal as a card shows them: debit and credit with their signs, and a running balance.
#pragma once
#include "fin_nalog.h"
#include "platform/tables/work_table.h"

inline const QString grupaPocetnogStanja = "000";

/// Of F500 it has what is shown, and no tag: the card of an account may have very many lines.
// clang-format off
struct FINKARTICA : Table<FINKARTICA> {
    Text   ok       {this, "OK", 2};
    Text   vd       {this, "VD", 3};
    Number nalog    {this, "NALOG", 6};
    Number rbr      {this, "RBR", 6};
    Text   konto    {this, "KONTO", 8};
    Text   sifra    {this, "SIFRA", 7};
    Text   sifra2   {this, "SIFRA2", 7};
    Text   rj       {this, "RJ", 3};
    Text   mt       {this, "MT", 4};
    Text   sifvoz   {this, "SIFVOZ", 3};
    Text   brugovora{this, "BRUGOVORA", 20};
    Number vp       {this, "VP", 2};
    Number brdok    {this, "BRDOK", 5};
    Date   datum    {this, "DATUM"};
    Date   datnal   {this, "DATNAL"};
    Number valuta   {this, "VALUTA", 4};
    Number tarifa   {this, "TARIFA", 3};
    Text   racun    {this, "RACUN", 50};
    Number kod      {this, "KOD", 1};
    Text   sifvalute{this, "SIFVALUTE", 3};
    Number kurs     {this, "KURS", 16, 6};
    Text   status   {this, "STATUS", 1};
    Number duguje   {this, "DUGUJE", 18, 2};
    Number potrazuje{this, "POTRAZUJE", 18, 2};
    Number saldo    {this, "SALDO", 18, 2};
    Number devduguje{this, "DEVDUGUJE", 18, 2};
    Number devpotraz{this, "DEVPOTRAZ", 18, 2};
    Number devsaldo {this, "DEVSALDO", 18, 2};
    // clang-format on

    /// Puts the amounts on the side that `kod` names.
    void setAmounts(double iznos, double deviznos = 0);
    QDate dospece() const { return QDate(datum).addDays(valuta.toInt()); }
    bool isDebit() const { return kod.toInt() == Knjizenje::duguje || kod.toInt() == Knjizenje::dugujeStorno; }
};

struct DugujePotrazuje {
    double duguje = 0, potrazuje = 0;

    void add(double debit, double credit);
    double saldo() const;
};

struct ZbirKartice {
    DugujePotrazuje dinari, devize;
    int imadevize = 0; ///< lines with a foreign amount
};

// These fill an empty card, with its balances.

/// Posted lines by journal date. Without `sifra` those of all partners; with blanks those that have none.
ZbirKartice karticaKonta(Work<FINKARTICA>&, const Folder&, const QString& ok, const QString& konto,
                         const QString& sifra);
/// Posted lines of all accounts, by document date.
ZbirKartice karticaPartnera(Work<FINKARTICA>&, const Folder&, const QString& ok, const QString& sifra);
/// Its lines whether they are posted or not.
ZbirKartice karticaNaloga(Work<FINKARTICA>&, const Folder&, const QString& ok, const QString& vd, int nalog);

/// The balances anew, over the rows that the card shows and in their order. It then stands on the first.
ZbirKartice saldiraj(FINKARTICA&);
