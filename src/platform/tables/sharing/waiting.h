// Waiting for other workstations that are at work. It has no end of its own: whoever dies loses his locks.
#pragma once
#include <functional>

namespace tables
{

/// Asks again and again until `done()`, and lets the user know when that takes more than a moment.
void waitForOthers(const std::function<bool()>& done);

/// How he is told: `show(true)` some times a second while it lasts, then `show(false)`. It is called in the middle of
/// a read or a write, so it must not use the tables, nor hand out events to windows that might.
void showWaitingBy(std::function<void(bool isWaiting)> show, int afterMilliseconds = 500);

} // namespace tables
