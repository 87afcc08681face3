// Which returns count, whom they declare, and what becomes of those whose payout is deleted here.
//
// A return counts while no other amends it. Once it was filed, the tax portal holds it, whatever happens here.
#pragma once
#include "schema/eporezi.h"
#include <map>
#include <QStringList>

struct VazecaPrijava {
    int brojpu = 0;                  ///< 0 when it was filed from elsewhere
    QString oznaka;                  ///< at the portal
    std::map<QString, double> bruto; ///< of each recipient
    bool imaSubvenciju = false;
    bool jeNapustena = false; ///< its payout was deleted here
};
VazecaPrijava readReturn(const PPPPD10& header, PPPPD20& lines);
int commonRecipients(const VazecaPrijava& one, const VazecaPrijava& other);

/// Stands before the identifier of a filed return that turned out to be another's, until the user types its own: those
/// that amend it still find it.
inline const QString tudjaOznaka = "?";
inline bool lacksId(const PPPPD10& header)
{
    return header.oznaka_pu.isEmpty() || header.oznaka_pu.startsWith(tudjaOznaka);
}
QString nameOfReturn(const PPPPD10& header); ///< "Prijava br. 5 (ID 41)"

/// It was corrected by hand, and names itself as the one that it amends, until the portal gives it a new identifier.
inline bool amendsItself(const PPPPD10& header)
{
    return !header.izm_id.isEmpty() && header.izm_id == header.oznaka_pu;
}
/// Makes a header that of an amended return, unless the identifier is empty.
void amend(PPPPD10& header, const QString& oznaka_pu);
/// The portal's identifiers of the returns that others among these amend: they declare all lines anew.
QSet<QString> amendedBy(Rows<PPPPD10> headers);
/// Stands on the filed return with this identifier.
bool findFiled(PPPPD10& headers, const QString& ok, const QString& oznaka_pu);
/// With its lines.
void deleteReturn(PPPPD10& header, PPPPD20& lines);

/// Workers with such a relief are declared apart.
inline bool isSubsidised(const QString& ola)
{
    return ola == "08" || ola == "09" || ola == "10" || ola == "11";
}
/// Whether it may be the return of a run of this kind. Old ones do not name theirs.
inline bool isOfKind(const PPPPD10& header, const QString& dok)
{
    return header.dok.isEmpty() || header.dok == dok;
}
inline bool isFromEmployment(const QString& ovp)
{
    return ovp < u"300";
}
/// Whether both are for payroll runs, for commuting runs, or for incomes of one sort, and of one month.
bool areOfSameMonth(const PPPPD10& one, const PPPPD10& other);

/// Whether nothing here forms it any more: its run or income was deleted.
bool isAbandoned(const Folder& data, const PPPPD10& header);
/// For whoever deletes the payout of the return with this number. Gives what the user has to do about it: nothing when
/// it was not filed, or declares nothing.
QStringList abandon(const Folder& data, const QString& ok, int brojpu);
/// The portal has cancelled the return on which `header` stands, and with it those that it amended. When its payout was
/// deleted it declares nothing any more, otherwise it can be filed anew.
void forgetCancelled(const Folder& data, PPPPD10& header);

/// Holds what the returns that count declare of these recipients against what the payouts of the month have for them.
/// Gives lines for the user that name the filed ones which declare more, below what to do about them. Less is no fault:
/// others may not be formed yet.
QStringList findDeclaredTwice(const Folder& data, const PPPPD10& formed, const QSet<QString>& primaoci);
