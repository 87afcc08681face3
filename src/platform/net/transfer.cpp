// Runs libcurl, watches over it, and says in the user's words why it failed.
#include "transfer.h"
#include "platform/os/files.h"
#include "platform/text/without_secret.h"
#include <algorithm>
#include <future>
#include <QCoreApplication>
#include <QFile>
#include <QRegularExpression>
#include <QScopeGuard>
#ifdef Q_OS_WIN
#define poll WSAPoll
#else
#include <poll.h>
#include <unistd.h>
#endif

using namespace std::chrono_literals;

namespace net
{
namespace
{

/// Says when a server has been waited for long enough.
class Patience
{
public:
    bool hasEnded(bool connected, qint64 bytesMoved)
    {
        const auto now = Clock::now();
        if (!connected || bytesMoved != bytesBefore_)
            lastSign_ = now;
        bytesBefore_ = bytesMoved;
        if (!connected)
            return now - start_ > settings.connect;
        // A byte now and then must not hold the user for ever: each buys one millisecond.
        const auto atMost = settings.connect + 2 * settings.stall + bytesMoved * 1ms;
        return now - lastSign_ > settings.stall || now - start_ > atMost;
    }

private:
    using Clock = std::chrono::steady_clock;
    const Clock::time_point start_ = Clock::now();
    Clock::time_point lastSign_ = start_;
    qint64 bytesBefore_ = 0;
};

QString wordsFor(Error::Code code)
{
    switch (code) {
    case Error::badRequest:
        return "Zahtev za server %1 nije ispravan.";
    case Error::localFile:
        return "Prenos sa serverom %1 je prekinut: datoteka na ovom racunaru ne moze da se procita ili upise.";
    case Error::unreachable:
        return "Server %1 nije dostupan. Proverite adresu, port i vezu sa internetom.";
    case Error::untrusted:
        return "Sertifikat servera %1 nije pouzdan: nepoznat je, istekao ili izdat za drugi server.";
    case Error::noTls:
        return "Sa serverom %1 nije uspostavljena sigurna veza (TLS). Proverite port.";
    case Error::login:
        return "Server %1 nije prihvatio korisnicko ime i lozinku.";
    case Error::notFound:
        return "Na serveru %1 nema trazene datoteke ili foldera, ili pristup nije dozvoljen.";
    case Error::refused:
        return "Server %1 je odbio zahtev.";
    case Error::timedOut:
        return "Server %1 nije odgovorio na vreme.";
    case Error::tooLarge:
        return "Odgovor servera %1 je prevelik.";
    case Error::broken:
        break;
    }
    return "Veza sa serverom %1 je prekinuta, ili njegov odgovor nije ispravan.";
}

/// That of the environment. It would turn FTP into HTTP, and take this computer for its own.
bool mayUseProxy(const QUrl& url)
{
    return url.scheme().startsWith("http") && !QStringList{"localhost", "127.0.0.1", "::1"}.contains(url.host());
}

CURL* newCurlHandle()
{
    static const bool ready = curl_global_init(CURL_GLOBAL_DEFAULT) == CURLE_OK;
    return ready ? curl_easy_init() : nullptr;
}

/// TLS 1.3 sends tickets that libcurl never reads during an upload. A socket that is closed with unread bytes is reset,
/// and a slow server then loses the end of the file and calls it complete.
void waitUntilAllIsTaken(curl_socket_t socket)
{
    constexpr int sending = 1; // under another name on each system
    if (::shutdown(socket, sending) != 0)
        return;
    char unread[1024];
    for (int reads = 0; reads < 100; ++reads) {
        pollfd readable{socket, POLLIN, 0};
        if (poll(&readable, 1, 5000) <= 0 || recv(socket, unread, sizeof unread, 0) <= 0)
            return;
    }
}

} // namespace

/// What libcurl calls, in the thread of the transfer.
struct Transfer::Callbacks {
    static curl_socket_t open(Transfer* self, curlsocktype, curl_sockaddr* address)
    {
        const std::lock_guard lock(self->mutex_);
        if (self->stopped_)
            return CURL_SOCKET_BAD;
        const curl_socket_t fresh = ::socket(address->family, address->socktype, address->protocol);
        if (fresh != CURL_SOCKET_BAD)
            self->sockets_.insert(fresh);
        return fresh;
    }

