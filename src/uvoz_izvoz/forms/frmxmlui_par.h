// Asks what is to be exported: the document on which the user stands, or those of a period.
#pragma once
#include <QDate>

struct ObimIzvoza {
    enum Nacin { nista, izabrani, period } par_nacin = nista;
    QDate par_dat1, par_dat2; ///< no first day: from the beginning
};

/// `nista` when he gives up. Without a document to stand on, a period is all that he can choose.
ObimIzvoza frmxmlui_par(bool hasDocument = true);
