// Shows a long download line by line, the newest on top, and lets the user stop it.
#pragma once
#include "libs/forms/form.h"

class QPlainTextEdit;

/// On the screen for as long as it lives. No other window takes keys meanwhile.
class cFormStatus : public Form
{
public:
    explicit cFormStatus(const QString& caption);

    void PrikaziText(const QString& line);
    bool prekiniposao(); ///< whether he wants it stopped; lets his keys and clicks through

protected:
    void closeRequested() override { isStopped_ = true; }

private:
    QPlainTextEdit* lines_;
    bool isStopped_ = false;
};
