// A locked secret is the base 64 text of: nonce (24 bytes), check sum (16), encrypted secret.
#include "vault.h"
#include "platform/os/access.h"
#include "platform/os/files.h"
#include <QFile>
#include <QTemporaryFile>
#include <sodium.h>
#ifdef Q_OS_UNIX
#include <unistd.h>
#endif

namespace
{

constexpr int nonceLength = crypto_secretbox_NONCEBYTES;
constexpr int overhead = nonceLength + crypto_secretbox_MACBYTES;
static_assert((Vault::longestSecret + overhead) * 8 <= 254 * 6);

uchar* bytesOf(QByteArray& bytes)
{
    return reinterpret_cast<uchar*>(bytes.data());
}

const uchar* bytesOf(const QByteArray& bytes)
{
    return reinterpret_cast<const uchar*>(bytes.constData());
}

QByteArray randomBytes(int count)
{
    QByteArray bytes(count, Qt::Uninitialized);
    randombytes_buf(bytes.data(), bytes.size());
    return bytes;
}

/// Whole or not at all, and never over a key that another workstation made in the same moment.
void makeKeyFile(const QString& path)
{
    QTemporaryFile fresh(path); // only its owner may read it
    if (!fresh.open() || fresh.write(randomBytes(crypto_secretbox_KEYBYTES).toHex()) <= 0 || !fresh.flush())
        return;
#ifdef Q_OS_UNIX
    if (fsync(fresh.handle()) != 0) // or a power cut leaves an empty key, which is never replaced
        return;
#endif
    files::takeAccessAsSecret(fresh.fileName());
    if (fresh.rename(path))
        fresh.setAutoRemove(false);
}

} // namespace

Vault::Vault(const QString& keyFile)
    : keyFile_(files::find(keyFile))
{
    if (sodium_init() < 0)
        throw std::runtime_error("no random numbers on this computer");
}

QByteArray Vault::key() const
{
    QFile file(keyFile_);
    if (!file.exists())
        throw VaultError(QStringLiteral("Nema datoteke sa kljucem: %1").arg(keyFile_));
    if (!file.open(QFile::ReadOnly))
        throw VaultError(
            QStringLiteral("Datoteka sa kljucem ne moze da se procita: %1 (%2)").arg(keyFile_, file.errorString()));
    files::takeAccessAsSecret(keyFile_); // the folder may have been opened to a group since, or closed
    const QByteArray key = QByteArray::fromHex(file.readAll());
    if (key.size() != crypto_secretbox_KEYBYTES)
        throw VaultError(QStringLiteral("Ostecena je datoteka sa kljucem: %1").arg(keyFile_));
    return key;
}

QString Vault::encrypt(const QString& secret) const
{
    if (secret.isEmpty())
        return {};
    const QByteArray plain = secret.toUtf8();
    if (plain.size() > longestSecret)
        throw VaultError(QStringLiteral("Lozinka je predugacka. Najveca duzina je %1.").arg(longestSecret));
    if (!QFile::exists(keyFile_))
        makeKeyFile(keyFile_);

    const QByteArray nonce = randomBytes(nonceLength);
    QByteArray locked(plain.size() + crypto_secretbox_MACBYTES, Qt::Uninitialized);
    crypto_secretbox_easy(bytesOf(locked), bytesOf(plain), plain.size(), bytesOf(nonce), bytesOf(key()));
    return QString::fromLatin1((nonce + locked).toBase64(QByteArray::OmitTrailingEquals));
}

QString Vault::decrypt(const QString& text) const
{
    const QByteArray stored = text.trimmed().toLatin1();
    if (stored.isEmpty())
        return {};
    const auto bytes = QByteArray::fromBase64Encoding(stored, QByteArray::AbortOnBase64DecodingErrors);
    const QByteArray nonce = bytes.decoded.left(nonceLength);
    const QByteArray locked = bytes.decoded.mid(nonceLength);
    QByteArray plain(qMax<qsizetype>(0, locked.size() - crypto_secretbox_MACBYTES), Qt::Uninitialized);
    if (plain.isEmpty() ||
        crypto_secretbox_open_easy(bytesOf(plain), bytesOf(locked), locked.size(), bytesOf(nonce), bytesOf(key())) != 0)
        throw VaultError(QStringLiteral("Sacuvana lozinka ne moze da se procita. Unesite je ponovo."));
    return QString::fromUtf8(plain);
}
