#include "error.h"

TableError::TableError(Code code, const QString& file, const QString& what)
    : std::runtime_error(QStringLiteral("%1: %2").arg(file, what).toStdString())
    , code(code)
    , file(file)
{
}
