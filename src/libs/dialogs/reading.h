// Windows with a long text to read.
#pragma once
#include <functional>
#include <QString>

void form_info(const QString& text);

/// What must be read before it is done. `obrada_da` runs only after the user has said that he wants to go on.
void form_hocunecu(const QString& caption, const QString& text, const std::function<void()>& obrada_da);
