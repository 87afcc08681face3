// Waiting for another workstation.
#pragma once
#include <algorithm>
#include <QDeadlineTimer>
#include <QThread>

namespace tables
{

/// Asks again and again until `done()`, or until the time is up. False when it never was.
template <class Done> bool waitUntil(const QDeadlineTimer& end, Done&& done)
{
    constexpr unsigned long longestPause = 1000; // microseconds
    for (unsigned long pause = 100; !done(); pause = std::min(pause * 2, longestPause)) {
        if (end.hasExpired())
            return false;
        QThread::usleep(pause);
    }
    return true;
}

} // namespace tables
