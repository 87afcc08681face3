// The memory of what has gone to banks and to the treasury: a list of facts. Orders are made anew as often as somebody
// prints or exports them, which notes nothing; only the change that saves a file does.
#pragma once
#include "platform/tables/table.h"
#include <QHash>

struct NALOG;
struct PPPPD10;
template <class> class Work;

/// Orders of one kind and run, for a question to the user.
struct VrstaNaloga {
    QString opis; ///< "Plate, obracun 01 12/2026-1"
    std::vector<tables::RowNumber> redovi;
    double iznos = 0;
    QStringList datoteke = {}; ///< that can go again: day, amount and name
};

/// New orders pay what has not gone yet. One of which nothing is left shows what it was, and is not selected.
void odbijPoslato(const Folder& data, Work<NALOG>& orders);

/// Kinds of which some order would pay what has gone already, with all their orders whose payees got something. All
/// others pay what is still owed.
std::vector<VrstaNaloga> vecPoslato(const Folder& data, Work<NALOG>& orders);
/// Two runs of a month hold the same decisions of its owners, and one pays them.
void izbaciIstaResenja(const Folder& data, Work<NALOG>& orders);
/// After his answer: the whole amounts go again, in the place of the named files, or only what has not gone yet.
void posaljiPonovo(const Folder& data, Work<NALOG>& orders, const VrstaNaloga&, bool ponovo);

/// Those of a run that was opened before this memory began: only the user knows whether they were paid then. Once one
/// of them has gone, or he has said so, they are like all others.
std::vector<VrstaNaloga> neizvesniNalozi(const Folder& data, Work<NALOG>& orders);
/// After he has said so. What the runs have more than they had then is still owed, and stays selected.
void upisiRanijePlaceno(const Folder& data, Work<NALOG>& orders, const VrstaNaloga&);

/// Notes that this file pays the selected orders. Gives the files of which nothing counts any more, since all of it
/// goes again. An ErrorForUser for an order that pays nobody now. Inside the change that saves the file.
QStringList upisiPoslato(const Folder& data, Work<NALOG>& orders, const QString& fajl);
/// Of a path that another workstation has noted, maybe under another system.
QString nameOfFile(const QString& path);
/// Whether something counts that the firm has paid by a file with this name, in whatever folder.
bool vaziDatoteka(const Folder& data, const QString& ok, const QString& fajl);

/// What has gone for this return, by whatever road.
double poslatoZaPrijavu(const Folder& data, const PPPPD10&);
/// A fact without a file: the user says that so much of it was paid.
void upisiPlacenuPrijavu(const Folder& data, const PPPPD10&, double iznos);
/// Its payout was opened before this memory began, so it may have been paid without a trace.
bool jePrePamcenja(const Folder& data, const PPPPD10&);

/// What a run's last orders to banks give to whom, where that is not all on their lists: the one that waits, or else
/// the one that has gone. By worker and account, as `naRacun` joins them.
QHash<QString, double> poslednjiNalozi(const Folder& data, const Row& run);

/// Names the orders that pay only a rest, and those of which nothing is left to pay.
QStringList umanjeniNalozi(Work<NALOG>& orders);
