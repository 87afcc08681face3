// The windows in which the user sees a VAT record before it goes, and after it has gone.
#pragma once
#include "einvoice/evidencije/evidencija.h"

/// True when he sends it; it has a period then. With `saSvimIznosima` he may choose to send that one in its place.
bool potvrdiSlanjeEvidencije(Evidencija&, const std::optional<Evidencija>& saSvimIznosima = {});

enum class IshodEvidencije { nista, otkazana, korigovana };

/// Shows the two beside each other, and gives what he wants done.
IshodEvidencije PrikaziStatusEvidencije(const Evidencija& local, const Evidencija& naServisu);
/// Only to look at.
void PrikaziEvidencijuServisa(const Evidencija&);
