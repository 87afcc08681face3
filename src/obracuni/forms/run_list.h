// The payroll runs of the firm, as the dialogs show them that print, pay or export one.
#pragma once
#include "schema/obracuni.h"
#include <functional>
#include <QColor>
#include <QStringList>

class Dialog;

/// The colour of a run's text in all lists, by its kind; none is the usual one.
QColor colourOfRun(const QString& dok);

/// In what the lists of the dialogs differ.
struct RunsShown {
    QStringList kinds{}; ///< only runs with such a `dok`, "" for the blank one; none means all
    bool ofFund = false; ///< and all that the fund pays
    bool needed = false; ///< without a run the dialog can only be left
    bool coloured = true;
    std::function<void()> picked{}; ///< runs when he has gone to another run
};

/// The runs of the current firm, of all years. It stands on the one that the user has picked, at first and after each
/// report on the newest, and on none when there is none.
///
///     RunList run;                                    // a member of the dialog
///     run.showIn(*this, {.kinds = {"K", "A"}});       // where its next control would stand
class RunList : public Open<LD200>
{
public:
    RunList();
    void showIn(Dialog&, const RunsShown& = {});
};
