// Writes a received invoice into the goods or VAT tables: whole or not at all, and only once.
//
//     XmlDokObj dok = CitajXmlDok(text);
//     NadjiSifre(data, ok, dok);
//     const QString number = UveziDokument(values(), dok, inboxRow, razgovor);
#pragma once
#include "libs/session/values.h"
#include "schema/einvoice.h"
#include "xml_dok_obj.h"

/// UVOZ_VRSTA of the inbox.
enum class VrstaUvoza { kalkulacija = 2, troskovi, placeniAvans, interniObracun };
/// For items whose price is far from the last one, since the supplier sells packs of what the firm counts singly.
enum class PreracunKolCen { bez = 1, poPakovanju, poDimenziji };

struct OpcijeUvoza {
    PreracunKolCen preracun = PreracunKolCen::bez;
    /// Gets the new number inside the change that writes the document, so that the inbox is marked with it or not at
    /// all.
    std::function<void(const QString& broj)> zabelezi = {};
};

/// Gives the number of what was written: "24-001-11-57", "TR-24-3-1", "PA-24-3-1", "IO-24-004-1". No text when it was
/// refused, imported before or given up; the user knows why then. An ErrorForUser when it could not be written.
/// Of the inbox row it reads IDDOK, ERN_TIPDOK and the four UVOZ fields.
QString UveziDokument(const Values& firma, const XmlDokObj&, const ERNDOK310& ulaz, const RazgovorUvoza&,
                      const OpcijeUvoza& = {});

/// The number of the document that bears this id of the service and number of the supplier; no text when there is none.
/// Each service counts for itself, so the id alone may be that of another invoice.
QString UvezenKao(const Values& firma, qint64 iddok, const QString& brrac);
