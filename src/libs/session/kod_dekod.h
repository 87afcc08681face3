// The form in which the user tables keep ids, names and levels, so that files of older installations stay usable.
// It hides nothing: there is no key. Passwords are hashed (platform/secrets/passwords.h), secrets go into the vault.
#pragma once
#include <QString>

class Text;

QString Encrypt_It(const QString& text);
QString Decrypt_It(const QString& text);

/// A user or application id as the user tables are searched for it: in ten characters, scrambled.
QString scrambledId(const QString& id);

/// What a scrambled field holds, without the blanks at its end. No text when it was never written.
QString unscrambled(const Text& field);
/// Fills the whole width of the field.
void scramble(const QString& text, Text& field);
