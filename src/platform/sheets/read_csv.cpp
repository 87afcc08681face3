// In quotes a cell may hold separators and line breaks, and "" for a quote.
#include "platform/os/files.h"
#include "platform/text/codepage.h"
#include "read.h"

Cells readCsv(const QString& path)
{
    const QString text = fromWindows1250(files::load(path, 200 << 20)).remove('\r') + '\n';
    const QStringView first = QStringView(text).left(text.indexOf('\n'));
    const QChar separator = first.count(';') > first.count(',') ? ';' : ',';
    Cells rows;
    QStringList row(1, QString());
    bool isQuoted = false;
    for (qsizetype i = 0; i < text.size(); ++i) {
        const QChar sign = text[i];
        if (sign == '"' && isQuoted && text[i + 1] == '"') {
            row.last() += text[++i];
        } else if (sign == '"' && (isQuoted || row.last().isEmpty())) {
            isQuoted = !isQuoted;
        } else if (isQuoted || (sign != separator && sign != '\n')) {
            row.last() += sign;
        } else if (sign == separator) {
            row.emplaceBack();
        } else {
            if (!row.join("").trimmed().isEmpty())
                rows += row;
            row = QStringList(1, QString());
        }
    }
    if (isQuoted)
        throw ErrorForUser("U datoteci " + path + " navodnici nisu zatvoreni");
    return rows;
}
