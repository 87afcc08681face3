// How every call of this folder waits: it returns when it is done, and meanwhile windows repaint and timers run,
// while keys, clicks and the close box stay in their queue. Only a timer can come into a form that is waiting.
//
//     net::download(url, file, [&](qint64 done, qint64 total) { bar.setValue(total ? done * 100 / total : 0); });
//     net::pause(400ms);    // before asking a busy server again
#pragma once
#include <chrono>
#include <functional>
#include <QtGlobal>

namespace net
{

/// Bytes so far, and of how many: 0 while that is not known. Called in the caller's thread.
using Progress = std::function<void(qint64 done, qint64 total)>;

void pause(std::chrono::milliseconds);

} // namespace net
