// Windows that ask for one value. True when the user confirmed it; otherwise it stays as it was:
//
//     double netto = line.neto;
//     if (InputPar("Zadajte neto iznos", netto, "99,999,999.99")) ...
#pragma once
#include <QDate>
#include <QString>

/// Numbers are entered as the picture shows them.
bool InputPar(const QString& prompt, double& value, const QString& picture = "999,999,999.99");
bool InputPar(const QString& prompt, QDate& value);
bool InputPar(const QString& prompt, QString& value, int length);

/// The same with a title of its own, and with buttons.
bool UzmiVrednost(const QString& title, const QString& prompt, double& value, const QString& picture);
bool UzmiVrednost(const QString& title, const QString& prompt, QDate& value);
bool UzmiVrednost(const QString& title, const QString& prompt, QString& value, int length);

/// For passwords: what is typed is hidden. Nothing when he gave up. Those of service functions are checked by
/// `isServicePassword` (settings.h).
QString Input_Loz(const QString& caption);
