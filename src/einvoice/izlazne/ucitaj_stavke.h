// Loads the lines of an outgoing document, with what the registers say of their goods and tariffs.
#pragma once
#include "ern_dok.h"
#include <QHash>

/// `unitTypes` has `tip` of the document's unit by its code; for an advance, that of each line's own.
void Uzmi_Stavke(const Folder& data, ErnDok&, const QHash<QString, QString>& unitTypes);
