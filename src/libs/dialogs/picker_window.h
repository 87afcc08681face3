// What all pickers have in common.
#pragma once
#include "libs/forms/form.h"
#include "libs/grid/column.h"
#include <QElapsedTimer>

class AnyTable;
class Grid;
class QHBoxLayout;
class QPushButton;

/// A list in a window of its own, from which the user picks. Typing finds the first row whose value in the marked
/// column begins so; the arrows, TAB and the mouse mark another column.
class PickerWindow : public Form
{
protected:
    PickerWindow(const QString& title, AnyTable& table, std::vector<Column> columns);

    virtual void ok() { accept(); }
    QPushButton* button(const QString& text, const QString& icon, std::function<void()> action);
    /// The last step of making it. `line` stands below the list.
    void layOut(QWidget* line = nullptr, bool isSmall = false);
    void help();
    bool focusNextPrevChild(bool next) override;
    void keyPressEvent(QKeyEvent*) override;

    AnyTable& table;
    Grid* grid;

private:
    void forgetOldWord();
    void seek();

    QHBoxLayout* buttons_;
    QLabel* typed_;
    QString word_;
    int wordColumn_ = 0;
    QElapsedTimer sinceLastKey_;
};
