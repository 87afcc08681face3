// The words of the services as users read them, and the colours of the ministry's portal.
#pragma once
#include <QColor>
#include <QString>

QString PrevediStatusPoslatihDokumenta(const QString&);    ///< no text for one that is not known
QString PrevediStatusPrimljenihDokumenata(const QString&); ///< one that is not known stays, in capitals
QString PrevediCrfStatusDokumenta(const QString&);
QColor FarbajStatusPoslatihDokumenta(const QString& translated);
QColor FarbajStatusPrimljenihDokumenata(const QString& translated);
bool MFin_OdobrenaUlaznaFaktura(const QString& translated);
bool jePonistilPosiljalac(const QString& status); ///< of a received invoice, at either service

// Of the provider.
QString PrevediStatusSlanja(int statusId);
QString PrevediNazivDok(const QString&);
QString vrstaKodPosrednika(int vp); ///< the translated name that it gives to a document of this kind
QString PrevediStatusDokumenta(const QString&);
