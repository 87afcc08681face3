// Commuting runs. A worker gets his working days times the daily price of his route. As far as he documents the cost,
// his share of the month's tax-free amount is free; the rest is net, and the tax comes on top of it. A month may be
// paid in several runs.
#pragma once
#include "schema/obracuni.h"
#include <QHash>
#include <QStringList>

struct KAD120;
struct PPPPD20;
struct TRA110;

/// The income type of allowances above the tax-free amount, for a list that is opened without one.
inline constexpr const char* ovpPrevoza = "110";

/// The run's lines.
inline Rows<LD840> stavkePrevoza(LD840& lines, const LD830& run)
{
    return lines.range(run.ok, run.ovp, run.godina, run.mesec, run.brdok);
}
bool imaStavke(const Folder& data, const LD830& run);

/// What a worker gets by the other runs of the month.
struct PrevozDrugde {
    double dana = 0;
    double neoporezivo = 0;
    bool imaMesecnu = false; ///< a monthly ticket, whatever its days
};
/// By the workers' codes.
QHash<QString, PrevozDrugde> prevozDrugde(const Folder& data, const LD830& run);

/// The price of a day on the line's route: a monthly ticket is shared out over the run's days.
void uzmiCenu(TRA110& routes, LD840& line, const LD830& run);
/// A new line gets the run's key, and the worker's route, price and days: from Monday to Friday, no more than the run
/// has, and none that another run pays.
void init_radnik(TRA110& routes, LD840& line, const LD830& run, const KAD120& worker, const PrevozDrugde&);
/// The amounts of a line, from its days, its price and the documented cost. A cost that was documented in full stays
/// so, and that of a new line is.
void obracunajStavku(LD840& line, const LD830& run, const PrevozDrugde&);

/// Calculates all lines anew, and puts their totals into `run`, which the caller stores. When it has other days than
/// the stored one, whoever had all days has all again, and a monthly ticket still costs the same. The notices name who
/// has more days than the run.
QStringList saberiPrevoz(const Folder& data, LD830& run);
/// The same for the stored run on which `run` stands, as one change.
QStringList preracunajPrevoz(const Folder& data, LD830& run);

/// Gives an empty run a line for each worker who has a route and was employed in its month, unless another run has paid
/// him. The notices name those, and what is missing in the register of workers, which stops nothing.
QStringList formirajPrevoz(const Folder& data, LD830& run);

/// The tickets that cost something else now than in the run, each with both prices.
QStringList promenjeneCene(const Folder& data, const LD830& run);
/// The run pays by the new prices.
QStringList uzmiNoveCene(const Folder& data, LD830& run);
/// What has changed since the run was calculated: prices, and what other runs of the month leave free of tax.
QStringList zastareoPrevoz(const Folder& data, const LD830& run);

/// Nobody has documented anything: all is taxed. The amounts keep their paras until the run is calculated anew.
void nemaDokumentovano(const Folder& data, const LD830& run);

/// What the return declares for a line with a tax.
void takeAmounts(PPPPD20& declared, const LD840& paid);
/// Forms the run's tax return in the place of its earlier one, and stores the number in the run. Gives the text that
/// tells the user how it went.
QString formirajPrijavuPrevoza(const Folder& data, LD830& run);
void brisiPrijavuPrevoza(const Folder& data, LD830& run);
/// The same for a run that is being deleted. Gives what the user has to do about a return that was filed.
QStringList napustiPrijavuPrevoza(const Folder& data, LD830& run);
/// The run was deleted after filing and entered anew: it gets the return back that counts at the portal. One with a tax
/// finds it by itself.
void preuzmiPodnetuPrijavu(const Folder& data, LD830& run);
