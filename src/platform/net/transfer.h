// One conversation with a server through libcurl. Only this folder includes it.
//
// Each has a connection of its own, because libcurl silently sends a request again when a reused connection dies.
// It runs in a thread, because libcurl blocks at places (after a mail's last line, at the end of an FTP transfer);
// the caller's thread repaints, watches the clock, and ends a wait by shutting the sockets.
#pragma once
#include "error.h"
#include "settings.h"
#include "waiting.h"
#include <atomic>
#include <curl/curl.h>
#include <mutex>
#include <optional>
#include <QByteArrayList>
#include <QIODevice>
#include <QUrl>
#include <set>
#include <vector>

namespace net
{

/// A command of FTP or SMTP, and the last reply to it.
struct Exchange {
    QByteArray verb;
    int code = 0; ///< 0: no reply has come
    QString reply;

    bool succeeded() const { return code / 100 == 2; }
    bool wasRefused() const { return code >= 400; }
};

class Transfer
{
public:
    /// Takes a piece of the answer, in the thread of the transfer. False when it could not be written.
    using Sink = std::function<bool(QByteArrayView)>;

    /// Speaks the protocol of the address and no other.
    explicit Transfer(const QUrl&);
    ~Transfer();

    template <class Value> void set(CURLoption option, Value value) { check(curl_easy_setopt(curl_, option, value)); }
    void setList(CURLoption, const QByteArrayList&);
    void logIn(const QString& user, const QString& password);
    void send(QIODevice& source);
    void receive(Sink, qint64 largest);

    [[nodiscard]] bool run(const Progress& = {});

    // --- afterwards ---------------------------------------------------------------------------------
    /// Until then nothing of the request itself has left this computer.
    bool wasConnected() const { return connected_; }
    const std::vector<Exchange>& dialogue() const { return dialogue_; }
    /// The last one with this verb, or one with no verb when there was none.
    Exchange exchange(QByteArrayView verb) const;
    Error error(bool mayHaveArrived = false) const;

private:
    struct Callbacks;

    Transfer(const QUrl&, CURL*);
    void check(CURLcode) const;
    void trustAlso(const QString& file);
    void overhear(curl_infotype, QByteArrayView);
    void stop(Error::Code why);
    Exchange lastExchange() const;
    Error::Code cause() const;

    const QUrl url_;
    CURL* curl_;
    std::vector<curl_slist*> lists_;
    QString password_;
    QIODevice* source_ = nullptr;
    Sink sink_;
    qint64 room_ = 0;                ///< for the rest of the answer
    qint64 roomForTalk_ = 200 << 10; ///< for headers and replies
    CURLcode result_ = CURLE_OK;
    std::vector<Exchange> dialogue_{1}; ///< the greeting answers no command

    // What both threads use while it runs.
    std::atomic<bool> connected_ = false;
    std::atomic<qint64> moved_ = 0, done_ = 0, total_ = 0;
    std::mutex mutex_;
    std::set<curl_socket_t> sockets_;
    std::optional<Error::Code> stopped_;
};

/// "ftp://host:21". Throws when host or port cannot be one.
QUrl serverUrl(const QString& scheme, const QString& host, int port);
/// Throws when the text could end a line of the protocol. `what` names it to the user; the text may be a secret.
void mustBeOneLine(const QString& text, const QString& what);
Transfer::Sink appendingTo(QByteArray& bytes);
QByteArray loadWhole(const QString& file);
/// Writes the file from what `fill` gives to the sink. When `fill` throws, the file stays as it was.
void saveWhole(const QString& file, const std::function<void(const Transfer::Sink&)>& fill);

} // namespace net
