// A return as the XML file that is filed at the tax portal.
#pragma once
#include "platform/text/error_for_user.h"
#include "schema/eporezi.h"

/// The whole file, in Windows-1250. An ErrorForUser names the recipient whose amount is too large for it.
QByteArray returnAsXml(const PPPPD10& header, PPPPD20& lines);

/// "PPPPD_2014-03_15_Firma doo.xml"
QString returnFileName(const PPPPD10& header);

/// The installation's schema, which its owner may replace: `schemas/ppppd.xsd` beside the data folder.
QString ePoreziPPPPD_XSDShema(const Folder& data);

/// Its message tells where in the document the schema found the first fault.
struct InvalidReturn : ErrorForUser {
    using ErrorForUser::ErrorForUser;
};

/// Saves the document whole, and only when the schema accepts it.
void saveReturn(const QString& path, const QByteArray& document, const QString& schema);
