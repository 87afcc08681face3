// The hashes of passwords.
#pragma once
#include <QString>

/// What `hashPassword` gives, at most: ASCII, without blanks.
constexpr int passwordHashLength = 127;

enum class HashCost {
    login,       ///< a tenth of a second or two, and 64 MB of memory
    onlyForTests ///< quick, and so no protection
};

/// A salted slow hash, to be stored in place of the password. The same password gives another one each time.
/// Refuses an empty password with std::invalid_argument.
QString hashPassword(const QString& password, HashCost = HashCost::login);

/// An empty hash or an empty password never matches. Blanks around the hash, as fields add them, do no harm.
bool passwordMatches(const QString& password, const QString& hash);
