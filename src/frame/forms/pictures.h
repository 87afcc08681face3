#pragma once
#include <QString>

/// Opens the main forms one after the other over the data that are there, and draws each into a PNG file of the
/// folder: for a computer without a screen.
void drawForms(const QString& folder);
