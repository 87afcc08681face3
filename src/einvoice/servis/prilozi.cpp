// Saves, shows and prints attachments.
#include "prilozi.h"
#include "libs/session/set_program.h"
#include "platform/os/files.h"
#include "platform/os/programs.h"
#include <QFileInfo>
#include <QRegularExpression>

static const QRegularExpression notInFileName(R"([\\/:*?"<>|\x00-\x1f])");

bool isBareName(const QString& name)
{
    return !name.trimmed().isEmpty() && !name.contains(notInFileName) && !name.contains("..");
}

QByteArray izBase64(QString text)
{
    static const QRegularExpression lineEnd(R"(&#0*1[03];|&#x0*[AaDd];|\s)");
    text.remove(lineEnd);
    text.resize((text.size() + 3) / 4 * 4, u'='); // some leave the end out
    const auto content = QByteArray::fromBase64Encoding(text.toLatin1(), QByteArray::AbortOnBase64DecodingErrors);
    return content ? *content : QByteArray();
}

static QByteArray contentOfAttachment(const XmlDokObj::Prilog& prilog, const QString& folder)
{
    constexpr int longestName = 40;
    const QString fajl = prilog.fajl.trimmed();
    if (prilog.tip == XmlDokObj::Prilog::pdfServisa || fajl.size() > longestName)
        return izBase64(fajl);
    if (folder.isEmpty() || !isBareName(fajl))
        return {};
    const QString path = folder + '/' + fajl;
    if (!QFileInfo::exists(path))
        throw ErrorForUser("Ne postoji fajl: \"" + path + '"');
    return files::load(path, 128 << 20);
}

QString SnimiPdfPrilog(const XmlDokObj::Prilog& prilog, const QString& folder)
{
    const QByteArray content = contentOfAttachment(prilog, folder);
    QString name = prilog.ime_fajla.trimmed().left(100);
    if (!content.startsWith("%PDF"))
        throw ErrorForUser("Prilog " + name + " ne sadrzi validan PDF dokument");
    name.replace(notInFileName, "_");
    const QString path =
        files::temporaryFolder() + '/' + name + (name.endsWith(".pdf", Qt::CaseInsensitive) ? "" : ".pdf");
    try {
        files::save(path, content);
    } catch (const ErrorForUser&) {
        throw ErrorForUser(QFileInfo::exists(path)
                               ? "Greska pri snimanju dokumenta.\r\rProverite da nije mozda vec otvoren dokument"
                               : "Greska pri otvaranju dokumenta");
    }
    return path;
}

void PrikaziPdfPrilog(const QString& path)
{
    hlink(path);
}

void StampajPdfPrilog(const QString& path)
{
    if (!SetProgram("PDF_STAMPA").run({path}))
        throw ErrorForUser("Stampa priloga nije uspela. Proverite stampac i podesavanje PDF_STAMPA.");
}

void MFIN_StampajSvePriloge(const QList<XmlDokObj::Prilog>& prilozi, const QString& folder,
                            const std::function<void(const QString&)>& tell)
{
    for (int place = 0; const XmlDokObj::Prilog& prilog : prilozi) {
        tell(QString("Prilog: %1/%2").arg(++place).arg(prilozi.size()));
        if (hasContent(prilog))
            StampajPdfPrilog(SnimiPdfPrilog(prilog, folder));
    }
}
