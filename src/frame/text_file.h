// Texts of the installation, whatever their code page.
#pragma once
#include <QString>

/// A text of the installation, in UTF-8 or, as older ones are, in Windows-1250. No text when it cannot be read.
QString textOfFile(const QString& path);
