// The window in which the user looks through an exchange file and imports what he chooses.
#pragma once
#include <QString>

class Uvoz;

/// Comes back when he has closed it. False when the file has nothing to offer, which he has then read.
bool frmXMLUvoz(Uvoz&, const QString& par_fname, bool par_uvozsve);
