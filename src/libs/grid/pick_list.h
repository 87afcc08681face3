// A list among the boxes of a dialog, in which the user picks the row that the dialog is about.
#pragma once
#include "grid.h"

class Dialog;

/// The table stands on the picked row; the last one is proposed. It takes the next place in the dialog. While it has
/// the focus, PGUP and PGDN turn its pages and save nothing.
class PickList : public Grid
{
public:
    /// Without a row that is `needed` the dialog can only be left.
    PickList(Dialog&, AnyTable&, std::vector<Column>, bool needed = false);

    void propose();        ///< the last of the rows as they are now
    bool keepsRow = false; ///< from now on the picked one is proposed again: for rows that are all taken one by one

private:
    Dialog& dialog_;
    AnyTable& rows_;
    const bool isNeeded_;
};
