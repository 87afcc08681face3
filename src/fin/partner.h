// What cards and windows tell of a partner beyond his own row.
#pragma once
#include "schema/fin.h"

/// 1 unrelated, 2 parent or subsidiary, 3 related otherwise; 10 more abroad. 0 when there is no such partner.
int tipkomitenta(const Folder& data, const QString& ok, const QString& sifra);
QString opisTipaKomitenta(int tip);

/// His active bank accounts, each followed by "; ".
QString uzmitrkom(const Folder& data, const QString& ok, const QString& sifra);

/// Switchboard, telephone and fax in one line.
QString telefoniPartnera(const F110&);
