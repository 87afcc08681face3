// The other firm in the monkey's folder, and what he must leave alone.
#pragma once
#include "platform/tables/table.h"
#include <QHash>

/// Stands in all texts of the neighbour's rows. Their codes are those of our own firm, so that a form which forgets to
/// ask for the firm finds them.
inline const QString neighboursText = "TUDJE";

/// Gives the neighbour a copy of each row that the firm has, in place of his own.
void fillNeighbour(const Folder& data, const QString& firm, const QString& neighbour);

/// The rows of one firm, or those of all but the user's own settings, as they were.
class Untouchable
{
public:
    Untouchable(const Folder& data, const QString& firm);
    /// Since the last time.
    bool isChanged(const QString& table);

private:
    QByteArray rowsIn(const QString& table) const;

    const QByteArray firm_;
    QHash<QString, QByteArray> rows_;
};
