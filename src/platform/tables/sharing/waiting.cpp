// Waiting without an end, and the sign of it.
#include "waiting.h"
#include "patience.h"
#include <QScopeGuard>

namespace tables
{

namespace
{

struct WaitingSign {
    std::function<void(bool)> show = [](bool) {};
    int after = 0;
};

WaitingSign& waitingSign()
{
    static auto& sign = *new WaitingSign; // outlives tables that statics hold
    return sign;
}

} // namespace

void showWaitingBy(std::function<void(bool)> show, int afterMilliseconds)
{
    waitingSign() = {std::move(show), afterMilliseconds};
}

void waitForOthers(const std::function<bool()>& done)
{
    constexpr int betweenSigns = 100; // milliseconds
    const WaitingSign& sign = waitingSign();
    if (waitUntil(QDeadlineTimer(sign.after), done))
        return;
    const auto hide = qScopeGuard([&] { sign.show(false); });
    do
        sign.show(true);
    while (!waitUntil(QDeadlineTimer(betweenSigns), done));
}

} // namespace tables
