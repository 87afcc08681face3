// The VAT return PP PDV: its totals, and the XML file that is filed at the tax portal.
#pragma once
#include "schema/einvoice.h"

/// The fields 005, 105, 009, 109 and 110, from the whole dinars that the file will have of the others.
void saberiPdvPrijavu(PDV650&);

QByteArray vatReturnAsXml(const PDV650&);

/// "Firma doo_01.01.2014_31.01.2014.xml"
QString vatReturnFileName(const PDV650&);

/// The installation's schema, which its owner may replace: `schemas/pppdv.xsd` beside the data folder.
QString ePoreziPDVPrijava_XSDShema(const Folder& data);
