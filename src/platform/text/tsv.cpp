// Reads a text file of columns.
#include "tsv.h"
#include <QFile>
#include <stdexcept>

Tsv::Tsv(const QString& path)
{
    QFile file(path);
    if (!file.open(QIODevice::ReadOnly))
        throw std::runtime_error((path + ": " + file.errorString()).toStdString());
    for (int number = 1; !file.atEnd(); ++number) {
        QString text = QString::fromUtf8(file.readLine());
        while (text.endsWith('\n') || text.endsWith('\r'))
            text.chop(1);
        if (text.isEmpty() || text.startsWith('#'))
            continue;
        const QStringList values = text.split('\t');
        if (columns_.isEmpty()) {
            columns_ = values;
            continue;
        }
        if (values.size() > columns_.size())
            throw std::runtime_error(QString("%1:%2: more columns than names").arg(path).arg(number).toStdString());
        Line line;
        for (int i = 0; i < values.size(); ++i)
            line[columns_[i]] = values[i];
        lines_.push_back(line);
    }
}
