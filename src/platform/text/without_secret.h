// Servers repeat what they were sent, and their words are shown and logged.
#pragma once
#include <QByteArray>
#include <QString>

/// Puts stars in the place of the secret in UTF-8 text, also where it is escaped for JSON, XML or an address. `around`
/// is what must stand on both sides of it, such as quotes.
QByteArray withoutSecret(const QByteArray& text, const QString& secret, const QByteArray& stars = "***",
                         const QByteArray& around = {});
QString withoutSecret(const QString& text, const QString& secret);
