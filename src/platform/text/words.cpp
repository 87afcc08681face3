// Takes the marks off Serbian letters.
#include "words.h"
#include "dates.h"

QString prevedi_slova(const QString& text)
{
    static const std::pair<QChar, const char*> letters[] = {
        {u'Š', "S"}, {u'Đ', "Dj"}, {u'Č', "C"}, {u'Ć', "C"}, {u'Ž', "Z"},
        {u'š', "s"}, {u'đ', "dj"}, {u'č', "c"}, {u'ć', "c"}, {u'ž', "z"},
    };
    QString result = text;
    for (const auto& [letter, plain] : letters)
        result.replace(letter, QLatin1String(plain));
    return result;
}

QString properCase(const QString& text)
{
    QString result = text.toLower();
    for (qsizetype i = 0; i < result.size(); ++i)
        if (i == 0 || result[i - 1] == u' ')
            result[i] = result[i].toUpper();
    return result;
}

QString navodnice(const QString& text)
{
    return u'"' + text.trimmed() + u'"';
}

QString navodnice(QDate date)
{
    return navodnice(dateText(date));
}