    static int close(Transfer* self, curl_socket_t socket)
    {
        std::unique_lock lock(self->mutex_);
        const bool carriedAFile = self->source_ && self->url_.scheme() == "ftp" && self->sockets_.size() > 1;
        if (carriedAFile && !self->stopped_) {
            lock.unlock(); // `stop` ends this wait as any other
            waitUntilAllIsTaken(socket);
            lock.lock();
        }
        self->sockets_.erase(socket);
#ifdef Q_OS_WIN
        return ::closesocket(socket);
#else
        return ::close(socket);
#endif
    }

    static int connected(Transfer* self, char*, char*, int, int)
    {
        self->connected_ = true;
        return CURL_PREREQFUNC_OK;
    }

    static int advanced(Transfer* self, curl_off_t toGet, curl_off_t got, curl_off_t toSend, curl_off_t sent)
    {
        self->total_ = got ? toGet : toSend;
        self->done_ = got ? got : sent;
        const std::lock_guard lock(self->mutex_);
        return self->stopped_.has_value();
    }

    static int overhear(CURL*, curl_infotype kind, char* bytes, size_t size, Transfer* self)
    {
        self->overhear(kind, QByteArrayView(bytes, size));
        return 0;
    }

    static size_t read(char* bytes, size_t, size_t size, Transfer* self)
    {
        const qint64 count = self->source_ ? self->source_->read(bytes, size) : 0;
        if (count >= 0)
            return count;
        self->stop(Error::localFile);
        return CURL_READFUNC_ABORT;
    }

