// Tells UTF-8 from Windows-1250.
#include "text_file.h"
#include "platform/os/files.h"
#include "platform/text/codepage.h"
#include <QFile>
#include <QStringDecoder>

QString textOfFile(const QString& path)
{
    QFile file(files::find(path));
    if (!file.open(QFile::ReadOnly))
        return {};
    const QByteArray bytes = file.readAll();
    QStringDecoder utf8(QStringDecoder::Utf8);
    const QString text = utf8(bytes);
    return utf8.hasError() ? fromWindows1250(bytes) : text;
}
