// How it is noticed that somebody has put other files in the place of a table's, such as yesterday's copy.
#pragma once
#include <QHash>
#include <QString>

namespace tables
{

class OsFile;

/// Tells one state of a file from another by its first bytes. Those of a DBF are others after every change.
quint64 markOf(const OsFile&);

/// The state in which the workstations left each table that they wrote to. It stands in ZEVIL.USE, behind what
/// SharedUse keeps there, one entry behind the other.
///
/// A table with another mark than its entry came from elsewhere. It gets another *origin* then, which stays through all
/// changes that follow: a row number means the same row for as long as the origin is the same. The change counter
/// alone cannot tell, since the next writer counts on from that of the copy.
///
/// Anybody may read it, and he who has the folder writes. Tables are named by the whole path of their DBF.
class Ledger
{
public:
    Ledger(OsFile* use, const QString& folder);

    struct Entry {
        quint64 name = 0; ///< 0: the table has no entry
        quint64 origin = 0;
        quint64 mark = 0;
        qint64 writtenAt = 0; ///< no sooner than OsFile::touchedAt() after the last change
        quint64 counter = 0;  ///< of that change; 0 when it is not known to be the last

        bool isOfOtherThan(quint64 found) const { return name && mark != found; }
        quint64 originOf(quint64 found) const;
    };
    Entry find(const QString& table) const;

    void adopt(const QString& table, quint64 mark);                                       ///< before it is written to
    void noteWriting(const QString& table, const OsFile&, quint64 mark, quint32 counter); ///< and afterwards
    /// Before changes are done to tables again, which may be cut short by another power cut.
    void doubt(const QStringList& tables);
    qint64 lastWriting() const;

private:
    quint64 nameOf(const QString& table) const;
    QList<Entry> entriesFrom(qint64 number) const;
    void put(const Entry&);

    OsFile* const file_; ///< null where there is none
    const qsizetype folderLength_;
    mutable QHash<quint64, qint64> numbers_; ///< of the entries seen so far, by name
    mutable qint64 seen_ = 0;
};

} // namespace tables
