// The note of a run, which is edited where it is shown.
#pragma once
#include "libs/controls/controls.h"
#include "libs/session/values.h"
#include "schema/obracuni.h"

/// What is typed into the box. It has a handle of its own, so that it stays on its run wherever the list goes.
struct NotedRun {
    Open<LD200> held{values().data};
    LD200 typed;
};

/// Shows the note of the run on which `current` stands. While the user is in it, that run is his.
class RunNote : private NotedRun, public Note
{
public:
    explicit RunNote(const LD200& current);

    void begin();
    /// Stores what he has typed. False, and he is still in the box, when it cannot be stored.
    bool end();
    void load() override;

    std::function<void()> began, ended;

protected:
    void mouseDoubleClickEvent(QMouseEvent*) override;
    void focusOutEvent(QFocusEvent*) override;

private:
    void allowTyping(bool);

    const LD200& current_;
};
