// The files from which e-banking programs read payment orders. Each holds the selected orders among those that the
// table shows, in Windows-1250, and ends every line with CR LF.
#pragma once
#include "schema/virmani.h"

/// Who sends the file, and when.
struct Nalogodavac {
    QString naziv, mesto, racun, matbroj;
    QDate today;
};

struct EBank {
    const char* code; ///< as in F130.EBANK
    const char* extension;
    /// An ErrorForUser when an amount has no room in the file.
    QByteArray (*write)(VIRMANI& orders, const Nalogodavac&);
};
const std::vector<EBank>& eBanks();
const EBank* eBank(const QString& code); ///< null when no file is known for it

// --- the layouts, a file for each kind ----------------------------------------------------------------------------

QByteArray PisiNalog1(VIRMANI&, const Nalogodavac&);
QByteArray PisiNalog2(VIRMANI&, const Nalogodavac&);
QByteArray PisiNalog3(VIRMANI&, const Nalogodavac&); ///< also of code 5
QByteArray PisiNalog6(VIRMANI&, const Nalogodavac&);
QByteArray PisiNalog7(VIRMANI&, const Nalogodavac&);
QByteArray PisiNalog8(VIRMANI&, const Nalogodavac&);

inline QString alltrim(const Text& text)
{
    return QString(text).trimmed();
}
inline QString svrhaOf(const VIRMANI& order)
{
    return (alltrim(order.svrha1) + ' ' + alltrim(order.svrha2)).trimmed();
}
