// Shortens the time-outs for one block, so that a test of a silent server does not take minutes.
//
//     const Impatience impatience;
#pragma once
#include "platform/net/settings.h"
#include <utility>

class Impatience
{
public:
    /// By itself only the wait for an answer: on a busy machine a TLS connection can take long.
    explicit Impatience(std::chrono::milliseconds stall = std::chrono::milliseconds(300),
                        std::chrono::milliseconds connect = net::settings.connect)
        : stall_(std::exchange(net::settings.stall, stall))
        , connect_(std::exchange(net::settings.connect, connect))
    {
    }
    ~Impatience()
    {
        net::settings.stall = stall_;
        net::settings.connect = connect_;
    }
    Impatience(const Impatience&) = delete;

private:
    const std::chrono::milliseconds stall_, connect_;
};
