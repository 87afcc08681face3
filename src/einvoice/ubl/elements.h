// Which children an element of UBL has, and in which order. The table itself is elements.inc.
#pragma once
#include <QList>
#include <QString>

namespace ubl
{

struct Child {
    QString qualified; ///< "cbc:IssueDate"
    QString name;      ///< "IssueDate"
    bool repeats;
    bool isWritten;
};

struct Aggregate {
    QList<Child> children;
    const Child* child(const QString& name) const; ///< in any case of letters; null when it has none such
};

/// Null for an element that holds a value, and for one that is not known.
const Aggregate* aggregateOf(const QString& element);

} // namespace ubl
