// Ties the supplier, the articles and the VAT tariffs of a received document to the firm's own rows. Where several
// partners or articles fit, none is taken.
#pragma once
#include "platform/tables/table.h"
#include "xml_dok_obj.h"

/// Tax categories and schemes that are not known get a note in `log`.
void NadjiSifre(const Folder&, const QString& ok, XmlDokObj&, QString* log = nullptr,
                QDate today = QDate::currentDate());
