// Reads and adds the rows that begin the memory of payments.
#include "pamcenje_placanja.h"
#include <QHash>

QDateTime pamtiOd(PLACANJA& payments, const QString& ok)
{
    return payments.find(ok, 0, "", 0, "") || payments.find("") ? QDateTime(payments.dat_new)
                                                                : QDateTime::currentDateTime();
}

static QHash<QString, QDateTime> beginningsIn(AnyTable* payments)
{
    QHash<QString, QDateTime> beginnings;
    PLACANJA row;
    for (bool on = payments && payments->first(); on; on = payments->next())
        if (payments->field("GODINA")->isBlank()) {
            row.take(*payments);
            if (row.nalog.isEmpty())
                beginnings[row.ok] = row.dat_new;
        }
    return beginnings;
}

void pocniDaPamti(AnyTable& payments, const QStringList& firms, AnyTable* from)
{
    const auto here = beginningsIn(&payments), there = beginningsIn(from);
    PLACANJA row;
    for (const QString& ok : firms) {
        if (here.contains(ok))
            continue;
        row.ok = ok;
        row.dat_new = there.value(ok, there.value("", QDateTime::currentDateTime()));
        payments.leave();
        payments.take(row);
        payments.append();
    }
}
