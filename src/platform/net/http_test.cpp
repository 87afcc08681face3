// HTTP against a stand-in that fails in every way.
#include "http.h"
#include "testing/servers/failure.h"
#include "testing/servers/http_server.h"
#include "testing/servers/impatience.h"
#include <gtest/gtest.h>
#include <QDir>
#include <QTcpServer>
#include <QTemporaryDir>
#include <QTimer>

using namespace std::chrono_literals;
using net::Error;

static HttpReply redirectTo(const QString& url)
{
    return {302, "moved", {{"Location", url}}};
}

TEST(Http, SendsWhatItIsGivenAndGivesAnyAnswer)
{
    TestHttpServer server([](const HttpCall& call) { return HttpReply{429, call.body}; }, Certificate::trusted);
    const QByteArray body = QByteArray("Č\0\r\n", 5).repeated(400'000);
    const net::Answer answer =
        net::send({"POST", server.url("a b?ime=Đ&x=%26"), {{"ApiKey", "k"}, {"Content-Type", "text/x"}}, body});
    EXPECT_EQ(answer.status, 429);
    EXPECT_TRUE(answer.body == body);
    net::send({"POST", server.url()});
    net::send({"DELETE", server.url()});

    const auto calls = server.calls();
    ASSERT_EQ(calls.size(), 3u);
    EXPECT_EQ(calls[0].path, "/a%20b?ime=%C4%90&x=%26");
    EXPECT_EQ(calls[0].header("ApiKey"), "k");
    EXPECT_EQ(calls[0].header("Content-Type"), "text/x");
    EXPECT_EQ(calls[1].header("Content-Length"), "0");
    EXPECT_EQ(calls[1].header("Content-Type"), "");
    EXPECT_EQ(calls[2].method, "DELETE");
}

TEST(Http, PutsAFileIntoAForm)
{
    net::Request request{.headers = {{"content-type", "application/json"}}};
    request.setFormWithFile("ublFile", "ra\"čun.xml", "text/xml", "<a/>");
    ASSERT_EQ(request.headers.size(), 1);
    const QByteArray boundary = request.headers[0].value.section("multipart/form-data; boundary=", 1).toLatin1();
    EXPECT_EQ(request.body.replace(boundary, "B"),
              "--B\r\nContent-Disposition: form-data; name=\"ublFile\"; filename=\"ra%22čun.xml\"\r\n"
              "Content-Type: text/xml\r\n\r\n<a/>\r\n--B--\r\n");
    EXPECT_EQ(failureOf([&] { request.setFormWithFile("f", "a\r\nX: 1", "text/xml", ""); }).code, Error::badRequest);
}

TEST(Http, KnowsWhenARequestHasSurelyNotArrived)
{
    TestHttpServer plain(HttpReply{}), unknown(HttpReply{}, Certificate::unknown),
        impostor(HttpReply{}, Certificate::ofAnotherHost);
    const QString gone = TestHttpServer(HttpReply{}).url();
    struct {
        net::Request request;
        Error::Code code;
    } const cases[] = {
        {{"POST", gone + "?key=tajna"}, Error::unreachable},
        {{"POST", unknown.url().replace("//", "//ana:tajna@")}, Error::untrusted},
        {{"POST", impostor.url()}, Error::untrusted},
        {{"POST", plain.url(), {{"ApiKey", "tajna\r\nX: 1"}}}, Error::badRequest},
        {{"POST", plain.url(), {{"X: 1\nApiKey", "tajna"}}}, Error::badRequest},
        {{"POST", plain.url("a\r\nX: 1")}, Error::badRequest},
        {{"GET / HTTP/1.1\r\nX:", plain.url()}, Error::badRequest},
        {{"GET", "file://localhost/etc/passwd"}, Error::badRequest},
    };
    for (const auto& c : cases) {
        const Error error = failureOf([&] { net::send(c.request); });
        SCOPED_TRACE(c.request.url.toStdString() + ": " + error.what());
        EXPECT_EQ(error.code, c.code);
        EXPECT_FALSE(error.mayHaveArrived);
        EXPECT_FALSE(error.message().contains("tajna"));
    }
    EXPECT_EQ(plain.calls().size() + unknown.calls().size() + impostor.calls().size(), 0u);
}

TEST(Http, GivesUpAServerThatNeverShakesHands)
{
    QTcpServer mute;
    ASSERT_TRUE(mute.listen(QHostAddress::LocalHost));
    const Impatience impatience(1h, 200ms);
    const Error error = failureOf([&] { net::send({"POST", QString("https://127.0.0.1:%1").arg(mute.serverPort())}); });
    EXPECT_EQ(error.code, Error::timedOut);
    EXPECT_FALSE(error.mayHaveArrived);
}

TEST(Http, AsksAProxyOnlyForOtherComputers)
{
    TestHttpServer proxy(HttpReply{407}), here(HttpReply{}, Certificate::trusted);
    qputenv("https_proxy", proxy.url().toLatin1());
    qputenv("no_proxy", "example.com");
    EXPECT_EQ(net::send({.url = here.url()}).status, 200);
    const Error error = failureOf([] { net::send({"POST", "https://servis.invalid/"}); });
    qunsetenv("https_proxy");
    EXPECT_EQ(error.code, Error::unreachable);
    EXPECT_FALSE(error.mayHaveArrived);
    EXPECT_EQ(proxy.calls().size(), 1u);
}

TEST(Http, NeverSendsAgainWhenTheAnswerFails)
{
    struct {
        HttpReply reply;
        Error::Code code;
    } const cases[] = {
        {{.fault = HttpReply::losesAnswer}, Error::broken},
        {{.fault = HttpReply::halfOfHead}, Error::broken},
        {{.body = "1234", .fault = HttpReply::halfOfBody}, Error::broken},
        {{.fault = HttpReply::neverAnswers}, Error::timedOut},
        {{.fault = HttpReply::drips}, Error::timedOut},
        {{.body = QByteArray(1001, 'x'), .fault = HttpReply::noLength}, Error::tooLarge},
        {{.headers = QList<net::Header>(200, {"X", QString(10'000, 'x')})}, Error::tooLarge},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(&c - cases);
        TestHttpServer server([&](const HttpCall& call) { return call.method == "GET" ? HttpReply{} : c.reply; });
        net::send({.url = server.url()}); // leaves a connection that could be used again
        std::optional<Impatience> impatience;
        if (c.code == Error::timedOut)
            impatience.emplace(200ms, 300ms);
        const Error error = failureOf([&] { net::send({"POST", server.url(), {}, "racun", 1000}); });
        EXPECT_EQ(error.code, c.code);
        EXPECT_TRUE(error.mayHaveArrived);
        EXPECT_EQ(server.calls().size(), 2u);
    }
}

TEST(Http, TakesSecretsAlongOnlyWithinTheServer)
{
    TestHttpServer other({200, "there"});
    TestHttpServer first([&](const HttpCall& call) { return redirectTo(call.path == "/a" ? "b" : other.url()); });
    const QString url = first.url("a").replace("//", "//ana:tajna@");
    EXPECT_EQ(net::send({.url = url, .headers = {{"ApiKey", "tajna"}}}).body, "there");
    for (const char* secret : {"ApiKey", "Authorization"}) {
        EXPECT_NE(first.calls().at(1).header(secret), "");
        EXPECT_EQ(other.calls().at(0).header(secret), "");
    }

    EXPECT_EQ(net::send({"POST", first.url(), {}, "racun"}).status, 302);
    EXPECT_EQ(other.calls().size(), 1u);
}

TEST(Http, FollowsNoRedirectToAnotherProtocolOrInACircle)
{
    TestHttpServer plain(HttpReply{});
    TestHttpServer down(redirectTo(plain.url()), Certificate::trusted),
        local(redirectTo("file://localhost/etc/passwd")), circle(redirectTo("/"));
    for (const TestHttpServer* server : {&down, &local, &circle})
        EXPECT_EQ(failureOf([&] { net::send({.url = server->url()}); }).code, Error::refused);
    EXPECT_TRUE(plain.calls().empty());
}

TEST(Http, DownloadsWholeOrNotAtAll)
{
    const QByteArray package(300'000, 'p');
    HttpReply reply{200, package};
    TestHttpServer server([&](const HttpCall& call) { return call.path == "/old" ? redirectTo("new") : reply; });
    QTemporaryDir folder;
    QFile file(folder.filePath("a.upd"));
    std::pair<qint64, qint64> shown;
    net::download(server.url("old"), file.fileName(), [&](qint64 done, qint64 total) { shown = {done, total}; });
    EXPECT_EQ(shown, std::pair(300'000LL, 300'000LL));

    const std::pair<HttpReply, Error::Code> cases[] = {
        {{404, "<html>"}, Error::notFound},
        {{206, "part"}, Error::refused},
        {{.body = "newer", .fault = HttpReply::halfOfBody}, Error::broken},
        {{.body = "newer", .fault = HttpReply::noLength}, Error::broken},
        {{200, "newer", {{"Content-Length", QString(30, '9')}}, HttpReply::noLength}, Error::broken},
        {{200, "more than ten"}, Error::tooLarge},
    };
    for (const auto& [bad, code] : cases) {
        reply = bad;
        EXPECT_EQ(failureOf([&] { net::download(server.url(), file.fileName(), {}, 10); }).code, code);
    }
    EXPECT_EQ(failureOf([&] { net::download(server.url(), folder.filePath("no/a.upd")); }).code, Error::localFile);
    EXPECT_EQ(QDir(folder.path()).entryList(QDir::Files | QDir::Hidden), QStringList{"a.upd"});
    EXPECT_TRUE(file.open(QFile::ReadOnly) && file.readAll() == package);
}

TEST(Http, LetsEventsThroughWhileItWaits)
{
    TestHttpServer server({.fault = HttpReply::neverAnswers});
    int ticksWhileWaiting = 0;
    QTimer timer;
    timer.callOnTimeout([&] { ticksWhileWaiting += server.calls().size(); });
    timer.start(1);
    const Impatience impatience(10s);
    const auto leaveSoon = [&](qint64, qint64) {
        if (ticksWhileWaiting >= 3)
            throw std::range_error("enough");
    };
    EXPECT_THROW(net::send({.url = server.url()}, leaveSoon), std::range_error);

    ticksWhileWaiting = 0;
    net::pause(100ms);
    EXPECT_GT(ticksWhileWaiting, 0);
}
