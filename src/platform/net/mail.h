// A mail, and the text in which it travels. smtp.h sends it.
//
//     const net::Mail mail{.from = "plate@firma.rs", .fromName = "Čačanka doo", .to = {"ana@example.com"},
//                          .subject = "ISPLATNI LISTIC", .text = "...", .attachments = {"LISTICI/0000017.PDF"}};
#pragma once
#include <QStringList>

namespace net
{

struct Mail {
    QString from; ///< a bare address, as is each of `to`
    QString fromName;
    QStringList to;
    QString subject; ///< a line break in it, or in a name, becomes a blank
    QString text;
    QStringList attachments; ///< paths of files
    bool isHtml = false;
    bool isUrgent = false;

    /// Headers and body, in short lines of ASCII. Throws net::Error for a wrong address or an unreadable attachment.
    QByteArray toMime() const;
};

} // namespace net
