// A return that was filed exists at the tax portal, whatever happens here: it is never deleted, and what is next
// declared for the same payout amends it. Whoever forms, deletes or takes back returns of payroll runs, commuting runs
// and incomes asks here.
#pragma once
#include "schema/eporezi.h"
#include <QStringList>

/// It was corrected by hand, and names itself as the one that it amends, until the portal gives it a new identifier.
inline bool amendsItself(const PPPPD10& header)
{
    return !header.izm_id.isEmpty() && header.izm_id == header.oznaka_pu;
}
QString nameOfReturn(const PPPPD10& header); ///< "Prijava br. 5 (ID 41)"
/// An ErrorForUser that names the return when it is closed: it was filed then, or is about to be.
void mustNotBeClosed(const PPPPD10& header);

/// The portal's identifiers of the returns that others among these amend: they declare all lines anew.
QSet<QString> amendedBy(Rows<PPPPD10> headers);
/// Makes a header that of an amended return, unless the identifier is empty.
void amend(PPPPD10& header, const QString& oznaka_pu);

/// Whether it may be the return of a run of this kind. Old ones do not name theirs.
inline bool isOfKind(const PPPPD10& header, const QString& dok)
{
    return header.dok.isEmpty() || header.dok == dok;
}
/// Workers with such a relief are declared apart.
inline bool isSubsidised(const QString& ola)
{
    return ola == "08" || ola == "09" || ola == "10" || ola == "11";
}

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
    /// left gets an amendment with no amounts. Gives the numbers that count instead of `formed`.
    QList<int> amendBy(const QString& ok, const QList<int>& formed);
    /// What the user has to know about the filed ones.
    QStringList notices() const { return notices_; }

private:
    struct Prijava {
        int brojpu = 0; ///< 0 when it was filed from elsewhere
        QString oznaka; ///< at the portal
        QSet<QString> primaoci;
        bool imaSubvenciju = false;
        bool jeNapustena = false; ///< its payout was deleted here
    };
    Prijava read(const PPPPD10& header);
    void addFiled(const PPPPD10& header);
    void findAbandoned(const QString& ok, const QList<Prijava>& formed);
    int amendOne(const QString& ok, const Prijava& filed, const Prijava& formed);
    void cancel(const QString& ok, const Prijava& filed);
    void findDeclaredTwice(const QString& ok, const QList<int>& numbers);

    const Folder data_;
    Open<PPPPD10> filed_;
    Open<PPPPD10> formed_;
    Open<PPPPD20> lines_;
    QList<Prijava> earlier_; ///< filed ones that nothing amends yet
    QStringList notices_;
};
