// Finds each letter of the secret in any of its spellings.
#include "without_secret.h"
#include <QRegularExpression>

/// As a pattern over single bytes.
static QString spellingsOf(char32_t letter)
{
    const QString text = QString::fromUcs4(&letter, 1);
    const QByteArray bytes = text.toUtf8();
    QString json;
    for (const QChar unit : text)
        json += QString(R"(\\+u%1)").arg(unit.unicode(), 4, 16, QChar('0'));
    const QString xml = QString("&(?:amp;)*#(?:0*%1|x0*%2);").arg(letter).arg(letter, 0, 16);
    QStringList all{QRegularExpression::escape(QString::fromLatin1(bytes)), "(?i:" + json + ")", "(?i:" + xml + ")",
                    "(?i:%" + bytes.toHex('%') + ")"};
    switch (letter) {
    case '&':
        all.prepend("&(?:amp;)+");
        break;
    case '<':
        all += "&(?:amp;)*lt;";
        break;
    case '>':
        all += "&(?:amp;)*gt;";
        break;
    case '\'':
        all += "&(?:amp;)*apos;";
        break;
    case '"':
        all += {R"(\\+")", "&(?:amp;)*quot;"};
        break;
    case '/':
        all += R"(\\+/)";
        break;
    case '\\':
        all.prepend(R"(\\+)");
        break;
    case ' ':
        all += R"(\+)";
        break;
    default:
        break;
    }
    return "(?:" + all.join('|') + ')';
}

QByteArray withoutSecret(const QByteArray& text, const QString& secret, const QByteArray& stars,
                         const QByteArray& around)
{
    if (secret.isEmpty())
        return text;
    const QString side = QRegularExpression::escape(QString::fromLatin1(around));
    QString pattern = side;
    for (const char32_t letter : secret.toStdU32String())
        pattern += spellingsOf(letter);
    return QString::fromLatin1(text)
        .replace(QRegularExpression(pattern + side), QString::fromLatin1(around + stars + around))
        .toLatin1();
}

QString withoutSecret(const QString& text, const QString& secret)
{
    return QString::fromUtf8(withoutSecret(text.toUtf8(), secret));
}
