// Each installation gives its own codes. So what comes under a code may be somebody else than who has it here.
#pragma once
#include "platform/tables/rows/row.h"

/// Partners, workers, articles, services, fixed assets and vehicles.
bool saysWhoItIs(const QByteArray& table);

enum class Likeness { same, other, unclear };
/// Numbers come before names. Where they do not decide and the names differ, only the user knows.
Likeness compareEntries(const QByteArray& table, const Row& sent, const Row& own);

/// For him: whether an entry with another name here is the same. `isRenamed`: it then gets the name that was sent.
QString questionOfName(const QByteArray& table, const Row& sent, const Row& own, bool isRenamed);
/// Of the documents that name the entry. `hasSaidSo`: the user, and no number, has told them apart.
QString refusalOfEntry(const QByteArray& table, const Row& sent, const Row& own, bool hasSaidSo);
/// Of documents that came without their master records. Whoever gets the code next would get them too.
QString noticeOfMissing(const QByteArray& table, const Row& sent);
