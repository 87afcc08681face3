// Serbian letters without their marks.
#pragma once
#include <QDate>
#include <QString>

/// Serbian letters without their marks, as banks want them: Čačak is Cacak, Đurđevdan is Djurdjevdan.
QString prevedi_slova(const QString& text);

/// The first letter of each word large, all others small: captions come in capitals. Only a blank ends a word.
QString properCase(const QString& text);

/// Between double quotes, without the blanks around it.
QString navodnice(const QString& text);
QString navodnice(QDate date);
