// The files that go inside an outgoing document.
#include "einvoice/refuse_if.h"
#include "platform/os/files.h"
#include "sadrzaj.h"
#include <QFileInfo>

namespace
{

constexpr qint64 largestAttachment = 14 << 20;
constexpr int mostAttachments = 4; ///< the printed invoice included

const QMap<QString, QString> mimeCodes = {
    {"TXT", "application/txt"},
    {"PDF", "application/pdf"},
    {"PNG", "image/png"},
    {"JPG", "image/jpeg"},
    {"XLSX", "application/vnd.openxmlformats-officedocument.spreadsheetml.sheet"},
    {"ODS", "application/vnd.oasis.opendocument.spreadsheet"},
};

QString DajMimeCode(const QString& fileName)
{
    const QString extension = QFileInfo(fileName).suffix().toUpper();
    refuseIf(!mimeCodes.contains(extension), "Tip dokumenta " + extension + " nije dozvoljen kao prilog!");
    return mimeCodes[extension];
}

ubl::Node NapraviPrilog(const QString& path)
{
    const QString name = QFileInfo(files::find(path)).fileName();
    const ubl::Attributes attributes{{"mimeCode", DajMimeCode(name)}, {"filename", name}};
    const QString content = QString::fromLatin1(files::load(path, xml::usualLimit).toBase64());
    return ubl::node("AdditionalDocumentReference",
                     {ubl::value("ID", name),
                      ubl::node("Attachment", {ubl::value("EmbeddedDocumentBinaryObject", content, attributes)})});
}

} // namespace

QStringList vrstePriloga()
{
    return mimeCodes.keys();
}

ubl::Nodes PriloziInfo(const ErnOpcije& options)
{
    ubl::Nodes attachments;
    if (!options.pdfracunoff) {
        refuseIf(!files::isFile(options.pdfracun), "Ne postoji PDF racun!");
        attachments += NapraviPrilog(options.pdfracun);
    }
    for (const QString& piece : options.dodprilozi.split(u'|')) {
        const QString path = piece.trimmed();
        if (path.isEmpty())
            continue;
        refuseIf(!files::isFile(path),
                 "Ne postoji ili nije dostupan fajl:\r\n\"" + path +
                     "\"\r\n\r\nNAPOMENA: PROVERITE DA LI SE U PUTANJI I NAZIVU FAJLA JAVLJAJU SRPSKA SLOVA");
        refuseIf(FileSize(path) > largestAttachment, "Velicina priloga je veca od 14MB");
        refuseIf(attachments.size() == mostAttachments, "Broj priloga je veci od 3");
        attachments += NapraviPrilog(path);
    }
    return attachments;
}
