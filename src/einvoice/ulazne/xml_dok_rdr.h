// Reads a received UBL document, bare or in the ministry's envelope. It touches no table: see nadji_sifre.h.
//
// Notes on what was met and not taken over are added to `log`, each behind CR LF. An ErrorForUser says why a document
// cannot be read.
#pragma once
#include "einvoice/ubl/node.h"
#include "xml_dok_obj.h"

XmlDokObj DajObj(const ubl::Node& root, QString* log = nullptr); ///< of what `CitajXML` gave
/// Of a file's bytes, in the encoding that they declare.
XmlDokObj CitajXmlDok(const QByteArray& bytes, QString* log = nullptr);
/// Of a text that is decoded already: from `Utf8_To_Lat`, or from a memo.
XmlDokObj CitajXmlDok(const QString& text, QString* log = nullptr);
