// A loaded document as the UBL invoice or credit note that the ministry takes; the provider gets the same.
#pragma once
#include "einvoice/ubl/node.h"
#include "ern_dok.h"

struct ErnOpcije {
    QString pdfracun;         ///< the path of the printed invoice, the first attachment
    bool pdfracunoff = false; ///< it goes without
    QString dodprilozi;       ///< more paths, parted by |
    bool ern_svi_tr = false;  ///< all bank accounts of the firm, and not only the first
};

/// Endings of the files that may be attached.
QStringList vrstePriloga();

/// The notice about which the user can do nothing. All others say that the document contradicts itself.
inline constexpr const char* nemaDrzaveKupca = "Nije definisana drzava kupca !!!";

/// An ErrorForUser when it cannot be sent as it is. Each notice is added once.
ubl::Node NapraviDok(const ErnDok&, const ErnOpcije&, QStringList& notices);
QByteArray DajXMLDok(const ErnDok&, const ErnOpcije&, QStringList& notices);
void SnimiDok(const QString& path, const ErnDok&, const ErnOpcije&, QStringList& notices);
