// The card of a partner by due dates. Menus and other folders open "browfkdosp" with his code: all accounts, today.
#pragma once
#include <QDate>

/// Of the accounts that begin with `konto`.
bool browfkdosp(const QString& sifra, const QString& konto, QDate naDan);
