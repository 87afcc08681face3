// Reads a received UBL document, bare or in its envelope, into a tree of the elements that the program knows.
//
//     const ubl::Node root = CitajXML(text, &log);
//     for (const ubl::Node& line : root.all("InvoiceLine"))
//         total += line["LineExtensionAmount"].number();
//
// Left out, each with an entry in the log that begins with CR LF: an element that is not known, one that its parent
// does not have, and the second of one that may not repeat. An advance of the national extension is called
// InvoicedPrepaymentAmmount in the tree, in whichever of its two spellings it came.
#pragma once
#include "node.h"

/// Of what `xml::read` gave. An ErrorForUser when the root is no document that is known.
ubl::Node CitajXML(const xml::Element& root, QString* log = nullptr);
/// False, and no entry, for a text that `xml::readText` refuses. The encoding that it declares plays no part.
ubl::Node CitajXML(const QString& text, QString* log = nullptr);
/// In the encoding that the file declares. An ErrorForUser says why it cannot be read.
ubl::Node CitajXmlFile(const QString& path, QString* log = nullptr);
