// The attachments of a received invoice as files that may be shown or printed. Their names and their content are the
// sender's: only what begins as a PDF comes out, and only under a bare name that ends in .pdf.
#pragma once
#include "einvoice/ulazne/xml_dok_obj.h"

bool isBareName(const QString&); ///< it leads into no other folder

/// Of a text as it stands in XML, where a line may end in "&#13;". Nothing for one that is damaged.
QByteArray izBase64(QString);

inline bool hasContent(const XmlDokObj::Prilog& prilog)
{
    return prilog.tip == XmlDokObj::Prilog::pdfServisa || prilog.tip == XmlDokObj::Prilog::ugradjen;
}

/// Gives its path in the temporary folder. `folder` holds the files that were cut out of the document.
QString SnimiPdfPrilog(const XmlDokObj::Prilog&, const QString& folder);
void PrikaziPdfPrilog(const QString& path);
/// By the program in the setting PDF_STAMPA.
void StampajPdfPrilog(const QString& path);
/// Links and bare references are passed over. The first failure ends it.
void MFIN_StampajSvePriloge(const QList<XmlDokObj::Prilog>&, const QString& folder,
                            const std::function<void(const QString&)>& tell);
