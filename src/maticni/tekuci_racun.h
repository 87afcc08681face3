// Bank accounts: three digits of the bank, up to thirteen of the account, two of control. People write them with and
// without dashes, and leave out zeros: 160-123-74 is 160-0000000000123-74.
#pragma once
#include <QString>

/// Whether the control number is right.
bool TestTR(const QString& racun);
/// As banks write it, with all zeros and dashes. With `proveri`, an N at the end when the control number is wrong.
QString FormatTR(const QString& racun, bool proveri = false);
/// The same without the dashes: 18 digits, as files for banks have it.
QString FormatTR_bezcrta(const QString& racun);
