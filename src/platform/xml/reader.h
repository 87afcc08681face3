// Reads XML from anybody into a tree of elements.
//
//     const xml::Element invoice = xml::read(bytes);
//     const QString currency = invoice["LegalMonetaryTotal"]["PayableAmount"].attribute("currencyID");
//     for (const xml::Element& line : invoice.all("InvoiceLine"))
//         total += line["LineExtensionAmount"].number();
//
// A document with a DTD, and so with entities of its own, is refused; nothing that it points to is ever opened.
// Failures are an ErrorForUser: an xml::Error where there is a line to name.
#pragma once
#include "error.h"
#include <functional>
#include <QDate>
#include <QList>
#include <QString>

namespace xml
{

/// Names are asked for without their prefix, in any case of letters. An element that is not there is false and reads
/// as blank, and so does all below it. Copies are cheap and need no document.
struct Element {
    struct Attribute {
        QString name; ///< as it is written, with its prefix
        QString value;
    };

    QString name; ///< without its prefix
    QString text; ///< its own, blanks and all; those that only indent its children are left out
    QList<Attribute> attributes;
    QList<Element> children;
    int line = 0;

    explicit operator bool() const { return !name.isEmpty(); }
    Element operator[](const QString& childName) const; ///< the first of them
    QList<Element> all(const QString& childName) const;
    Element find(const QString& wanted) const; ///< the first at any depth, this one included
    QString attribute(const QString& wanted) const;

    double number() const; ///< of "-1234.50"; blank is 0, and anything else an Error
    QDate date() const;    ///< the day as it is written in "2024-12-31", whatever time or zone follows; likewise
};

constexpr qint64 usualLimit = 64 << 20;

/// The root element. The encoding is that of the byte-order mark or the declaration, or else UTF-8.
/// `mostBytes` also bounds the memory taken: it allows an element or attribute for every 16 bytes.
Element read(const QByteArray& bytes, qint64 mostBytes = usualLimit);
Element readFile(const QString& path, qint64 mostBytes = usualLimit);
/// A document that is text already, as one inside an element of another. The encoding that it declares plays no part.
Element readText(const QString& text, qint64 mostBytes = usualLimit);
/// For a long list, whose tree would not fit into memory: each child of the root is handed over and then forgotten.
/// The document may still turn out to be wrong after that.
void readChildren(const QByteArray& bytes, qint64 mostBytes, const std::function<void(const Element&)>& take);

} // namespace xml
