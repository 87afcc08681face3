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
/// column begins so; the arrows, TAB and the mouse mark another column. While none does, the marked row is not the one
/// that he means.
class PickerWindow : public Form
{
protected:
    PickerWindow(const QString& title, AnyTable& table, std::vector<Column> columns);

    virtual void ok() { accept(); }
    QPushButton* button(const QString& text, const QString& icon, std::function<void()> action);
    /// The last step of making it. `line` stands below the list.
    void layOut(QWidget* line = nullptr, bool isSmall = false);
    void help();
    /// False, and he reads why, after a word that no row has, until he types another or goes to a row.
    bool isMeant();
    void rowChanged();
    bool focusNextPrevChild(bool next) override;
    void keyPressEvent(QKeyEvent*) override;

    AnyTable& table;
    Grid* grid;

private:
    void forgetOldWord();
    void seek();
    bool find();
    bool find(const Column&);
    void showWord(bool isFound);

    QHBoxLayout* buttons_;
    QLabel* typed_;
    QString word_;
    int wordColumn_ = 0;
    bool isFound_ = true;
    QElapsedTimer sinceLastKey_;
};
