// Signing packages and checking them, by libsodium.
#include "package.h"
#include <QtEndian>
#include <sodium.h>

namespace updater
{
namespace
{

const QByteArray signatureMark = "zevil-ed25519:";
constexpr qsizetype signatureDigits = 2 * crypto_sign_BYTES;

uchar* bytesOf(QByteArray& bytes)
{
    return reinterpret_cast<uchar*>(bytes.data());
}

void startSodium()
{
    if (sodium_init() < 0)
        throw ErrorForUser("Biblioteka za proveru potpisa ne radi.");
}

/// Nothing unless it is exactly so many bytes.
QByteArray fromDigits(const QByteArray& digits, qsizetype size)
{
    const QByteArray bytes = QByteArray::fromHex(digits);
    return bytes.size() == size && bytes.toHex() == digits ? bytes : QByteArray();
}

QByteArray keyOf(const QString& text, qsizetype size)
{
    return fromDigits(text.trimmed().toLower().toLatin1(), size);
}

} // namespace

Keys newKeys()
{
    startSodium();
    QByteArray secret(crypto_sign_SECRETKEYBYTES, 0), known(crypto_sign_PUBLICKEYBYTES, 0);
    crypto_sign_keypair(bytesOf(known), bytesOf(secret));
    return {secret.toHex(), known.toHex()};
}

QByteArray signPackage(QByteArray archive, const QString& secretKey)
{
    startSodium();
    QByteArray key = keyOf(secretKey, crypto_sign_SECRETKEYBYTES), signature(crypto_sign_BYTES, 0);
    if (key.isEmpty())
        throw ErrorForUser("To nije tajni kljuc za potpisivanje paketa.");
    // The last two bytes of an archive tell the length of its comment.
    qToLittleEndian(quint16(signatureMark.size() + signatureDigits), archive.data() + archive.size() - 2);
    archive += signatureMark;
    crypto_sign_detached(bytesOf(signature), nullptr, bytesOf(archive), archive.size(), bytesOf(key));
    return archive + signature.toHex();
}

zip::Entries openPackage(const QByteArray& package, const QString& publicKey)
{
    startSodium();
    QByteArray key = keyOf(publicKey, crypto_sign_PUBLICKEYBYTES);
    if (key.isEmpty())
        throw ErrorForUser(QString("Javni kljuc proizvodjaca %1, pa poreklo paketa ne moze da se proveri.\n"
                                   "Administrator ga unosi u Podesavanjima.")
                               .arg(publicKey.trimmed().isEmpty() ? "nije unet" : "nije ispravno unet"));
    QByteArray signature = fromDigits(package.right(signatureDigits), crypto_sign_BYTES);
    if (signature.isEmpty() || !QByteArrayView(package).chopped(signatureDigits).endsWith(signatureMark))
        throw ErrorForUser("Paket nije potpisan ili nije stigao ceo.");
    if (crypto_sign_verify_detached(bytesOf(signature), reinterpret_cast<const uchar*>(package.constData()),
                                    package.size() - signatureDigits, bytesOf(key)) != 0)
        throw ErrorForUser("Potpis paketa nije ispravan: paket je izmenjen ili nije od proizvodjaca programa.");
    return zip::read(package, largestPackage);
}

} // namespace updater
