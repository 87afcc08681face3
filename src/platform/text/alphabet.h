// The order in which people seek names.
#pragma once
#include <QByteArray>
#include <QString>

/// Bytes that sort as the text does in the Serbian alphabet, whatever the case of its letters.
QByteArray alphabetKey(QStringView letters);
