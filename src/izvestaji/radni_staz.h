// A worker's whole length of service, as certificates and staff reports tell it.
#pragma once
#include "obracuni/staz.h"

/// His time in the firm up to the day, or up to his last one, and what he brought from earlier employers.
Staz ukupanStaz(const KAD120& worker, QDate day);

/// "12 godina  3 meseca i  1 dan."
QString stazRecima(const Staz&);
