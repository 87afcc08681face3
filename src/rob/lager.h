// What is posted: a header for each document (ROB510), a line on the card for each of its items (ROB520), and the stock
// of each article in each unit (ROB530), which is the sum of its lines.
#pragma once
#include "robni_dokument.h"

struct ArtikalURj {
    QString ok, org, sifra;

    bool findIn(ROB530& stock) const { return stock.find(ok, org, sifra); }
    /// Stands on its stock, which is made when there is none. Inside a change.
    void makeIn(ROB530& stock) const;
};

// --- reading; an article without stock has 0 and no date --------------------------------------------------------

double SRANJE(const Folder&, const ArtikalURj&);     ///< quantity
double SRANJECENA(const Folder&, const ArtikalURj&); ///< average price
QDate SRANJEDAT(const Folder&, const ArtikalURj&);   ///< of the last receipt
/// The warning for a user who enters more than there is; no text when there is enough. It refuses nothing.
QString V_KOL(const Folder&, const ArtikalURj&, double kol);

// --- writing: each is one change ----------------------------------------------------------------------------------

/// Adds a line of the card to the stock of its article.
void UPIS530(const Folder&, const ROB520& line);
/// Takes it out again. Both throw ErrorForUser when the kind is unknown, since it would be a guess which way it moves.
void BRIS530(const Folder&, const ROB520& line);
/// Sets the price of the stock to its value by its quantity; to 0 when nothing is there.
void PROSCENA(const Folder&, const ArtikalURj&);

/// Takes back the posting of a document. Its header and lines stay, emptied, for the next posting to fill.
void BRISROB(const Folder&, const RobniDokument&);
void BRISAMB(const Folder&, const RobniDokument&); ///< deletes its packaging
void BRISOS(const Folder&, const RobniDokument&);  ///< deletes its fixed assets

/// A change of prices that is posted by itself, because another document has brought new ones.
struct AutoNivelacija {
    RobniDokument dokument;
    QString kom;
    QDate datdok;

    struct Stavka {
        int rbr;
        QString sifra;
        double kol, cena, cena1; ///< the new price, and the old one
        int tarifa;
        double zstopa;
    };
};
/// Writes its header; `vp1` and `brdok1` name the other document.
void AUTONIV1(const Folder&, const AutoNivelacija&, double vrz, int vp1, int brdok1);
/// Writes a line, unless it is worth less than a para. The stock is not touched.
void AUTONIV2(const Folder&, const AutoNivelacija&, const AutoNivelacija::Stavka&);

// --- reserved by documents that are not posted yet ----------------------------------------------------------------

/// Reads 0 while the firm's option `lrezerva` is "D", which switches reservations off.
double REZERVISANO(const Folder&, const ArtikalURj&, const QString& lrezerva);
/// An item of a document of this kind has another quantity now. Counted whether reservations are on or off.
void REZERVISI(const Folder&, const ArtikalURj&, int vp, double novakol, double starakol);
/// The same for who has many items, and these tables open.
void REZERVISI(ROB130& kind, ROB530& stock, const ArtikalURj&, int vp, double novakol, double starakol);
