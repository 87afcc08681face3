// Shortcut menus.
#pragma once
#include <functional>
#include <QIcon>
#include <QString>
#include <vector>

class QWidget;

/// One line of a shortcut menu. Without a text it is a line between two groups.
struct PopupEntry {
    QString text;
    std::function<void()> action;
    QIcon icon;
    QString help;
    bool isEnabled = true;
};

/// Shows a shortcut menu with "Exit" as its last line, and comes back when it has closed and the chosen action has
/// run. Its entries begin with a digit or a letter, which chooses them. It opens at the mouse, or beside a button.
void showPopup(const std::vector<PopupEntry>&, const QString& title = "IZABERI", const QWidget* button = nullptr);
