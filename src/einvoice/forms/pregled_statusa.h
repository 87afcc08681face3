// The status of one invoice at its service, and what the user can do with it there.
#pragma once
#include "einvoice/servis/kanal.h"

enum class IshodPregleda { nista, otkazan, storniran, obrisan, odobren, odbijen };

/// Opens the window, and gives what he has done in it. `status` gets the one that was read last.
IshodPregleda ProveriStatusDokumenta(ErnKanal, qint64 id, Smer, QString* status = nullptr);

/// Whether the buyer has approved this sent invoice. When he has not, the user reads how it stands.
bool OdobrenaRefFaktura(ErnKanal, qint64 id, const QString& broj);
