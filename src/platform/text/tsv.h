// Tables in text files.
#pragma once
#include <QHash>
#include <QString>
#include <vector>

/// A table in a text file that a person can read and change: columns parted by tabs, their names in the first
/// line, UTF-8. Empty lines and lines that begin with # are passed over.
class Tsv
{
public:
    /// Throws std::runtime_error with file and line when it cannot be read or a line has too many columns.
    explicit Tsv(const QString& path);

    using Line = QHash<QString, QString>; ///< by column name; a missing column reads as an empty text
    const QStringList& columns() const { return columns_; }
    const std::vector<Line>& lines() const { return lines_; }

private:
    QStringList columns_;
    std::vector<Line> lines_;
};
