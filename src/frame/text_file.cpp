// Tells UTF-8 from Windows-1250.
#include "text_file.h"
#include "platform/os/files.h"
#include "platform/text/codepage.h"
#include <QFile>

QString textOfFile(const QString& path)
{
    QFile file(files::find(path));
    return file.open(QFile::ReadOnly) ? fromUtf8Or1250(file.readAll()) : QString();
}
