// A return that was filed exists at the tax portal, whatever happens here: it is never deleted, and what is next
// declared for the same payout amends it. Whoever forms, deletes or takes back returns of payroll runs, commuting runs
// and incomes asks here.
#pragma once
#include "vazece_prijave.h"

/// An ErrorForUser that names the return when it is closed: it was filed then, or is about to be.
void mustNotBeClosed(const PPPPD10& header);

/// Whether the return that has an income's number is still its own. Those of deleted returns go to others; one that was
/// filed stays with its income, also when that has got another code or month.
bool isReturnOfIncome(const PPPPD10& header, int godina, const QString& mesec, const QString& ovp);

/// Takes back the return on which `header` stands: it is deleted with its lines, unless it was filed. Gives the number
/// of the filed one that counts now, this one or the one that it was to amend; otherwise 0. An ErrorForUser while it is
/// closed.
int takeBack(PPPPD10& header, PPPPD20& lines);

/// Puts new returns of a payout in the place of its earlier ones. All of it belongs into one change:
///
///     ZamenaPrijava zamena(data);
///     zamena.takePlaceOf(earlier);                          // of each that counts
///     const QList<int> numbers = zamena.amendBy(ok, {5, 6}); // when these are complete
class ZamenaPrijava
{
public:
    explicit ZamenaPrijava(const Folder& data);

    /// Deletes the return on which `header` stands, unless it was filed. An ErrorForUser while it is closed, or was
    /// filed and has no identifier yet.
    void takePlaceOf(PPPPD10& header);
    /// Lets each new return amend one that was filed: of those in whose place it comes, or else of a payout that was
    /// deleted here and is now entered again. One that says nothing new is deleted, and a filed one for which none is
    /// left gets an amendment with no amounts. Gives the numbers that count instead of `formed`, 0 for one without
    /// lines.
    QList<int> amendBy(const QString& ok, const QList<int>& formed);
    /// What the user has to know about the filed ones.
    QStringList notices() const { return notices_; }

private:
    void addFiled(const PPPPD10& header);
    void findAbandoned(const QString& ok, const QList<VazecaPrijava>& formed);
    void amendEach(const QString& ok, QList<VazecaPrijava>& formed, QList<int>& numbers);
    int amendOne(const QString& ok, const VazecaPrijava& filed, const VazecaPrijava& formed);
    void cancel(const QString& ok, const VazecaPrijava& filed);

    const Folder data_;
    Open<PPPPD10> filed_;
    Open<PPPPD10> formed_;
    Open<PPPPD20> lines_;
    QList<VazecaPrijava> earlier_; ///< filed ones that nothing amends yet
    QStringList notices_;
};
