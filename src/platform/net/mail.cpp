// MIME. Whatever a user has typed travels encoded, so no letter is lost and no text can pass for a header or a
// boundary: bodies in Base64, subjects and names by RFC 2047, names of files by RFC 2231.
#include "mail.h"
#include "platform/os/files.h"
#include "transfer.h"
#include <QDateTime>
#include <QFileInfo>
#include <QMimeDatabase>
#include <QRegularExpression>
#include <QUuid>

namespace net
{
namespace
{

QByteArray checkedAddress(const QString& address)
{
    static const QRegularExpression bare(R"(\A[A-Za-z0-9.!#$%&'*+/=?^_`{|}~-]+@[A-Za-z0-9-]+(\.[A-Za-z0-9-]+)*\z)");
    if (!address.contains(bare))
        throw Error(Error::badRequest, "E-mail adresa \"" + address.simplified() + "\" nije ispravna.");
    return address.toLatin1();
}

/// Short, and made of signs that mean nothing in a header.
bool needsNoEncoding(const QString& text)
{
    static const QRegularExpression harmless(R"(\A[A-Za-z0-9 .,/()_-]{0,50}\z)");
    return text.contains(harmless);
}

/// UTF-8 in pieces of at most `size` bytes, none of which ends amid a letter.
QByteArrayList piecesOfUtf8(const QString& text, qsizetype size)
{
    QByteArrayList pieces;
    for (QByteArray rest = text.toUtf8(); !rest.isEmpty(); rest.remove(0, pieces.last().size())) {
        qsizetype end = std::min(size, rest.size());
        while (end < rest.size() && (rest[end] & 0xC0) == 0x80)
            --end;
        pieces += rest.left(end);
    }
    return pieces;
}

QByteArray encodedWords(const QString& text)
{
    QByteArrayList words = piecesOfUtf8(text, 39);
    for (QByteArray& word : words)
        word = "=?UTF-8?B?" + word.toBase64() + "?=";
    return words.join("\r\n ");
}

QByteArray fileNameParameter(const QString& name)
{
    if (needsNoEncoding(name))
        return "; filename=\"" + name.toLatin1() + '"';
    QByteArray parameter;
    int number = 0;
    for (const QByteArray& piece : piecesOfUtf8(name, 20)) {
        parameter += ";\r\n filename*" + QByteArray::number(number) + (number ? "*=" : "*=UTF-8''");
        parameter += piece.toPercentEncoding();
        ++number;
    }
    return parameter;
}

QByteArray mimePart(const QByteArray& headers, const QByteArray& content)
{
    constexpr qsizetype bytesInLine = 57;
    QByteArray part = headers + "\r\nContent-Transfer-Encoding: base64\r\n\r\n";
    for (qsizetype at = 0; at < content.size(); at += bytesInLine)
        part += content.mid(at, bytesInLine).toBase64() + "\r\n";
    return part;
}

QByteArray textPart(const Mail& mail)
{
    const QByteArray type = mail.isHtml ? "text/html" : "text/plain";
    return mimePart("Content-Type: " + type + "; charset=UTF-8",
                    mail.text.toUtf8().replace("\r\n", "\n").replace("\n", "\r\n"));
}

QByteArray attachedPart(const QString& path)
{
    const QByteArray content = loadWhole(path);
    const QString name = QFileInfo(files::find(path)).fileName().simplified();
    const QByteArray type = QMimeDatabase().mimeTypeForFile(name, QMimeDatabase::MatchExtension).name().toLatin1();
    return mimePart("Content-Type: " + type + "\r\nContent-Disposition: attachment" + fileNameParameter(name), content);
}

QByteArray mailHeaders(const Mail& mail)
{
    const QByteArray from = checkedAddress(mail.from);
    QByteArrayList to;
    for (const QString& address : mail.to)
        to += checkedAddress(address);
    if (to.isEmpty())
        throw Error(Error::badRequest, "Poruka nema primaoca.");
    const QString name = mail.fromName.simplified(), subject = mail.subject.simplified();

    QByteArray head = "Date: " + QDateTime::currentDateTime().toString(Qt::RFC2822Date).toLatin1() + "\r\n";
    head += "Message-ID: <" + QUuid::createUuid().toByteArray(QUuid::Id128) + from.mid(from.indexOf('@')) + ">\r\n";
    head += "From: ";
    if (!name.isEmpty())
        head += (needsNoEncoding(name) ? '"' + name.toLatin1() + '"' : encodedWords(name)) + "\r\n ";
    head += '<' + from + ">\r\nTo: " + to.join(",\r\n ") + "\r\n";
    head += "Subject: " + (needsNoEncoding(subject) ? subject.toLatin1() : encodedWords(subject)) + "\r\n";
    if (mail.isUrgent)
        head += "Importance: high\r\nX-Priority: 1\r\n";
    return head + "MIME-Version: 1.0\r\n";
}

} // namespace

QByteArray Mail::toMime() const
{
    QByteArray mime = mailHeaders(*this);
    if (attachments.isEmpty())
        return mime + textPart(*this);
    const QByteArray boundary = "=_deo"; // no line of Base64 begins with a dash
    mime += "Content-Type: multipart/mixed; boundary=\"" + boundary + "\"\r\n\r\n";
    mime += "--" + boundary + "\r\n" + textPart(*this);
    for (const QString& path : attachments)
        mime += "--" + boundary + "\r\n" + attachedPart(path);
    return mime + "--" + boundary + "--\r\n";
}

} // namespace net
