// A button by which the user lets the support see his screen.
#pragma once
#include "libs/forms/form_name.h"
#include "libs/look/look.h"
#include <QPushButton>

/// The tool is a program of the installation; this one does not wait for it.
inline const QString remoteSupportTool = QStringLiteral("external\\TeamViewerQS.exe");

inline QPushButton* run_tv()
{
    auto* button = new QPushButton(look::icon("podrska"), {});
    button->setToolTip("Poziv programa za komunikaciju");
    QObject::connect(button, &QPushButton::clicked, [] { openForm("hlink", remoteSupportTool); });
    return button;
}
