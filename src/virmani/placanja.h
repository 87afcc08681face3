// What has gone to banks and to the treasury. Orders are made anew as often as somebody prints or exports them, so none
// of them can remember it: the generators ask here what is still owed, and the change that saves a file tells it here.
#pragma once
#include "platform/tables/table.h"
#include <QHash>

struct NALOG;
struct VIRMANI;
template <class> class Work;

/// What somebody gets by an order.
struct Deo {
    QString kome;  ///< stays the same when his account or the order's reference changes
    QString racun; ///< blank: that of the order
    double iznos;
    double duguje; ///< by the whole run: more than the amount where he is paid in parts
    double poslato = 0;
};

/// An order on its way into the table.
struct Obaveza {
    QString ok;    ///< the firm that pays
    QString vrsta; ///< by which the orders of a run are told apart, one letter; none: it is not remembered
    std::vector<Deo> delovi;
    QString broj = {};  ///< VIRMANI.SIFRA, from here on
    double poslato = 0; ///< of its amount
    double ostaje = 0;
};

/// Takes off what has been sent for the same run, or for a deleted one of its month: first to the same account, then to
/// whoever has another one now. The rest is noted as still to be sent, except for orders without a firm, which no file
/// takes.
void odbijPoslato(const Folder& data, const VIRMANI& run, std::vector<Obaveza>&);

/// Notes that this file pays the selected orders. What goes on purpose a second time takes the place of the first. An
/// ErrorForUser for an order that another one has replaced. Inside the change that saves the file.
void upisiPoslato(const Folder& data, Work<NALOG>& orders, const QString& fajl);

/// Orders of one kind, of a run that was opened before this memory began: only the user knows whether they were paid
/// then. Once one of them has gone, or he has said so, they are like all others.
struct NeizvesniNalozi {
    QString opis; ///< "Plate, obracun 01 12/2026-1"
    std::vector<tables::RowNumber> redovi;
    double iznos = 0;
};
std::vector<NeizvesniNalozi> neizvesniNalozi(const Folder& data, Work<NALOG>& orders);
/// After he has said so: what is owed later on is held against them.
void upisiRanijePlaceno(const Folder& data, Work<NALOG>& orders, const NeizvesniNalozi&);

/// What the user must know before these orders go: what has gone for their runs, when and into which file. Nothing when
/// all of them pay what is still owed.
QStringList vecPoslato(const Folder& data, Work<NALOG>& orders);
/// After his answer: the whole amounts go again, or only what has not gone yet.
void posaljiPonovo(const Folder& data, Work<NALOG>& orders, bool ponovo);

/// What the last orders for net pay give to whom, where an earlier file has paid others by the same order.
QHash<QString, double> poslednjaRazlika(const Folder& data, const Row& run);

/// Names the orders that pay only a rest, and those of which nothing is left to pay.
QStringList umanjeniNalozi(Work<NALOG>& orders);
