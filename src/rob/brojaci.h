// The counters that give documents their numbers. A counter is made when it is first needed, and each step on it is one
// change, so two workstations never get the same number or make the same counter twice.
//
// Line numbers and new codes need no counter: see AnyTable::appendNumbered and libs/session/nova_sifra.h.
#pragma once
#include "platform/tables/change.h"
#include "robni_dokument.h"

// The next number, from 1. It is 0 when another workstation holds the counter, or when the numbers are used up.
int VAL_BRDOK(const Folder&, const QString& ok, const QString& org, int vp);
int VAL_BRDOK_MR(const Folder&, const QString& ok, const QString& org, int vp);             ///< of the second counter
int VALDOK_BRDOK(const Folder&, const QString& ok, const QString& dok, const QString& org); ///< of VAT and finance

/// The last number that was given.
int BROJAC_BRDOK(const Folder&, const QString& ok, const QString& org, int vp);
/// Whether documents of this kind take their numbers from the counter.
bool TESTBROJAC(const Folder&, int vp);

// --- counters that are set to the last document there is ---------------------------------------------------------

/// What the user is told about it. No text: the counter was right.
struct PorukaBrojaca {
    QString text, title;
    int seconds = 0; ///< after which it closes by itself
};

PorukaBrojaca SetRobBrojac(const Folder&, const RobniDokument& last);
/// For work orders, which have no kind and count as kind 93.
PorukaBrojaca SetRobBrojac2(const Folder&, const QString& ok, const QString& org);
// For internal transfers, which share their numbers with the other documents of their kind.
PorukaBrojaca SetRobBrojacIntOtp(const Folder&, const QString& ok, const QString& org, int vp);
PorukaBrojaca SetRobBrojacIntPri(const Folder&, const QString& ok, const QString& org, int vp);
PorukaBrojaca SetRobBrojacIntPrenos(const Folder&, const QString& ok, const QString& org, int vp, const QString& org1,
                                    int vp1);

template <class Header, class... Key> int lastBrdok(const Folder& data, const Key&... key)
{
    Open<Header> headers(data);
    headers.setRange(key...);
    headers.last();
    return headers.brdok.toInt();
}

///     SetRobBrojac<ROB020>(data, ok, org, 21)
template <class Header> PorukaBrojaca SetRobBrojac(const Folder& data, const QString& ok, const QString& org, int vp)
{
    tables::Change change(Header::pathIn(data));
    const PorukaBrojaca said = SetRobBrojac(data, {ok, org, vp, lastBrdok<Header>(data, ok, org, vp)});
    change.commit();
    return said;
}

/// For a new document, in the change that appends it: when its proposed number was taken meanwhile, it gets another.
template <class Header> PorukaBrojaca PROV_BRDOK(const Folder& data, RobniDokument& novi)
{
    if (Open<Header> headers(data); !novi.findIn(headers))
        return {};
    const PorukaBrojaca said = SetRobBrojac<Header>(data, novi.ok, novi.org, novi.vp);
    novi.brdok = VAL_BRDOK(data, novi.ok, novi.org, novi.vp);
    return said;
}
