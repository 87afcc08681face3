// The words beside a control that say why it is not left. A tool tip would go with the next release of the mouse.
#pragma once
#include <QString>

class QWidget;

/// They take the place of earlier ones in that window, and stay until another control has the focus. They take no
/// keys and no clicks.
void showComplaint(QWidget& control, const QString& text);
void removeComplaint(const QWidget& window);
QString complaintIn(const QWidget& window); ///< no text when there is none
