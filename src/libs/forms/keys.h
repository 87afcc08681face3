// The keys of a form.
#pragma once
#include <functional>
#include <QKeyCombination>
#include <vector>

class QKeyEvent;

/// What keys do in a form. They win over the control that has the focus, whichever it is; a key that is not named
/// here belongs to the control. Each form has its own map, and only the form in front gets keys, so nothing has to
/// be saved or put back when forms open over each other.
class KeyMap
{
public:
    /// A key that is named again gets the new action; one without an action belongs to the control again.
    void set(QKeyCombination, std::function<void()>);
    /// The keys of the numeric pad count as those of the main one.
    const std::function<void()>* find(const QKeyEvent&) const;

private:
    std::vector<std::pair<QKeyCombination, std::function<void()>>> keys_;
};

/// Keys that work in every window of the program, such as the calculator's.
KeyMap& keysEverywhere();
