// Lets the user open one of the attachments of an invoice.
#pragma once
#include "einvoice/servis/prilozi.h"
#include "libs/dialogs/attempt.h"
#include "libs/dialogs/popup.h"

/// `folder` holds the files that were cut out of it. Links are the sender's, and are not followed.
inline void prikaziPriloge(const XmlDokObj& dok, const QString& folder = {})
{
    std::vector<PopupEntry> entries;
    for (const XmlDokObj::Prilog& prilog : dok.PRILOZI)
        entries.push_back(
            {.text = QString("%1.").arg(entries.size() + 1) + prilog.ime_fajla.left(80).replace('&', "&&"),
             .action = [&] { attempt([&] { PrikaziPdfPrilog(SnimiPdfPrilog(prilog, folder)); }); },
             .help = prilog.weblink,
             .isEnabled = hasContent(prilog)});
    if (must(!entries.empty(), "Dokument nema priloge."))
        showPopup(entries, "PRILOZI");
}
