// Reads the rows of files that other programs have written. Failures are an ErrorForUser.
#pragma once
#include <QHash>
#include <QStringList>

using Cells = QList<QStringList>; ///< row by row, without the empty ones

/// Text in Windows-1250. Its cells are parted by commas, or by semicolons when the first line has more of those.
Cells readCsv(const QString& path);

/// An .xlsx file.
class Workbook
{
public:
    explicit Workbook(const QString& path);
    int sheetCount() const { return int(sheets_.size()); }
    /// Counted from 1. A formula gives its last result, a date its number of days.
    Cells sheet(int number) const;

private:
    QHash<QString, QByteArray> parts_;
    QStringList sheets_; ///< the names of their parts
};
