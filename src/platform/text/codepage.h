// The letters of the data files.
#pragma once
#include <QByteArray>
#include <QString>

/// Text as the data files hold it: one byte a character, Windows-1250. Every one of the 256 byte values
/// comes back from `fromWindows1250` and `toWindows1250` as it was, because scrambled fields use them all.
QString fromWindows1250(QByteArrayView bytes);
/// Serbian Cyrillic becomes Latin. Other characters without a place in the code page become "?". Љ takes two bytes,
/// so cut or fill the bytes to a width, never the text.
QByteArray toWindows1250(QStringView text);
/// Whether other programs, too, read its byte as this character.
bool isInWindows1250(char32_t character);
/// The first character that has no place in the code page as it stands; no text when all have one.
QString firstOutside1250(QStringView text);

/// Serbian Cyrillic in Serbian Latin letters, which may be more: Љиља is Ljilja, and ЉИЉА is LJILJA.
QString latinica(QStringView text);

/// Capital letters, also of Č, Ć, Đ, Š, Ž and all other letters of the page. Keys like UPPER(NAZIV) are made so.
QByteArray capitals1250(QByteArrayView bytes);
void makeCapitals1250(char* bytes, int count);

/// A text file of the installation: in UTF-8 or, as older ones are, in Windows-1250.
QString fromUtf8Or1250(QByteArrayView bytes);

/// For files of older systems. Letters that the page lacks lose their mark: Č becomes C, Đ becomes D.
QByteArray toCodePage437(QStringView text);
