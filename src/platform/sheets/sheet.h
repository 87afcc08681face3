// Rows as files for other programs.
#pragma once
#include <memory>
#include <QString>
#include <QVariant>
#include <vector>

/// Writes rows into a file that other programs read: a worksheet, a table, or text.
///
///     auto sheet = Sheet::create("xls", path, {{"IME"}, {"IZNOS", 'N'}});
///     sheet->add({"Ana", 1500.25});
///     sheet->finish();
///
/// Nothing is at the path before `finish`; a file that was there is then replaced. What goes wrong is thrown as a
/// std::runtime_error whose text the user may read.
class Sheet
{
public:
    struct Column {
        QString name;
        char type = 'C';             ///< C text, N number, D date, T date and time, L yes or no
        int width = 0, decimals = 0; ///< in a table file, where the usual ones will not do
    };

    /// `kind` is "xls", "csv", "dbf" or "xml".
    static std::unique_ptr<Sheet> create(const QString& kind, const QString& path, const std::vector<Column>& columns);

    virtual ~Sheet() = default;
    virtual void add(const std::vector<QVariant>& row) = 0; ///< one value a column
    virtual void finish() = 0;
};
