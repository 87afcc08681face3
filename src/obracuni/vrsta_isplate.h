// The kinds of runs, in words.
#pragma once
#include <QString>

/// The text of a run's kind `dok`, as the lists of runs show it.
inline QString VRSTAISPLATE(const QString& dok)
{
    return dok.trimmed().isEmpty() || dok == u"K" ? QStringLiteral("Konacna isplata  ")
           : dok == u"A"                          ? QStringLiteral("Akontacija ")
           : dok == u"B"                          ? QStringLiteral("Bolovanje")
           : dok == u"P"                          ? QStringLiteral("Porodilje")
           : dok == u"I"                          ? QStringLiteral("Invalidi ")
                                                  : QStringLiteral("?????????");
}

/// The same in the forms that list runs for work on them, which know only the kinds that are still made.
inline QString tipObracuna(const QString& dok)
{
    return dok.trimmed().isEmpty() || dok == u"K" ? QStringLiteral("KONACNI")
           : dok == u"A"                          ? QStringLiteral("AKONTACIJA")
                                                  : QStringLiteral("?????????");
}
