// One change, as the journal holds it.
#pragma once
#include <functional>
#include <QByteArray>
#include <QString>
#include <vector>

namespace tables
{

class OsFile;

/// What a change does to one file. In memory the paths are whole, in the record relative to the data folder.
struct RecordedFile {
    QString path;
    qint64 cut = -1;     ///< the file is first cut to this size; -1: it is not cut. What is cut to 0 may be a new file
    qint64 size = 0;     ///< it has at least this size afterwards; 0: as before
    quint32 counter = 0; ///< the change counter that a table's DBF then gets (see shared_use.h); 0: it has none
    QString copyOf = {}; ///< the file gets the whole content of that one, which stays until the journal is emptied
};

/// One change as it stands in the journal: for each file that it touches, the bytes that are new.
///
///     record:  sum (8) | length (8) | generation (8) | file | file | ...
///     file:    path, copyOf (each: length (2), text) | cut (8) | size (8) | counter (4) | pieces (4) | piece | ...
///     piece:   place (8) | length (4) | bytes
///
/// The sum covers all that follows it, so a record that was not written to its end is known as such. The generation
/// is that of the journal: records that stand in it from earlier times carry another one. Numbers are little-endian.
class RecordWriter
{
public:
    RecordWriter(const QString& folder, quint64 generation, qint64 expectedSize = 0);
    void beginFile(const RecordedFile&);
    void piece(qint64 place, const char* bytes, qint64 length);
    const QByteArray& finish();

private:
    void text(const QString&);
    void endFile();

    const QString folder_;
    QByteArray bytes_;
    qsizetype countAt_ = 0;
    quint32 pieces_ = 0;
};

constexpr qint64 recordHeadSize = 24;
/// The length of the record that begins with these bytes; 0 when it is none of this generation.
qint64 recordLength(const char* head, quint64 generation);
bool isWhole(const QByteArray& record);

/// The files that a record names, which never lie outside the folder.
std::vector<RecordedFile> filesIn(const QByteArray& record, const QString& folder);

/// Does to the files what the record says; done twice, it does no harm. `open` gives null for a file to be left alone.
void apply(const QByteArray& record, const QString& folder, const std::function<OsFile*(const RecordedFile&)>& open);

} // namespace tables
