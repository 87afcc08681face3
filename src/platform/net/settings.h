// What holds for all connections of the process. Nothing here, or anywhere, turns the check of certificates off.
//
//     net::settings.alsoTrusted = "firm-ca.pem";
#pragma once
#include <chrono>
#include <QString>

namespace net
{

struct Settings {
    /// Until the server is found, connected, checked, and has taken the login.
    std::chrono::milliseconds connect = std::chrono::seconds(60);
    /// From then on, without a byte in either direction. A server that only drips is given up too, a little later.
    std::chrono::milliseconds stall = std::chrono::seconds(180);
    /// A PEM file of certificates that are trusted beside those of the computer.
    QString alsoTrusted;
};
inline Settings settings;

constexpr qint64 largestInMemory = 128 << 20; ///< bytes of an answer
constexpr qint64 largestDownload = 1 << 30;

} // namespace net
