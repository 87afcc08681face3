// FTP. An upload goes to the server under a passing name, and gets its own when all of it is there.
#include "ftp.h"
#include "platform/os/files.h"
#include "transfer.h"
#include <QFile>
#include <QRegularExpression>
#include <QUuid>

namespace net
{
namespace
{

const QString unfinishedEnding = ".zevil-part";

struct FtpPath {
    QString folder; ///< empty, or with "/" at its end
    QString name;

    static FtpPath ofFolder(const QString& path) { return {path.isEmpty() || path.endsWith('/') ? path : path + '/'}; }
    static FtpPath ofFile(const QString& path)
    {
        mustBeOneLine(path, "Putanja na FTP serveru");
        const qsizetype start = path.lastIndexOf('/') + 1;
        if (start == path.size())
            throw Error(Error::badRequest, "Putanja na FTP serveru nema naziv datoteke.");
        return {path.left(start), path.mid(start)};
    }
};

class FtpTransfer : public Transfer
{
public:
    FtpTransfer(const Ftp& ftp, const FtpPath& path)
        : Transfer(urlOf(ftp, path))
    {
        logIn(ftp.user, ftp.password);
        set(CURLOPT_PATH_AS_IS, 1L);
        if (!ftp.passive)
            set(CURLOPT_FTPPORT, "-");
        if (ftp.tls)
            set(CURLOPT_USE_SSL, long(CURLUSESSL_ALL));
    }

    /// Runs, and when all went well gives these commands in the folder.
    bool runAndThen(const QByteArrayList& commands, const Progress& progress = {})
    {
        setList(CURLOPT_POSTQUOTE, commands);
        return run(progress);
    }

    bool runOnly(const QByteArrayList& commands)
    {
        set(CURLOPT_NOBODY, 1L);
        return runAndThen(commands);
    }

    bool leftUnanswered(QByteArrayView verb) const
    {
        const Exchange asked = exchange(verb);
        return !asked.verb.isEmpty() && !asked.wasRefused();
    }

private:
    static QUrl urlOf(const Ftp& ftp, const FtpPath& path)
    {
        mustBeOneLine(path.folder, "Putanja na FTP serveru");
        QUrl url = serverUrl("ftp", ftp.host, ftp.port);
        url.setPath('/' + QUrl::toPercentEncoding(path.folder + path.name, "/"), QUrl::StrictMode);
        return url;
    }
};

bool isBareName(const QString& name)
{
    static const QRegularExpression leadsElsewhere("[/\\\\:\\x00-\\x1f\\x7f]|^[. ]*$");
    return !name.contains(leadsElsewhere);
}

QRegularExpression patternOfMask(const QString& mask)
{
    QStringList pieces = mask.split('*');
    for (QString& piece : pieces)
        piece = QRegularExpression::escape(piece);
    return QRegularExpression(QRegularExpression::anchoredPattern(pieces.join(".*")),
                              QRegularExpression::CaseInsensitiveOption);
}

/// A file ends where its connection does, so a server may take a part for the whole. One that can tell is asked.
void storeWhole(const Ftp& ftp, QFile& file, const FtpPath& path, const Progress& progress)
{
    FtpTransfer store(ftp, path);
    store.set(CURLOPT_FTP_CREATE_MISSING_DIRS, long(CURLFTP_CREATE_DIR_RETRY));
    store.send(file);
    if (!store.runAndThen({"*SIZE " + path.name.toUtf8()}, progress)) // the star: it may fail
        throw store.error();
    if (const Exchange size = store.exchange("SIZE"); size.succeeded() && size.reply.mid(4).toLongLong() != file.pos())
        throw Error(Error::broken, "Server " + ftp.host + " nije primio celu datoteku.");
}

void renameOver(const Ftp& ftp, const FtpPath& passing, const QString& name)
{
    const QByteArrayList commands{"RNFR " + passing.name.toUtf8(), "RNTO " + name.toUtf8()};
    FtpTransfer rename(ftp, {passing.folder});
    if (rename.runOnly(commands))
        return;
    if (!rename.exchange("RNTO").wasRefused())
        throw rename.error(rename.leftUnanswered("RNTO"));

    // Some servers do not rename over a file.
    FtpTransfer replace(ftp, {passing.folder});
    if (!replace.runOnly(QByteArrayList{"DELE " + name.toUtf8()} + commands))
        throw replace.exchange("DELE").wasRefused() ? rename.error() : replace.error(replace.leftUnanswered("RNTO"));
}

} // namespace

void Ftp::check(const QString& folder) const
{
    FtpTransfer transfer(*this, FtpPath::ofFolder(folder));
    if (!transfer.runOnly({}))
        throw transfer.error();
}

QStringList Ftp::list(const QString& folder, const QString& mask) const
{
    QByteArray listing;
    FtpTransfer transfer(*this, FtpPath::ofFolder(folder));
    transfer.set(CURLOPT_DIRLISTONLY, 1L);
    transfer.receive(appendingTo(listing), largestInMemory);
    // To some servers an empty folder is an error.
    if (!transfer.run() && !transfer.exchange("NLST").reply.startsWith("550 No files", Qt::CaseInsensitive))
        throw transfer.error();

    QStringList names = QString::fromUtf8(listing).replace("\r\n", "\n").split('\n').filter(patternOfMask(mask));
    names.removeIf([](const QString& name) { return !isBareName(name) || name.endsWith(unfinishedEnding); });
    names.sort();
    return names;
}

void Ftp::download(const QString& path, const QString& file, const Progress& progress, qint64 largest) const
{
    saveWhole(file, [&](const Transfer::Sink& sink) {
        FtpTransfer transfer(*this, FtpPath::ofFile(path));
        transfer.receive(sink, largest);
        if (!transfer.run(progress))
            throw transfer.error();
    });
}

void Ftp::upload(const QString& file, const QString& path, const Progress& progress) const
{
    const FtpPath target = FtpPath::ofFile(path);
    QFile source(files::find(file));
    if (!source.open(QFile::ReadOnly))
        throw Error(Error::localFile, "Datoteka ne moze da se procita: " + file);
    const FtpPath passing{target.folder, QUuid::createUuid().toString(QUuid::Id128) + unfinishedEnding};
    try {
        storeWhole(*this, source, passing, progress);
        renameOver(*this, passing, target.name);
    } catch (const Error& error) {
        // What cannot be cleared away harms nobody: no list shows it.
        if (source.pos() > 0 && error.code != Error::timedOut)
            FtpTransfer(*this, {passing.folder}).runOnly({"DELE " + passing.name.toUtf8()});
        throw;
    }
}

void Ftp::remove(const QString& path) const
{
    const FtpPath target = FtpPath::ofFile(path);
    FtpTransfer transfer(*this, {target.folder});
    if (!transfer.runOnly({"DELE " + target.name.toUtf8()}))
        throw transfer.error(transfer.leftUnanswered("DELE"));
}

} // namespace net