    static size_t write(char* bytes, size_t, size_t size, Transfer* self)
    {
        if (!self->sink_)
            return size;
        if ((self->room_ -= size) >= 0 && self->sink_(QByteArrayView(bytes, size)))
            return size;
        self->stop(self->room_ < 0 ? Error::tooLarge : Error::localFile);
        return 0;
    }
};

Transfer::Transfer(const QUrl& url, CURL* curl)
    : url_(url)
    , curl_(curl)
{
}

Transfer::Transfer(const QUrl& url)
    : Transfer(url, newCurlHandle()) // so that the destructor runs when what follows throws
{
    set(CURLOPT_URL, url.toEncoded().constData());
    set(CURLOPT_PROTOCOLS_STR, qPrintable(url.scheme()));
    if (!mayUseProxy(url))
        set(CURLOPT_PROXY, "");
    set(CURLOPT_SSL_VERIFYPEER, 1L);
    set(CURLOPT_SSL_VERIFYHOST, 2L);
    set(CURLOPT_SSLVERSION, long(CURL_SSLVERSION_TLSv1_2));
    if (!settings.alsoTrusted.isEmpty())
        trustAlso(settings.alsoTrusted);

    set(CURLOPT_NOSIGNAL, 1L);
    set(CURLOPT_QUICK_EXIT, 1L); // does not wait for a name server that was given up
    set(CURLOPT_CONNECTTIMEOUT_MS, long(settings.connect.count()));
    set(CURLOPT_SERVER_RESPONSE_TIMEOUT, long((settings.connect + settings.stall) / 1s + 1)); // ours end first

    const auto call = [this](CURLoption function, auto* callback, CURLoption data) {
        set(function, callback);
        set(data, this);
    };
    call(CURLOPT_OPENSOCKETFUNCTION, Callbacks::open, CURLOPT_OPENSOCKETDATA);
    call(CURLOPT_CLOSESOCKETFUNCTION, Callbacks::close, CURLOPT_CLOSESOCKETDATA);
    call(CURLOPT_PREREQFUNCTION, Callbacks::connected, CURLOPT_PREREQDATA);
    call(CURLOPT_XFERINFOFUNCTION, Callbacks::advanced, CURLOPT_XFERINFODATA);
    call(CURLOPT_DEBUGFUNCTION, Callbacks::overhear, CURLOPT_DEBUGDATA);
    call(CURLOPT_READFUNCTION, Callbacks::read, CURLOPT_READDATA);
    call(CURLOPT_WRITEFUNCTION, Callbacks::write, CURLOPT_WRITEDATA);
    set(CURLOPT_NOPROGRESS, 0L);
    set(CURLOPT_VERBOSE, 1L);
}

Transfer::~Transfer()
{
    // libcurl says QUIT and waits for the reply, which is not worth waiting for.
    auto goodbye = std::async(std::launch::async, curl_easy_cleanup, curl_);
    if (goodbye.wait_for(200ms) != std::future_status::ready)
        stop(Error::timedOut);
    goodbye.wait();
    for (curl_slist* list : lists_)
        curl_slist_free_all(list);
}

void Transfer::check(CURLcode code) const
{
    if (code != CURLE_OK)
        throw Error(Error::badRequest, wordsFor(Error::badRequest).arg(url_.host()));
}

void Transfer::trustAlso(const QString& file)
{
    QByteArray all = loadWhole(file) + '\n';

    // What is set takes the place of the computer's list, so that must be part of it.
    char* usualPath = nullptr;
    curl_easy_getinfo(curl_, CURLINFO_CAINFO, &usualPath);
    if (QFile usual(QFile::decodeName(usualPath)); usualPath && usual.open(QFile::ReadOnly))
        all += usual.readAll();
    curl_blob blob{all.data(), size_t(all.size()), CURL_BLOB_COPY};
    set(CURLOPT_CAINFO_BLOB, &blob);
    set(CURLOPT_CAINFO, static_cast<const char*>(nullptr));
}

void Transfer::setList(CURLoption option, const QByteArrayList& lines)
{
    curl_slist*& list = lists_.emplace_back();
    for (const QByteArray& line : lines)
        list = curl_slist_append(list, line.constData());
    set(option, list);
}

void Transfer::logIn(const QString& user, const QString& password)
{
    mustBeOneLine(user, "Korisnicko ime");
    mustBeOneLine(password, "Lozinka");
    if (user.isEmpty())
        return;
    password_ = password.trimmed();
    set(CURLOPT_USERNAME, qUtf8Printable(user));
    set(CURLOPT_PASSWORD, qUtf8Printable(password));
}

void Transfer::send(QIODevice& source)
{
    source_ = &source;
    set(CURLOPT_UPLOAD, 1L);
    set(CURLOPT_INFILESIZE_LARGE, curl_off_t(source.size()));
}

void Transfer::receive(Sink sink, qint64 largest)
{
    sink_ = std::move(sink);
    room_ = largest;
}

bool Transfer::run(const Progress& progress)
{
    auto work = std::async(std::launch::async, curl_easy_perform, curl_);
    auto whenSomebodyThrows = qScopeGuard([this] { stop(Error::broken); });
    Patience patience;
    for (bool ended = false; !ended;) {
        QCoreApplication::processEvents(QEventLoop::ExcludeUserInputEvents);
        ended = work.wait_for(15ms) == std::future_status::ready;
        if (!ended && patience.hasEnded(connected_, moved_))
            stop(Error::timedOut);
        if (progress)
            progress(done_, total_);
    }
    whenSomebodyThrows.dismiss();
    result_ = work.get();
    return result_ == CURLE_OK && !stopped_; // to libcurl a shut socket can look like the end of the answer
}

void Transfer::stop(Error::Code why)
{
    constexpr int bothWays = 2; // under another name on each system
    const std::lock_guard lock(mutex_);
    stopped_ = stopped_.value_or(why);
    for (const curl_socket_t socket : sockets_)
        ::shutdown(socket, bothWays);
}

/// libcurl tells how a conversation ended, but not which command failed, nor what was said to each recipient.
void Transfer::overhear(curl_infotype kind, QByteArrayView bytes)
{
    if (kind == CURLINFO_TEXT || kind == CURLINFO_SSL_DATA_IN || kind == CURLINFO_SSL_DATA_OUT)
        return;
    moved_ += bytes.size();
    if (kind == CURLINFO_HEADER_OUT)
        dialogue_.push_back({.verb = bytes.toByteArray().left(4).trimmed()});
    if (kind != CURLINFO_HEADER_IN)
        return;
    if ((roomForTalk_ -= bytes.size()) < 0)
        return stop(Error::tooLarge);

    static const QRegularExpression lastLineOfReply("^[1-5]\\d\\d( |$)");
    const QString line = QString::fromUtf8(bytes).trimmed();
    if (Exchange& now = dialogue_.back(); !now.succeeded() && line.contains(lastLineOfReply)) {
        now.code = line.left(3).toInt();
        // Servers like to repeat what they did not understand, and during the login that is the password.
        QString words = connected_ ? line.mid(3) : QString();
        if (now.verb != "SIZE") // whose digits may happen to be the password
            words = withoutSecret(words, password_);
        now.reply = (line.left(3) + words).simplified().left(200);
    }
}

Exchange Transfer::exchange(QByteArrayView verb) const
{
    const auto found = std::find_if(dialogue_.rbegin(), dialogue_.rend(), [&](auto& one) { return one.verb == verb; });
    return found == dialogue_.rend() ? Exchange() : *found;
}

Exchange Transfer::lastExchange() const
{
    return *std::find_if(dialogue_.rbegin(), dialogue_.rend(), [](auto& one) { return one.verb != "QUIT"; });
}

Error::Code Transfer::cause() const
{
    constexpr int closing = 421, transferBroken = 426, noSuchFile = 550;
    const Exchange last = lastExchange();
    if (stopped_)
        return *stopped_;
    if (last.code == closing)
        return Error::refused;
    long statusOfProxy = 0;
    curl_easy_getinfo(curl_, CURLINFO_HTTP_CONNECTCODE, &statusOfProxy);
    if (statusOfProxy >= 300)
        return Error::unreachable;
    switch (result_) {
    case CURLE_URL_MALFORMAT:
        return Error::badRequest;
    case CURLE_COULDNT_RESOLVE_HOST:
    case CURLE_COULDNT_RESOLVE_PROXY:
    case CURLE_COULDNT_CONNECT:
        return Error::unreachable;
    case CURLE_PEER_FAILED_VERIFICATION:
    case CURLE_SSL_CACERT_BADFILE:
        return Error::untrusted;
    case CURLE_SSL_CONNECT_ERROR:
    case CURLE_USE_SSL_FAILED:
        return Error::noTls;
    case CURLE_LOGIN_DENIED:
        return Error::login;
    case CURLE_OPERATION_TIMEDOUT:
        return Error::timedOut;
    default:
        if (last.code == noSuchFile && QByteArrayList{"CWD", "SIZE", "RETR", "DELE"}.contains(last.verb))
            return Error::notFound;
        return last.wasRefused() && last.code != transferBroken ? Error::refused : Error::broken;
    }
}

Error Transfer::error(bool mayHaveArrived) const
{
    QString message = wordsFor(cause()).arg(url_.host());
    if (const Exchange last = lastExchange(); last.wasRefused())
        message += " (" + last.reply + ")";
    return Error(cause(), message, mayHaveArrived);
}

QUrl serverUrl(const QString& scheme, const QString& host, int port)
{
    QUrl url;
    url.setScheme(scheme);
    url.setHost(host);
    if (url.host().isEmpty() || port < 1 || port > 65535)
        throw Error(Error::badRequest, "Adresa ili port servera nisu ispravni.");
    url.setPort(port);
    return url;
}

void mustBeOneLine(const QString& text, const QString& what)
{
    if (std::any_of(text.begin(), text.end(), [](QChar letter) { return letter < u' ' || letter == u'\x7f'; }))
        throw Error(Error::badRequest, what + " sadrzi prelom reda ili drugi nedozvoljen znak.");
}

Transfer::Sink appendingTo(QByteArray& bytes)
{
    return [&bytes](QByteArrayView piece) {
        bytes.append(piece);
        return true;
    };
}

QByteArray loadWhole(const QString& file)
try {
    return files::load(file, largestInMemory);
} catch (const ErrorForUser& error) {
    throw Error(Error::localFile, error.message());
}

void saveWhole(const QString& path, const std::function<void(const Transfer::Sink&)>& fill)
try {
    files::saveInPieces(path, fill);
} catch (const Error&) {
    throw;
} catch (const ErrorForUser& error) {
    throw Error(Error::localFile, error.message());
}

} // namespace net
