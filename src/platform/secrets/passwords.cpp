// Hashes a password slowly, with salt, and compares.
#include "passwords.h"
#include <sodium.h>
#include <stdexcept>

static_assert(passwordHashLength + 1 == crypto_pwhash_STRBYTES);

QString hashPassword(const QString& password, HashCost cost)
{
    if (password.isEmpty())
        throw std::invalid_argument("an empty password protects nothing");
    const bool slow = cost == HashCost::login;
    const QByteArray bytes = password.toUtf8();
    char hash[crypto_pwhash_STRBYTES];
    if (sodium_init() < 0 ||
        crypto_pwhash_str(hash, bytes.constData(), bytes.size(),
                          slow ? crypto_pwhash_OPSLIMIT_INTERACTIVE : crypto_pwhash_OPSLIMIT_MIN,
                          slow ? crypto_pwhash_MEMLIMIT_INTERACTIVE : crypto_pwhash_MEMLIMIT_MIN) != 0)
        throw std::bad_alloc();
    return QString::fromLatin1(hash);
}

bool passwordMatches(const QString& password, const QString& hash)
{
    const QByteArray bytes = password.toUtf8();
    const QByteArray stored = hash.trimmed().toLatin1();
    return !bytes.isEmpty() && !stored.isEmpty() && sodium_init() >= 0 &&
           crypto_pwhash_str_verify(stored.constData(), bytes.constData(), bytes.size()) == 0;
}
