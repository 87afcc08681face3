// Secrets that must be given back.
#pragma once
#include "platform/text/error_for_user.h"
#include <QByteArray>

/// Why a secret could not be locked away or given back. The text is for the user and tells nothing of the secret.
class VaultError : public ErrorForUser
{
public:
    using ErrorForUser::ErrorForUser;
};

/// Encrypts secrets that must be given back: passwords of mail and FTP accounts, keys of services.
///
/// The key is a file of the installation, zevil.key, beside the folder DATA and never in it: who gets a copy of the
/// data does not get the secrets. The first secret makes the file. Those who may write the folder may read it.
class Vault
{
public:
    /// The longest secret in bytes of UTF-8 (a letter with a mark takes two). Its text has 254 characters.
    static constexpr int longestSecret = 150;

    explicit Vault(const QString& keyFile = QStringLiteral("zevil.key"));

    /// ASCII, for a text field. An empty secret stays empty; one that is too long is refused.
    QString encrypt(const QString& secret) const;
    /// Throws when the text was made with another key or was changed.
    QString decrypt(const QString& text) const;

private:
    QByteArray key() const;
    QString keyFile_;
};
