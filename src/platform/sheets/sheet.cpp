// Chooses the writer for a kind of file.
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
