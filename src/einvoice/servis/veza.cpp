// Addresses from the settings, failures of the connection in the words of the services, and log files.
#include "veza.h"
#include "einvoice/fmtexcerr.h"
#include "libs/session/settings.h"
#include "odgovor.h"
#include "platform/os/files.h"
#include "platform/text/without_secret.h"
#include <QDateTime>
#include <QFileInfo>
#include <QRegularExpression>
#include <QUrl>

QString serviceRoot(const QString& name, int nTestMode)
{
    if (nTestMode != demoServis && nTestMode != produkcioniServis)
        throw ErrorForUser("Nije definisan nacin rada servisa !!!");
    const QString key = name + (nTestMode == demoServis ? "_DEMO" : "_PRODUKCIJA");
    const QString root = setting(key).trimmed();
    const QUrl url(root);
    if (url.scheme() != "https" && url.host() != "127.0.0.1")
        throw ErrorForUser("U podesavanje " + key + " upisite adresu servisa, koja pocinje sa https://");
    return root.endsWith('/') ? root : root + '/';
}

static const QByteArray starsForSecret = "********";

net::Answer exchange(const net::Request& request, const QString& secret)
try {
    net::Answer answer = net::send(request);
    if (secret.isEmpty())
        return answer;
    if (!answer.isOk())
        answer.body = withoutSecret(answer.body, secret, starsForSecret);
    else if (answer.body.trimmed().startsWith('{')) // only as a whole text: a short password may be part of an id
        answer.body = withoutSecret(answer.body, secret, starsForSecret, "\"");
    return answer;
} catch (const net::Error& error) {
    throw ServiceError("Greska pri slanju zahteva!" + fmtexcerr(error, 2), ServiceError::noAnswer,
                       error.mayHaveArrived);
}

void writeQuietly(const QString& folder, const QString& name, const QByteArray& content)
try {
    if (const QString found = files::find(folder); !folder.isEmpty() && QFileInfo(found).isDir())
        files::save(found + '/' + name, content);
} catch (const ErrorForUser&) {
}

static QString DajImeLogFajla(QString path, const QString& marker)
{
    static const QRegularExpression parting("[/?&]");
    return path.replace(parting, "_").replace(':', '-') + marker +
           QDateTime::currentDateTime().toString("dd.MM.yyyy_HH-mm-ss") + ".json";
}

void CallLog::request(const QByteArray& body) const
{
    writeQuietly(folder, DajImeLogFajla(path, " - body-zahtev  - "), body);
}

void CallLog::answer(const QByteArray& body) const
{
    writeQuietly(folder, DajImeLogFajla(path, " - odgovor - "), withoutSecret(body, secret, starsForSecret));
}
