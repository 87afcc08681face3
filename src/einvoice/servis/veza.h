// What the clients of both services share: where a service is, one exchange with it, and the logs of that.
#pragma once
#include "platform/net/http.h"

/// `mfin_nacin` and `mer_nacin`.
enum NacinRada { demoServis = 1, produkcioniServis = 2 };

/// The setting <name>_DEMO or <name>_PRODUKCIJA, ending in a slash. Keys travel there, so it is https unless it is on
/// this computer.
QString serviceRoot(const QString& name, int nTestMode);

/// One send. A failure of the connection is a ServiceError. A refusal that quotes the secret comes with stars in its
/// place, since it is shown; so does an object under status 200, which may be a refusal too.
net::Answer exchange(const net::Request&, const QString& secret = {});

/// How the clients wait. Tests put their own in its place.
inline std::function<void(std::chrono::milliseconds)> pauseForService = net::pause;

/// A file that cannot be written is skipped: no log is worth a failed call.
void writeQuietly(const QString& folder, const QString& name, const QByteArray& content);

/// The two files of one call. They hold bodies only, never a header.
struct CallLog {
    QString folder, path;
    QString secret; ///< which an answer may quote

    void request(const QByteArray& body) const;
    void answer(const QByteArray& body) const;
};
