#pragma once
#include <QDate>
#include <QString>

// Windows that ask for one value.

/// Gives what the user entered, or the old value when he left with ESC. Numbers are entered as the picture shows them.
double InputPar(const QString& prompt, double old, const QString& picture = "999,999,999.99");
QDate InputPar(const QString& prompt, QDate old);
QString InputPar(const QString& prompt, const QString& old, int length);

/// For passwords: what is typed is hidden. Those of service functions are checked by `isServicePassword` (settings.h).
QString Input_Loz(const QString& caption, const QString& old = {});

/// The same with a title and buttons, and the answer whether he confirmed. Otherwise the value stays as it was.
bool UzmiVrednost(const QString& title, const QString& prompt, double& value, const QString& picture);
bool UzmiVrednost(const QString& title, const QString& prompt, QDate& value);
bool UzmiVrednost(const QString& title, const QString& prompt, QString& value, int length);
