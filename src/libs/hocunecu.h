#pragma once
#include <functional>
#include <QString>

/// Shows a text that the user must read, and runs the work only after he has chosen to go on.
void hocunecu(const QString& caption, const QString& text, const std::function<void()>& obrada_da);
