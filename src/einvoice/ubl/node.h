// A UBL document as a tree, for writing and for reading. Nodes have local names only; prefixes and the order of
// children come from the table of elements, so a builder lists them as it likes:
//
//     node("Price", {amount("PriceAmount", 12.5, "RSD"), optional("BaseQuantity", "")})
//
// A node that is false stands for an element that is absent, and is passed over.
#pragma once
#include "platform/xml/reader.h"
#include <QStringList>

namespace ubl
{

using Node = xml::Element;
using Nodes = QList<Node>;
using Attributes = QList<Node::Attribute>;

Node node(const QString& name, const Nodes& children);
/// An empty text is a value too, and gives an empty element.
Node value(const QString& name, const QString& text, const Attributes& = {});
/// Absent when the text is blank; else without the blanks around it.
Node optional(const QString& name, const QString& text, const Attributes& = {});
Node date(const QString& name, QDate); ///< absent for the empty date
/// With the decimals that it needs, at most four.
Node number(const QString& name, double, const Attributes& = {});
Node amount(const QString& name, double, const QString& currency);

/// UTF-8 on one line. The root carries the `declarations` in the place of its own, in their order: "xmlns:cbc", or
/// "xsi:schemaLocation_A_", whose ending chooses the schema. Any other prefix is declared where it is used. An unknown
/// root or declaration, and a child that its parent does not have, are a std::logic_error.
QByteArray toXml(const Node& root, const QStringList& declarations = {});

} // namespace ubl
