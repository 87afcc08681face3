// An answer of the ministry's service as the program keeps it: in the letters of Windows-1250, Cyrillic in Latin, and
// without the files that are embedded in a document.
#pragma once
#include <QList>
#include <QString>

struct IzdvojenPrilog {
    /// A new GUID with ".pdf", which stands in the text in the place of the file; or with ".txt", for a reference that
    /// holds no file.
    QString ime_fajla;
    QByteArray fajl; ///< the file, still in Base64; or that whole reference in Windows-1250
};

/// Refuses nothing. Files are cut only out of a document in its envelope, and appended to `prilozi` in their order.
QString Utf8_To_Lat(const QByteArray& body, QList<IzdvojenPrilog>* prilozi = nullptr);
