#include "output.h"
#include <stdexcept>

std::unique_ptr<Sheet> Sheet::create(const QString& kind, const QString& path, const std::vector<Column>& columns)
{
    if (kind == "xls")
        return worksheet(path, columns);
    if (kind == "csv")
        return textTable(path);
    if (kind == "dbf")
        return dbfTable(path, columns);
    if (kind == "xml")
        return xmlTable(path, columns);
    throw std::logic_error("no such kind of file: " + kind.toStdString());
}

Output::Output(const QString& path)
    : QSaveFile(path)
{
    if (!open(WriteOnly))
        throw std::runtime_error((path + ": " + errorString()).toStdString());
}

void Output::finish()
{
    if (!commit())
        throw std::runtime_error((fileName() + ": " + errorString()).toStdString());
}
